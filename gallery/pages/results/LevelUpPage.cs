/*
 * Opens the level-up popup with an invented notice for level 12; the word "bare" empties the
 * reward list, which otherwise holds three rubies.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna.Gallery;

public sealed class LevelUpPage : GamePopupPage
{
    public override string About => "the player has reached the next level";

    protected override void Open() => DLevelUpPopup.Address.Open()!.SetUserLevelUpData(new UserLevelUpNotify
    {
        levelUpResult = new LevelUpResult
        {
            newLevel = 12,
            scoreBonus = 6,
            rewardList = Words.Contains("bare") ? [] : [Item(VORNA_ENUM_Item.RUBY, 3)],
        }
    });
}
