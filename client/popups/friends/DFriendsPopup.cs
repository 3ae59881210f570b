/*
 * Runs the friends popup: an invite tab filled from the answer passed to SetupNetworkMessage, and
 * a search tab filled by requests of its own. SetupNetworkMessage stores the invitation counts in
 * the static InvitationInfo, which the reward rows read for their positions and marks. PopupStart
 * builds those rows from the rewards kept there, so it has to come afterwards, and it empties the
 * search tab. Selecting that tab or searching raises _search, and an answer fills the results only
 * if its number is still the current one.
 */
using System.Numerics;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>
/// Two tabs: invitations for people who don't play yet, with their rewards; and the search for players, with their requests.
/// </summary>
public sealed partial class DFriendsPopup : DPopupBase
{
    public static readonly PopupAddress<DFriendsPopup> Address = new("Friends/FriendsPopup");

    /// <summary>
    /// INVITE and SEARCH double as indexes into the tabs, so their values 0 and 1 have to follow
    /// the order of the tab items.
    /// </summary>
    public enum TabState { NONE = -1, INVITE, SEARCH, COUNT }

    [Wired] private DTabsOverride _tabs = null!;
    [Wired] private Button _closeButton = null!, _searchBtn = null!, _migrationBtn = null!;
    [Wired] private DFriendsListBox _quibFriendsListBox = null!, _searchFriendsListBox = null!, _invitedFriendsListBox = null!;
    [Wired] private DInviteRewardListBox _inviteRewardListBox = null!;
    [Wired] private DSlicedGauge _inviteGauge = null!;
    [Wired] private Label _inviteCountText = null!, _invitedTitle = null!, _migrationRewardAmount = null!;
    [Wired] private TextField _searchInputField = null!;
    [Wired] private Image _migrationRewardIcon = null!;
    [Wired] private GameObject _invitationNode = null!, _migrationNode = null!, _invitationNewMark = null!;
    [Wired] private GameObject _noSearchDesc = null!, _noInviteDesc = null!;

    /// <summary>The list of people to invite, with its heading. It takes the room that the panels above and below it leave.</summary>
    [Wired] private RectTransform _quibFriendsArea = null!;

    /// <summary>
    /// Held from SetupNetworkMessage until PopupStart, where the sorting order that the rows need
    /// is known.
    /// </summary>
    private List<FriendInvitationReward> _inviteRewards = [];

    /// <summary>Incremented by each opening and each search, so that only the latest answer fills the search list.</summary>
    private int _search;

    /// <summary>The number of invitations sent, and the maximum. Kept until the next opening.</summary>
    public static FriendInvitationAchievement InvitationInfo { get; set; } = new();

    private static DFriendsControlSystem Control => DApplicationVorna.At<DFriendsControlSystem>();

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(CloseWithSoundCancel);
        _searchBtn.OnClickAddListener(OnClickSearch);
        _migrationBtn.OnClickAddListener(OnClickMigration);
        // Submitting the text goes through the button, so that both ways of searching share one
        // handler.
        _searchInputField.Submitted += _ => _searchBtn.Click();
        Control.NewInvitation.Subscribe(_invitationNewMark.SetActive).AddTo(this);
        _tabs.Items[(int)TabState.INVITE].Name = StringDescriptor.GetString("Lobby_Friends_Title_Invite");
        _tabs.Items[(int)TabState.SEARCH].Name = StringDescriptor.GetString("Lobby_Friends_Title_Search");
        _tabs.Init();
        _tabs.TabSelected += OnSelectTab;
        _quibFriendsListBox.SetProcessDownListAdd(_quibFriendsListBox.ReqAddingQuibFriends, 2);
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        var lobby = response?.GetResponseMessage<EnterFriendInvitationLobby>();
        if (lobby == null) return;
        if (_tabs.Selected != (int)TabState.INVITE) SetTabState(TabState.INVITE);
        ShowPanels();
        // Has to be set before ShowInvitationCount and before the reward rows are built, since
        // both read the counts from here.
        InvitationInfo = lobby.invitationAchievement;
        _quibFriendsListBox.InitList(lobby.notPlayedFriendList, lobby.defaultReward, this, lobby.totalPage);
        _inviteRewards = lobby.specialRewardList;
        ShowInvitationCount();
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _inviteRewardListBox.InitList(_inviteRewards, order);
        // Makes answers from before this opening stale, so that a late one can't fill the search
        // list emptied below.
        _search++;
        _searchInputField.SetSilently("");
        _searchFriendsListBox.InitList([], this);
        _invitedFriendsListBox.InitList([], this);
        _noSearchDesc.SetActive(false);
        _noInviteDesc.SetActive(false);
        _invitedTitle.Text = "";
    }

    public void SetTabState(TabState state) => _tabs.SelectTab((int)state);

    private void ShowPanels()
    {
        bool isRewarded = GameData.ContentsSetDescriptorManager.FriendInvitationReward();
        bool isGuest = Publisher.GetCurrLoginType() == VORNA_ENUM_Login.GUEST;
        _invitationNode.SetActive(isRewarded);
        _migrationNode.SetActive(isGuest);
        // The list gives up the height of each visible panel. With a rewards panel 200 high and no
        // migration panel, OffsetMax.Y is -200 and OffsetMin.Y is 0, so only the top edge moves
        // down.
        _quibFriendsArea.OffsetMax = new Vector2(0, isRewarded ? -HeightOf(_invitationNode) : 0);
        _quibFriendsArea.OffsetMin = new Vector2(0, isGuest ? HeightOf(_migrationNode) : 0);
        if (!isGuest) return;
        var reward = GameData.GlobalDescriptorManager.MigrationRewardInfo();
        DUIUtil.SetRewardIcon(_migrationRewardIcon, reward);
        _migrationRewardAmount.Text = DUIUtil.GetRewardAmount(reward);

        static float HeightOf(GameObject panel) => ((RectTransform)panel.Transform).Height;
    }

    private static void OnClickMigration()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        Publisher.TryMigration();
    }

    /// <summary>Counts one more invitation.</summary>
    public void UpdateSpecialRewardList()
    {
        // The count stops at the maximum: 29 of 30 becomes 30, and a further call leaves it at 30.
        // This changes only the local copy; the next opening replaces it with the server's.
        InvitationInfo.accomplishedCount = Math.Min(InvitationInfo.accomplishedCount + 1, InvitationInfo.conditionCount);
        ShowInvitationCount();
        _inviteRewardListBox.RefreshRewardInfo();
    }

    /// <summary>Stamps the step that has just been reached.</summary>
    public void ShowClearStampAnim()
    {
        // RowOf looks for a step whose number equals the count exactly. With steps at 5 and 10, a
        // count of 5 is stamped and a count of 7 finds no row. The count therefore has to be
        // raised by UpdateSpecialRewardList before this is called.
        if (IsActive && _inviteRewardListBox.RowOf(InvitationInfo.accomplishedCount) is { } step)
            StartRoutine(step.ShowClearStampAnim());
    }

    private void ShowInvitationCount()
    {
        var (done, all) = (InvitationInfo.accomplishedCount, InvitationInfo.conditionCount);
        _inviteCountText.Text = $"{done:#,0} / {all:#,0}";
        // Without the cast, integer division would give 0 until the goal is reached. A goal of 0
        // shows an empty gauge instead of dividing by zero.
        _inviteGauge.Fill(all > 0 ? (float)done / all : 0);
    }

    private void OnSelectTab(int index)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // The invite tab needs no request here, since SetupNetworkMessage fills it.
        if (index != (int)TabState.SEARCH) return;
        int search = ++_search;
        NetworkHandler.RequestEnterSearchFriends(answer =>
        {
            if (this.Alive() == null) return;
            var lobby = answer.GetResponseMessage<EnterFriendSearchLobby>()!;
            // The number is checked for the recommendations alone, because a search started
            // meanwhile owns that list. The waiting friend requests don't depend on the search and
            // are shown in either case.
            if (search == _search) ShowFound(lobby.recommendedFriendList);
            _invitedFriendsListBox.InitList(lobby.invitedFriendshipList, this);
            _noInviteDesc.SetActive(lobby.invitedFriendshipList.Count == 0);
            _invitedTitle.Text =
                StringDescriptor.GetString("Lobby_Friends_TItle_Confirm", lobby.invitedFriendshipList.Count, lobby.inviteMaxCount);
            // Runs only once the answer has filled the list of requests, so selecting the tab
            // isn't enough to report it as opened.
            Control.OpenedFriendInvitationTab();
        });
    }

    private void OnClickSearch()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        string keyword = _searchInputField.Value;
        // A refused keyword returns before _search is raised, so a request already on its way can
        // still show its result.
        if (DStringUtil.IsExistSpecialCharacter(keyword))
        {
            PopupManager.OpenCommonPopup(StringDescriptor.GetString("Lobby_Tutorial_Desc_Nickname_9"));
            return;
        }
        int search = ++_search;
        NetworkHandler.RequestSearchFriends(answer =>
        {
            // The answer holds one friend, wrapped in a list for ShowFound. An error goes to
            // OnErrorForFriend with the keyword as the name, and leaves the present results in
            // place.
            if (this.Alive() != null && search == _search) ShowFound([answer.GetResponseMessage<SearchFriend>()!.friend]);
        }, error => OnErrorForFriend(error, keyword), keyword);
    }

    private void ShowFound(List<Friend> friends)
    {
        _searchFriendsListBox.InitList(friends, this);
        _noSearchDesc.SetActive(friends.Count == 0);
    }
}
