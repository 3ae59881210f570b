/*
 * Takes one mail from the question to its contents. Ask opens the fitting popup, whose
 * confirmation runs Read; Read sends the request for friend or gift mail. OnResRead shows the
 * contents and gives the mail box the list that is left, while OnErrorRead explains the failure
 * and for some codes fetches the lists again.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>
/// Opens one mail: the question, the request, and what was in it. It holds the mail and not its row, which may be reused meanwhile.
/// </summary>
public sealed class MailOpening(DMailBoxListItemDescription mail)
{
    private const string Expired = "Your message has been deleted beyond the retention time.";

    /// <summary>Null after a change of scene.</summary>
    private DMailBoxPopup? MailBox => mail.MailBoxPopup.Alive();

    public void Ask()
    {
        // Gifts come first, so their mail type plays no part. Friend mail that neither brings nor
        // requests a heart opens no question.
        if (mail.IsGift)
            AskToTake(DRewardPopup.Type.NORMAL);
        else if (mail.BringsHeart)
            AskToTake(DRewardPopup.Type.RECEIVE_HEART_FROM_FRIEND);
        else if (mail.MailType == VORNA_ENUM_Mail.HEART_REQUEST)
            AskToGiveHeart();
    }

    private void AskToTake(DRewardPopup.Type type)
    {
        var popup = DRewardPopup.Address.Open()!;
        // One call suits both kinds: a gift passes a bonus of type NONE, a due time of 0 and an
        // empty nickname.
        popup.SetReward(mail.Reward, isConfirm: true, type, mail.BonusReward, mail.BonusRewardExpireDueSeconds, mail.NickName);
        popup.onClickYesEvent = Read;
    }

    private void AskToGiveHeart()
    {
        var texts = StringDescriptor;
        var popup = PopupManager.OpenCommonTitlePopup(texts.GetString("Lobby_Ranking_PopUp_HeartPresent_Title"),
            texts.GetString("Lobby_Ranking_Desc_HeartPresent", mail.NickName), Read, type: DCommonTitlePopup.E_TYPE.ICON_CONFIRM);
        // Only the content is switched, as it is the text that contains the friend's nickname.
        popup.SetStateSysFontUI(IsContent: true, isTitle: false, isOkText: false, isCancelText: false);
        popup.Icon(GameData.ItemDescriptorManager.Get(VORNA_ENUM_Item.HEART)!.ItemIcon);
    }

    private void Read()
    {
        // A gift can expire while its question is open, and then no request is sent. With a due
        // time of 1060, a press at 1060 leaves 0 and still goes out; at 1061 it leaves -1 and
        // shows the notice. Friend mail is sent without this check.
        if (!mail.IsGift) NetworkHandler.RequestReadFriendMail(OnResRead, mail.MailId, OnErrorRead);
        else if (mail.GetRemianTime() < 0) PopupManager.OpenCommonPopup(Expired);
        else NetworkHandler.RequestReadGiftMail(OnResRead, mail.MailId, OnErrorRead);
    }

    private void OnResRead(DResponse response)
    {
        if (mail.IsGift)
        {
            var read = response.GetResponseMessage<ReadGiftMail>()!;
            ShowContents(read.rewardList);
            // The contents are shown even if the mail box is gone; only this update is skipped.
            MailBox?.UpdateGiftMailList(read.giftMailList);
        }
        else
        {
            var read = response.GetResponseMessage<ReadFriendMail>()!;
            ShowContents(read.rewardList);
            MailBox?.UpdateFriendMailList(read.friendMailList);
            // The reply goes to the mail's sender. Gifts have no user key, so this belongs to
            // friend mail alone.
            if (read.isAutoReplied) DApplicationVorna.At<DFriendRankingControlSystem>().AutoSendHeartToFriend(mail.UserKey);
        }
    }

    // Other rewards were shown in the question already, and only get a sound.
    private void ShowContents(List<Reward> rewards)
    {
        // Checked before the rewards: a box shows itself first, and its contents follow when that
        // popup closes.
        if (mail.IsBox)
            DRewardDirectPopup.Address.Open(onClose: () => DRewardListPopup.Address.Open()?.SetRewardList(rewards))?.SetReward(mail.Reward);
        else if (rewards is [{ rewardAttribute: CharacterRewardAttribute { character: { gachaSkill: not null } toy } }, ..])
        {
            // Reached if the first reward is a character with a gachaSkill; later rewards aren't
            // examined.
            var result = DGachaResultPopup.Open();
            result?.SetSelectCharacter(toy, true);
            result?.PlayGachaMechine();
        }
        else if (rewards.Count > 0)
            DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
    }

    private void OnErrorRead(DResponse response)
    {
        switch ((VORNA_ENUM_ErrCode)response.ErrorCode)
        {
            // Applies only if the error carries a substitute reward. Without one the same code
            // ends in the default branch.
            case VORNA_ENUM_ErrCode.ERR_MAX_CHARACTER_LEVEL
                when DNetworkClient.ParseErrorMessage<CharacterMaxSkillLevelReward>(response.ErrorMessage) is { reward: not null } instead:
                var notice = DRewardPopup.Address.Open()!;
                notice.SetRecieveMaxLevelTicket(instead);
                notice.onClickYesEvent = RefreshMailBox;
                break;
            case VORNA_ENUM_ErrCode.ERR_MAX_CHARACTER_SKILL_LEVEL:
                if (!DGachaResultPopup.ShowTicketsInstead(response)) PopupManager.OpenErrorPopup(response);
                // Takes the mail off the list at once, without waiting for the refresh to be
                // answered.
                MailBox?.RemoveGiftMail(mail.MailId);
                RefreshMailBox();
                break;
            case VORNA_ENUM_ErrCode.ERR_MESSAGE_NOT_FOUND_BY_INDEX:   // a retry would never find it
                PopupManager.OpenCommonPopup(StringDescriptor.GetString("All_MailBox_Desc_Gone"));
                RefreshMailBox();
                break;
            default:
                PopupManager.OpenErrorPopup(response);
                break;
        }
    }

    /// <summary>
    /// Uses the mail box that is open now, which need not be the one this mail came from. If none
    /// is open, nothing is fetched.
    /// </summary>
    private static void RefreshMailBox() => DMailBoxPopup.Address.Active?.RefreshMailList();
}
