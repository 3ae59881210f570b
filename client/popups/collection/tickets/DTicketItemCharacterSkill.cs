/*
 * Previews and spends tickets that raise a toy's trick. SetTicketType picks the ticket and shows
 * the panel as usable or not. Each plus or minus press goes through SetSimulate, which works out
 * the level and experience that the chosen count reaches and hands them to Choose as the target.
 * OnFrame then moves the gauge there one level at a time, until ChangeUseTicket finds it at its
 * end or at the maximum level. Nothing is sent to the server before OnClickStatUp.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Trick tickets. The preview rises more slowly than it falls, and ends full when the trick would be maxed.</summary>
public sealed class DTicketItemCharacterSkill : DTicketItemCharacterBase
{
    private const float RisingSpeed = 0.75f, FallingSpeed = 1.25f;
    private static string MaxText => StringDescriptor.GetCommonString(COMMON_STRING_KEY.MAX)!;

    private Skill Skill => _characterData.skill;

    /// <summary>
    /// The methods that show the panel read _characterData, which this override leaves to the base
    /// class, so the base call comes first.
    /// </summary>
    public override void SetTicketType(Character character, TicketInfo ticketInfo)
    {
        base.SetTicketType(character, ticketInfo);
        SetTitlesAndGauges("Lobby_Ticket_PopUp_Title_002", "SKILL", "Gauge_Com_Skill_Lv_001", "Gauge_Com_Skill_Lv_TicketUp_001");
        var (general, bound) = (ticketInfo.characterSkillExpTicket, ticketInfo.characterSkillExpTicketDict);
        bool hasTickets = SelectItemDescriptor(VORNA_ENUM_Item.CHARACTER_SKILL_TICKET, character.id, general, bound);
        if (hasTickets && !character.IsSkillMaxLevel()) SetEnabelUseTicket();
        else SetDisableUseTicket();
    }

    protected override void SetEnabelUseTicket() => ShowHave(Skill.curLevel, Skill.maxLevel, Skill.ExpPercent);

    /// <summary>
    /// Covers two cases: a maxed trick shows a full gauge with the maximum text, while a lack of
    /// tickets shows the real share and names the missing ticket.
    /// </summary>
    protected override void SetDisableUseTicket()
    {
        if (_characterData.IsSkillMaxLevel())
            ShowNotHave(Skill.curLevel, Skill.maxLevel, 1, MaxText, StringDescriptor.GetString("Lobby_Ticket_PopUp_SkillLevelMax"));
        else
            ShowNotHave(Skill.curLevel, Skill.maxLevel, Skill.ExpPercent, ExpShare.Text(Skill.ExpPercent),
                StringDescriptor.GetString("Lobby_Ticket_PopUp_DonotHold_001", TicketName));
    }

    /// <summary>The trick's level and remaining experience after gaining <paramref name="addExp"/>.</summary>
    public static (int Level, int Exp) GetSkillExpInfo(Character character, int addExp)
    {
        // Spends the sum level by level. With 30 held, 100 added and needs of 50 and 60 at levels
        // 2 and 3, 130 becomes 80, then 20, which gives level 4 with 20 left if level 4 needs more
        // than that. An exact match moves up with 0 left. The table has to list its levels in
        // ascending order.
        int exp = character.skill.curExp + addExp;
        foreach (var (level, needed) in character.skillLevelDict)
        {
            if (level < character.skill.curLevel) continue;
            if (level >= character.skill.maxLevel || needed > exp) return (level, exp);
            exp -= needed;
        }
        return (character.skill.maxLevel, exp);
    }

    /// <summary>
    /// Sums the whole table, including the levels that the trick has already passed.
    /// </summary>
    public static int GetTotalExp(Character character) => character.skillLevelDict.Values.Sum();

    public bool IsUseTicket(int change)
    {
        // At least one ticket stays chosen when the count falls.
        if (change < 0) return _curUseItemCount + change >= 1;
        // Tests the tickets chosen before this press, so the ticket that reaches the maximum is
        // accepted and the one after it is refused.
        int exp = _curUseItemCount * ExpPerTicket;
        return _curUseItemCount + change <= _holdTicketCount && exp < GetTotalExp(_characterData)
            && GetSkillExpInfo(_characterData, exp).Level < Skill.maxLevel;
    }

    public override void SetSimulate(int change)
    {
        if (!IsUseTicket(change)) return;
        if (_ticketSliderInfo.CurLv == Skill.maxLevel) PassLevel(Skill.maxLevel - 1);   // the full gauge is that of the level below
        _notUseText.SetActive(false);
        int count = _curUseItemCount + change;
        var (level, exp) = GetSkillExpInfo(_characterData, count * ExpPerTicket);
        Choose(count, level, ExpShare.Of(exp, _characterData.skillLevelDict.GetValueOrDefault(level)));
    }

    protected override void OnFrame()
    {
        if (_isChange && MovePreview(_ticketSliderInfo.IsPlus ? RisingSpeed : FallingSpeed))
            ChangeUseTicket(_ticketSliderInfo.IsPlus ? 1 : -1);
    }

    private void ChangeUseTicket(int change)
    {
        // Runs when the gauge has finished a level. Rising enters the next level empty and falling
        // enters the lower one full. The maximum level is shown full at once and ends the
        // movement.
        if (_ticketSliderInfo.IsEnd)
        {
            _isChange = false;
            return;
        }
        PassLevel(_ticketSliderInfo.CurLv + change);
        bool isPerfect = _ticketSliderInfo.CurLv == Skill.maxLevel;
        Preview = isPerfect || change < 0 ? 1 : 0;
        if (!isPerfect) return;
        _isChange = false;
        _haveLvPercentText.Text = MaxText;
        _notUseText.SetActive(true);
    }

    private void PassLevel(int level)
    {
        _ticketSliderInfo.Pass(level);
        bool isGain = level != Skill.curLevel;
        SetHaveLevelProgressText(level, isGain, isRed: isGain);
    }

    public override void OnClickStatUp() =>
        Use(NetworkHandler.RequestUseCharacterSkillExpTicket, (popup, response) => popup.ShowSkillExpResult(response));
}
