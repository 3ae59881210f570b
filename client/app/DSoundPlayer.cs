using Vorna.Engine;

namespace Vorna;

public static class DSoundPlayer
{
    /// <summary>False until a stage's first character has appeared: its arrival and the first colours of the toy machines are silent.</summary>
    public static bool FirstDustySound { get; set; }

    public static void PlaySound(string soundTag) => Sound.Play(soundTag);
    public static void StopSound(string soundTag) => Sound.Stop(soundTag);
    public static bool IsPlaySound(string soundTag) => Sound.IsPlaying(soundTag);
    public static void StopBGM(float fadeSeconds) => Sound.StopMusic(fadeSeconds);
    public static void PauseBGM(float fadeSeconds) => Sound.PauseMusic(fadeSeconds);
    public static void RePlayBGM(float fadeSeconds) => Sound.ResumeMusic(fadeSeconds);
}
