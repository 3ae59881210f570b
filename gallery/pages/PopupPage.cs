/*
 * Makes a popup from a template when the page opens and again at each press of the button below
 * it.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>Opens a popup from its template. To make one, copy content/templates/Samples/Popup.xml and this page.</summary>
public sealed class PopupPage : Page
{
    public override string About => "a popup made from a template";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Popup");
        Kit.Button(ground, "main", "Open again", Kit.At(128, 928, 384, 112), () => Open(ground));
        Open(ground);
    }

    private static void Open(RectTransform ground)
    {
        var popup = Resources.Load<GameObject>("Samples/Popup")!.Instantiate(ground);
        // Each button in the popup closes it, whatever else it stands for.
        foreach (var button in popup.GetAllBelow<Button>()) button.Clicked += popup.Destroy;
        var frame = popup.Find("Frame")!.Transform;
        // The frame grows from 0.8 to full size in a quarter of a second, and OutBack overshoots a
        // little before it settles.
        frame.LocalScale = new(0.8f, 0.8f, 1);
        frame.ScaleTo(1, 0.25f).Ease(Ease.OutBack);
    }
}
