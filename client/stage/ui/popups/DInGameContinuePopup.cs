using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Offers more time to a player who is close to the best score of the week.</summary>
public sealed class DInGameContinuePopup : DPopupBase
{
    public static readonly PopupAddress<DInGameContinuePopup> Address = new("ContinuePopup/ContinuePopup");

    private const float InputDelay = 0.5f;

    /// <summary>Without and with the players that could be overtaken.</summary>
    [Wired] private DInGameContinuePopup_TypeA _typeA = null!;
    [Wired] private DInGameContinuePopup_TypeB _typeB = null!;

    /// <summary>Blocks presses at first, because the player may still be swiping when the offer appears.</summary>
    [Wired] private GameObject _shield = null!;

    private EnterStageContinueShop? _message;

    public DInGameController? InGameController { get; private set; }

    public override void SetupNetworkMessage(DResponse? response)
    {
        _message = response?.GetResponseMessage<EnterStageContinueShop>();
        _typeA.GameObject.SetActive(false);
        _typeB.GameObject.SetActive(false);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DCommonUI.Instance.SetActiveTopUI(true);
        StartRoutine(ShieldButtons());
    }

    private IEnumerator<Wait> ShieldButtons()
    {
        _shield.SetActive(true);
        yield return Wait.Seconds(InputDelay);
        _shield.SetActive(false);
    }

    public void SetInGameController(DInGameController? controller)
    {
        InGameController = controller;
        if (_message == null) return;
        DInGameContinuePopup_TypeBase panel = _message.upperRankInfoList is { Count: > 0 } ? _typeB : _typeA;
        panel.GameObject.SetActive(true);
        panel.Initialize(this, _message);
    }

    /// <summary>The stage goes on to its last bonus.</summary>
    public void OnClickCloseButton()
    {
        if (IsClosed) return;   // the time has been bought
        InGameData.IsAlreadyContinue = false;
        InGameController.Alive()?.SetState<DInGameState_LastBonus>();
        Close();
    }

    /// <summary>Stays open until the purchase has gone through.</summary>
    public void OnClickContinueButton()
    {
        if (_message != null) InGameController.Alive()?.ReqBuyContinueProduct(_message.product.productId);
    }

    public override void Close()
    {
        base.Close();
        DCommonUI.Instance.SetActiveTopUI(false);
    }
}
