/*
 * Runs the way from the press on Play to the stage. OnClickPlayGame checks the daily reset, the
 * hearts and the price, then locks the buttons and sends the request. On success a routine flies
 * the heart, waits for the hit effect and closes the popup, with App.PlayStage as the close
 * action; on an error ResponseErrorPlayStage shows the reason and decides whether to unlock.
 * _isFinishPlayHitEffect links ArriveHeart to the waiting routine, and _sentEventIds links the
 * press to the error path.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

// From the press on Play to the stage: the server is asked, a heart flies to the button, the popup closes and the scene changes.
public sealed partial class DBoosterPopup
{
    /// <summary>
    /// The longest wait for the hit effect once the heart's animation is over, so that an effect
    /// which never reports its end can't hold up the stage.
    /// </summary>
    private const float HitTimeout = 1.5f;

    [Wired] private DUseHeart _useHeart = null!;
    private bool _isFinishPlayHitEffect;
    private List<string> _sentEventIds = [];

    internal Vector3 PlayButtonPosition => _playButton.Transform.Position;

    private static DEventControlSystem Events => DApplicationVorna.At<DEventControlSystem>();

    private void OnClickPlayGame()
    {
        if (DTopMostUI.Instance.IsActiveDailyResetUI()) return;   // it opened while the button was still moving
        var hearts = User.RPHeartInfo.CurrentValue;
        // A time-limited heart allows a start even at a count of 0.
        if (hearts.count <= 0 && !hearts.isTimeLimitedHeart)
        {
            DHeartNotEnoughPopup.Address.Open();
            return;
        }
        if (DetermineOpenCoinPopup())
        {
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.Warning);
            return;
        }
        DSoundPlayer.PlaySound("SFX_UI_Btn_Play");
        SetStarting(true);
        // Both answers clear the ids in the event system, so this list is what the error path
        // restores them from.
        _sentEventIds = Events.GetEventIds();
        NetworkHandler.RequestPlayStage(_message.shopId, [.. Selected.Select(slot => slot.Product.productId)],
            _sentEventIds, ResponsePlayStage, ResponseErrorPlayStage);
    }

    private void SetStarting(bool isStarting)
    {
        App.DailyActionProcessor.IsStageStarting = isStarting;
        SetInteractable(!isStarting);
        DCommonUI.Instance.SetButtonsInteraction(!isStarting);
    }

    /// <summary>
    /// The buttons are not unlocked here, so Play can't be pressed again while the heart flies.
    /// </summary>
    private void ResponsePlayStage(DResponse response)
    {
        IsPlayingDirection = true;
        App.DailyActionProcessor.StartInGame();
        Events.ResetEventIds();
        _onOK?.Invoke();
        StartRoutine(DoPlayGameSuccess(response));
    }

    private void ResponseErrorPlayStage(DResponse response)
    {
        Events.ResetEventIds();
        // The ids stay cleared here, so the ended event isn't sent again. Closing the alert asks
        // for the booster shop anew, and the answer refills this same popup.
        if (response.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED)
        {
            SetStarting(false);
            PopupManager.OpenCommonTitlePopup(StringDescriptor.GetString("All_Common_Title_Alert"),
                StringDescriptor.GetString("Event_CollectEvent_Desc_EventEndPopUp"),
                () => NetworkHandler.RequestEnterBoosterPopup(SetupNetworkMessage, null));
            return;
        }
        Events.AddEventIds(_sentEventIds);
        if (response.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_HEART) DHeartNotEnoughPopup.Address.Open();
        else PopupManager.OpenErrorPopup(response);
        // The buttons stay locked only while the request awaits a retry. With no pending request,
        // null == true is false and they are unlocked.
        SetStarting(response.pendingRequest?.AwaitsRetry == true);
    }

    private IEnumerator<Wait> DoPlayGameSuccess(DResponse response)
    {
        yield return Wait.For(DoPlayStageDirection());
        // The limit counts from the end of the animation: if that is at 10.0, the stage starts at
        // the effect's end or just after 11.5, whichever is first.
        double limit = Clock.Time + HitTimeout;
        yield return Wait.Until(() => _isFinishPlayHitEffect || Clock.Time > limit);
        PlayGame(response);
    }

    private IEnumerator<Wait> DoPlayStageDirection()
    {
        PopupManager.SetTopHolderToHolder(this, true);
        if (!User.RPHeartInfo.CurrentValue.isTimeLimitedHeart) DCommonUI.Instance.InvokeDecreaseHeartCountDirection();
        // Without a heart image nothing can fly or arrive, so the flag is set here; otherwise the
        // routine would wait out the whole limit.
        if (DCommonUI.Instance.HeartImage is not { } start)
        {
            _isFinishPlayHitEffect = true;
            yield break;
        }
        var heart = _useHeart.GameObject.Instantiate(start).Get<DUseHeart>()!;
        (heart.Transform.Position, heart.Transform.Rotation) = (start.Position, Quaternion.Identity);
        heart.GameObject.SetActive(true);
        heart.Init(this);
        yield return Wait.For(DAnimatorUtil.PlayAndWaitForAnim(heart.Get<Animator>()!, "Play", heart.Dispose, true));
        heart.GameObject.DestroyNow();
    }

    /// <summary>The heart has reached the button.</summary>
    public void ArriveHeart()
    {
        DSoundPlayer.PlaySound("SFX_UI_HeartUse");
        int order = Transform.GetParentCanvas()?.Order ?? 0;
        var hit = DSortingOrderComponent.Load("Effect_UI_Heart_Playhit", null, order, 15, EDAssetBundle.UICommonEffect);
        if (hit?.EffectEmitter is not { } emitter)
        {
            _isFinishPlayHitEffect = true;
            return;
        }
        emitter.Transform.Position = PlayButtonPosition;
        emitter.PlayEffectEmitter(false, () => _isFinishPlayHitEffect = true);   // it returns to its pool by itself
    }

    private void PlayGame(DResponse response)
    {
        // ResponsePlayStage has already called _onOK. The stage starts from _onClose, which must
        // therefore be set before Close; this replaces any earlier close action.
        _onOK = null;
        _onClose = () => App.PlayStage(response);
        Close();
    }
}
