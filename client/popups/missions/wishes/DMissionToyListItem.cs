/*
 * Fills a row from one wish: the toy, the progress and condition through the base class, the hint,
 * the rewards and the done marks. SetData writes both the on and the off state of each mark, so
 * nothing from an earlier wish remains when the row gets another.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>A toy on its cloud, and its wish in a bubble.</summary>
public sealed class DMissionToyListItem : DMissionListItem, IListItemViewData<DMissionToyListItemDescription>
{
    [Wired] private Image _thumbnail = null!, _rewardIcon = null!, _expIcon = null!;
    [Wired] private Label _rewardCount = null!, _expCount = null!, _how = null!;
    [Wired] private GameObject _rewardedMark = null!, _doneBubble = null!, _doneBar = null!;

    public void SetData(DMissionToyListItemDescription description)
    {
        var wish = description.ToyMission;
        SetCharacter(wish.characterId);
        SetAchievement(wish.mission);
        SetDescription(wish.mission);
        _how.Text = StringDescriptor.GetString(wish.mission.missionTitle);
        SetToyMissionReward(wish.mission);
        _doneBubble.SetActive(wish.mission.isAccomplished);
        _doneBar.SetActive(wish.mission.isAccomplished);
    }

    public void SetCharacter(int characterId) => DSpriteUtil.SetCharacterHalfThumbnail(_thumbnail, characterId, Enum_Direction.Right);

    public void SetToyMissionReward(Mission mission)
    {
        _rewardedMark.SetActive(mission.isRewarded);
        // A collected reward leaves an empty list, so both searches find nothing and both reward
        // slots are hidden behind the mark.
        var open = mission.isRewarded ? [] : mission.rewardList;
        ShowReward(_expIcon, _expCount, open.Find(IsToyExp));
        // Find takes the first match, so a row shows at most one toy experience reward and one
        // other. With two other rewards, the second isn't shown.
        ShowReward(_rewardIcon, _rewardCount, open.Find(reward => !IsToyExp(reward)));
    }

    /// <summary>
    /// A reward without a descriptor gives null here and so counts as an ordinary one.
    /// </summary>
    private static bool IsToyExp(Reward reward) => GameData.ItemDescriptorManager.Get(reward)?.ItemType == VORNA_ENUM_Item.TOY_EXP;

    private static void ShowReward(Image icon, Label count, Reward? reward)
    {
        // The icon's parent is switched, so that whatever else sits in the slot goes with it.
        icon.Transform.Parent!.GameObject.SetActive(reward != null);
        if (reward == null) return;
        DUIUtil.SetRewardIcon(icon, reward);
        count.Text = DStringUtil.CommaNumberText(reward.rewardAmount);
    }
}
