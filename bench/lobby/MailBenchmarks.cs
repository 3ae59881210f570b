/*
 * Times frames while a routine scrolls the mail list. Scroll prepares the offline answer with 200
 * gifts before it opens the popup, then leaves Drag running, which moves the list by one step in
 * each frame that InWindow measures.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna.Bench;

/// <summary>Scrolling quickly through a full mail box.</summary>
static class MailBenchmarks
{
    private const float UnitsPerFrame = 40;

    public static readonly Benchmark[] All = [new("scroll through 200 mails, a frame", 4, "ms", () => DrawingBenchmarks.InWindow(Scroll))];

    private static void Scroll()
    {
        MadeUp.Player();
        PopupManager.SetMainCamera(new GameObject("Main Camera").Add<Camera>());
        MadeUp.AnswerOffline(new EnterMailLobby { friendMailList = [], giftMailList = MadeUp.GiftMails(200) });
        var popup = DMailBoxPopup.Address.Open()!;
        Loop.Advance(30);
        popup.StartRoutine(Drag(popup.GetBelow<DMailBoxListBox>()!));
    }

    private static IEnumerator<Wait> Drag(DMailBoxListBox list)
    {
        // Read once, when the routine starts; the 30 steps before it give the list time to fill.
        float end = list.ContentsTrans.Height - list.ViewPortSizeFactor;
        for (float way = 0; ; way += UnitsPerFrame)
        {
            // The remainder jumps back to the top, so scrolling never ends: with an end of 1000,
            // way 960 is followed by 0.
            list.ContentsTrans.AnchoredPosition = new(0, way % end);
            yield return Wait.Frame;
        }
    }
}
