/*
 * Checks the lobby's banner strip and the popup that shows a notice's picture. EnterWith gives the
 * player a number of notices before the lobby is built, and the tests then drive the strip by
 * code, by swipes or by time alone. Shown, the display order of the centred banner, is what they
 * compare. The picture test opens the popup directly and never enters the lobby.
 */
using System.Numerics;
using Microsoft.AspNetCore.Http;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class BannerTests : LobbyTest
{
    private static readonly Vector2 OnTheBanner = new(320, 984);

    private DLobbyEventBannerUI Strip => Lobby.GetBelow<DLobbyEventBannerUI>()!;
    private int Shown => Strip.CenterDioramaView()!.DisplayOrder;

    /// <summary>
    /// The notices get display orders 0 to banners - 1, so Shown can be compared with plain
    /// arithmetic. They have to be set before Enter, which builds the lobby from the player's data.
    /// </summary>
    private void EnterWith(int banners)
    {
        User.NoticeInfo = new NoticeInfo { noticeList = [.. Enumerable.Range(0, banners).Select(order => MadeUp.Notice("tin", order))] };
        Enter();
    }

    [Theory]
    [InlineData(1, -1)]
    [InlineData(2, -1)]
    [InlineData(2, 1)]
    [InlineData(3, -1)]
    [InlineData(3, 1)]
    [InlineData(5, 1)]
    public void Banners_go_round_without_a_gap_and_the_dots_follow(int count, int direction)
    {
        EnterWith(count);
        for (int moves = 1; moves <= 8; moves++)
        {
            Strip.MovePage(direction, false);
            Loop.Advance(26);
            // A positive direction goes back and a negative one goes on. With 3 banners and
            // direction 1, the first move gives (24 - 1) % 3 = 2, the last banner. Adding count *
            // 8 keeps the left side from going negative over the eight moves.
            Assert.Equal((count * 8 - direction * moves) % count, Shown);
            Assert.Equal(0, Strip.CenterDioramaView()!.Transform.LocalPosition.X, 0.01);
            var lit = Assert.Single(Strip.GetAllBelow<DLobbyEventBannerUIDot>(), dot => dot.GameObject.Find("On")!.ActiveSelf);
            Assert.Equal(Shown, lit.DisplayOrder);
        }
    }

    /// <summary>
    /// The columns are the way in units, the frames it takes, the banner shown afterwards and
    /// whether the notice opens. A way of -200 turns to banner 1 and 200 goes round to banner 2,
    /// while 4 units still count as a tap. Even -1400 units turn one page only.
    /// </summary>
    [Theory]
    [InlineData(-200, 2, 1, false)]
    [InlineData(-200, 4, 1, false)]
    [InlineData(-1400, 40, 1, false)]   // still held when the page has stopped moving
    [InlineData(200, 20, 2, false)]
    [InlineData(200, 70, 0, false)]     // too slow
    [InlineData(4, 2, 0, true)]
    public void A_swipe_turns_one_page_and_only_a_tap_opens_the_notice(float way, int frames, int shown, bool opens)
    {
        EnterWith(3);
        Swipe(OnTheBanner, way, frames);
        Loop.Advance(40);
        Assert.Equal((shown, opens), (Shown, DEventNoticePopup.Address.IsOpen));
    }

    [Fact]
    public void They_go_on_by_themselves_also_after_the_lobby_was_hidden_but_not_right_after_a_touch()
    {
        EnterWith(3);
        Lobby.LobbyUI.ShowCanvases(false);
        Lobby.LobbyUI.ShowCanvases(true);
        // At 60 frames a second this is three seconds, too short for a turn. The press then starts
        // the wait again: four seconds later banner 0 is still there, and after eight seconds
        // banner 1 has come.
        Loop.Advance(3 * 60);
        Strip.OnMouseDown(OnTheBanner);
        Loop.Advance(4 * 60);
        Assert.Equal(0, Shown);
        Loop.Advance(4 * 60);
        Assert.Equal(1, Shown);
    }

    [Theory]
    [InlineData(404)]
    [InlineData(200)]
    public void An_invalid_or_outdated_picture_leaves_the_placeholder(int status)
    {
        // Both cases send text instead of a picture, so status 200 shows that a successful answer
        // with an unreadable body is refused as well.
        Server.Page = context =>
        {
            context.Response.StatusCode = status;
            return context.Response.WriteAsync("no picture");
        };
        var broken = MadeUp.Notice("wool", 2);
        broken.popupUrl = new Uri(new Uri(Server.Address), "/picture.png").ToString();
        var popup = DEventNoticePopup.Address.Open()!;
        var image = popup.GetBelow<ServedPicture>()!.Get<Image>()!;
        var standIn = image.Sprite;
        // The good notice is replaced at once, before any frame has passed, so its picture is
        // outdated by the time it could arrive. Neither that one nor the broken one may take the
        // placeholder's place.
        popup.SetNotice(MadeUp.Notice("tin", 1), true);
        popup.SetNotice(broken, true);
        Loop.Advance(20);
        Assert.Same(standIn, image.Sprite);

        // The same good notice set alone does change the sprite, which proves that the check above
        // didn't pass merely because pictures never load.
        popup.SetNotice(MadeUp.Notice("tin", 1), true);
        Loop.Advance(2);
        Assert.NotSame(standIn, image.Sprite);
    }
}
