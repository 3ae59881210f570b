/*
 * Shows the rewards from the server's response and ends the tutorial. OnAwake sets the texts and
 * makes sure the sorting components exist, SetupNetworkMessage makes one tile per reward, and
 * PopupStart layers the parts and starts the effect. OnClickOK finishes the tutorial and loads the
 * lobby; Dispose gives back effects and tiles.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The present at the end of the first minutes. Its one button leads to the lobby.</summary>
public sealed class DTutorialCompletePopup : DPopupBase
{
    public static readonly PopupAddress<DTutorialCompletePopup> Address = new("TutorialCompletePopup");

    private const int OrderAbove = 10;

    [Wired] private Button _okButton = null!;
    [Wired] private DTextLabelController _okButtonText = null!, _titleText = null!, _completeText = null!, _descriptText = null!;
    [Wired] private GameObject _rewardItemPrefab = null!, _effectRoot = null!, _frameRoot = null!;
    [Wired] private Transform _rewardItemRoot = null!;
    [Wired] private DSortingOrderComponent? _effectSortingOrder, _listSortingOrder, _rewardFrameOrder;

    /// <summary>
    /// The tiles made from the prefab, kept so that Dispose can destroy them.
    /// </summary>
    private readonly List<GameObject> _itemObjects = [];
    private readonly HeldEffects _decoEffect = new();

    protected override void OnAwake()
    {
        _okButton.OnClickAddListener(OnClickOK);
        _okButtonText.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
        _titleText.text = StringDescriptor.GetString("All_Tutorial_Popup_CompleteTitle");
        _completeText.text = StringDescriptor.GetString("All_Tutorial_Popup_TutorialComplete");
        _descriptText.text = StringDescriptor.GetString("All_Tutorial_Popup_CompleteDesc");
        // Components already wired are kept; missing ones are added, because PopupStart uses all
        // three without a null check.
        _effectSortingOrder ??= DSortingOrderComponent.AddSortingOrder(_effectRoot);
        _listSortingOrder ??= DSortingOrderComponent.AddSortingOrder(_rewardItemRoot.GameObject);
        _rewardFrameOrder ??= DSortingOrderComponent.AddSortingOrder(_frameRoot);
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        // A missing response, message or list counts as empty, and the popup then shows no tiles.
        foreach (var reward in response?.GetResponseMessage<RequestTutorialReward>()?.rewardList ?? [])
        {
            var tile = _rewardItemPrefab.Instantiate(_rewardItemRoot);
            tile.SetActive(true);
            tile.Get<DTutorialCompleteRewardItem>()!.SetData(reward);
            _itemObjects.Add(tile);
        }
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // Offsets 9, 10 and 11 put the frame lowest, the effect above it and the rewards on top.
        _rewardFrameOrder!.SetSortingOrder(order, OrderAbove - 1);
        _effectSortingOrder!.SetSortingOrder(order, OrderAbove);
        _listSortingOrder!.SetSortingOrder(order, OrderAbove + 1);
        // Reads the effect's sorting order, so it has to come after the order is set.
        _decoEffect.Play("Effect_Tutorial_Reward", _effectRoot.Transform, _effectSortingOrder.SortingOrder);
        DSoundPlayer.PlaySound("SFX_UI_Popup_ToyMission_Reward");
    }

    public void OnClickOK()
    {
        TutorialSystem.FinishTutorial();
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.Loading);
        Close();
    }

    public override void Dispose()
    {
        base.Dispose();
        _decoEffect.ReturnAll();
        // A tile may already be gone by now, hence the check before it is destroyed.
        foreach (var tile in _itemObjects) tile.Alive()?.Destroy();
        _itemObjects.Clear();
    }
}
