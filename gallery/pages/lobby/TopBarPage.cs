/*
 * Shows the game's shared top bar over a plain ground, with buttons that set off its heart
 * animation and its notice of a lost rank. Show first makes sure that the bar exists, then sets
 * language and texts, and last fills in the player's data and turns the bar on.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Gallery;

public sealed class TopBarPage : Page
{
    public override string About => "level, hearts, coins and rubies above every scene";

    public override void Show(RectTransform ground)
    {
        _ = App;   // creates the bar
        DDataManager.Instance.OptionData.LanguageType = GamePopupPage.AskedLanguage;
        LocalTables.Apply();
        Kit.Picture(ground, "ground", RectTransform.Filling()).TakesTouches = false;
        Kit.IconButton(ground, "quiet", "back", 16, 1024, () => Pages.Open("menu"));
        Kit.Button(ground, "main", "Spend a heart", Kit.At(128, 900, 384, 112), DCommonUI.Instance.InvokeDecreaseHeartCountDirection);
        // The notify is made anew on each press, so the notice can be shown repeatedly.
        Kit.Button(ground, "second", "Overtaken", Kit.At(128, 780, 384, 112), () =>
            DCommonUI.Instance.ActiveRankingDownNotice(
                new FriendRankChangedNotify { friendNickname = "Mina", aheadCount = 2, changedRank = 7 }, null));

        var player = User;
        player.UpdateData(new UserInfo { level = 27, exp = 1340, maxExp = 2600, levelProgress = 51 });
        player.UpdateData(new HeartInfo { count = 4, chargeMaxCount = 5, remainTime = 768 });
        player.UpdateData(new CoinInfo { count = 12400 });
        player.UpdateData(new RubyInfo { count = 85 });
        // The bar is switched on after the updates, so it appears with this player's numbers.
        DCommonUI.Instance.SetActiveTopUI(true);
    }
}
