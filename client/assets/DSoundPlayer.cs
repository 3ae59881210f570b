using Vorna.Engine;

namespace Vorna;

public enum DCommonSoundType { OK, Cancel, Close, Warning }

/// <summary>Plays music and sounds by the names of their cues, with the volumes that the player has set.</summary>
public static class DSoundPlayer
{
    public const string BGM_VOLUME_PREF_KEY = "Sound_BGM_Volume", SFX_VOLUME_PREF_KEY = "Sound_SFX_Volume";

    /// <summary>The music that was started last.</summary>
    public static string? CurBGM { get; private set; }

    /// <summary>
    /// False until a stage's first character has appeared: its arrival and the first colours of the toy machines are silent.
    /// </summary>
    public static bool FirstDustySound { get; set; }

    /// <summary>The stored volumes have been applied. Until then only the common UI sounds play.</summary>
    public static bool IsLoadAudioController { get; private set; }

    /// <summary>Loads the built-in sounds and applies the stored volumes.</summary>
    public static void Initialize()
    {
        const string name = "AudioController";
        if (Find.ByName(name) == null && Resources.Load<GameObject>("Prefabs/Sound/" + name)?.Instantiate() is { } controller)
        {
            controller.Name = name;
            controller.Persist();
        }
        RefreshVolume();
    }

    public static void RefreshVolume()
    {
        Sound.SetVolume(SoundCategory.BGM, DOptionData.BGMVolume);
        Sound.SetVolume(SoundCategory.SFX, DOptionData.SFXVolume);
        IsLoadAudioController = true;
    }

    /// <summary>Loads a set of sounds, once for the whole run.</summary>
    public static IEnumerator<Wait> CreateAudioController(EDAssetBundle assetBundleType, string audioName) =>
        Create(assetBundleType, assetBundleType.ToString(), audioName);

    /// <summary>The sounds of the skills of one series of characters.</summary>
    public static IEnumerator<Wait> CreateSkillAudioController(string series) =>
        Create(EDAssetBundle.SkillSound, SkillBundleName(series), "AudioController_" + series);

    internal static string SkillBundleName(string series) => $"IngameSFX{series}Prefab";

    private static IEnumerator<Wait> Create(EDAssetBundle kind, string bundleName, string audioName)
    {
        if (Find.ByName(audioName) != null) yield break;
        yield return Wait.For(ResourceSystem.LoadGameObject(kind, bundleName));
        if (ResourceSystem.GetGameObjectResource(kind, audioName, bundleName) is not { } template)
            yield break;
        var controller = template.Instantiate();
        controller.Name = audioName;
        controller.Persist();
    }

    public static PlayingSound? PlayBGM(string bgm)
    {
        CurBGM = bgm;
        return Sound.PlayMusic(bgm);
    }

    public static void StopBGM(float fadeOutLength) => Sound.StopMusic(fadeOutLength);
    public static bool IsPlayBGM() => Sound.Music is { IsPlaying: true };
    public static PlayingSound? GetCurrentBGM() => Sound.Music;
    public static void PauseBGM(float fadeOut) => Sound.PauseMusic(fadeOut);
    public static void RePlayBGM(float fadeIn) => Sound.ResumeMusic(fadeIn);

    public static bool IsPlaySound(string audioID) => Sound.IsPlaying(audioID);

    public static void PlaySound(string soundTag)
    {
        if (IsLoadAudioController) Sound.Play(soundTag);
    }

    public static void StopSound(string soundTag) => Sound.Stop(soundTag);

    public static void PlayUICommonSound(DCommonSoundType type)
    {
        switch (type)
        {
            case DCommonSoundType.OK or DCommonSoundType.Close: Sound.Play("SFX_UI_Btn_Touch"); break;
            case DCommonSoundType.Cancel: Sound.Play("SFX_UI_Btn_Cancel"); break;
            case DCommonSoundType.Warning: Sound.Play("SFX_UI_Popup_Warning"); break;
        }
    }

    public static float GetBGMVolume() => Sound.VolumeOf(SoundCategory.BGM);
    public static float GetSFXVolume() => Sound.VolumeOf(SoundCategory.SFX);

    public static void SetBGMVolume(float volume, bool save)
    {
        Sound.SetVolume(SoundCategory.BGM, volume);
        if (save) DOptionData.BGMVolume = GetBGMVolume();
    }

    public static void SetSFXVolume(float volume, bool save)
    {
        Sound.SetVolume(SoundCategory.SFX, volume);
        if (save) DOptionData.SFXVolume = GetSFXVolume();
    }
}
