using Vorna.Engine;

namespace Vorna;

/// <summary>Repeatedly shows a suggested swipe: arrows run across the board, and the blocks that would merge flash.</summary>
public sealed class DInGameGuideEffectManager : Component, IInGameComponent
{
    private readonly List<DInGameGuideArrow> _fieldEffects = [];
    private readonly List<(DEffectEmitter Effect, int Rental)> _blockEffects = [];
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
        StopRoutines();
        foreach (var arrow in _fieldEffects) arrow.Stop();
        _fieldEffects.Clear();
        foreach (var (effect, rental) in _blockEffects.ToArray()) DEffectSystem.Instance.Return(effect, rental);
        _blockEffects.Clear();
    }

    private IEnumerator<Wait> DoShowGuide(DInGameGuideChaserResult result)
    {
        while (true)
        {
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
            DEffectEmitter? effect = null;
            effect = DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect,
                DEffectSymbolsInGameCommon.GuideBlock, field.Transform.Position, false,
                () => _blockEffects.RemoveAll(one => one.Effect == effect), DInGameGuideFactor.BLOCK_EFFECT_ORDER);
            if (effect != null) _blockEffects.Add((effect, effect.Rental));
        }
    }
}
