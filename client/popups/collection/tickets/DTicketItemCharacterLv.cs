using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Practice tickets. The preview stops at the toy's next gate, with an empty gauge and a lock.</summary>
public sealed class DTicketItemCharacterLv : DTicketItemCharacterBase
{
    private const float Speed = 1.25f;

    public override void SetTicketType(Character character, TicketInfo ticketInfo)
    {
        base.SetTicketType(character, ticketInfo);
        Dress("Lobby_Ticket_PopUp_Title_001", "LEVEL", "Gauge_Com_Cha_Lv_001", "Gauge_Com_Cha_Lv_TicketUp_001");
        bool hasTickets = SelectItemDescriptor(
            VORNA_ENUM_Item.CHARACTER_TICKET, character.id, ticketInfo.characterExpTicket, ticketInfo.characterExpTicketDict);
        if (hasTickets && !character.IsMaxLevel()) SetEnabelUseTicket();
        else SetDisableUseTicket();
    }

    protected override void SetEnabelUseTicket() =>
        ShowHave(_characterData.curLevel, _characterData.maxLevel, _characterData.GetExpPercent());

    protected override void SetDisableUseTicket()
    {
        bool isAtCap = _characterData.IsMaxLevel();
        float share = isAtCap ? 0 : _characterData.GetExpPercent();
        string why = isAtCap ? "" : StringDescriptor.GetString("Lobby_Ticket_PopUp_DonotHold_001", TicketName);
        ShowNotHave(_characterData.curLevel, _characterData.maxLevel, share, ExpShare.Text(share), why);
    }

    public override void SetSimulate(int change)
    {
        if (!IsUseTicket(change)) return;
        var (level, share) = Reach(_curUseItemCount + change);
        Choose(_curUseItemCount + change, level, share);
    }

    /// <summary>The count that first reaches the cap is the last one.</summary>
    public bool IsUseTicket(int change) => change <= 0
        ? _curUseItemCount + change >= 1
        : _curUseItemCount + change <= _holdTicketCount
            && (_curUseItemCount == 0 || Reach(_curUseItemCount).Level < _characterData.maxLevel);

    private (int Level, float Share) Reach(int tickets) =>
        GameData.CharacterLevelDescriptorManager.Get(_characterData, tickets * ExpPerTicket) is var (row, exp)
            && row.Level < _characterData.maxLevel
            ? (row.Level, ExpShare.Of(exp, row.Exp))
            : (_characterData.maxLevel, 0);

    protected override void OnFrame()
    {
        if (!_isChange || !MovePreview(Speed)) return;
        var way = _ticketSliderInfo;
        if (way.IsEnd) _isChange = false;
        else
        {
            way.Pass(way.CurLv + (way.IsPlus ? 1 : -1));
            Preview = way.IsPlus ? 0 : 1;
        }
        ChangeUseTicket(overCharge: !_isChange && way.CurLv == way.MaxLv);
    }

    private void ChangeUseTicket(bool overCharge)
    {
        ShowLevel(_ticketSliderInfo.CurLv, isGain: _ticketSliderInfo.CurLv != _characterData.curLevel);
        _lockIconObj.SetActive(overCharge);
        _notUseText.SetActive(overCharge);
        _haveLvPercentText.GameObject.SetActive(!overCharge);
    }

    public override void OnClickStatUp() =>
        Use(DNetworkHandler.Instance.RequestUseCharacterExpTicket, (popup, response) => popup.ShowCharacterExpResult(response));
}
