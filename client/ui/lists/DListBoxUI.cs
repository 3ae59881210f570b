using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// A list of any length that has views only for the visible entries, and reuses them. To fill it, call <see cref="Clear"/>,
/// <see cref="Initialize"/>, and then <see cref="AddItem"/> for each entry. The other parts of this class handle scrolling and paging.
/// </summary>
public abstract partial class DListBoxUI<TItem, TDescription> : DListBoxBase where TItem : DListBoxItem
    where TDescription : DListBoxItemDescription
{
    /// <summary>Extra items beyond each edge, so that fast scrolling shows no gap.</summary>
    private const int ExtraItemCount = 2;

    /// <summary>The template for all items. Its rectangle gives the size of an entry.</summary>
    [Wired] protected TItem _template = null!;
    [Wired] protected ScrollView _scrollRect = null!;
    [Wired] protected ListDirection _listDirection;

    /// <summary>Ignores <see cref="_itemPadding"/> and places the entries edge to edge.</summary>
    [Wired] public bool UseAutoPadding = true;

    /// <summary>Before the first entry and between entries.</summary>
    [Wired] protected float _itemPadding = 10;
    [Wired] protected Vector2 _margin = new(20, 10);

    /// <summary>Defaults to the template's size.</summary>
    [Wired] protected Vector2 _itemSize;

    /// <summary>The viewport's size has changed, so the list is laid out again in the next frame.</summary>
    public bool NeedResize { get; set; }

    private readonly Subject<int> _onChangePage = new();
    protected readonly List<TDescription> _itemDescList = [];
    protected readonly Dictionary<int, TItem> _itemCompDic = [];
    private DObjectPoolManager? _poolManager;
    private bool _canSetData;
    protected int _placeableItemCount = 3;
    protected float _recommendedPadding;
    private int _prevIndex = -1, _prevPage = -1;

    public ScrollView ScrollRect => _scrollRect;
    public RectTransform ContentsTrans => _scrollRect.Content!;
    public RectTransform ViewPortRect => _scrollRect.Viewport ?? (RectTransform)ContentsTrans.Parent!;
    public int ItemCount => _itemDescList.Count;
    public List<TDescription> ItemDescList => _itemDescList;

    /// <summary>The visible items, by entry index.</summary>
    public Dictionary<int, TItem> ItemCompDic => _itemCompDic;
    public int PrevIndex => _prevIndex;
    public bool IsHorizontal => _listDirection == ListDirection.Horizontal;

    protected Vector2 ItemSize
    {
        get
        {
            if (_itemSize == default) _itemSize = ((RectTransform)_template.Transform).Size;
            return _itemSize;
        }
    }

    // Lengths are along the list's direction.
    public float ItemSizeFactor => Along(ItemSize);
    public float ViewPortSizeFactor => Along(ViewPortRect.Size);
    public float DirectionPivot => Along(ContentsTrans.AnchoredPosition);
    private float Step => ItemSizeFactor + _itemPadding;

    public DObjectPoolManager PoolManager
    {
        get
        {
            if (_poolManager != null) return _poolManager;
            _poolManager = new();
            _poolManager.Alloc<TItem>(_template.GameObject, null);
            return _poolManager;
        }
    }

    private float Along(Vector2 size) => IsHorizontal ? size.X : size.Y;

    /// <param name="totalPage">How many pages the server has, for a list that is fetched page by page.</param>
    public void Initialize(int totalPage = NOT_LIMITED_END_PAGE)
    {
        SetUp();
        CalcualteRecommendedPadding();
        if (UseAutoPadding) _itemPadding = _recommendedPadding;
        CalcualtePlaceableItemCount();
        OnInitalize();
        InitAddingScrollValues(totalPage);
    }

    protected void SetUp()
    {
        _scrollRect.Horizontal = IsHorizontal;
        _scrollRect.Vertical = !IsHorizontal;
        SetContentsAnchor(ContentsTrans);
        _canSetData = _template is IListItemViewData<TDescription>;
        ViewPortRect.Resized -= SetNeedResize;
        ViewPortRect.Resized += SetNeedResize;
        ReleaseAll();
        Clear();
    }

    /// <summary>Removes all entries.</summary>
    public void Clear()
    {
        ContentsTrans.AnchoredPosition = default;
        _prevIndex = _prevPage = -1;
        _itemDescList.Clear();
        ClearComDic();
    }

    protected override void OnFrame()
    {
        if (NeedRefresh()) RefreshList();
        if (NeedResize) Resize();
    }

    /// <summary>Whether the entry nearest to the edge has changed since the last refresh.</summary>
    protected virtual bool NeedRefresh()
    {
        int nearest = GetNearestItemIndex();
        if (nearest == _prevIndex) return false;
        _prevIndex = nearest;
        int page = GetCurrentPage();
        if (page != _prevPage)
        {
            _prevPage = page;
            _onChangePage.OnNext(page);
        }
        return true;
    }

    protected virtual void SetNeedResize() => NeedResize = true;

    protected virtual void Resize()
    {
        CalcualtePlaceableItemCount();
        RefreshList();
        NeedResize = false;
    }

    /// <summary>Creates views for entries that have become visible, and recycles the others.</summary>
    public void RefreshList()
    {
        for (int i = 0; i < ItemCount; i++)
        {
            bool isShown = _itemCompDic.TryGetValue(i, out var item);
            if (IsIn(i) == isShown) continue;
            if (!isShown) PutItem(i, _itemDescList[i]);
            else
            {
                DeActivate(item!);
                _itemCompDic.Remove(i);
            }
        }
        OnRefreshComplete();
    }

    protected void PutItem(int index, TDescription desc)
    {
        if (!IsIn(index)) return;
        var item = PoolManager.Rent<TItem>();
        item.SetHolder(this, index);
        item.Transform.SetParent(ContentsTrans, keepWorld: false);
        DGameObjectUtil.FixInstantiated(_template, item);
        var rect = (RectTransform)item.Transform;
        SetItemAnchor(rect);
        var place = GetPositionByIndex(index, 0);
        rect.AnchoredPosition = new Vector2(place.X, place.Y);
        _itemCompDic[index] = item;
        SetData(item, desc);
        Activate(item);
    }

    protected virtual void SetData(TItem component, TDescription itemDesc)
    {
        if (_canSetData) ((IListItemViewData<TDescription>)component).SetData(itemDesc);
    }

    private static void Activate(TItem item)
    {
        item.GameObject.SetActive(true);
        item.OnActivate();
    }

    private void DeActivate(TItem item)
    {
        item.OnDeactivate();
        PoolManager.Return(item);
    }

    protected void ClearComDic()
    {
        foreach (var item in _itemCompDic.Values) DeActivate(item);
        _itemCompDic.Clear();
    }

    /// <summary>Appends an entry and returns its index.</summary>
    public int AddItem(TDescription desc)
    {
        _itemDescList.Add(desc);
        ReCalcContentsSize();
        PutItem(ItemCount - 1, desc);
        return ItemCount - 1;
    }

    public void RemoveItem(TDescription desc)
    {
        for (int i = Math.Max(0, _itemDescList.IndexOf(desc)); i < ItemCount; i++)
            if (_itemCompDic.Remove(i, out var item)) DeActivate(item);
        _itemDescList.Remove(desc);
        ReCalcContentsSize();
        RefreshList();
    }

    /// <summary>Refreshes an entry's view.</summary>
    public void RefreshItem(TDescription itemDesc)
    {
        int index = _itemDescList.IndexOf(itemDesc);
        if (index < 0) return;
        if (_itemCompDic.TryGetValue(index, out var item)) SetData(item, itemDesc);
        else PutItem(index, itemDesc);
    }

    /// <summary>Also scrolls, so that the visible entries stay roughly in place.</summary>
    public void InsertItemRange(int index, List<TDescription> descs)
    {
        _itemDescList.InsertRange(index, descs);
        ReCalcContentsSize();
        ClearComDic();
        ContentsTrans.AnchoredPosition += new Vector2(0, ItemSizeFactor * descs.Count + _itemPadding * (descs.Count + 1));
        for (int i = 0; i < ItemCount; i++) PutItem(i, _itemDescList[i]);
    }

    public void ResetToInitPosition()
    {
        ContentsTrans.AnchoredPosition = default;
        RefreshList();
    }

    protected override void OnDestroyed()
    {
        ViewPortRect.Resized -= SetNeedResize;
        _onChangePage.Dispose();
        _adding.Dispose();
    }

    protected virtual void OnInitalize() { }
    protected virtual void OnRefreshComplete() { }

    // Agreed names that nothing uses at present.
    protected static DUserData UserData => User;

    /// <summary>Destroys all items.</summary>
    public void Dispose()
    {
        while (ContentsTrans.ChildCount > 0) ContentsTrans[0].GameObject.Destroy();
    }
}
