/*
 * Shows the slide switch once for each side, and a stamp that two buttons set off. The widgets are
 * prefabs placed inside boxes made here, so their positions are changed here and not in the
 * prefabs.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class ControlsPage : Page
{
    public override string About => "the game's slide switch and stamp";

    public override void Show(RectTransform ground)
    {
        LocalTables.Apply();
        Kit.Frame(ground, "Controls");
        // Each box is 104 high, so the first switch spans 160 to 264 and leaves a gap of 8 before
        // the second.
        foreach (var (y, side) in new[] { (160, Enum_Direction.Left), (272, Enum_Direction.Right) })
        {
            var slide = Resources.Load<GameObject>("Prefabs/UI/Kit/SlideSwitch")!.Instantiate(
                Kit.Box(ground, "Place", Kit.At(56, y, 528, 104)).Transform).Get<DSlideOnOffUI>()!;
            slide.ModeText.text = "Messages";
            slide.Init(null, side, "Off", "On");
        }
        var stamp = Resources.Load<GameObject>("Prefabs/UI/Kit/Stamp")!.Instantiate(
            Kit.Picture(ground, "panels/row", Kit.At(56, 400, 528, 240)).Transform).Get<DStampUI>()!;
        stamp.SetOrder(0);
        Kit.Button(ground, "main", "Stamp", Kit.At(128, 680, 384, 112), stamp.Play);
        Kit.Button(ground, "second", "Only press it on", Kit.At(128, 800, 384, 112), () => stamp.PlayLittleImfect(null));
    }
}
