using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The rules from a given combo count upwards.</summary>
public sealed class DComboDescriptor(int id, GameCombo row) : Descriptor<int>(id)
{
    public string ComboType { get; } = row.comboType;
    public int ComboCount { get; } = row.comboCount;
    /// <summary>Seconds in which the next merge must come.</summary>
    public float AvailableTime { get; } = row.availableTime;
    public int ComboStep { get; } = row.comboStep;
    public int BonusPoint { get; } = row.bonusPoint;

    public sealed class Manager : DescriptorManager<int, DComboDescriptor>, IReceivedDescriptorManager
    {
        private Dictionary<string, List<DComboDescriptor>> _comboDescDictByType = [];

        public override void Load(IServerMessage message)
        {
            Fill(((GameComboInfo)message).comboDict, (id, row) => new(id, row));
            _comboDescDictByType = Values().GroupBy(row => row.ComboType).ToDictionary(rows => rows.Key, rows => rows.ToList());
        }

        public override void Link(DGameData gameData) => LinkRows(gameData);

        /// <summary>The row of that type that applies at the combo count. Rows must be sorted by count.</summary>
        public DComboDescriptor? Get(string type, int combo)
        {
            DComboDescriptor? reached = null;
            if (!_comboDescDictByType.TryGetValue(type, out var rows)) return null;
            foreach (var row in rows)
            {
                if (row.ComboCount > combo) break;
                reached = row;
            }
            return reached;
        }
    }

    // Agreed names that nothing uses at present.
    public DComboDescriptor(int id, ComboData.Combo row) : this(id, new GameCombo
    {
        comboType = row.ComboType,
        comboCount = row.ComboCount,
        comboStep = row.ComboStep,
        bonusPoint = row.BonusPoint
    })
    {
        AvailableTime = row.AvailableTime;
    }
}
