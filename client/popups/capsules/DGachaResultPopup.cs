using VORNA.Network;

namespace Vorna;

public sealed class DGachaResultPopup : DPopupBase
{
    public static readonly PopupAddress<DGachaResultPopup> Address = new("Gacha/GachaResultPopup"); // not content

    public void SetSelectCharacter(GachaCharacter character, bool skipButton) { }
    public void PlayGachaMechine() { }
    public void SetMaxLevelReward(CharacterMaxSkillLevelReward maxLevelReward) { }
}
