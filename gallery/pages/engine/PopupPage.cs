/*
 * Opens a popup from its template and lets its buttons run routines on the popup's own ClipPlayer.
 * Open makes a fresh instance each time and finds its parts by name, so the template must keep the
 * names used here. Close and Later lead straight to the Close routine; Refill fills the hearts
 * first and then waits for Close.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>How code and a template work together, without the game: content/templates/Samples/Popup.xml.</summary>
public sealed class PopupPage : Page
{
    public override string About => "a popup made from a template, with clips and a routine";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Popup");
        Kit.Button(ground, "main", "Open again", Kit.At(128, 928, 384, 112), () => Open(ground));
        Open(ground);
    }

    private static void Open(RectTransform ground)
    {
        var popup = Resources.Load<GameObject>("Samples/Popup")!.Instantiate(ground);
        var frame = popup.Find("Frame")!;
        var player = frame.Get<ClipPlayer>()!;   // its first clip plays at once
        foreach (string name in new[] { "Close", "Later" })
            frame.Find(name)!.Get<Button>()!.Clicked += () => player.StartRoutine(Close());
        frame.Find("Refill")!.Get<Button>()!.Clicked += () => player.StartRoutine(Refill());

        IEnumerator<Wait> Refill()
        {
            // Blocks further presses; it is not undone, as this routine ends in Close.
            frame.Get<CanvasGroup>()!.Interactable = false;
            foreach (var heart in frame.Find("Hearts")!.GetAllBelow<Image>().Where(image => image.GameObject.Name == "Empty"))
            {
                heart.Sprite = Resources.Load<Sprite>("ui/icons/heart");
                heart.Transform.PunchScale(new Vector3(0.3f, 0.3f, 0), 0.3f);
                // The pause inside the loop makes the hearts fill one after another.
                yield return Wait.Seconds(0.12f);
            }
            yield return Wait.Seconds(0.4f);
            yield return Wait.For(player.StartRoutine(Close()));
        }

        IEnumerator<Wait> Close()
        {
            frame.Get<CanvasGroup>()!.Interactable = false;
            // The popup may go only after the closing clip has ended, or the clip would not be
            // seen.
            yield return Wait.For(player.Play("popup_com_scale_close"));
            popup.Destroy();
        }
    }
}
