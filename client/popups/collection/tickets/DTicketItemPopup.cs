/*
 * Hosts the two ticket panels and passes its buttons' presses to the one in use. SetTicketType has
 * to run before any press, since it selects the panel and fills it with the toy and the player's
 * tickets. Plus and minus change only the preview; Yes makes the panel spend what is chosen.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>
/// The values index _ticketItemCharacters, so the wired list must hold the trick's panel first and
/// the level's panel second.
/// </summary>
public enum DTicketItemType { SKILL_TICKET, CHARACTER_TICKET }

/// <summary>Spends tickets on a toy's level or on its trick. Each has a panel that previews the result.</summary>
public sealed class DTicketItemPopup : DPopupBase
{
    public static readonly PopupAddress<DTicketItemPopup> Address = new("Item/TicketItemPopup");

    [Wired] private Button _yesBtn = null!, _noBtn = null!, _closeBtn = null!, _plusBtn = null!, _minusBtn = null!;
    [Wired] private List<DTicketItemCharacterBase> _ticketItemCharacters = [];

    private DTicketItemType _curItemType;

    private DTicketItemCharacterBase Panel => _ticketItemCharacters[(int)_curItemType];

    protected override void OnAwake()
    {
        _yesBtn.OnClickAddListener(OnClickYes);
        _noBtn.OnClickAddListener(OnClickNo);
        _closeBtn.OnClickAddListener(OnClickNo);
        // Wired directly, so that every press counts, however quick.
        _plusBtn.Clicked += OnClickPlusCount;
        _minusBtn.Clicked += OnClickMinusCount;
    }

    public void SetTicketType(int itemType, Character character)
    {
        _ticketItemCharacters.ForEach(panel => panel.Refresh());
        // The selection comes before the lines below, because Panel follows _curItemType.
        SelectTicketType(itemType);
        Panel.SetTicketType(character, User.RPTicketInfo.CurrentValue);
        _plusBtn.GameObject.SetActive(Panel.CanUse);
        _minusBtn.GameObject.SetActive(Panel.CanUse);
    }

    /// <summary>
    /// Any item type other than the trick ticket selects the level panel.
    /// </summary>
    public void SelectTicketType(int itemType) =>
        _curItemType = itemType == (int)VORNA_ENUM_Item.CHARACTER_SKILL_TICKET
            ? DTicketItemType.SKILL_TICKET
            : DTicketItemType.CHARACTER_TICKET;

    private void OnClickPlusCount() => Panel.SetSimulate(1);
    private void OnClickMinusCount() => Panel.SetSimulate(-1);
    private void OnClickNo() => CloseWithSoundCancel();

    private void OnClickYes()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        Panel.OnClickStatUp();
        // The popup closes right after the panel's call, without looking at its outcome.
        Close();
    }
}
