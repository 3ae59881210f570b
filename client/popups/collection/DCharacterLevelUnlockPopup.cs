using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Asks whether to pay for a toy's next levels. The result arrives as a push of the player's toys.</summary>
public sealed class DCharacterLevelUnlockPopup : DPopupBase
{
    public static readonly PopupAddress<DCharacterLevelUnlockPopup> Address = new("CharacterManagement/CharacterLevelUnlockPopup");

    [Wired] private Button _yesBtn = null!, _noBtn = null!, _closeBtn = null!;
    [Wired] private Label _contentsText = null!, _yesBtnText = null!;
    [Wired] private Image _characterIcon = null!;

    private Character? _cachedCharacterData;
    private Action? _onEnded;

    protected override void OnAwake()
    {
        _yesBtn.OnClickAddListener(OnClickYes);
        _noBtn.OnClickAddListener(OnClickNo);
        _closeBtn.OnClickAddListener(OnClickNo);
    }

    public override void PrepareAction() => (_cachedCharacterData, _onEnded) = (null, null);

    /// <param name="onEnded">Called when the player cancels, or when the request has ended in any way.</param>
    public void SetTargetCharacter(Character character, Action? onEnded = null)
    {
        (_cachedCharacterData, _onEnded) = (character, onEnded);
        _yesBtnText.Text = $"{character.unlockLevelCoin}";
        _contentsText.Text = StringDescriptor.GetString("Lobby_Characters_Desc_CharacterLevelUnlock", [character.nextUnlockLevel]);
        DSpriteUtil.SetBodyThumbnail(_characterIcon, GameData.CharacterDescriptorManager.Get(character.id), Enum_Direction.Right);
    }

    // With too few coins, the standard error popup leads to the coin shop.
    private void OnClickYes()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        var onEnded = _onEnded;
        if (_cachedCharacterData is { } toy)
            NetworkHandler.RequestUnlockCharacterLevel(_ => { }, null, toy.id).OnEnded(() => onEnded?.Invoke());
        Close();
    }

    private void OnClickNo()
    {
        _onEnded?.Invoke();
        CloseWithSoundCancel();
    }
}
