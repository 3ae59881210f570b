/*
 * Chooses the title, button text and description that a mail row shows. Each is picked by mail
 * type; Description also asks Occasion for a value from the mail's attribute and inserts it into
 * the text. String keys are looked up through the two Text helpers.
 */
using Vorna.Protocol;
using VORNA.Network;
using static Vorna.Protocol.VORNA_ENUM_Mail;

namespace Vorna;

/// <summary>The texts of a mail, by its kind. A placeholder stays empty if the mail's attribute is missing or unknown.</summary>
public static class MailTexts
{
    /// <summary>
    /// A show-off mail without its attribute fails the condition and gets the reward's title, like
    /// the remaining types.
    /// </summary>
    public static string Title(DMailBoxListItemDescription mail) => mail.MailType switch
    {
        HEART_REQUEST => Text("All_MailBox_Title_HeartRequest"),
        HEART_SHOWOFF when mail.MailAttribute is HeartShowOffMailAttribute boast => Text(boast.message),
        _ => DUIUtil.GetRewardTitle(mail.Reward),
    };

    /// <summary>
    /// A heart request is accepted and not received, in line with the question that MailOpening
    /// asks for it.
    /// </summary>
    public static string Button(DMailBoxListItemDescription mail) =>
        Text(mail.MailType == HEART_REQUEST ? "All_Request_Button_Accept" : "All_MailBox_Button_Mail_Receive");

    /// <summary>
    /// Heart mail inserts the sender's nickname, and several rewards insert their occasion. A type
    /// without an arm here gets the general form with the nickname, which is empty for a gift, so a
    /// new gift type needs its own arm.
    /// </summary>
    public static string Description(DMailBoxListItemDescription mail) => mail.MailType switch
    {
        HEART_PRESENT => Text("All_MailBox_Desc_HeartReception", mail.NickName),
        HEART_REQUEST => Text("All_MailBox_Desc_HeartRequest", mail.NickName),
        HEART_REPLY => Text("All_MailBox_Desc_HeartReply", mail.NickName),
        HEART_SHOWOFF => Text("All_ShowOff_RewardMessage", mail.NickName),
        EVENT_REWARD => Text("All_MailBox_Desc_EventReward", Occasion(mail)),
        RANKING_REWARD => Text("All_MailBox_Desc_RankingReward", Occasion(mail)),
        MISSION_REWARD => Text("All_MailBox_Desc_MissionReward", Occasion(mail)),
        DIORAMA_REWARD => Text("All_MailBox_Desc_StepUpReward", Occasion(mail)),
        RANDOMBOX_REWARD => Text("All_MailBox_Desc_RandomBoxReward", Occasion(mail)),
        FRIEND_INVITE_REWARD => Text("All_MailBox_Desc_FriendInvitationReward", Occasion(mail)),
        GACHA_REWARD => Text("All_MailBox_Desc_PickUpGachaReward"),
        USER_LEVEL_UP_REWARD => Text("All_MailBox_Desc_UserLevelUp"),
        RANKING_SHOWOFF_REWARD => Text("All_MailBox_Desc_BoastReward"),
        PURCHASE_BONUS_REWARD => Text("All_MailBox_Desc_ShopItemBonus"),
        MIGRATION_REWARD => Text("All_MailBox_Desc_MigrationReward"),
        STAGE_REWARD => Text("All_MailBox_Desc_PlayReward"),
        ADMIN_REWARD => Text("All_MailBox_Desc_AdminGive"),
        WEEKLY_HIGHSCORE_REWARD => Text("All_MailBox_Desc_WeeklyHighScoreReward"),
        TUTORIAL_REWARD => Text("All_MailBox_Desc_TutorialReward"),
        _ => Text("All_Common_Desc_Mail_Message_Form", mail.NickName),
    };

    /// <summary>
    /// Goes by the attribute's class and not by the mail type. The two mission patterns with a
    /// category must stay above the general one, which takes the other categories. Titles and item
    /// names are looked up as keys, while a character's name is used as it is and an inviteCount of
    /// 5 becomes "5". A missing attribute or descriptor gives an empty string.
    /// </summary>
    private static string Occasion(DMailBoxListItemDescription mail) => mail.MailAttribute switch
    {
        EventRewardMailAttribute gift => Text(gift.eventTitle),
        RankingRewardMailAttribute prize => Text(prize.rankingTitle),
        MissionRewardMailAttribute { missionCategory: VORNA_ENUM_MissionCategory.TOY } => Text("All_MailBox_Desc_ToyMission"),
        MissionRewardMailAttribute { missionCategory: VORNA_ENUM_MissionCategory.COMPANY } => Text("All_MailBox_Desc_Company"),
        MissionRewardMailAttribute => Text("All_MailBox_Desc_EventMission"),
        DioramaRewardMailAttribute home => GameData.CharacterDescriptorManager.Find(home.characterId)?.Name ?? "",
        RandomBoxRewardMailAttribute box => Text(GameData.ItemDescriptorManager.Find(box.itemId)?.ItemName),
        FriendInvitationRewardMailAttribute invitations => $"{invitations.inviteCount}",
        _ => "",
    };

    /// <summary>
    /// The check lets callers pass the name of an item that wasn't found: null gives an empty text
    /// without a lookup.
    /// </summary>
    private static string Text(string? key) => string.IsNullOrEmpty(key) ? "" : StringDescriptor.GetString(key);
    /// <summary>
    /// An empty value is passed on, so the sentence still appears, with nothing in its placeholder.
    /// </summary>
    private static string Text(string key, string value) => StringDescriptor.GetString(key, value);
}
