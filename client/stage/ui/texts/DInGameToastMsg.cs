using Vorna.Engine;

namespace Vorna;

/// <summary>A short message over the stage. While one shows, others are dropped.</summary>
public sealed class DInGameToastMsg : Component
{
    [Wired] private Label _contentsText = null!;

    public void SetContents(string contents, float duration)
    {
        if (GameObject.ActiveSelf) return;
        GameObject.SetActive(true);
        StopRoutines();
        _contentsText.Text = contents;
        StartRoutine(Hide(duration));
    }

    private IEnumerator<Wait> Hide(float duration)
    {
        yield return Wait.Seconds(duration);
        GameObject.SetActive(false);
    }
}
