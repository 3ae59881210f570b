/*
 * Plays a suggested swipe over and over until it is stopped. PlayGuide clears the previous hint
 * and starts an endless routine, which in each round starts one routine for the arrows and one for
 * the flashing blocks. These two fill _fieldEffects and _blockEffects, and StopGuide empties both.
 * Init must come before PlayGuide, because the blocks' fields are looked up on the board manager.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Repeatedly shows a suggested swipe: arrows run across the board, and the blocks that would merge flash.</summary>
public sealed class DInGameGuideEffectManager : Component, IInGameComponent
{
    private readonly List<DInGameGuideArrow> _fieldEffects = [];
    private readonly HeldEffects _blockEffects = new();
    private DBoardManager _boardManager = null!;

    public void Init(DInGameController controller) => _boardManager = controller.BoardManager;
    public void Link(DInGameController controller) { }
    public void Dispose() { }

    public void PlayGuide(DInGameGuideChaserResult result)
    {
        StopGuide();
        StartRoutine(DoShowGuide(result));
    }

    public void StopGuide()
    {
        // The routines stop first, since one that was still running could add another effect after
        // the lists are emptied.
        StopRoutines();
        foreach (var arrow in _fieldEffects) arrow.Stop();
        _fieldEffects.Clear();
        _blockEffects.ReturnAll();
    }

    private IEnumerator<Wait> DoShowGuide(DInGameGuideChaserResult result)
    {
        while (true)
        {
            // The round doesn't wait for these two routines: with the default timing, eight arrows
            // start within 0.7 seconds, and the next round comes after 3.
            StartRoutine(DoPlayArrow(result));
            StartRoutine(DoBlockHighlightEffect(_boardManager, result));
            yield return Wait.Seconds(DInGameGuideFactor.FIELD_EFFECT_DELAY);
        }
    }

    private IEnumerator<Wait> DoPlayArrow(DInGameGuideChaserResult result)
    {
        foreach (var unit in result.Units)
        {
            if (DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect,
                DEffectSymbolsInGameCommon.GuideField, default, false, null, DInGameGuideFactor.FIELD_EFFECT_ORDER) is { } effect)
            {
                var arrow = effect.GameObject.GetOrAdd<DInGameGuideArrow>();   // pooled effects may already have one
                arrow.Init(unit.Fields, result.Direction, effect);
                // A pooled effect can come back with an arrow that is still listed from an earlier
                // round. It is listed once, so that StopGuide stops it once.
                if (!_fieldEffects.Contains(arrow)) _fieldEffects.Add(arrow);
            }
            yield return Wait.Seconds(DInGameGuideFactor.FIELD_EFFECT_UNIT_DELAY);
        }
    }

    private IEnumerator<Wait> DoBlockHighlightEffect(DBoardManager boardManager, DInGameGuideChaserResult validResult)
    {
        yield return Wait.Seconds(DInGameGuideFactor.BLOCK_EFFECT_START_DELAY);
        foreach (var coord in validResult.HighlightCoords)
        {
            if (boardManager.FindField(coord.Row, coord.Column) is not { } field) continue;
            _blockEffects.Add(DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect,
                DEffectSymbolsInGameCommon.GuideBlock, field.Transform.Position, false, null, DInGameGuideFactor.BLOCK_EFFECT_ORDER));
        }
    }
}
