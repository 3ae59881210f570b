/*
 * Tells the player how many homes can grow and offers a way to the collection, opened at one
 * chosen toy. SetupNetworkMessage stores the count and the toy, and PopupStart draws them, so the
 * message has to be set up before the popup starts. The button to the collection passes the stored
 * toy on.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;
using static Vorna.DCharacterManagementPopup;

namespace Vorna;

/// <summary>Announces in the lobby that homes can grow, and leads to the one with the highest grade and level.</summary>
public sealed class DStepUpNotiPopup : DPopupBase
{
    public static readonly PopupAddress<DStepUpNotiPopup> Address = new("CharacterManagement/StepUpNotiPopup");

    public sealed class StepUpCandidateInfo : ICustomMessage
    {
        /// <summary>
        /// Travels with the response as a custom message, and the popup picks its toy from this
        /// list.
        /// </summary>
        public List<Character> candidates = [];
    }

    [Wired] private Image _mainThumbnail = null!, _homeThumbnail = null!;
    [Wired] private Label _titleText = null!, _stepUpDescriptionText = null!, _availableText = null!;
    [Wired] private Label _stepBtnText = null!, _closeBtnText = null!;
    [Wired] private Button _characterManagementButton = null!, _closeButton = null!;

    private int _availableCount;
    private Character? _bindCharacter;

    /// <summary>Called when the player goes to the collection, so that the lobby skips its other notices.</summary>
    public Action? OnSkipNoticeAction { get; set; }

    protected override void OnAwake()
    {
        _characterManagementButton.OnClickAddListener(OnClickCharacterManagement);
        _closeButton.OnClickAddListener(CloseWithSoundOK);
        DUIUtil.BindText(_titleText, "All_Gacha_Title_Information");
        DUIUtil.BindText(_stepUpDescriptionText, "Lobby_DioramaStepUp_Desc_StepUpInfo1");
        DUIUtil.BindText(_stepBtnText, "Manage_DioramaStepUp_Button_StepButton");
        DUIUtil.BindText(_closeBtnText, "All_Common_Button_Close");
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        // The count comes from the server's notice and the toy from the candidates, so the two are
        // independent; without a notice the count is 0.
        _availableCount = response?.GetResponseMessage<DioramaStepUpNotify>()?.stepUpCount ?? 0;
        // Grade outweighs level: grade 5 at level 10 comes before grade 4 at level 50. If both are
        // equal, the lower id wins, which keeps the choice the same whatever the list's order. No
        // candidates give null.
        _bindCharacter = response?.GetCustomMessage<StepUpCandidateInfo>()?.candidates
            .OrderByDescending(toy => toy.grade).ThenByDescending(toy => toy.curLevel).ThenBy(toy => toy.id).FirstOrDefault();
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _availableText.Text = StringDescriptor.GetString("Lobby_DioramaStepUp_Form_StepUpInfo2", _availableCount);
        if (_bindCharacter is { } toy)
        {
            DSpriteUtil.SetBodyThumbnail(_mainThumbnail, GameData.CharacterDescriptorManager.Get(toy.id), Enum_Direction.Left);
            _homeThumbnail.Sprite = DDioramaThumbnailManager.SpriteOf(toy.diorama.id, toy.diorama.curStep);
        }
        // Turns the picture off when there is no sprite to show, for example when the home has no
        // thumbnail for its step.
        _homeThumbnail.Enabled = _homeThumbnail.Sprite != null;
    }

    /// <summary>
    /// The toy may be null here and is handed on as it is. The notice action runs before Close, so
    /// the lobby is told to skip its other notices before this popup goes; the plain close button
    /// doesn't call it.
    /// </summary>
    private void OnClickCharacterManagement()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DCharacterManagementPopup.Enter(new() { InitCharacter = _bindCharacter, ViewMode = CharacterManageViewMode.ToyHouse });
        OnSkipNoticeAction?.Invoke();
        Close();
    }
}
