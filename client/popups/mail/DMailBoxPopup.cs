/*
 * Holds the friend and gift mail and draws the list of the selected tab. PopupStart clears the
 * view and fetches both lists; the two update methods store a list with its arrival time and
 * redraw. Rows and MailOpening change the lists through the same update and remove methods. Taking
 * all mail sends the ids of the drawn list, then replaces that list with the one in the answer.
 */
using R3;
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The mail from friends and the gifts from the game, each on a tab. It fetches both by itself.</summary>
public sealed class DMailBoxPopup : DPopupBase
{
    public static readonly PopupAddress<DMailBoxPopup> Address = new("MailBox/MailBoxPopup");

    public enum E_TAP_STATE { NONE = -1, FRIEND, GIFT, COUNT }

    [Wired] private DTabsOverride _tabs = null!;
    [Wired] private DMailBoxListBox _mailListBox = null!, _storageListBox = null!;
    [Wired] private Button _rewardAllBtn = null!, _closeBtn = null!;
    [Wired] private GameObject _rewardAllDisableImage = null!, _friendTapNewMarkImage = null!, _giftTapNewMarkImage = null!;
    [Wired] private Label _warningText = null!;
    /// <summary>
    /// NONE from the opening until the first answer. Meanwhile tab events are ignored and ShowList
    /// fills neither list.
    /// </summary>
    private E_TAP_STATE _eTabState = E_TAP_STATE.NONE;
    private List<FriendMail> _friendMailList = [];
    private List<GiftMail> _giftMailList = [];

    /// <summary>When the lists came, in UTC seconds: the times of their mails count from then.</summary>
    public long FriendMailReadAt { get; private set; }
    public long GiftMailReadAt { get; private set; }

    private static DMailControlSystem MailControl => DApplicationVorna.At<DMailControlSystem>();

    protected override void OnAwake()
    {
        _rewardAllBtn.OnClickAddListener(OnClickRewardAll);
        _closeBtn.OnClickAddListener(CloseWithSoundCancel);
        // AddTo ends the subscriptions together with the popup.
        MailControl.NewFriendMail.Subscribe(_friendTapNewMarkImage.SetActive).AddTo(this);
        MailControl.NewGiftMail.Subscribe(_giftTapNewMarkImage.SetActive).AddTo(this);
        _tabs.Items[(int)E_TAP_STATE.FRIEND].Name = StringDescriptor.GetString("All_MailBox_Title_Mail_Massage_Title");
        _tabs.Items[(int)E_TAP_STATE.GIFT].Name = StringDescriptor.GetString("All_MailBox_Title_Mail_Storage_Title");
        _tabs.Init();
        _tabs.TabSelected += OnTabSelected;
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // Has to precede SelectTab: OnTabSelected then returns early, without a click sound and
        // without opening a tab that has no mail yet.
        _eTabState = E_TAP_STATE.NONE;
        foreach (var listBox in new[] { _mailListBox, _storageListBox })
        {
            listBox.Clear();
            listBox.NoMessage.GameObject.SetActive(false);
        }
        _warningText.Text = "";
        _tabs.SelectTab((int)E_TAP_STATE.GIFT);
        UpdateRewardAllButton();
        RefreshMailList();
    }

    /// <summary>Fetches both lists; until they have arrived, the popup can't be used.</summary>
    public void RefreshMailList()
    {
        SetInteractable(false);
        // The popup may be destroyed before the request ends, hence the check before input is
        // given back.
        NetworkHandler.RequestEnterMailInfo(OnResEnterMailInfo).OnEnded(() => this.Alive()?.SetInteractable(true));
    }

    /// <summary>For a list that has just arrived.</summary>
    public void UpdateFriendMailList(List<FriendMail> list)
    {
        (_friendMailList, FriendMailReadAt) = (list, DateUtil.GetUtcTimeStamp());
        // The arrival time must be set before this, because each redraw computes due times from
        // it. A list that came at 1000 with a mail of 60 seconds gives 1060, however often it is
        // rebuilt.
        ShowList();
    }

    /// <inheritdoc cref="UpdateFriendMailList"/>
    public void UpdateGiftMailList(List<GiftMail> list)
    {
        (_giftMailList, GiftMailReadAt) = (list, DateUtil.GetUtcTimeStamp());
        ShowList();
    }

    public void RemoveFriendMail(long mailId)
    {
        // The arrival time stays as it was, so the other mails keep their due times. An unknown id
        // removes nothing.
        _friendMailList.RemoveAll(mail => mail.mailId == mailId);
        ShowList();
    }

    public void RemoveGiftMail(long mailId)
    {
        _giftMailList.RemoveAll(mail => mail.mailId == mailId);
        ShowList();
    }

    private void OnResEnterMailInfo(DResponse response)
    {
        // The popup may have been closed while the request was under way.
        if (!IsActive) return;
        var lobby = response.GetResponseMessage<EnterMailLobby>()!;
        UpdateFriendMailList(lobby.friendMailList);
        UpdateGiftMailList(lobby.giftMailList);
        // On the first answer this is what leaves NONE and draws a list. After a refresh the
        // updates above have drawn it already, and this also repeats the call that reports the tab
        // as opened.
        ShowTab((E_TAP_STATE)_tabs.Selected);
    }

    private void OnTabSelected(int index)
    {
        // Filters out the selection that PopupStart makes itself.
        if (_eTabState == E_TAP_STATE.NONE) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        ShowTab((E_TAP_STATE)index);
    }

    private void ShowTab(E_TAP_STATE tab)
    {
        _eTabState = tab;
        bool isGift = tab == E_TAP_STATE.GIFT;
        DUIUtil.BindText(_warningText, isGift ? "All_MailBox_Script_Mail_Warning_Storage" : "All_MailBox_Script_Mail_Warning_Massage");
        if (isGift) MailControl.OpenGiftMail();
        else MailControl.OpenFriendMailBox();
        ShowList();
    }

    private void ShowList()
    {
        // Only the visible tab is rebuilt; the other one is built from its stored list when it is
        // selected.
        if (_eTabState == E_TAP_STATE.FRIEND) _mailListBox.InitList(_friendMailList, this);
        else if (_eTabState == E_TAP_STATE.GIFT) _storageListBox.InitList(_giftMailList, this);
        UpdateRewardAllButton();
    }

    private List<long> GetRewardAllMailIds()
    {
        // Reads the drawn rows and not the stored lists, so mail that was left out as expired
        // isn't requested. Boxes, characters and heart requests drop out through
        // CanBeTakenWithOthers.
        var shown = _eTabState == E_TAP_STATE.FRIEND ? _mailListBox : _storageListBox;
        return [.. shown.ItemDescList.Where(mail => mail.CanBeTakenWithOthers).Select(mail => mail.MailId)];
    }

    private void UpdateRewardAllButton()
    {
        bool hasAny = GetRewardAllMailIds().Count > 0;
        _rewardAllBtn.GameObject.SetActive(hasAny);
        _rewardAllDisableImage.SetActive(!hasAny);
    }

    private void OnClickRewardAll()
    {
        var mailIds = GetRewardAllMailIds();
        if (mailIds.Count == 0) return;
        if (_eTabState == E_TAP_STATE.FRIEND) NetworkHandler.RequestReadFriendMails(OnResReadMails, mailIds, OnErrorReadMails);
        else NetworkHandler.RequestReadGiftMails(OnResReadMails, mailIds, OnErrorReadMails);
    }

    /// <summary>
    /// A successful answer has to hold one of the two messages; ApplyReadMails returns null only if
    /// both are missing.
    /// </summary>
    private void OnResReadMails(DResponse response) => ShowRewards(ApplyReadMails(response)!);

    // When the player has no room for something, the error names it, and the answer still lists what was taken.
    private void OnErrorReadMails(DResponse response)
    {
        // The order matters: if the error names no reward, the lists are left untouched. If both
        // checks pass, the remaining mail is already on display when the warning opens.
        if (DNetworkClient.ParseErrorMessage<Reward>(response.ErrorMessage) is not { } leftBehind
            || ApplyReadMails(response) is not { } rewards)
        {
            PopupManager.OpenErrorPopup(response);
            return;
        }
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Warning);
        string name = DUIUtil.GetRewardName(leftBehind);
        // The first text is for an answer in which nothing was taken, the second for one in which
        // some rewards were.
        string key = rewards.Count == 0 ? "All_MailBox_Error_Mail_Item_Full" : "All_MailBox_Error_Mail_Item_Full_2";
        PopupManager.OpenCommonPopup(StringDescriptor.GetString(key, name), () => ShowRewards(rewards));
    }

    /// <summary>Shows the mail that is left and returns the rewards; null for an answer that holds neither.</summary>
    private List<Reward>? ApplyReadMails(DResponse response)
    {
        // The kind of answer decides which list is replaced, not the selected tab, since the
        // player may have switched tabs meanwhile.
        if (response.GetResponseMessage<ReadFriendMails>() is { } friends)
        {
            UpdateFriendMailList(friends.friendMailList);
            return friends.rewardList;
        }
        if (response.GetResponseMessage<ReadGiftMails>() is not { } gifts) return null;
        UpdateGiftMailList(gifts.giftMailList);
        return gifts.rewardList;
    }

    // Nothing was taken when all of the mail had expired meanwhile.
    private static void ShowRewards(List<Reward> rewards)
    {
        if (rewards.Count > 0) DRewardListPopup.Address.Open()?.SetRewardList(rewards);
    }
}
