/*
 * Shows every value of Ease on a dot that runs back and forth, and four movements that play on a
 * heart at the press of a button. ShowEases starts its tweens at once and leaves them running.
 * ShowMovers keeps a table of names and functions and makes one heart and one button for each
 * entry, so a new movement needs just a new entry there.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class TweensPage : Page
{
    public override string About => "all eases at once, and what can move";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Tweens");
        ShowEases(ground);
        ShowMovers(ground);
    }

    private static void ShowEases(RectTransform ground)
    {
        var eases = Enum.GetValues<Ease>();
        for (int i = 0; i < eases.Length; i++)
        {
            // Three lanes to a row: i = 4 gives column 1, row 1, at x = 224 and y = 184.
            int column = i % 3, row = i / 3;
            var lane = Kit.Picture(ground, "panels/row", Kit.At(16 + 208 * column, 120 + 64 * row, 192, 56)).Transform;
            Kit.Text(lane, eases[i].ToString(), Kit.At(0, 4, 192, 24), 18);
            var dot = Kit.Picture(lane, "parts/slider-knob", Kit.At(20, 26, 28, 28)).Transform;
            // Travels from 20 to 144; the dot is 28 wide and so ends at 172, leaving 20 free on
            // both sides of the 192 wide lane.
            dot.MoveToLocal(dot.LocalPosition + new Vector3(124, 0, 0), 1.2f).Ease(eases[i]).BackAndForth();
        }
    }

    /// <summary>A press restarts the tween.</summary>
    private static void ShowMovers(RectTransform ground)
    {
        (string Name, Action<Transform> Play)[] movers =
        [
            ("punch", heart => heart.PunchScale(new Vector3(0.4f, 0.4f, 0), 0.5f)),
            ("jump", heart => Tweens.Sequence()
                .Append(heart.ScaleTo(new Vector3(1.2f, 0.8f, 1), 0.08f))
                .Append(heart.MoveToLocal(heart.LocalPosition + new Vector3(0, 70, 0), 0.18f))
                .Join(heart.ScaleTo(new Vector3(0.9f, 1.15f, 1), 0.1f))
                .Append(heart.MoveToLocal(heart.LocalPosition, 0.16f).Ease(Ease.InQuad))
                .Append(heart.ScaleTo(new Vector3(1.2f, 0.8f, 1), 0.06f)).Append(heart.ScaleTo(1, 0.12f).Ease(Ease.OutBack))),
            ("shake", heart => heart.PunchAngle(20, 0.6f, swings: 6)),
            ("path", heart =>
                heart.MoveAlong(
                    [.. new Vector3[] { new(50, 40, 0), new(0, 80, 0), new(-50, 40, 0), default }.Select(step =>
                        heart.LocalPosition + step)], 0.8f, local: true)),
        ];
        for (int i = 0; i < movers.Length; i++)
        {
            // The functions read LocalPosition when pressed, before anything moves. Thus the jump
            // lands where it began, after 0.08 + 0.18 + 0.16 + 0.06 + 0.12 = 0.6, and the path
            // closes with a zero step.
            var (name, play) = movers[i];
            var heart = (RectTransform)Kit.Picture(ground, "icons/heart", Kit.At(48 + 152 * i, 920, 88, 88)).Transform;
            // Scaling and turning go around the pivot, so it is put in the heart's middle; the
            // shift by half of 88 on the next line makes up for the change.
            heart.Pivot = new Vector2(0.5f);
            heart.AnchoredPosition += new Vector2(44, -44);
            Tween last = default;
            // Centred under the heart: 24 + 136 / 2 and 48 + 88 / 2 are both 92.
            Kit.Button(ground, "small-second", name, Kit.At(24 + 152 * i, 1030, 136, 72), () =>
            {
                last.Complete();
                last = default;
                play(heart);
            });
        }
    }
}
