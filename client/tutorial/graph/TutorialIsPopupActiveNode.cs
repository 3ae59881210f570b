namespace Vorna;

/// <summary>Waits until a popup is open, or until it isn't.</summary>
public sealed class TutorialIsPopupActiveNode : TutorialBaseNode
{
    private const float PollSeconds = 0.5f;

    public string PopupName = "";
    public new bool IsActive;

    private float _elapseTime;

    public override void UpdateNode(float delta)
    {
        _elapseTime += delta;
        if (_elapseTime <= PollSeconds) return;
        _elapseTime = 0;
        if (PopupManager.IsOpenedPopup(PopupName) == IsActive) MoveNext();
    }
}
