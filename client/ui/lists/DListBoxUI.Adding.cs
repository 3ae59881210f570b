using R3;
using Vorna.Engine;

namespace Vorna;

// Paging for lists that the server sends a page at a time. Pulling past an end asks the owner for more.
public abstract partial class DListBoxUI<TItem, TDescription>
{
    public const int OFFSET_MIN = 0, NOT_HAVE_OFFSET_INDEX = -1, NOT_LIMITED_END_INDEX = -2, NOT_LIMITED_END_PAGE = -2;
    private const float ReleaseSeconds = 0.7f, UsualDeceleration = 0.135f;

    private readonly CompositeDisposable _adding = [];
    private Routine _release;
    private bool _isWatingUpdateList;
    private int _scrollPage, _totalPage, _currOffsetIndex, _minIndex, _maxIndex = NOT_LIMITED_END_INDEX;

    /// <summary>The number of pages appended so far.</summary>
    public int ScrollPage => _scrollPage;
    public int NextScrollPage => _scrollPage + 1;
    public int MaxIndex => _maxIndex;

    /// <summary>There are more entries than fit in the viewport.</summary>
    protected bool NotEnoughListItemFrame => _placeableItemCount < ItemCount;
    protected int ViewListCount => (int)(ViewPortSizeFactor / ItemSizeFactor);

    protected void InitAddingScrollValues(int totalPage) => (_scrollPage, _totalPage) = (0, totalPage);

    /// <summary>Sets the position of the loaded entries within the server's whole list.</summary>
    /// <param name="offsetIndex">The index of the first loaded entry; -1 if unknown, which disables paging.</param>
    /// <param name="minIndex">The lowest index.</param>
    /// <param name="maxIndex">The highest index; -2 when unknown.</param>
    public void SetListAddLimiteValues(int offsetIndex, int minIndex, int maxIndex) =>
        (_currOffsetIndex, _minIndex, _maxIndex) = (offsetIndex, minIndex, maxIndex);

    /// <param name="OnRequestAddList">Fetches the next entries, adds them and calls <see cref="OnCompleteListAdd"/>.</param>
    /// <param name="canUpdateOffset">How many entries the list must be pulled past its end, such as 2.</param>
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
    /// <param name="canUpdateOffset">How many entries the list must be pulled past its start, such as -2.</param>
    public void SetProcessUpListAdd(Action? OnRequestAddList, int canUpdateOffset) =>
        Observable.EveryValueChanged(this, list => list.GetForceNearestItemIndex()).Subscribe(nearest =>
    {
        if (ItemCount > 0 && _currOffsetIndex != NOT_HAVE_OFFSET_INDEX && _minIndex < _currOffsetIndex
            && nearest <= canUpdateOffset && NotEnoughListItemFrame)
            StartListAdd(OnRequestAddList);
    }).AddTo(_adding);

    /// <summary>Returns false while an earlier request is pending or scrolling is disabled.</summary>
    protected bool StartListAdd(Action? OnRequestListAdd)
    {
        if (_isWatingUpdateList || !_scrollRect.Enabled) return false;
        _isWatingUpdateList = true;
        PauseScrollFunction(true);
        OnRequestListAdd?.Invoke();
        return true;
    }

    /// <summary>
    /// Asks the server for more entries. Scrolling resumes whatever the outcome, and the response is ignored if the list was
    /// refilled meanwhile.
    /// </summary>
    /// <param name="request">Sends the request, with the callback for its response.</param>
    protected void FetchMore(Func<Action<DResponse>, PendingRequest> request, Action<DResponse> add)
    {
        var first = _itemDescList[0];
        request(answer =>
        {
            if (this.Alive() != null && _itemDescList.Contains(first)) add(answer);
        }).OnEnded(() => this.Alive()?.OnCompleteListAdd());
    }

    /// <summary>Appends a page, skipping entries whose key is already listed.</summary>
    protected void AddNew(IEnumerable<TDescription> page, Func<TDescription, string> keyOf)
    {
        var listed = _itemDescList.Select(keyOf).ToHashSet();
        foreach (var desc in page)
            if (listed.Add(keyOf(desc))) AddItem(desc);
        RefreshList();
    }

    /// <summary>The owner calls this when its request has ended, with or without new entries.</summary>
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

    // Unlocks the list if its popup closes during a request. Disabling only this component has no effect.
    protected override void OnDisabled()
    {
        if (!GameObject.ActiveInHierarchy) ReleaseAll();
    }
}
