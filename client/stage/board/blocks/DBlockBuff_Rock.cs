/*
 * Makes a block act as a rock for a limited time by replacing its movement and merge rules and
 * attaching a looping effect. Start sets both up and starts two timers: one changes the clip, the
 * other only raises a flag. Update, which the block calls each frame, sees the flag and calls
 * Dispose once the block is idle. Dispose then restores the rules.
 */
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Temporarily turns a block into a rock, which rolls through everything but bubbles and merges with all that it hits.</summary>
public sealed class DBlockBuff_Rock(DBlockActor target, float duration) : IBlockBuff
{
    private const string BASE_ANIM_NAME = "Effect_ingame_Dusty_Stone_Basic", DISAPPEAR_ANIM_NAME = "Effect_ingame_Dusty_Stone_1sec";

    private readonly CompositeDisposable _timers = [];
    private HeldEffect _rockLoopEffect;
    private bool _isReadyDispose, _isOver;

    public void Start()
    {
        _rockLoopEffect = new(DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect,
            DEffectSymbolsInGameCommon.DustyStoneLoop, target.Transform.Position, true, null, (int)eDGameSortingLayer.Effect));
        _rockLoopEffect.Emitter?.Transform.SetParent(target.Transform);
        PlayClip(BASE_ANIM_NAME);
        // The closing clip starts one second before the end: at 2 s for a duration of 3, and
        // without delay for a duration of 1 or less.
        Observable.Timer(TimeSpan.FromSeconds(Math.Max(0, duration - 1))).Subscribe(_ => PlayClip(DISAPPEAR_ANIM_NAME)).AddTo(_timers);
        Observable.Timer(TimeSpan.FromSeconds(duration)).Subscribe(_ => _isReadyDispose = true).AddTo(_timers);

        target.IsMovableFieldOverrided = field => field.Block is not DBubbleBlockActor;
        target.GetMergeableBlocksOnFieldsOverrided = fields =>
        {
            var blocks = new List<DBlockActor>();
            foreach (var field in fields)
                if (field.Block is { } block && block != target && block is not DBubbleBlockActor) blocks.Add(block);
            return blocks;
        };
    }

    private void PlayClip(string name) => _rockLoopEffect.Emitter?.GetBelow<ClipPlayer>()?.Play(name);

    /// <summary>Waits for the idle state, so that the buff never ends during a swipe.</summary>
    public void Update()
    {
        if (_isReadyDispose && target.IsCurrentState<DBlockState_Idle>()) Dispose();
    }

    public void Dispose()
    {
        // The block's OnReturn disposes every buff it still lists, including one that has just
        // ended itself and awaits removal.
        if (_isOver) return;
        _isOver = true;
        _timers.Dispose();
        _rockLoopEffect.Return();
        DEffectSystem.Instance?.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect, DEffectSymbolsInGameCommon.DustyStoneEnd,
            target.Transform.Position, false, null, (int)eDGameSortingLayer.Effect);
        // A second rock on the same block relies on the same overrides, so only the last one to
        // end resets them. This one is already marked as over and doesn't count.
        if (!target.Buffs.Any(buff => buff is DBlockBuff_Rock { _isOver: false })) target.ResetRules();
        target.TerminateBuff(this);
    }
}
