/*
 * Draws the round track and lets the player look into the gift at its end. Items are numbered once
 * on creation, and SetInfo gives each its state whenever the server's data arrives. It also keeps
 * the gift's reward, which the gift button needs to request the contents; the answer opens them in
 * a popup of their own.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The days on which all wishes came true, as a track that ends at a gift.</summary>
public sealed class DMissionToyRound : Component
{
    private const int ContentsPriority = 100;

    [Wired] private GameObject _giftClear = null!;
    [Wired] private Image _giftBoxIcon = null!;
    [Wired] private Button _lastRoundRewardBtn = null!;

    private Reward? _lastRoundReward;

    /// <summary>
    /// Collected on first use and then kept. The order found here decides which item stands for
    /// which round, and inactive ones count too.
    /// </summary>
    private List<DMissionToyRoundItem> Items => field ??= GetAllBelow<DMissionToyRoundItem>(inactive: true);

    protected override void OnCreated()
    {
        _lastRoundRewardBtn.OnClickAddListener(OnClickLastRoundRewardBtn);
        foreach (var (i, item) in Items.Index()) item.SetNum(i + 1);
    }

    public void OnPopupOpen() => _giftClear.SetActive(false);

    /// <param name="currRound">From 1.</param>
    public void SetInfo(int currRound, bool isClearOfCurrRound, Reward lastRoundReward)
    {
        // In round 3 with wishes still open, cleared is 2: items 1 and 2 are CLEAR, item 3 is
        // CURRENT, the rest NOT_YET. Once round 3 is done, cleared is 3 and no item is CURRENT.
        int cleared = isClearOfCurrRound ? currRound : currRound - 1;
        foreach (var (i, item) in Items.Index())
        {
            if (i < cleared) item.SetInfo(DMissionToyRoundItem.State.CLEAR);
            else item.SetInfo(i + 1 == currRound ? DMissionToyRoundItem.State.CURRENT : DMissionToyRoundItem.State.NOT_YET);
        }
        _lastRoundReward = lastRoundReward;
        DUIUtil.SetRewardIcon(_giftBoxIcon, lastRoundReward);
        // The gift is marked only when the round just cleared is the last on the track.
        _giftClear.SetActive(isClearOfCurrRound && currRound == Items.Count);
    }

    public void OnClickLastRoundRewardBtn()
    {
        // Before SetInfo has run, or if the reward has no descriptor, a tap does nothing and makes
        // no sound.
        if (_lastRoundReward == null || GameData.ItemDescriptorManager.Get(_lastRoundReward) is not { } item)
            return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        NetworkHandler.RequestRandomItemRatio((int)item.ItemType, item.ItemId, ShowContents);
    }

    private static void ShowContents(DResponse response)
    {
        var texts = StringDescriptor;
        DRandomItemRatioSimplePopup.Address.Open(response, priority: ContentsPriority)?.SetRandomItemRatioSimplePopupInfo(
            texts.GetString("Mission_ToyMission_Popup_RoundRewardTitle"),
            texts.GetString("Mission_ToyMission_Popup_RoundRewardDesc", response.GetResponseMessage<RandomItemRatio>()!.gachaNum));
    }
}
