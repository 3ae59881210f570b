namespace Vorna.Engine;

/// <summary>
/// Plays sounds by the names of their cues, which come from the live <see cref="SoundBank"/>s; a sound can also be asked for
/// by its own name. An unknown name plays nothing.
/// </summary>
public static class Sound
{
    private static readonly Lazy<Bundle?> Archive = new(() => Bundle.Open(ContentFolder.File(ContentFolder.Sounds)));
    private static readonly List<PlayingSound> Playing = [];
    private static readonly Dictionary<string, Cue?> ByOwnName = [];
    private static readonly float[] Volumes = [1, 1];
    private static SoundCard? _card;
    private static int _voices;

    internal static List<SoundBank> Banks { get; } = [];

    /// <summary>Null without a sound card.</summary>
    internal static Mixer? Mixer { get; set; }

    /// <summary>The music that was started last, until it is stopped.</summary>
    public static PlayingSound? Music { get; private set; }

    public static float VolumeOf(SoundCategory category) => Volumes[(int)category];

    public static void SetVolume(SoundCategory category, float volume)
    {
        Volumes[(int)category] = Math.Clamp(volume, 0, 1);
        foreach (var sound in Playing)
            if (sound.Category == category) sound.ApplyVolume();
    }

    public static PlayingSound? Play(string name, float volume = 1)
    {
        if (Find(name) is not { } cue || cue.Sounds.Count == 0) return null;
        Playing.RemoveAll(sound => sound.IsOver);
        PlayingSound? oldest = null;
        int voices = 0;
        foreach (var sound in Playing)
        {
            if (sound.Name != name) continue;
            if (sound.Started == Clock.Time && sound.IsPlaying) return sound;   // twice in one frame would only be louder
            oldest ??= sound;
            voices++;
        }
        if (Load(cue.Sounds[cue.NextSound++ % cue.Sounds.Count]) is not { } wave) return null;
        if (voices >= cue.Voices) oldest?.Stop(0.03f);
        var played = new PlayingSound(cue, wave, ++_voices, volume);
        Playing.Add(played);
        return played;
    }

    /// <summary>Reads the sounds of all cues with this prefix, which would otherwise be read when they are first played.</summary>
    public static void Prepare(string prefix)
    {
        foreach (var cue in Banks.SelectMany(bank => bank.ByName.Values))
            if (cue.Name.StartsWith(prefix, StringComparison.Ordinal)) cue.Sounds.ForEach(sound => Load(sound));
    }

    public static bool IsPlaying(string name) => Playing.Exists(sound => sound.Name == name && sound.IsPlaying);

    public static void Stop(string name, float fade = 0)
    {
        foreach (var sound in Playing)
            if (sound.Name == name) sound.Stop(fade);
    }

    /// <summary>Stops the music that was playing, and starts this one.</summary>
    public static PlayingSound? PlayMusic(string name, float volume = 1)
    {
        StopMusic(0.2f);
        return Music = Play(name, volume);
    }

    public static void StopMusic(float fade = 0)
    {
        Music?.Stop(fade);
        Music = null;
    }

    public static void PauseMusic(float fade = 0) => Music?.Pause(fade);
    public static void ResumeMusic(float fade = 0) => Music?.Resume(fade);

    private static Cue? Find(string name)
    {
        foreach (var bank in Banks)
            if (bank.ByName.TryGetValue(name, out var cue)) return cue;
        if (ByOwnName.TryGetValue(name, out var own)) return own;
        own = Load(name) != null ? new Cue { Name = name, Sounds = [name] } : null;
        if (own == null && Banks.Count > 0) Log.Missing($"cue '{name}'");
        return ByOwnName[name] = own;
    }

    private static Wave? Load(string sound) => Archive.Value?.Load<Wave>(sound);

    internal static void UnloadWaves() => Archive.Value?.ClearCache();

    /// <summary>Opens the sound card. Without one, sounds are silent but last as long as usual.</summary>
    internal static void Open()
    {
        Mixer = new Mixer();
        _card = SoundCard.Open(Mixer);
        if (_card == null) Mixer = null;
    }

    internal static void SetPaused(bool paused) => _card?.SetPaused(paused);

    internal static void Close()
    {
        _card?.Dispose();
        (_card, Mixer, Music) = (null, null, null);
        Playing.Clear();
        Banks.Clear();
        ByOwnName.Clear();
        Volumes.AsSpan().Fill(1);
    }
}
