/*
 * One button opens the reward popup by its wired name and folder and fills it with a made-up
 * weekly prize. If another kind of popup opens, the cast gives null and nothing is filled.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows the prize for the week's best score.</summary>
public sealed class TestHighScoreReward : Component
{
    [Wired] private Button _testBtn = null!;
    [Wired] private string POPUP_NAME = DRewardNotiPopup.Address.Name, POPUP_PATH = DRewardNotiPopup.Address.Folder;

    public void OnClickTest()
    {
        var popup = PopupManager.OpenPopup(POPUP_NAME, path: POPUP_PATH) as DRewardNotiPopup;
        popup?.SetReward(MadeUp.TableReward(10001, 1800), DRewardNotiPopup.Type.WEEKLY_HIGH, 300000);
    }

    protected override void OnStarted() => _testBtn.OnClickAddListener(OnClickTest);
}
