/*
 * Carries the data of one row in the odds list; RightGacha is null when an odd number leaves one
 * toy over.
 */
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

public sealed class DGachaRatioListDescription : DListBoxItemDescription
{
    public required GachaItem LeftGacha { get; init; }
    public GachaItem? RightGacha { get; init; }
    public required DGachaRatioPopup RatioPopup { get; init; }
    public VORNA_ENUM_CharacterGacha GachaType { get; init; }
}
