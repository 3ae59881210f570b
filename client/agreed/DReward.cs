/*
 * Pairs a reward's descriptor with an amount, both fixed at construction.
 */
namespace Vorna;

public sealed class DReward(DRewardDescriptor descriptor, int amount)
{
    public DRewardDescriptor Descriptor { get; } = descriptor;
    public int Amount { get; } = amount;
}
