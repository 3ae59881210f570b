/*
 * Tests how PopupManager stacks, closes, reuses and destroys popups, and how the two dims follow
 * the stack. The constructor records each open and close message in Recorded, and the tests add
 * their own callbacks to the same list, so one comparison checks both the number and the order of
 * events. Opening and closing are animated, so a test advances the loop wherever it needs the
 * finished state. The last test covers the separate controller that lifts objects over a dim.
 */
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class PopupStackTests : EngineTest
{
    /// <summary>
    /// A record compares by value, so one assertion covers both dims and the sorting order of the
    /// upper one.
    /// </summary>
    private sealed record Dims(bool IsBaseShown, bool IsTopShown, int TopOrder);

    public PopupStackTests()
    {
        SceneController.Instance.SceneMessageBroker.Receive<OccurPopupOpen>()
            .Subscribe(message => Recorded.Add("open " + message.Popup.PopupName));
        SceneController.Instance.SceneMessageBroker.Receive<OccurPopupClose>()
            .Subscribe(message => Recorded.Add("close " + message.Popup.PopupName));
    }

    /// <summary>
    /// The result is declared non-null for names that exist; the test of an unknown name calls
    /// OpenPopup directly to see the null.
    /// </summary>
    private DPopupBase Open(string name, Action? onClose = null) => PopupManager.OpenPopup(name, onClose: onClose)!;
    private Dims Dimmed => new(PopupManager.BaseDim.GameObject.ActiveSelf, TopDim.GameObject.ActiveSelf, TopDim.Order);
    private Canvas TopDim => PopupManager.BaseDim.Parent!.Find("TopDim")!.GameObject.Get<Canvas>()!;

    [Fact]
    public void Each_popup_lies_over_the_last_with_a_dim_between_them()
    {
        var first = Open("CommonPopup");
        Assert.Equal(1100, first.CanvasSortingOrder);
        // The upper dim has its order, 1100 - 1, even while it is hidden. With a single popup only
        // the base dim shows.
        Assert.Equal(new Dims(true, false, 1099), Dimmed);
        var second = Open("CommonTitlePopup");
        Assert.Equal(1200, second.CanvasSortingOrder);
        Assert.Equal(new Dims(true, true, 1199), Dimmed);
        Assert.Equal(1300, Open("LanguagePopup").CanvasSortingOrder);

        PopupManager.ClosePopup(PopupManager.GetActivePopup("LanguagePopup")!);
        // No frame has passed since ClosePopup, so the dim returns below the popup at 1200 on the
        // request itself and doesn't wait for the animation.
        Assert.Equal(new Dims(true, true, 1199), Dimmed);
        Assert.Same(first, Open("CommonPopup"));   // the lower one again: it comes to the front
        // The new order is one step of 100 above the highest open popup, 1200 + 100. The count
        // stays 2 because the popup is moved and not added again.
        Assert.Equal((1300, 2), (first.CanvasSortingOrder, PopupManager.ActivePopupList.Count));

        PopupManager.CloseAllPopup();
        Assert.False(Dimmed.IsBaseShown);
        Assert.False(Dimmed.IsTopShown);
        PopupManager.SetBlindKeep(true);
        Assert.True(Dimmed.IsBaseShown);
        // CloseAllPopup closes from the front: CommonPopup was raised last, so its close message
        // comes before that of CommonTitlePopup.
        Assert.Equal(["open CommonPopup", "open CommonTitlePopup", "open LanguagePopup", "close LanguagePopup",
            "open CommonPopup", "close CommonPopup", "close CommonTitlePopup"], Recorded);
    }

    [Fact]
    public void Closing_shows_first_and_then_calls_back_once()
    {
        var popup = Open("CommonPopup", () => Recorded.Add("called back"));
        Assert.False(popup.IsOpenComplete);
        Loop.Advance(30);
        Assert.True(popup.IsOpenComplete);

        PopupManager.OnPopupClear += type => Recorded.Add("clear " + type.Name);
        popup.Close();
        Loop.Advance(5);
        popup.Close();   // the closing continues and doesn't restart
        Assert.True(popup.IsActive);
        Loop.Advance(7);
        // This is 12 frames after the first Close but only 7 after the second. The popup must be
        // gone by now, counted from the first.
        Assert.False(popup.IsActive);
        popup.Close();
        Loop.Advance(30);
        // The close message comes with the request, OnPopupClear and the callback when the closing
        // is done, in this order. The Close on a popup already closed adds nothing.
        Assert.Equal(["open CommonPopup", "close CommonPopup", "clear DCommonPopup", "called back"], Recorded);
        Assert.False(popup.GameObject.ActiveSelf);

        Assert.Same(popup, Open("CommonPopup"));
        Assert.False(popup.IsOpenComplete);
        Loop.Advance(30);
        // The object is reused, so the scale must have returned to 1 after the earlier closing.
        Assert.Equal((true, 1f), (popup.IsOpenComplete, popup.Transform.LocalScale.X));
    }

    [Fact]
    public void Opened_again_while_it_closes_a_popup_stays_open()
    {
        var popup = Open("CommonPopup", () => Recorded.Add("first"));
        popup.Close();
        Open("CommonPopup", () => Recorded.Add("second"));   // before the closing animation ends
        Loop.Advance(30);
        Assert.True(PopupManager.IsOpenedPopup("CommonPopup"));

        // Drops what the first round recorded. From here on, "first" must not turn up any more.
        Recorded.Clear();
        bool again = true;
        PopupManager.OnPopupClear += _ =>
        {
            // Opens the popup from within the clearing of the same popup. The flag limits this to
            // one time; otherwise each closing would open it again.
            if (again) Open("CommonPopup", () => Recorded.Add("third"));
            again = false;
        };
        popup.Close();
        Loop.Advance(30);
        Assert.Equal((true, true), (popup.IsActive, Dimmed.IsBaseShown));
        popup.Close();
        Loop.Advance(30);
        // "second" comes after the new opening: the callback of the closing that just ended must
        // be kept apart from "third", which the same popup has already been given.
        Assert.Equal(["close CommonPopup", "open CommonPopup", "second", "close CommonPopup", "third"], Recorded);
    }

    [Fact]
    public void Destroyed_popups_are_made_anew()
    {
        LogWatch.Expect("NoSuchPopup");
        var first = Open("CommonPopup");
        var second = Open("CommonTitlePopup");
        // The destruction is a routine spread over frames, so the loop has to advance before the
        // list is checked.
        PopupManager.StartRoutine(PopupManager.DoDestroyPopups());
        Loop.Advance(3);
        Assert.Empty(PopupManager.ActivePopupList);
        Assert.NotSame(first, Open("CommonPopup"));
        PopupManager.ClearPopupManager();
        Assert.Equal((true, false), (second.IsDestroyed, Dimmed.IsBaseShown));
        Assert.True(Open("CommonTitlePopup").IsActive);
        Assert.Null(PopupManager.OpenPopup("NoSuchPopup"));
    }

    /// <summary>What is opened alone in the gallery must at least open.</summary>
    [Fact]
    public void Every_popup_of_the_game_can_be_opened_and_closed()
    {
        LocalTables.Apply();
        foreach (string name in new[]
        {
            "PopupYesOrNo", "PopupToastMsg", "PurchaseCommonPopup", "NicknamePopup", "LevelUpPopup",
            "UnlockNoticePopup", "HeartNotEnoughPopup",
        })
        {
            var popup = Open(name);
            Loop.Advance(45);
            // The name is passed as the message, so a failure in the loop tells which popup it
            // was.
            Assert.True(popup.IsOpenComplete, name);
            popup.Close();
            Loop.Advance(30);
            Assert.False(popup.IsActive, name);
        }
    }

    [Fact]
    public void Objects_lifted_over_a_dim_return_to_their_places()
    {
        var parent = new GameObject("parent");
        var things = Enumerable.Range(0, 3).Select(i => new GameObject($"{i}", parent.Transform)).ToArray();
        var dim = new GameObject("dim").Transform;
        DDimOverController.SetDimOverObjects([things[0], things[2]], dim);
        DDimOverController.SetDimOverObjects([things[1]], dim);   // ignored while others are lifted
        Assert.Equal(["0", "2"], dim.Children.Select(child => child.GameObject.Name));
        DDimOverController.ReturnDimOverObjects();
        // Object 1 never left its parent. Appending the others on return would give 1, 0, 2, so
        // their places among the siblings must be restored too.
        Assert.Equal(["0", "1", "2"], parent.Transform.Children.Select(child => child.GameObject.Name));
    }
}
