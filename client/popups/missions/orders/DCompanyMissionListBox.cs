using R3;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The orders side by side, with their dots and arrows.</summary>
public sealed class DCompanyMissionListBox : DListBoxUI<DCompanyMissionListItem, DCompanyMissionListItemDescription>
{
    [Wired] private Button _prevBtn = null!, _nextBtn = null!;
    [Wired] private DPaginator _paginator = null!;
    [Wired] private DScrollSnap _scrollSnap = null!;

    private static DCompanyMissionPopup? Popup => DCompanyMissionPopup.StaticInstance;

    protected override void OnCreated()
    {
        _scrollSnap.SetScrollFunction(GetNearestItemIndex, () => ItemCount, on => Enabled = on, ItemSizeFactor, ContentsTrans, OnArrived);
        OnChangePageAsObservable().Subscribe(page => _paginator.MarkPage(page, ItemCount)).AddTo(this);
        // A jump from one end to the other, by a swipe or an arrow, doesn't say when it has arrived.
        OnChangePageAsObservable().Pairwise().Where(pages => Math.Abs(pages.Current - pages.Previous) > 1)
            .Subscribe(_ => OnArrived()).AddTo(this);
        _nextBtn.OnClickAddListener(() => Turn(GetNextPage(), isRight: true));
        _prevBtn.OnClickAddListener(() => Turn(GetPrevPage(), isRight: false));
    }

    // One order is one page, also in a window that shows a bit of its neighbours.
    protected override void CalcualtePlaceableItemCount() => _placeableItemCount = 1;

    public void InitList(CompanyMissionInfo companyMissionInfo)
    {
        Enabled = true;   // the popup may have closed in the middle of a snap
        Initialize();
        foreach (var (id, set) in companyMissionInfo.missionSetMap) AddItem(new(id, set));
        RefreshList();
        if (ItemCount > 1) _paginator.MarkPage(GetCurrentPage(), ItemCount);
    }

    public void SetEnable(bool isEnable)
    {
        _scrollRect.Enabled = isEnable;
        _scrollSnap.SetEnable(isEnable);
    }

    /// <summary>Jumps to a page and lays it out.</summary>
    public void ShowPage(int page)
    {
        _scrollRect.StopMovement();
        MoveToPage(page, sendNoti: true);
        RefreshList();
    }

    private void Turn(int target, bool isRight)
    {
        DSoundPlayer.PlaySound("SFX_UI_Btn_NextPage");
        int distance = Math.Abs(target - GetCurrentPage());
        if (distance == 0) return;
        Popup?.CloseCompanyMissionInfoUI();
        if (distance == 1) _scrollSnap.MoveToNext(isRight, OnArrived);
        else ShowPage(target);
    }

    private static void OnArrived() => Popup?.OnCompleteSnap();
}
