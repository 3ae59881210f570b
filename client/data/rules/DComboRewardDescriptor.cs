/*
 * Keeps the combo rewards that the server sends, one read-only row per combo step. Load replaces
 * the manager's rows from a message, Link then runs over them with the game data, and Get looks a
 * step up by its id. A step that has no row is a normal case, so callers must handle null.
 */
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>What reaching a combo step gives; the row's id is the step.</summary>
public sealed class DComboRewardDescriptor(int id, GameComboReward row) : Descriptor<int>(id)
{
    public int ComboMaxReward { get; } = row.comboMaxReward;
    /// <summary>
    /// This is the message row's own list and not a copy, so treat it as read-only.
    /// </summary>
    public List<int> BlockCreationRate { get; } = row.blockCreationRate;
    public List<(int Id, int Value)> ComboRewardChoice { get; } = row.comboRewardChoice.ConvertAll(choice => (choice.id, choice.value));

    public sealed class Manager : DescriptorManager<int, DComboRewardDescriptor>, IReceivedDescriptorManager
    {
        /// <summary>
        /// The cast throws for any other kind of message.
        /// </summary>
        public override void Load(IServerMessage message) =>
            Fill(((GameComboRewardInfo)message).comboRewardDict, (id, row) => new(id, row));
        public override void Link(DGameData gameData) => LinkRows(gameData);

        /// <summary>Null for a step without reward.</summary>
        public new DComboRewardDescriptor? Get(int comboStep) => Find(comboStep);
    }

    // Agreed names that nothing uses at present.
    public DComboRewardDescriptor(int id, ComboRewardData.ComboReward row) : this(id, new GameComboReward
    {
        comboMaxReward = row.ComboMaxReward,
        blockCreationRate = row.BlockCreationRate,
        comboRewardChoice = row.ComboRewardChoice.ConvertAll(choice => new GameComboRewardChoice { id = choice.Id, value = choice.Value })
    })
    { }
}
