/*
 * Tests the popup in which toys are sorted, chosen, trained and let past a gate, mostly by
 * pressing its buttons and reading its texts. The account changes as soon as the server answers,
 * while the gauges run towards the new figures afterwards; the tests look at both moments. While a
 * gauge runs, input is locked, and much here makes sure that the lock goes on in time and comes
 * off whatever happens. Enter, Address and the view modes come from the popup's own class through
 * the static using.
 */
using Vorna.Engine;
using Vorna.Protocol;
using static Vorna.DCharacterInvenListBox;
using static Vorna.DCharacterManagementPopup;

namespace Vorna.Tests;

public sealed class CollectionTests : CollectorTest
{
    private static DCharacterInvenListBox List => Address.Active!.GetBelow<DCharacterInvenListBox>()!;
    /// <summary>
    /// Also finds the panel while it is hidden, as it is when a toy is picked for a home.
    /// </summary>
    private static DCharacterInfoPanel Panel => Address.Active!.GetBelow<DCharacterInfoPanel>(inactive: true)!;
    /// <summary>
    /// True only while the object that locks input is both there and active.
    /// </summary>
    private static bool IsProtected => Find.ByName("InputProtect") is { ActiveInHierarchy: true };

    private static void Open(CharacterManageOpenInfo? info = null)
    {
        Enter(info);
        Wait(0.6f);
    }

    private const int PracticeTicket = 31;

    /// <summary>What a new toy needs to reach a level.</summary>
    private static int ExpBelow(int level) => Rules.CharacterLevels.Where(row => row.Key < level).Sum(row => row.Value.exp);

    private static void Select(int id) => List.GetSlot(id)!.Get<Button>()!.Click();

    [Fact]
    public void Pages_are_sorted_and_keep_their_selection_and_slots_when_the_toys_change()
    {
        // Toy 7 is raised so that it leads the order by level; toys of the same level follow by
        // number. A page holds eight, so toy 9 is alone on the second.
        GiveToys(upTo: 9);
        Ask(new VORNA_REQ_LevelUp { characterId = 7 });
        LocalStorage.AddNewCharacter(9);
        Open();
        // Empty places on the last page have no toy and join as blanks, which Trim cuts off.
        Assert.Equal("7 1 2 3 4 5 6 8 9",
            string.Join(" ", List.ItemDescList.SelectMany(page => page.ItemInfos).Select(toy => toy?.id)).Trim());

        Press("Next");
        Select(9);
        // A click on an empty place must leave toy 9 selected.
        List.ItemCompDic[1].Slots[1].Get<Button>()!.Click();   // an empty slot
        // The slot objects are remembered to prove, after the choice, that the list was refreshed
        // with the same ones and not built again.
        var slots = List.GetAllBelow<DCharacterInvenSlot>(inactive: true).ToHashSet();
        Loop.Advance(1);
        Press("Choose", thenWait: 2.5f);
        Assert.Equal(9, User.EquippedCharacterId);
        Assert.Equal(9, List.SelectedCharacterId);
        Assert.Equal(1, List.GetCurrentPage());
        Assert.Equal("Yopi", Text("Page/Name"));
        Assert.Null(Shown<Button>("Choose"));
        Assert.False(LocalStorage.IsExistNewCharacter());
        Assert.True(slots.SetEquals(List.GetAllBelow<DCharacterInvenSlot>(inactive: true)));

        List.OnClickSortAction(SortType.ASC_Level);
        // Sorted upwards, toy 7 comes ninth and so is the first on the second page, while the view
        // goes back to the first page.
        Assert.Equal((0, 7), (List.GetCurrentPage(), List.ItemDescList[1].ItemInfos[0]!.id));
    }

    [Fact]
    public void A_toy_chosen_on_the_way_into_a_stage_shows_there()
    {
        Give(Toy + 2);
        DBoosterPopup.Address.Open(MadeUp.BoosterShop());
        Wait(0.6f);
        Press("MyToy");
        Select(2);
        Loop.Advance(1);
        Press("Choose", thenWait: 2.5f);
        Press("Back");
        // Sarvi is the name of toy 2; the booster popup was open all the time and has to follow
        // the choice.
        Assert.Contains(DBoosterPopup.Address.Active!.GetAllBelow<Label>(), label => label.Text == "Sarvi");
    }

    /// <summary>
    /// The first opening names a toy and a mode. Opened again without either, the popup has to show
    /// the toy in use, on its own page and with the panel.
    /// </summary>
    [Fact]
    public void An_opening_for_a_home_does_not_last_into_the_next()
    {
        GiveToys(upTo: 12);
        Open(new() { InitCharacter = User.GetCharacter(12), ViewMode = CharacterManageViewMode.ToyHouse });
        Assert.Equal(12, List.SelectedCharacterId);
        Assert.Equal(1, List.GetCurrentPage());
        Assert.False(Panel.IsActive);
        Press("Back");
        Open();
        Assert.Equal(1, Panel.CurrentCharacter!.id);
        Assert.Equal(0, List.GetCurrentPage());
        Assert.True(Panel.IsActive);
    }

    [Fact]
    public void The_preview_of_a_level_ends_where_the_chosen_tickets_lead()
    {
        // The tickets needed for level 10, where the first gate stands, rounded up to whole ones.
        // Nine more are given to show that the count stops at the gate and not at what is held.
        int worth = Rules.Items[PracticeTicket].itemParam, toGate = (int)Math.Ceiling(ExpBelow(10) / (double)worth);
        Give(Practice, toGate + 9);
        Open();
        Press("LevelUp");
        // The count starts at 1: three presses make 4, seven more 11, eight fewer 3. The last row
        // presses three more times than the tickets the gate needs, and the count must stop there.
        foreach (var (presses, count) in new[] { (3, 4), (7, 11), (-8, 3), (toGate + 3, toGate) })
        {
            for (int i = 0; i < Math.Abs(presses); i++) Press(presses > 0 ? "More" : "Fewer", thenWait: 0);
            Wait(8);
            // The highest level whose experience the chosen tickets cover. What is left over, as a
            // share of that level's need, is the percentage, rounded down; at the gate there is
            // none.
            int level = Enumerable.Range(1, 10).Last(level => ExpBelow(level) <= count * worth);
            int rest = count * worth - ExpBelow(level);
            Assert.Equal($"{count}", Text("Count"));
            Assert.StartsWith($"<color=#FF2F2F>{level}</color>", Text("Have/Level"));
            Assert.Equal(level < 10 ? $"{100 * rest / Rules.CharacterLevels[level].exp}%" : null, Text("Have/Now/Text"));
        }
        for (int i = 0; i < toGate; i++) Press("Fewer", thenWait: 0);
        Wait(2);
        // Two seconds after the fall from the gate to one ticket, the preview is still on its way
        // and shows a level in between.
        Assert.Matches("^[2-9]/10$", Text("Have/Level"));   // in red only at the end
    }

    /// <summary>
    /// In the presses, + and - are one ticket more or fewer, * is 45 times more and a dot waits for
    /// the preview to end. The count stays between 1 and 30, though 40 are held: ++--- goes 2, 3,
    /// 2, 1, 1, and *.- ends at 29.
    /// </summary>
    [Theory]
    [InlineData("TrickUp", "++---", "1", "1/5", "50%")]
    [InlineData("TrickUp", "*", "30", "<color=#FF2F2F>5</color>", "MAX")]
    [InlineData("TrickUp", "*.-", "29", "<color=#FF2F2F>4</color>", "93%")]
    [InlineData("TrickUp", "+++++++-", "7", "<color=#FF2F2F>3</color>", "12%")]
    public void The_preview_ends_where_the_chosen_tickets_lead(string button, string presses, string count, string level, string? rate)
    {
        Give(Practice, 40);
        Give(Tricks, 40);
        Open();
        Press(button);
        foreach (char press in presses.Replace("*", new string('+', 45)))
        {
            if (press == '.') Wait(6);
            else Press(press == '+' ? "More" : "Fewer", thenWait: 0);
        }
        Wait(8);
        Assert.Equal((count, rate), (Text("Count"), Text("Have/Now/Text")));
        Assert.StartsWith(level, Text("Have/Level"));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("lost")]
    [InlineData("silent")]
    public void Tickets_count_once_and_the_gauge_runs_from_the_old_figures(string? fault)
    {
        Give(Practice, 9);
        Give(NubosPractice, 3);
        Open();
        Press("LevelUp");
        // The count begins at 1, and five presses would make 6, but it stops at the three bound
        // tickets. The nine others must be there at the end.
        for (int i = 0; i < 5; i++) Press("More", thenWait: 0);
        if (fault != null) Server.Faults.Set($"VORNA_REQ_UseCharacterExpTicket={fault} x1");
        Press("Yes");
        if (fault != null) TryAgain();
        // The tickets are used by now, yet the old level is still shown and input is locked, as
        // the gauge has only begun.
        Assert.Equal(("1/10", true), (Text("LevelCount"), IsProtected));
        Wait(4);
        var toy = User.GetCharacter(1)!;
        // Experience for the levels passed plus that within the level is the whole gain. It must
        // be three tickets' worth; a repeated request that counted twice would give six or fail.
        Assert.Equal(3 * Rules.Items[PracticeTicket].itemParam, ExpBelow(toy.curLevel) + toy.curExp);
        Assert.Equal(($"{toy.curLevel}/10", $"{100 * toy.curExp / toy.maxExp}%"), (Text("LevelCount"), Text("LevelGauge/Text")));
        Assert.Equal((false, 9), (IsProtected, Tickets.characterExpTicket));
    }

    [Fact]
    public void The_gauge_runs_through_all_levels_whatever_is_pressed()
    {
        Give(Practice, 12);
        Open();
        Press("LevelUp");
        for (int i = 1; i < 12; i++) Press("More", thenWait: 0);
        Press("Yes", thenWait: 1);
        Assert.True(IsProtected);

        // A tap on the screen in the middle of the run must neither skip it nor take the lock off.
        Input.Press(new(320, 600));
        Input.Release(new(320, 600));
        Loop.Advance(3);
        // The account already has the final level, so it can be compared with a label that has not
        // got there yet.
        string reached = $"{User.GetCharacter(1)!.curLevel}/10";
        Assert.True(IsProtected);
        Assert.NotEqual(reached, Text("LevelCount"));
        Wait(12);
        Assert.Equal((reached, false), (Text("LevelCount"), IsProtected));
    }

    /// <summary>
    /// Three ways for the gauge not to run: the server refuses, the popup has changed to the mode
    /// without the panel, or it is closed before the result shows.
    /// </summary>
    [Theory]
    [InlineData("error:20064 x1")]
    [InlineData("home")]
    [InlineData("closed")]
    public void A_result_that_is_refused_or_cannot_be_shown_leaves_no_lock(string trouble)
    {
        Give(Toy + 2);
        Give(Tricks);
        Open();
        Press("TrickUp");
        if (trouble.StartsWith("error", StringComparison.Ordinal)) Server.Faults.Set("VORNA_REQ_UseCharacterSkillExpTicket=" + trouble);
        if (trouble == "home") Address.Active!.ViewMode = CharacterManageViewMode.ToyHouse;
        Press("Yes");
        if (trouble == "closed") PopupManager.CloseAllPopup();
        else if (trouble != "home") Press("Yes");
        if (!Address.IsOpen) Open();

        // Selecting another toy works only if no lock is left.
        Select(2);
        Assert.Equal((2, false), (Panel.CurrentCharacter!.id, IsProtected));
    }

    [Fact]
    public void Only_a_gate_that_was_paid_for_is_celebrated()
    {
        Give(Toy + 2);
        var gate = Rules.CharacterLevels.Values.First(level => level.levelUpUnlockCoin > 0);
        Give(Coins, gate.levelUpUnlockCoin);
        // The toy waits at level 10 with experience for level 12. The surplus is kept, so paying
        // for the gate brings it to 12 at once.
        Ask(new VORNA_REQ_AppendExp { characterId = 1, exp = ExpBelow(12) });   // more than the gate lets through
        Open();
        Wait(2);
        Assert.Equal($"{gate.levelUpUnlockCoin}", Text("Unlock/Price/Words"));
        Press("Unlock");
        Press("Cancel");
        Select(2);
        // After Cancel nothing is celebrated, not even when another toy is selected: it stands
        // idle.
        Assert.Equal(("Sarvi", "idle_0"), Preview());

        Select(1);
        Press("Unlock");
        Press("Yes");
        Assert.Equal(("Nubo", "emo_0"), Preview());
        Assert.Equal("12/20", Text("LevelCount"));
        // Exactly the price was given, so nothing is left and Cancel can't have taken anything.
        Assert.Equal(0, CoinCount);

        static (string, string) Preview()
        {
            var toy = Panel.GetBelow<SkeletonGraphic>()!;
            return (toy.Data!.Name, toy.Player!.Current(0)!.Animation.Name);
        }
    }
}
