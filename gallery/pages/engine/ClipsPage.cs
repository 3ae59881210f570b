/*
 * Plays animation clips in two ways. The upper half runs pairs of opening and closing clips on one
 * popup, as a routine that waits for each to end. The lower half gives each controller its own
 * picture, and a button that steps through the controller's states. Methods called by the clips
 * report in the status line, which is made first because ShowStates hands it on.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class ClipsPage : Page
{
    public override string About => "animation clips: how popups open and close, and states with events";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Clips");
        var status = Kit.Text(ground, "Press something", Kit.At(0, 1080, 640, 40), 26);
        ShowStates(ground, status);
        ShowPopups(ground);
    }

    private static void ShowPopups(RectTransform ground)
    {
        string[] names = ["normal", "popup_com_scale", "popup_com_updown", "popup_toast_scale"];
        var popup = Kit.Picture(ground, "panels/popup_Blue", new RectTransform(0, 0, 400, 300)).GameObject;
        Kit.Text(popup.Transform, "Hello!", RectTransform.Filling(0, 40, 0, 96), 56);
        var player = popup.Add<ClipPlayer>();
        for (int i = 0; i < names.Length; i++)
        {
            // The first pair is named the other way round: "open_normal", but
            // "popup_com_scale_open".
            string open = i == 0 ? "open_normal" : names[i] + "_open", close = i == 0 ? "close_normal" : names[i] + "_close";
            foreach (string clip in new[] { open, close })
                if (Resources.Load<Clip>("Animation/UI/" + clip) is { } found) player.Add(found);
            // The label for "popup_com_scale" is "com scale". The buttons stand in two columns, so
            // the fourth is at 328, 200.
            Kit.Button(ground, "small-main", names[i].Replace("popup_", "").Replace('_', ' '),
                Kit.At(16 + 312 * (i % 2), 120 + 80 * (i / 2), 296, 72), () => player.StartRoutine(Show(open, close)));
        }

        // One full run: open, hold for 0.6 seconds, close, pause, and return to rest. Position and
        // scale are reset first, so a run doesn't start from what the last clip left.
        IEnumerator<Wait> Show(string open, string close)
        {
            popup.Transform.LocalPosition = default;
            popup.Transform.LocalScale = new(1);
            yield return Wait.For(player.Play(open));
            yield return Wait.Seconds(0.6f);
            yield return Wait.For(player.Play(close));
            yield return Wait.Seconds(0.3f);
            popup.Transform.LocalPosition = default;
            // The scale is set after Rewind, since rewinding may apply a scale of the clip's own.
            player.Rewind("open_normal");
            popup.Transform.LocalScale = new(1);
        }
    }

    private static void ShowStates(RectTransform ground, Label status)
    {
        (string Controller, string Art)[] things =
        [
            ("UI/ui_com_btn", "buttons/round-main"), ("Common/stamp", "icons/check"), ("UI/ui_stepup_title", "icons/star"),
            ("InGame/time_gear", "icons/settings"),
            ("InGame/next_notice", "icons/gift"), ("InGame/score", "icons/coin"), ("InGame/combo", "icons/heart"),
            ("Blocks/toy_machine", "icons/play"),
        ];
        for (int i = 0; i < things.Length; i++)
        {
            // A controller that isn't found is skipped and its place stays empty, because the
            // position comes from i.
            if (Resources.Load<AnimatorController>("Animation/" + things[i].Controller) is not { } controller)
                continue;
            // Four to a line: the sixth thing has i = 5 and stands at x = 168, y = 908.
            float x = 16 + 152 * (i % 4), y = 740 + 168 * (i / 4);
            var place = Kit.Box(ground, "Place", Kit.At(x, y, 152, 96));
            var thing = Kit.Picture(place.Transform, things[i].Art, new RectTransform(0, 0, 88, 88)).GameObject;
            thing.Add<Reporter>().Status = status;
            var animator = thing.Add<Animator>();
            animator.Controller = controller;
            // Each thing has its own counter, kept by its button's handler. It is raised before
            // use, so with three states the presses lead to 1, 2, 0.
            int next = 0;
            Kit.Button(ground, "small-quiet", "next", Kit.At(x + 12, y + 96, 128, 64), () =>
            {
                animator.Play(controller.States[++next % controller.States.Count].Name);
                status.Text = $"{controller.Name}: {animator.State}";
            });
        }
    }

    /// <summary>Shows which methods the clips call.</summary>
    private sealed class Reporter : Component
    {
        /// <summary>
        /// Must be set before a clip plays, since the methods below write to it without a check.
        /// </summary>
        public Label? Status;

        /// <summary>
        /// These are called by name, so renaming one breaks its link to the clips without an error
        /// from the compiler.
        /// </summary>
        [ByName] private void PlayBeepSound() => Status!.Text = "beep";
        [ByName] private void AddTime() => Status!.Text = "time is added";
        [ByName] private void PlayDirection() => Status!.Text = "and on it goes";
    }
}
