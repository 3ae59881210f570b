namespace Vorna;

/// <summary>Asks for the player's name.</summary>
public sealed class DNicknamePopup : DPopupBase
{
    public Action? OnMakeNickname { get; set; }
}
