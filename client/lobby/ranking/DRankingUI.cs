using System.Numerics;
using R3;
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The lobby's ranking panel: it unfolds, asks for this week's ranking, and springs to the player's own row.</summary>
public sealed class DRankingUI : Component
{
    private enum Phase { Hidden, Opening, Shown, Closing }

    /// <summary>The number of rows that stay visible above the player's own.</summary>
    private const int UP_OFFSET_RANK = 2;
    private const float PauseBeforeScroll = 0.35f, ScrollSeconds = 1;

    [Wired] private DRankingUIAnimation _rankingUIAnimation = null!;
    [Wired] private List<DRankingWinner> _rankingWinners = [];
    [Wired] private DRankingUIListBox _friendRankingBox = null!;
    [Wired] private Button _closeButton = null!, _friendBtn = null!;
    [Wired] private Toggle _todayNotViewToggle = null!;
    [Wired] private Image _invitationNewMark = null!;
    [Wired] private CanvasGroup _canvasGroup = null!;
    private Action? _onCloseRankingUIAction;
    private Phase _phase;
    private Routine _movement;

    /// <summary>Incremented by each request and each hiding, so that outdated answers are ignored.</summary>
    private int _request;

    /// <summary>The player's own row, from the last answer.</summary>
    public static RankInfo? FriendMyRanking { get; private set; }

    private int CAN_COUNT_IN_SCROLL_LAYOUT => (int)MathF.Round(_friendRankingBox.ViewPortSizeFactor / _friendRankingBox.ItemSizeFactor);
    private static DFriendRankingControlSystem Control => DApplicationVorna.At<DFriendRankingControlSystem>();

    protected override void OnCreated()
    {
        _closeButton.OnClickAddListener(OnClickClose);
        _friendBtn.OnClickAddListener(OnClickFriendButton);
        _todayNotViewToggle.Changed += OnValueChanged;
        _friendRankingBox.FriendRemoved += Reload;
        Control.OnAutoSendHeartToFriend = OnAutoSendedHeartToFriend;
        DApplicationVorna.At<DFriendsControlSystem>().NewInvitation.Subscribe(_invitationNewMark.GameObject.SetActive).AddTo(this);
    }

    // A full-screen popup deactivates the panel, which ends its routines. An interrupted opening or closing starts again.
    protected override void OnEnabled()
    {
        if (_phase == Phase.Opening) Run(WaitOpenAnim());
        else if (_phase == Phase.Closing) Run(WaitCloseAnim());
    }

    protected override void OnDisabled() => _request++;

    /// <summary>
    /// Opens the panel, whose object must be active. It is drawn in the order of its canvas, and <paramref name="order"/> is ignored.
    /// </summary>
    public void Initialize(int order, Action? onCloseAction)
    {
        _onCloseRankingUIAction = onCloseAction;
        _todayNotViewToggle.SetSilently(LocalStorage.IsNoMoreViewRanking());
        _friendRankingBox.InitList([], 0);
        _rankingWinners.ForEach(winner => winner.GameObject.SetActive(false));
        Run(WaitOpenAnim());
    }

    /// <summary>Hides the panel at once, without its movement.</summary>
    public void Hide()
    {
        _phase = Phase.Hidden;
        GameObject.SetActive(false);
    }

    private void Run(IEnumerator<Wait> movement)
    {
        _movement.Stop();
        _movement = StartRoutine(movement);
    }

    private IEnumerator<Wait> WaitOpenAnim()
    {
        (_phase, _canvasGroup.Interactable) = (Phase.Opening, false);
        _request++;
        yield return Wait.For(_rankingUIAnimation.PlayOpen());
        Reload();
    }

    private void Reload()
    {
        if (this.Alive() == null || _phase is Phase.Hidden or Phase.Closing) return;
        int request = ++_request;
        bool IsAwaited() => this.Alive() != null && request == _request;
        NetworkHandler.RequestEnterRanking(OnAnswer, OnError);

        void OnAnswer(DResponse response)
        {
            if (IsAwaited()) OnResFriendRanking(response);
        }

        void OnError(DResponse response)
        {
            if (!IsAwaited()) return;
            (_phase, _canvasGroup.Interactable) = (Phase.Shown, true);
            PopupManager.OpenErrorPopup(response);
        }
    }

    private void OnResFriendRanking(DResponse response)
    {
        var ranking = response.GetResponseMessage<EnterRankingLobby>()!.friendRankinginfo;
        bool isOpening = _phase == Phase.Opening;
        _movement.Stop();
        (_phase, _canvasGroup.Interactable) = (Phase.Shown, true);
        FriendMyRanking = ranking.myRank;
        ranking.rankList.Sort(DRankingUIUtil.RankSorting);
        _friendRankingBox.InitList(ranking.rankList, ranking.totalCount);
        RefreshWinner(ranking.topRankList);
        if (isOpening) StartRankOpenAnim(ranking.rankList);
        else if (ScrollToShow(ranking.rankList, ranking.myRank) is { } scroll)   // a reload doesn't repeat the animation
            _friendRankingBox.ContentsTrans.AnchoredPosition = new Vector2(0, scroll);
    }

    private void StartRankOpenAnim(List<RankInfo> rows)
    {
        if (ScrollToShow(rows, FriendMyRanking!) is { } scroll) Run(UpdateRankOpeAnim(scroll));
    }

    public void RefreshWinner(List<RankInfo> winners)
    {
        for (int i = 0; i < _rankingWinners.Count; i++)
        {
            _rankingWinners[i].GameObject.SetActive(true);
            _rankingWinners[i].Initialize(i, winners.ElementAtOrDefault(i));
        }
    }

    /// <summary>How far the list must be scrolled for the player's own row; null when it needn't be.</summary>
    private float? ScrollToShow(List<RankInfo> rows, RankInfo own)
    {
        var list = _friendRankingBox;
        int fitting = CAN_COUNT_IN_SCROLL_LAYOUT, myRankIndex = rows.FindIndex(row => row.userKey == own.userKey);
        bool isOutOfSight = own.score != 0 ? own.rank > fitting : myRankIndex > fitting;
        if (rows.Count <= fitting || myRankIndex < 0 || !isOutOfSight) return null;
        return rows.Count - myRankIndex - 1 < fitting
            ? list.ContentsTrans.Height - list.ViewPortSizeFactor
            : -list.GetPositionByIndex(Math.Max(0, myRankIndex - UP_OFFSET_RANK), 0).Y;
    }

    private IEnumerator<Wait> UpdateRankOpeAnim(float end)
    {
        var (list, contents) = (_friendRankingBox, _friendRankingBox.ContentsTrans);
        _canvasGroup.Interactable = false;
        list.PauseScrollFunction(true);
        try
        {
            yield return Wait.Seconds(PauseBeforeScroll);
            for (float time = Clock.Delta; time < ScrollSeconds; time += Clock.Delta)
            {
                contents.AnchoredPosition = new Vector2(0, end * Ease.OutElastic.At(time / ScrollSeconds));
                yield return Wait.Frame;
            }
        }
        finally   // also when the panel is switched off on the way
        {
            contents.AnchoredPosition = new Vector2(0, end);
            list.PauseScrollFunction(false);
            _canvasGroup.Interactable = true;
        }
    }

    private static void OnValueChanged(bool isCheck)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        LocalStorage.ToggleNoMoreViewRanking(isCheck);
    }

    public void OnClickClose()
    {
        if (_phase != Phase.Shown) return;   // it was hidden between the click and its delayed action
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Close);
        _phase = Phase.Closing;
        if (IsActive) Run(WaitCloseAnim());
    }

    private IEnumerator<Wait> WaitCloseAnim()
    {
        _canvasGroup.Interactable = false;
        _request++;
        DSoundPlayer.PlaySound("SFX_UI_RankPopup_Out");
        yield return Wait.For(_rankingUIAnimation.PlayClose());
        _friendRankingBox.Clear();
        Control.ClearFriendProfile();
        Control.ReadRanking();
        _onCloseRankingUIAction?.Invoke();
        Hide();
    }

    // The list is reloaded afterwards, since the player may have new friends.
    private void OnClickFriendButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        NetworkHandler.RequestEnterFriends(answer =>
        {
            if (this.Alive() != null && _phase == Phase.Shown) DFriendsPopup.Address.Open(answer, onClose: Reload);
        });
    }

    public void OnAutoSendedHeartToFriend(string userKey)
    {
        if (this.Alive() == null || _friendRankingBox.FindFriend(userKey) is not { } desc) return;
        desc.RankInfo.canSendToHeart = false;
        _friendRankingBox.RefreshItem(desc);
    }
}
