/*
 * Checks the row of toys' homes that the player turns in the lobby. The constructor gives three
 * toys a wish and enters, so the row begins with the equipped toy 5 in the middle. The tests move
 * the row by code, buttons, swipes or marks and compare Middle or Pages with the order expected.
 * Several of them interrupt a move on purpose, since the row has to end on a whole page whatever
 * happens meanwhile.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna.Tests;

public sealed class CarouselTests : LobbyTest
{
    private static readonly Vector2 OnTheLand = new(320, 560);

    /// <summary>
    /// Sorting by X makes the text independent of the order in which the views are stored. "5@0
    /// 2@5" means toy 5 in the middle and toy 2 one page to its right, as pages are 5 units apart.
    /// </summary>
    private string Pages => string.Join(" ", Row.DioramaViews.OrderBy(view => view.X).Select(view => $"{view.CharacterID}@{view.X}"));

    public CarouselTests()
    {
        // The second value sets the order: 2, 7, 1 after the equipped toy. Toy 7, the one passed
        // with false, is the open wish to which the marks lead.
        MadeUp.LobbyWishes((1, 3, true), (2, 1, true), (7, 2, false));
        Enter();
    }

    [Theory]
    [InlineData(-1, "2 7 1 5 2 7 1 5")]
    [InlineData(1, "1 7 2 5 1 7 2 5")]
    public void Homes_go_round_in_the_order_of_their_wishes_and_only_the_middle_one_lives(int direction, string order)
    {
        Assert.Equal("5@0 2@5 7@10 1@15", Pages);
        foreach (string expected in order.Split(' '))
        {
            Row.MoveDioramaPage(direction, 1);
            Loop.Advance(10);
            // This call comes while the row still moves and must be ignored. If it counted, the
            // next toy in the expected order would be skipped.
            Row.MoveDioramaPage(direction, 1);   // too early
            Loop.Advance(1);
            Assert.False(Row.IsMoving);
            // Stages outside the middle are paused, so exactly one may be updating once the row
            // stands still.
            var living = Assert.Single(Row.DioramaViews, view => !view.Stage!.PauseUpdate);
            Assert.Equal((expected, 0), ($"{living.CharacterID}", living.X));
        }
    }

    [Fact]
    public void Homes_show_the_size_of_their_land_and_a_larger_one_stands_lower()
    {
        MadeUp.LobbyWishes((7, 1, true), (12, 2, true));
        Row.RefreshLobbyDiorama();
        Loop.Advance(5);
        Assert.Equal([(5, 0.6f, -0.3f), (7, 0.84f, -0.39f), (12, 1, -0.6f)], Row.DioramaViews.OrderBy(view => view.X)
            .Select(view => (view.CharacterID, view.Stage!.AppliedLandScale, view.Stage.Transform.LocalPosition.Y)));
        // The size is applied to the land alone: the stage's own scale stays 1 and the character
        // keeps 0.22, whatever the land scale.
        Assert.All(Row.DioramaViews, view => Assert.Equal((Vector3.One, 0.22f),
            (view.Stage!.Transform.LocalScale, view.Stage.CharacterCtrl!.CharacterTransform.LocalScale.X)));
    }

    /// <summary>
    /// The row is 5, 2, 7, 1 and goes round. From 5, toy 7 is two pages away either way and the
    /// right mark wins. One page on, from 2, it is the next to the right; three pages on, from 1,
    /// it is the next to the left.
    /// </summary>
    [Theory]
    [InlineData(0, "rightQuestButton")]   // the same distance in both directions
    [InlineData(1, "rightQuestButton")]
    [InlineData(3, "leftQuestButton")]
    public void A_mark_leads_the_shorter_way_to_the_open_wish(int pagesOn, string mark)
    {
        if (pagesOn > 0) Row.MoveDioramaPage(-1, pagesOn);
        Loop.Advance(40);
        string[] marks = ["leftQuestButton", "rightQuestButton"];
        Assert.Equal([mark], marks.Where(name => Part(name).ActiveSelf));
        Press(Lobby, mark);
        Assert.Equal(7, Middle);
        Assert.DoesNotContain(marks, name => Part(name).ActiveSelf);
    }

    [Fact]
    public void A_toy_that_is_equipped_in_the_middle_of_a_move_leaves_a_row_that_works()
    {
        Row.MoveDioramaPage(-1, 1);
        Loop.Advance(5);
        // Toy 7 is equipped while the row still moves towards 2. It takes the middle and isn't
        // repeated at its wish's place, and toy 5, which has no wish, leaves the row.
        Equip(7);
        Loop.Advance(20);
        Assert.Equal("7@0 2@5 1@10", Pages);
        Press(Lobby, "nextButton");
        Assert.Equal(2, Middle);
    }

    [Fact]
    public void A_wish_that_comes_right_after_the_toys_gets_its_page()
    {
        Equip(5);
        // Toy 5 is equipped and now has a wish too, yet it gets one page only. Toy 12 is new and
        // must appear although the toys were updated just before. The quest info is active because
        // the toy in the middle has a wish.
        MadeUp.LobbyWishes((2, 2, false), (5, 1, false), (12, 3, false));
        Loop.Advance(30);
        Assert.Equal("5@0 2@5 12@10", Pages);
        Assert.True(Lobby.GetBelow<DLobbyQuestInfoUI>()!.IsActiveQuestInfo);
    }

    [Fact]
    public void Without_a_wish_the_plate_answers_a_press_with_its_sound_alone()
    {
        // The lobby is built without its scene, so the audio controller is created here; the sound
        // is the one visible result of the press.
        Resources.Load<GameObject>("Prefabs/Sound/AudioController")!.Instantiate();
        Hand.Tap(Hand.MiddleOf(Part("missionButton").Transform));
        Until(() => Sound.IsPlaying("SFX_UI_Btn_Touch"), seconds: 1);
        Assert.Empty(PopupManager.ActivePopupList);
    }

    [Fact]
    public void A_row_that_is_hidden_in_a_move_stands_on_a_page()
    {
        Row.MoveDioramaPage(-1, 1);
        // Eight frames are too few for the move to end. Hiding the row must settle it on toy 2, so
        // that the next button leads to 7, exactly in the middle.
        Loop.Advance(8);
        Row.SetDioramaView(false);
        Row.SetDioramaView(true);
        Press(Lobby, "nextButton");
        Assert.Equal((7, 0), (Middle, MathF.Round(Row.CenterDioramaView()!.X, 3)));
    }

    [Theory]
    [InlineData(-60, false, 2)]
    [InlineData(60, false, 1)]
    [InlineData(-35, false, 5)]   // its first units only tell a drag from a press
    [InlineData(-200, true, 2)]
    public void A_swipe_turns_a_page_unless_it_began_in_a_move(float way, bool isMoving, int middle)
    {
        if (isMoving) Row.MoveDioramaPage(-1, 1);
        Swipe(OnTheLand, way, frames: 16);
        Loop.Advance(20);
        Assert.Equal(middle, Middle);
    }

    /// <summary>
    /// The frames count from the press. After 60 the ring is visible, at 72 a release still
    /// cancels, and at 200 the home has opened. A slip of 20 units during the hold cancels it as
    /// well.
    /// </summary>
    [Theory]
    [InlineData(320, 72, 0, true, false)]    // released too early
    [InlineData(320, 200, 0, true, true)]
    [InlineData(320, 200, 20, true, false)]   // moved while the ring filled
    [InlineData(8, 200, 0, false, false)]    // beside the home
    public void A_long_press_on_the_home_fills_a_ring_and_opens_it_once(float x, int frames, float slip, bool hasRing, bool opens)
    {
        var place = OnTheLand with { X = x };
        Input.Press(place);
        Loop.Advance(60);
        Assert.Equal(hasRing, Lobby.LobbyUI.TapGauge.IsActive);
        Input.Move(place += new Vector2(0, slip));
        Loop.Advance(frames - 60);
        Input.Release(place);
        Loop.Advance(60);
        Assert.False(Lobby.LobbyUI.TapGauge.IsActive);
        // The count matters as well as the popup: holding on after the ring is full must not send
        // a second request.
        Assert.Equal(opens ? 1 : 0, Server.Requests.Count(request => request.Message is VORNA_REQ_EnterCharacterInven));
        Assert.Equal(opens, DCharacterManagementPopup.Address.IsOpen);
        Assert.Equal(opens, Row.CenterDioramaView()!.Stage!.PauseUpdate);   // behind a popup that covers it
    }

    [Fact]
    public void The_equipped_toy_comes_back_when_the_last_popup_has_closed()
    {
        // Toy 2 is only looked at, not equipped, so the row returns to toy 5 after the popup.
        Press(Lobby, "nextButton");
        PopupManager.OpenCommonPopup("Hello");
        PopupManager.CloseAllPopup();
        Loop.Advance(20);
        Assert.Equal(5, Middle);
    }

    [Fact]
    public void The_key_equips_the_toy_that_was_in_the_middle_and_a_refusal_leaves_the_buttons_working()
    {
        Server.Respond = request => (200, ScriptedServer.Body((int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED));
        // The equipped toy 5 is in the middle, so there is nothing to change: a toast appears and
        // no request is sent.
        Press(Lobby, "characterChangeButton", thenWait: 0.5f);
        Assert.True(PopupManager.IsOpenedPopup("PopupToastMsg"));
        Loop.Advance(60);
        Assert.Empty(Server.Requests);

        Press(Lobby, "nextButton");
        Part("characterChangeButton").Get<Button>()!.Click();
        Loop.Advance(10);
        // The row turns on to toy 7 while the change to toy 2 is under way. The request must still
        // name the toy that was in the middle at the click.
        Row.MoveDioramaPage(-1, 1);
        Loop.Advance(60);
        Assert.Equal(2, Assert.IsType<VORNA_REQ_EquipCharacter>(Assert.Single(Server.Requests).Message).characterId);
        PopupManager.CloseAllPopup();
        Loop.Advance(40);
        // After the refusal the row is back at toy 5, whose left neighbour is toy 1. Reaching it
        // shows that the buttons weren't left locked.
        Press(Lobby, "prevButton");
        Assert.Equal(1, Middle);
    }
}
