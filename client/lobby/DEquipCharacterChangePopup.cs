/*
 * Shows two characters and sends the player's choice between them to the server. Whoever opens it
 * passes both ids to SetEquipCharacter and hands over the lobby with SetLobbyUI. Either play
 * button sends an equip request, and its success closes the popup and asks the lobby for the
 * booster popup. The close button only closes, without a request.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Offers to play with the toy that the player has just won, or to stay with the old one.</summary>
public sealed class DEquipCharacterChangePopup : DPopupBase
{
    public static readonly PopupAddress<DEquipCharacterChangePopup> Address = new("EquipCharacterChangePopup");

    [Wired] private Image _changeCharacterImg = null!, _currentCharacterImg = null!;
    [Wired] private Button _closeButton = null!, _changeCharacterPlayButton = null!, _currentCharacterPlayButton = null!;
    [Wired]
    private Label _title = null!, _descriptText = null!, _mainTainText = null!, _changeText = null!,
        _playText1 = null!, _playText2 = null!;
    [Wired] private Label _changeCharacterNameText = null!, _currentCharacterNameText = null!;
    private DLobbyUIManager? _lobbyUI;
    /// <summary>
    /// Both are 0 until SetEquipCharacter has run, so it must run before a play button can be
    /// pressed; the buttons send these ids as they stand.
    /// </summary>
    private int _changeCharacterId, _currentCharacterId;

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(OnClickClose);
        _changeCharacterPlayButton.OnClickAddListener(OnClickChangeCharacterPlay);
        _currentCharacterPlayButton.OnClickAddListener(OnClickCurCharacterPlay);
        _title.Text = StringDescriptor.GetString("All_Gacha_Title_Information");
        _descriptText.Text = StringDescriptor.GetString("Lobby_Characters_Desc_ChangeCharacter");
        _mainTainText.Text = StringDescriptor.GetString("Lobby_Characters_Words_Keep");
        _changeText.Text = StringDescriptor.GetString("Lobby_Characters_Words_Change");
        _playText1.Text = _playText2.Text = StringDescriptor.GetString("Lobby_Characters_Words_Play");
    }

    public void SetEquipCharacter(int changeCharacterId, int currentCharacterId)
    {
        (_changeCharacterId, _currentCharacterId) = (changeCharacterId, currentCharacterId);
        // The offered toy and the present one go through the same helper, which takes the picture
        // and the name from the character's descriptor.
        Show(changeCharacterId, _changeCharacterImg, _changeCharacterNameText);
        Show(currentCharacterId, _currentCharacterImg, _currentCharacterNameText);

        static void Show(int id, Image image, Label name)
        {
            var character = GameData.CharacterDescriptorManager.Get(id);
            DSpriteUtil.SetBodyThumbnail(image, character, Enum_Direction.Left);
            // The native size is that of the sprite, so this has to follow the line that sets it.
            image.SetNativeSize();
            name.Text = character.Name;
        }
    }

    public void OnClickClose()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        Close();
    }

    /// <summary>
    /// Keeping the old toy sends an equip request too, because the booster popup is asked for only
    /// in the handler of a successful answer.
    /// </summary>
    public void OnClickCurCharacterPlay() => Equip(_currentCharacterId);
    public void OnClickChangeCharacterPlay() => Equip(_changeCharacterId);

    private void Equip(int characterId)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // The popup stays open while the request is under way, and a refusal goes to the shared
        // error handler, not to OnResEquipCharacter.
        NetworkHandler.RequestEquipCharacter(OnResEquipCharacter, DFriendsPopup.OnErrorForFriend, characterId);
    }

    public void OnResEquipCharacter(DResponse response)
    {
        Close();
        // The lobby may not have been handed over, or may have been destroyed while the request
        // ran; then the popup closes and nothing more is asked for.
        _lobbyUI.Alive()?.RequestBoosterPopup();
    }

    // Agreed names that nothing uses at present.
    public enum E_TAP_STATE { NONE = -1, FRIEND, GIFT, COUNT }

    /// <summary>The lobby opens its booster popup afterwards.</summary>
    public void SetLobbyUI(DLobbyUIManager lobbyUI) => _lobbyUI = lobbyUI;
}
