using Vorna.Engine;

namespace Vorna;

public enum DCommonSoundType { OK, Cancel, Close, Warning }

public static class DSoundPlayer
{
    public static void StopBGM(float fadeSeconds) { }

    public static void PlaySound(string soundTag) => Sound.Play(soundTag);

    public static void PlayUICommonSound(DCommonSoundType type)
    {
        switch (type)
        {
            case DCommonSoundType.OK or DCommonSoundType.Close: Sound.Play("SFX_UI_Btn_Touch"); break;
            case DCommonSoundType.Cancel: Sound.Play("SFX_UI_Btn_Cancel"); break;
            case DCommonSoundType.Warning: Sound.Play("SFX_UI_Popup_Warning"); break;
        }
    }
}
