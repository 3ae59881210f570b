using R3;
using Vorna.Engine;

namespace Vorna;

// Lists of which the server hands out a page at a time. Pulled beyond an end, they ask their owner for more.
public abstract partial class DListBoxUI<TItem, TDescription>
{
    public const int OFFSET_MIN = 0, NOT_HAVE_OFFSET_INDEX = -1, NOT_LIMITED_END_INDEX = -2, NOT_LIMITED_END_PAGE = -2;
    private const float ReleaseSeconds = 0.7f, UsualDeceleration = 0.135f;

    private readonly CompositeDisposable _adding = [];
    private Routine _release;
    private bool _isWatingUpdateList;
    private int _scrollPage, _totalPage, _currOffsetIndex, _minIndex, _maxIndex = NOT_LIMITED_END_INDEX;

    /// <summary>Pages asked for at the end so far.</summary>
    public int ScrollPage => _scrollPage;
    public int NextScrollPage => _scrollPage + 1;
    public int MaxIndex => _maxIndex;

    /// <summary>There is more than fits into one view.</summary>
    protected bool NotEnoughListItemFrame => _placeableItemCount < ItemCount;
    protected int ViewListCount => (int)(ViewPortSizeFactor / ItemSizeFactor);

    protected void InitAddingScrollValues(int totalPage) => (_scrollPage, _totalPage) = (0, totalPage);

    /// <summary>Says where the loaded entries lie in the server's whole list.</summary>
    /// <param name="offsetIndex">The place of the first one; -1 when unknown, and then nothing is asked for.</param>
    /// <param name="minIndex">The first place there is.</param>
    /// <param name="maxIndex">The last one; -2 when unknown.</param>
    public void SetListAddLimiteValues(int offsetIndex, int minIndex, int maxIndex) =>
        (_currOffsetIndex, _minIndex, _maxIndex) = (offsetIndex, minIndex, maxIndex);

    /// <param name="OnRequestAddList">Fetches the entries behind the last one, adds them and calls <see cref="OnCompleteListAdd"/>.</param>
    /// <param name="canUpdateOffset">By how many entries the end must be pulled into sight: 2.</param>
    public void SetProcessDownListAdd(Action? OnRequestAddList, int canUpdateOffset) =>
        Observable.EveryValueChanged(this, list => list.GetNearestItemIndex()).Subscribe(nearest =>
    {
        if (_totalPage != NOT_LIMITED_END_PAGE && NextScrollPage >= _totalPage) return;
        if (ItemCount == 0 || _currOffsetIndex == NOT_HAVE_OFFSET_INDEX || _maxIndex != NOT_LIMITED_END_INDEX && _maxIndex < ItemCount)
            return;
        if (nearest >= ItemCount + canUpdateOffset - ViewListCount && NotEnoughListItemFrame && StartListAdd(OnRequestAddList))
            _scrollPage++;
    }).AddTo(_adding);

    /// <param name="OnRequestAddList">
    /// Fetches the entries before the first one, inserts them and calls <see cref="OnCompleteListAdd"/>.
    /// </param>
    /// <param name="canUpdateOffset">By how many entries the list must be pulled down: -2.</param>
    public void SetProcessUpListAdd(Action? OnRequestAddList, int canUpdateOffset) =>
        Observable.EveryValueChanged(this, list => list.GetForceNearestItemIndex()).Subscribe(nearest =>
    {
        if (ItemCount > 0 && _currOffsetIndex != NOT_HAVE_OFFSET_INDEX && _minIndex < _currOffsetIndex
            && nearest <= canUpdateOffset && NotEnoughListItemFrame) StartListAdd(OnRequestAddList);
    }).AddTo(_adding);

    /// <summary>False while an earlier request is still on its way, and while it isn't the player who moves the list.</summary>
    protected bool StartListAdd(Action? OnRequestListAdd)
    {
        if (_isWatingUpdateList || !_scrollRect.Enabled) return false;
        _isWatingUpdateList = true;
        PauseScrollFunction(true);
        OnRequestListAdd?.Invoke();
        return true;
    }

    /// <summary>
    /// Asks the server for more entries. The list scrolls again however that ends, and an answer is dropped when the list has been
    /// filled anew meanwhile.
    /// </summary>
    /// <param name="request">Sends the request, with the callback for its answer.</param>
    protected void FetchMore(Func<Action<DResponse>, PendingRequest> request, Action<DResponse> add)
    {
        var first = _itemDescList[0];
        request(answer =>
        {
            if (this.Alive() != null && _itemDescList.Contains(first)) add(answer);
        }).OnEnded(() => this.Alive()?.OnCompleteListAdd());
    }

    /// <summary>Adds a page at the end, without the entries whose key is listed already.</summary>
    protected void AddNew(IEnumerable<TDescription> page, Func<TDescription, string> keyOf)
    {
        var listed = _itemDescList.Select(keyOf).ToHashSet();
        foreach (var desc in page)
            if (listed.Add(keyOf(desc))) AddItem(desc);
        RefreshList();
    }

    /// <summary>The owner has the answer, with or without new entries.</summary>
    public void OnCompleteListAdd()
    {
        if (GameObject.ActiveInHierarchy) _release = StartRoutine(WaitAndReleaseList());
    }

    private IEnumerator<Wait> WaitAndReleaseList()
    {
        yield return Wait.Seconds(ReleaseSeconds);
        ReleaseList();
    }

    private void ReleaseList()
    {
        _isWatingUpdateList = false;
        PauseScrollFunction(false);
    }

    public void PauseScrollFunction(bool isPause)
    {
        _scrollRect.Enabled = !isPause;
        _scrollRect.DecelerationRate = isPause ? 0 : UsualDeceleration;
    }

    private void ReleaseAll()
    {
        _approach.Stop();
        _release.Stop();
        if (_isWatingUpdateList) ReleaseList();
    }

    // A popup that is closed in the middle of it must not open locked. Switching off only the list changes nothing.
    protected override void OnDisabled()
    {
        if (!GameObject.ActiveInHierarchy) ReleaseAll();
    }
}
