/*
 * Lays out the player's toys in pages and tells subscribers which toy was selected or is to be
 * equipped. OnCreated builds the table of sorts and picks the first one; RefreshCharacterList then
 * runs SortFunc, cuts its result into pages and refreshes the list. When that is complete,
 * OnRefreshComplete announces the selection again. The page buttons turn directly, while swipes
 * slide to a neighbouring page. The equipped toy is read from User, so EquiCharacter only passes
 * the wish on and changes nothing here.
 */
using System.Numerics;
using R3;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The player's toys, sorted, in pages of eight. An entry of this list is a whole page.</summary>
public sealed class DCharacterInvenListBox : DListBoxUI<DCharacterInvenListItem, DCharacterInvenListItemDescription>
{
    public enum SortType { None, ASC_Level, DEC_Level, ASC_BlockScore, DEC_BlockScore, ASC_AcquireTime, DEC_AcquireTime }

    /// <summary>
    /// TagString is more than decoration: SetSortFunc reads the direction from it, so it has to be
    /// one of the two arrow tags.
    /// </summary>
    public readonly record struct OptionButtonComp(string StringKey, string TagString, Button TargetButton)
    {
        public string Caption => $"{StringDescriptor.GetString(StringKey)}{TagString}";
    }

    public const string UpperArrowTag = "<sprite name=\"Icon_Arrow_Up\">", UnderArrowTag = "<sprite name=\"Icon_Arrow_Down\">";
    public const int PageItemAmount = 8;
    private const float ApproachSpeed = 80;

    [Wired] private Label _currentSortText = null!;
    [Wired] private Button _prevPageBtn = null!, _nextPageBtn = null!, _optionBtn = null!;
    [Wired] private Button _ASCLevelBtn = null!, _DECLevelBtn = null!, _ASCBlockScoreBtn = null!, _DECBlockScoreBtn = null!;
    [Wired] private Button _ASCAcquireTimeBtn = null!, _DECAcquireTimeBtn = null!;
    [Wired] private GameObject _optionPanel = null!, _pageBtnLayer = null!;
    [Wired] private DSortingOrderComponent _optionWindowSortOrder = null!;
    [Wired] private DPaginator _paginator = null!;
    [Wired] private Transform _currentSortMark = null!;

    private readonly Subject<int> _onSelectCharacter = new(), _onEquipCharacter = new();
    private SortType _currentSortType;
    private Vector2 _dragStart;

    /// <summary>
    /// Stays at -1 until a toy is selected.
    /// </summary>
    public int SelectedCharacterId { get; private set; } = -1;
    public int EquipCharacterId => User.EquippedCharacterId;
    public Dictionary<SortType, OptionButtonComp> SortComponentBySortyTypeDict { get; } = [];
    /// <summary>
    /// Gives an empty list until SetSortFunc has replaced it.
    /// </summary>
    public Func<List<Character>> SortFunc { get; private set; } = () => [];

    protected override void OnCreated()
    {
        AddSorts("Lobby_Mission_Words_Level", (SortType.ASC_Level, _ASCLevelBtn), (SortType.DEC_Level, _DECLevelBtn));
        AddSorts("Loading_Words_ToyScore", (SortType.ASC_BlockScore, _ASCBlockScoreBtn), (SortType.DEC_BlockScore, _DECBlockScoreBtn));
        AddSorts("All_Common_Words_Get", (SortType.ASC_AcquireTime, _ASCAcquireTimeBtn), (SortType.DEC_AcquireTime, _DECAcquireTimeBtn));
        foreach (var (type, option) in SortComponentBySortyTypeDict)
        {
            // The labels are also searched for among inactive objects, because the option panel
            // may be hidden.
            option.TargetButton.GetBelow<Label>(inactive: true)!.Text = option.Caption;
            option.TargetButton.OnClickAddListener(() => OnClickSortAction(type));
        }
        // Has to follow the AddSorts calls, as SetSortFunc ignores a type that is not in the
        // table.
        SetSortFunc(SortType.DEC_Level);

        _nextPageBtn.OnClickAddListener(MoveToNextPage);
        _prevPageBtn.OnClickAddListener(MoveToPrevPage);
        _optionBtn.OnClickAddListener(OnClickOption);
        OnChangePageAsObservable().Subscribe(page => _paginator.MarkPage(page, ItemCount)).AddTo(this);
        // The cast requires the prefab to use a ScrollRectCustomMove; with another scroll rect it
        // throws here.
        var drags = (ScrollRectCustomMove)_scrollRect;
        drags.OnBeginDragAsObservable().Subscribe(e => _dragStart = e.PressPosition).AddTo(this);
        drags.OnEndDragAsObservable().Subscribe(e => OnSwipe(e.Position - _dragStart)).AddTo(this);

        void AddSorts(string key, (SortType Type, Button Button) up, (SortType Type, Button Button) down)
        {
            SortComponentBySortyTypeDict[up.Type] = new(key, UpperArrowTag, up.Button);
            SortComponentBySortyTypeDict[down.Type] = new(key, UnderArrowTag, down.Button);
        }
    }

    public Observable<int> OnSelectCharacterAsObservable() => _onSelectCharacter;
    public Observable<int> OnEquipCharacterAsObservable() => _onEquipCharacter;
    /// <summary>
    /// The id is stored before the event goes out, so subscribers that read SelectedCharacterId
    /// already see the new one.
    /// </summary>
    public void SelectCharacter(int characterId) => _onSelectCharacter.OnNext(SelectedCharacterId = characterId);
    public void EquiCharacter(int characterId) => _onEquipCharacter.OnNext(characterId);

    public void RegistPopup(DPopupBase popup)
    {
        _optionPanel.SetActive(false);
        _optionWindowSortOrder.SetSortingOrder(popup.CanvasSortingOrder, 10);
    }

    public void RefreshCharacterList()
    {
        Clear();
        // The last page is padded with nulls, so that each entry has eight places: 19 toys give
        // pages of 8, 8 and 3 toys with five nulls. Without toys there are no pages.
        foreach (var page in SortFunc().Chunk(PageItemAmount))
            AddItem(new() { ItemInfos = [.. page, .. new Character?[PageItemAmount - page.Length]] });
        RefreshList();
    }

    protected override void OnRefreshComplete()
    {
        // Selects the same toy again, so that subscribers hear of it after the refresh. If its
        // page is not laid out, the id is kept and nothing is announced.
        if (GetSlot(SelectedCharacterId) != null) SelectCharacter(SelectedCharacterId);
        _optionPanel.SetActive(false);
        _pageBtnLayer.SetActive(ItemCount > 1);
        _paginator.MarkPage(GetCurrentPage(), ItemCount);
    }

    /// <summary>Null unless the toy's page is laid out.</summary>
    public DCharacterInvenSlot? GetSlot(int characterId) =>
        ItemCompDic.Values.Select(page => page.GetSlot(characterId)).FirstOrDefault(slot => slot != null);

    /// <summary>
    /// Searches for the index of the page and not of the toy: the twelfth toy is on page index 1.
    /// The null check passes over the padding of the last page.
    /// </summary>
    public void FocusCharacter(int characterId) =>
        MoveToPage(ItemDescList.FindIndex(page => page.ItemInfos.Exists(toy => toy?.id == characterId)), true);

    public void FocusSelectCharacter() => FocusCharacter(SelectedCharacterId);
    public void MoveToNextPage() => TurnTo(GetNextPage());
    public void MoveToPrevPage() => TurnTo(GetPrevPage());
    public void MoveToApproachNextPage() => SlideTo(GetNextPage());
    public void MoveToApproachPrevPage() => SlideTo(GetPrevPage());

    private void TurnTo(int page)
    {
        DSoundPlayer.PlaySound("SFX_UI_Btn_NextPage");
        MoveToPage(page, true);
    }

    private void SlideTo(int page)
    {
        // Only a neighbouring page is slid to. A distance of 0 does nothing, and a larger one,
        // such as from page 4 to page 0, jumps there without a sound instead of running past the
        // pages between.
        int distance = Math.Abs(page - GetCurrentPage());
        if (distance > 1) MoveToPage(page, true);
        if (distance != 1) return;
        DSoundPlayer.PlaySound("SFX_UI_Btn_NextPage");
        // When the slide ends, the callback settles the list on the page itself.
        MoveToApproach(page, ApproachSpeed, () => MoveToPage(page, true));
    }

    private void OnSwipe(Vector2 way)
    {
        // Mainly vertical drags are ignored: (30, -50) does nothing, while (-60, 20) goes to the
        // next page. A drag that ends where it began matches neither direction.
        if (Math.Abs(way.X) < Math.Abs(way.Y)) return;
        if (way.X < 0) MoveToApproachNextPage();
        else if (way.X > 0) MoveToApproachPrevPage();
    }

    private void OnClickOption()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _optionPanel.SetActive(!_optionPanel.ActiveSelf);
    }

    public void OnClickSortAction(SortType sortType)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _optionPanel.SetActive(false);
        // Choosing the current sort again only closes the panel.
        if (sortType == _currentSortType) return;
        SetSortFunc(sortType);
        RefreshCharacterList();
        // Comes after the rebuild, because the new order may have put the toy on another page.
        FocusSelectCharacter();
    }

    public void SetSortFunc(SortType type)
    {
        // None has no entry in the table, so it leaves the present sort unchanged.
        if (!SortComponentBySortyTypeDict.TryGetValue(type, out var option)) return;
        bool asc = option.TagString == UpperArrowTag;
        // The functions keep the direction but read the player's toys at each call, so a refresh
        // needs no new SortFunc. The last case serves both sorts by time, as None has already
        // returned.
        SortFunc = type switch
        {
            SortType.ASC_Level or SortType.DEC_Level => () => SortByLevel(asc),
            SortType.ASC_BlockScore or SortType.DEC_BlockScore => () => SortByBlockScore(asc),
            _ => () => SortByAcquireTime(asc)
        };
        _currentSortType = type;
        _currentSortText.Text = option.Caption;
        _currentSortMark.LocalPosition = option.TargetButton.Transform.LocalPosition;
    }

    public static List<Character> SortByLevel(bool asc) => SortBy(toy => toy.curLevel, asc);
    public static List<Character> SortByBlockScore(bool asc) => SortBy(toy => toy.blockScore, asc);
    public static List<Character> SortByAcquireTime(bool asc) => SortBy(toy => toy.acquireTimestamp, asc);

    private static List<Character> SortBy(Func<Character, long> key, bool asc)
    {
        var toys = User.RPCharacterInfo.CurrentValue.characterList;
        // Equal keys are ordered by rising id in both directions, which keeps the pages steady
        // between refreshes: toys 7 and 3 at the same level come as 3, 7 either way. The result is
        // a new list, so the player's own keeps its order.
        return [.. (asc ? toys.OrderBy(key) : toys.OrderByDescending(key)).ThenBy(toy => toy.id)];
    }

    // Agreed names that nothing uses at present.
    public void FocusEquipCharacter() => FocusCharacter(EquipCharacterId);
}
