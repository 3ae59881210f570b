/*
 * Runs a bubble from its appearance to its removal. A tap sets the destroy state, and entering
 * that state bursts the bubble, counts a combo, books the replacement block and starts the
 * removal. Removal by a skill bursts it too, and forced removal skips both the burst and the
 * animation.
 */
using System.Numerics;
using Vorna.Protocol;
using VornaFigure;

namespace Vorna;

/// <summary>Pops when it is tapped, gives what it holds and leaves a block of the toy machine's colour.</summary>
public sealed class DBubbleBlockActor : DBlockActor
{
    public const string STATE_IDLE_NAME = "Idle", STATE_APPEAR_NAME = "Appear", STATE_DISAPPEAR_NAME = "Disappear";

    /// <summary>
    /// True from the start of the disappear animation until OnEnter_Init. It blocks taps and a
    /// second removal meanwhile, and must be cleared there because actors are rented and can be
    /// used again.
    /// </summary>
    private bool _isRemoving;

    private int SkillId => ((DBubbleBlockProperty)_property).SkillId;

    public override bool IsValidClick() => IsCurrentState<DBlockState_Idle>() && !_isRemoving;

    public override void OnClick()
    {
        base.OnClick();
        if (_boardManager.EventManager.Push<DInGameEvent_CollectItem>(VORNA_ENUM_Mission.INGAME_BB_BLOCK_USE))
            _boardManager.EventManager.Invoke<DInGameEvent_CollectItem>(this);
        _boardManager.ClickCallback?.Invoke(this);
        _boardManager.StopAndReservePlayGameGuide();
        SetState<DBlockState_Destroy>();
    }

    public override void OnEnter_Init()
    {
        _isRemoving = false;
        _model!.PlayAnimation(STATE_APPEAR_NAME, () => _model.PlayAnimation(STATE_IDLE_NAME));
        AttachEffect(DEffectSymbolsInGameCommon.BubbleBlockAppear, 10);
    }

    /// <summary>
    /// Move instructions scale the model and may end at another scale than one, so it is reset
    /// here.
    /// </summary>
    public override void OnEnter_Move() => _model!.Transform.LocalScale = Vector3.One;

    public override void OnEnter_Destroy()
    {
        base.OnEnter_Destroy();
        Burst();
        _boardManager.FactorManager.Combo();
        // Must be set before Remove, so that the removal already finds the action.
        BeforeReturnAction = CreateDustyColorNormalBlock;
        Remove();
    }

    private void Burst()
    {
        PlayEffect(DEffectSymbolsInGameCommon.BubbleBlockDelete);
        if (SkillId > 0) _boardManager.SkillSystem.RegisterSkill(SkillId, this, false);
        Act();
    }

    protected override void OnRemoveBySkill()
    {
        // Checked before Burst, or a bubble that is already disappearing would give its contents a
        // second time.
        if (_isRemoving) return;
        Burst();
        base.OnRemoveBySkill();
    }

    protected override void OnRemove()
    {
        if (_isRemoving) return;
        _isRemoving = true;
        DSoundPlayer.PlaySound("SFX_Ingame_BubbleDelete");
        // The base removal runs as the animation's callback, so the block stays until the
        // animation has ended.
        _model!.PlayAnimation(STATE_DISAPPEAR_NAME, base.OnRemove);
    }

    /// <summary>
    /// Calls the base directly, so it neither waits for the animation nor checks _isRemoving.
    /// </summary>
    protected override void OnRemoveForce()
    {
        BeforeReturnAction = null;   // the caller needs the field to stay empty
        base.OnRemove();
        DSoundPlayer.PlaySound("SFX_Ingame_BubbleDelete");
    }

    /// <summary>
    /// Uses the bubble's own first field. If the current colour has no normal block descriptor,
    /// nothing is created.
    /// </summary>
    public void CreateDustyColorNormalBlock()
    {
        var color = _boardManager.GetCurrentDustyBlockColor();
        if (GameData.BlockDescriptorManager.GetBlockDescriptor<DNormalBlockDescriptor>(color) is { } row)
            _boardManager.BlockFactory.CreateBlockActor(row.CreateProperty(null, 1), Fields[0]);
    }

    public override void Acting(DItemActing acting, DBlockItemActingDescriptor data)
    {
        // Stays empty for an acting of another type, and the UI then gets only "BONUS" and a line
        // break.
        string words = "";
        switch (acting)
        {
            case DItemActing_Time:
                _boardManager.InGameUI?.TimeBoard?.SetAdditionTimeText(data.Value);
                words = "TIME";
                break;
            case DItemActing_Coin:
                PlayEffect(DEffectSymbolsInGameCommon.CoinGet_S, 50);
                DSoundPlayer.PlaySound("SFX_Ingame_CoinGet");
                words = "COIN";
                break;
            case DItemActing_ExpUser:
                words = "EXP";
                break;
            case DItemActing_Score:
                _boardManager.FactorManager.Score(new DScore_BubbleBlock(_boardManager, this, data.Value));
                words = "SCORE";
                break;
        }
        _boardManager.InGameUI?.InvokeBubbleBlockUsingUI("BONUS\n" + words, Transform);
    }

    public override void PublishInGameLog(DInGameController inGameController, int skillId) =>
        inGameController.PublishInGameFigure(new DInGameFigure_SkillInfo_BubbleBlock(skillId));
    public override void Return() => _boardManager.ActorManager.Return(this);
}
