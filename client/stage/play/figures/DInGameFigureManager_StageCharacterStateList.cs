/*
 * Sums experience by character id and purity by colour, then looks both up for each owned
 * character. A character without gains still gets an entry, with zeros.
 */
using Vorna.Protocol;

namespace VornaFigure;

/// <summary>What each of the player's characters has gained. Experience is a character's own, purity goes to all of the colour.</summary>
public sealed class DInGameFigureManager_StageCharacterStateList(DFigurePublisher<IInGameFigure> publisher)
    : DInGameFigureManager<List<VORNA_ST_StageCharacterState>>(publisher)
{
    protected override List<VORNA_ST_StageCharacterState> Process()
    {
        var exp = GetFigures<DInGameFigure_CharacterIncreaseExp>().SumBy(gain => gain.Id, gain => gain.Exp);
        var purity = GetFigures<DInGameFigure_DustyBlockInfo_PurityGainOnce>().SumBy(gain => gain.BlockColorId, gain => gain.Count);
        // The pattern also drops null characters. An owned one must have a colour descriptor, or
        // this throws. Purity isn't divided: with 40 for colour 3, two owned characters of that
        // colour report 40 each.
        return [.. GetFigure<DInGameFigure_CharacterInfo>().Characters.Where(character => character is { IsOwned: true })
            .Select(character => new VORNA_ST_StageCharacterState
        {
            characterId = character.Id,
            colorId = character.ColorDescriptor!.Id,
            gainExp = exp.GetValueOrDefault(character.Id),
            totalPurity = purity.GetValueOrDefault(character.ColorDescriptor.Id)
        })];
    }
}
