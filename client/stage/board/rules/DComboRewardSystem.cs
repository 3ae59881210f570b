/*
 * Rolls for a reward and holds at most one won id until it is taken or the next roll clears it.
 * Combo loads the step's data and rolls, IsDrop looks without taking, and UseComboRewardId takes
 * the id. Misses and wins are counted per step.
 */
namespace Vorna;

/// <summary>Decides at random whether a combo drops a block. The chance rises with each miss.</summary>
public sealed class DComboRewardSystem
{
    private DComboRewardDescriptor? _rewardData;
    private int _currStep, _point, _createRewardCount;
    private int? _rewardId;

    public void Combo(int step)
    {
        ResetReward();
        if (step != _currStep)
        {
            _rewardData = GameData.InGameRuleDescriptorManager.GetComboRewardData(step);
            if (_rewardData != null) (_currStep, _point, _createRewardCount) = (step, 0, 0);
        }
        if (_rewardData is not { BlockCreationRate.Count: > 0 } data || _createRewardCount >= data.ComboMaxReward)
            return;
        // The number of misses picks the rate, capped at the last entry. With rates 10, 30 and 60,
        // two misses lead to 60, where a roll of 61 misses and 60 wins.
        if (data.BlockCreationRate[Math.Min(_point, data.BlockCreationRate.Count - 1)] < DNumberUtil.RandomRange(0, 100))
        {
            _point++;
            return;
        }
        int choice = DCollectionUtil.GetWeightRandomIndex(data.ComboRewardChoice.ConvertAll(one => one.Value));
        if (choice < data.ComboRewardChoice.Count) _rewardId = data.ComboRewardChoice[choice].Id;
        _point = 0;
        _createRewardCount++;
    }

    public bool IsDrop() => _rewardId != null;

    public int? UseComboRewardId()
    {
        int? id = _rewardId;
        ResetReward();
        return id;
    }

    public void ResetReward() => _rewardId = null;

    public void Reset()
    {
        _rewardData = null;
        _currStep = _point = _createRewardCount = 0;
        ResetReward();
    }
}
