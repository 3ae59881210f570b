/*
 * Keeps a combo alive while new matches arrive in time. SetCombo raises the count, reads that
 * count's row for the time limit, reward roll and bonus points, and refills the clock. Update
 * drains the clock each frame and ends the combo when it is empty. A won reward id waits in the
 * reward system until a caller takes it. Pausing stops the clock, but SetCombo still counts.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VornaFigure;

namespace Vorna;

/// <summary>Counts consecutive toy machine matches and bubble pops within the combo time limit.</summary>
public sealed class DComboSystem : IInGameSystem, IInGameTimer
{
    private readonly DInGameController _inGameController;
    private readonly DComboRewardSystem _comboRewardSystem = new();
    private Enum_ComboState _state = Enum_ComboState.None;
    private bool _isPause;
    /// <summary>
    /// The current row's time limit, kept apart from the running clock so that SetAvailableTime can
    /// refill it without another lookup.
    /// </summary>
    private float _availableTime;

    public ReactiveProperty<int> Combo { get; } = new(0);
    public ReactiveProperty<int> MaxCombo { get; } = new(0);
    /// <summary>Seconds left to continue the combo.</summary>
    public ReactiveProperty<float> AvailableTime { get; } = new(0);
    public Action? ResetAvailableTime { get; }

    public DComboSystem(DInGameController controller)
    {
        _inGameController = controller;
        controller.AddTimer(this);
        ResetAvailableTime = SetAvailableTime;
    }

    public void SetCombo()
    {
        _state = Enum_ComboState.Combo;
        // Raised before the lookup, so the first match reads the row for 1.
        Combo.Value++;
        MaxCombo.Value = Math.Max(MaxCombo.Value, Combo.Value);
        bool isBuffed =
            DBuffControlSystem.Get(InGameData.BuffList, VORNA_ENUM_Buff.BUBBLE_BLOCK_CREATE_COND_DOWN) != null;
        var row = GameData.InGameRuleDescriptorManager.GetComboData(isBuffed ? "BUFF" : "BASIC", Combo.Value);
        if (row is { ComboStep: > 0 }) _comboRewardSystem.Combo(row.ComboStep);
        // Without a row the limit is 0, so the next Update that is not paused ends the combo.
        _availableTime = row?.AvailableTime ?? 0;
        SetAvailableTime();

        _inGameController.InGameUI?.ActiveComboUI(_inGameController);
        // Sound names count from 1 and the array from 0, hence the subtraction. The clamp lets
        // long combos repeat the last sound; its limits must stay between 1 and the array's
        // length.
        DSoundPlayer.PlaySound(
            Sounds[Math.Clamp(Combo.Value, DInGameDefine.COMBO_SOUND_MIN_VALUE, DInGameDefine.COMBO_SOUND_MAX_VALUE) - 1]);
        DSoundPlayer.PlaySound("SFX_Ingame_DustyBigMatch");
        if (row is { BonusPoint: > 0 })
            _inGameController.FactorManager.Score(new DScore_Combo(_inGameController.BoardManager, row.BonusPoint));
    }

    private static readonly string[] Sounds =
    [
        "SFX_Ingame_Combo1", "SFX_Ingame_Combo2", "SFX_Ingame_Combo3", "SFX_Ingame_Combo4", "SFX_Ingame_Combo5", "SFX_Ingame_Combo6",
    ];

    public void Update()
    {
        if (_state == Enum_ComboState.None || _isPause) return;
        AvailableTime.Value -= Clock.Delta;
        if (AvailableTime.Value > 0) return;
        _inGameController.InGameUI?.InactiveComboUI();
        // Published before Reset, which sets the count to 0.
        _inGameController.PublishInGameFigure(new DInGameFigure_ComboInfo(Combo.Value));
        Reset();
    }

    public void SetAvailableTime() => AvailableTime.Value = _availableTime;
    public bool IsDropComboReward() => _comboRewardSystem.IsDrop();
    public int? UseComboRewardId() => _comboRewardSystem.UseComboRewardId();
    public void Pause() => _isPause = true;
    public void Resume() => _isPause = false;

    /// <summary>Keeps <see cref="MaxCombo"/>.</summary>
    public void Reset()
    {
        _state = Enum_ComboState.None;
        _availableTime = 0;
        Combo.Value = 0;
        AvailableTime.Value = 0;
        _comboRewardSystem.Reset();
    }
}

/// <summary>Whether a combo is running.</summary>
public enum Enum_ComboState { None = -1, Combo, Count }
