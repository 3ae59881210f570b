/*
 * Lets the player try out experience tickets on a toy and shows the level they would lead to.
 * TargetOf turns a ticket count into a level and a share of its gauge, IsUseTicket limits the
 * count, and OnFrame walks the preview towards the target one level at a time. ChangeUseTicket
 * redraws the texts and the lock whenever a level's goal is reached.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Practice tickets. The preview stops at the toy's next gate, with an empty gauge and a lock.</summary>
public sealed class DTicketItemCharacterLv : DTicketItemCharacterBase
{
    /// <summary>
    /// Gauge lengths for each unit of Clock.Delta, so a full gauge takes 1 / 1.25 = 0.8 of that
    /// unit.
    /// </summary>
    private const float Speed = 1.25f;

    public override void SetTicketType(Character character, TicketInfo ticketInfo)
    {
        base.SetTicketType(character, ticketInfo);
        SetTitlesAndGauges("Lobby_Ticket_PopUp_Title_001", "LEVEL", "Gauge_Com_Cha_Lv_001", "Gauge_Com_Cha_Lv_TicketUp_001");
        bool hasTickets = SelectItemDescriptor(
            VORNA_ENUM_Item.CHARACTER_TICKET, character.id, ticketInfo.characterExpTicket, ticketInfo.characterExpTicketDict);
        if (hasTickets && !character.IsMaxLevel()) SetEnabelUseTicket();
        else SetDisableUseTicket();
    }

    protected override void SetEnabelUseTicket() =>
        ShowHave(_characterData.curLevel, _characterData.maxLevel, _characterData.GetExpPercent());

    protected override void SetDisableUseTicket()
    {
        // The cap comes before a lack of tickets: a toy at its cap gets an empty gauge and no
        // reason text, even if it has no tickets.
        bool isAtCap = _characterData.IsMaxLevel();
        float fraction = isAtCap ? 0 : _characterData.GetExpPercent();
        string why = isAtCap ? "" : StringDescriptor.GetString("Lobby_Ticket_PopUp_DonotHold_001", TicketName);
        ShowNotHave(_characterData.curLevel, _characterData.maxLevel, fraction, ExpShare.Text(fraction), why);
    }

    public override void SetSimulate(int change)
    {
        // With 1 chosen, -1 is refused, as at least one must stay; with 3 chosen of 3 held, +1 is
        // refused. The first ticket skips the cap check.
        if (!IsUseTicket(change)) return;
        var (level, fraction) = TargetOf(_curUseItemCount + change);
        Choose(_curUseItemCount + change, level, fraction);
    }

    /// <summary>No more tickets can be added once the level cap is reached.</summary>
    public bool IsUseTicket(int change) => change <= 0
        ? _curUseItemCount + change >= 1
        : _curUseItemCount + change <= _holdTicketCount
            && (_curUseItemCount == 0 || TargetOf(_curUseItemCount).Level < _characterData.maxLevel);

    private (int Level, float Share) TargetOf(int tickets)
    {
        // The experience of all chosen tickets is looked up at once: 3 tickets of 100 give 300.
        var target = GameData.CharacterLevelDescriptorManager.Get(_characterData, tickets * ExpPerTicket);
        // With no row, or one at or above the cap, the target is the cap with an empty gauge, and
        // experience beyond it isn't shown.
        if (target is var (row, exp) && row.Level < _characterData.maxLevel)
            return (row.Level, ExpShare.Of(exp, row.Exp));
        return (_characterData.maxLevel, 0);
    }

    protected override void OnFrame()
    {
        if (!_isChange || !MovePreview(Speed)) return;
        var gauge = _ticketSliderInfo;
        if (gauge.IsEnd) _isChange = false;
        else
        {
            // Going from level 5 to 7 passes through 6 and 7, and the gauge starts at 0 in each.
            // Going down, it starts full at 1.
            gauge.Pass(gauge.CurLv + (gauge.IsPlus ? 1 : -1));
            Preview = gauge.IsPlus ? 0 : 1;
        }
        // The lock waits until the preview has stopped at the cap, because _isChange is still true
        // while it passes on.
        ChangeUseTicket(overCharge: !_isChange && gauge.CurLv == gauge.MaxLv);
    }

    private void ChangeUseTicket(bool overCharge)
    {
        bool isGain = _ticketSliderInfo.CurLv != _characterData.curLevel;
        // The level turns red when the preview rests on a level other than the toy's own; on the
        // way it keeps its usual colour.
        SetHaveLevelProgressText(_ticketSliderInfo.CurLv, isGain, isRed: isGain && !_isChange);
        _lockIconObj.SetActive(overCharge);
        _notUseText.SetActive(overCharge);
        _haveLvPercentText.GameObject.SetActive(!overCharge);
    }

    public override void OnClickStatUp() =>
        Use(NetworkHandler.RequestUseCharacterExpTicket, (popup, response) => popup.ShowCharacterExpResult(response));
}
