using VORNA.Network;

namespace Vorna;

/// <summary>What holds for the stage being played.</summary>
public sealed class DInGameData
{
    public List<Buff>? BuffList { get; set; }
}
