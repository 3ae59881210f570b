using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Request;

namespace Vorna;

// What happens when the time is up: a second chance for good players, then the last bonus.
public sealed partial class DInGameController
{
    private DInGameContinuePopup? _continuePopup;
    private bool _isBuyingContinue;

    /// <summary>Called in every idle frame while the clock is at 0.</summary>
    public Action? EndConditionTimeAction { get; set; }

    public void EndConditionTime()
    {
        if (InGameData.IsDetermineContinue) return;
        InGameData.IsDetermineContinue = true;
        LockUserInput = true;
        StopGuide();
        InGameUI?.TimeBoard?.StopPressureDirection();
        HoldFeverAndBelt();
        DFeverSystem.StopMusic();
        if (InGameUI is { } ui) ui.InvokeTimeUpDirection(Determine);
        else Determine();

        void Determine() => StartRoutine(DoDetermineContinue());
    }

    // A skill that was queued when the time ran out still plays to its end.
    private IEnumerator<Wait> DoDetermineContinue()
    {
        while (!IsCurrState<DInGameState_Idle>() || IsPause || SkillSystem.IsPlaying() || SkillSystem.IsWaiting) yield return Wait.Frame;
        DetermineContinue();
    }

    /// <summary>Offers a continue once per stage, and only if the score is close to the weekly best.</summary>
    public void DetermineContinue()
    {
        long best = User.WeeklyBestScore.CurrentValue;
        float needed = best * 0.7f;
        if (best < 1 || needed > FactorManager.GetCurrScore() || InGameData.IsAlreadyContinue) SetState<DInGameState_LastBonus>();
        else ReqEnterContinuePopup();
    }

    public void ReqEnterContinuePopup() => NetworkHandler.RequestEnterContinuePopup(OnResEnterContinuePopup, OnNoContinue);

    public void OnResEnterContinuePopup(DResponse response)
    {
        InGameData.IsAlreadyContinue = true;
        _continuePopup = DInGameContinuePopup.Address.Open(response);
        if (_continuePopup == null) SetState<DInGameState_LastBonus>();
        else _continuePopup.SetInGameController(this);
    }

    // Without an offer the stage goes on to its end. A connection failure can be retried.
    private void OnNoContinue(DResponse response)
    {
        if (response.ErrorCode != -1)
        {
            StartRoutine(DoGoOnWithoutContinue(response));
            return;
        }
        var texts = StringDescriptor;
        PopupManager.OpenCommonTitlePopup(texts.GetString("All_Common_Title_Alert"),
            texts.GetString("All_Alert_ConnectError"), ReqEnterContinuePopup,
            SetState<DInGameState_LastBonus>, DCommonTitlePopup.E_TYPE.CONFIRM, texts.GetString("All_Button_Retry"));
    }

    // Where there is no notice, the standard popup would offer a restart, and that would lose the result.
    private IEnumerator<Wait> DoGoOnWithoutContinue(DResponse refusal)
    {
        if (PopupManager.HasNotice(refusal) && PopupManager.OpenErrorPopup(refusal) is { } notice)
            yield return Wait.Until(() => notice.IsClosed);
        SetState<DInGameState_LastBonus>();
    }

    public void ReqBuyContinueProduct(int productId)
    {
        if (_isBuyingContinue) return;
        _isBuyingContinue = true;
        NetworkHandler.RequestBuyContinueProduct(productId, OnResBuyContinueProduct).OnEnded(() => _isBuyingContinue = false);
    }

    public void OnResBuyContinueProduct(DResponse response)
    {
        if (response.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED)
        {
            DInGameContinueNoticePopup.Address.Open(response);
            return;
        }
        if (response.HasError) return;
        _continuePopup.Alive()?.Close();
        _continuePopup = null;
        Pause();
        GameManager.ContinueAddtionTime = response.GetResponseMessage<BuyStageContinueProduct>()!.continueChance;
        if (InGameUI is { } ui) StartRoutine(ui.DoContinueDirection());
        InGameData.IsDetermineContinue = false;
    }

    public void OnTerminateGame()
    {
        BoardManager.CurrentDusty?.Terminate();
        SkillSystem.Dispose();
        StopGuide();
    }

    /// <summary>Picks one of the colours of the remaining normal blocks, with equal chances.</summary>
    public Enum_BlockColor SelectLastBonusCharacterColor(DBoardManager boardManager)
    {
        List<Enum_BlockColor> colors =
        [
            .. boardManager.GetBoardBlocksByType<DNormalBlockActor>(true).Select(block => block.Color).Distinct(),
        ];
        return colors.Count == 0 ? Enum_BlockColor.None : DCollectionUtil.GetRandomElement(colors);
    }

    public void PlayLastBonus(List<DInGameLastBonusComponent> lastBonusComponents, Enum_BlockColor selectedColor, Action finish)
    {
        if (InGameUI?.LastBonusUIManager is not { } lastBonus)
        {
            finish();
            return;
        }
        lastBonus.SetSelectedColor(GameManager, selectedColor);
        lastBonus.PlayDirection(lastBonusComponents, finish);
    }
}
