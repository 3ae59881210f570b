/*
 * Times a started cue by Clock.Time and mirrors each change of state to the mixer, if there is
 * one, as a command for the same voice number. The constructor queues the voice and sets its end;
 * stopping, pausing and resuming check the state first, so a repeated call does nothing.
 */
namespace Vorna.Engine;

/// <summary>A cue that has been started. It ends by the game's clock, whether or not there is a sound card.</summary>
public sealed class PlayingSound
{
    private readonly Cue _cue;
    private readonly float _volume;
    private double _end;
    private double? _pausedAt;
    private bool _stopped;

    internal PlayingSound(Cue cue, Wave wave, int voice, float volume)
    {
        (_cue, Voice, _volume, Started) = (cue, voice, volume, Clock.Time);
        _end = cue.Loops ? double.PositiveInfinity : Clock.Time + wave.Length;
        Sound.Mixer?.Play(voice, wave, Gain, cue.Loops);
    }

    internal int Voice { get; }
    internal double Started { get; }
    internal SoundCategory Category => _cue.Category;
    private float Gain => _cue.Volume * _volume * Sound.VolumeOf(Category);

    /// <summary>The cue's name.</summary>
    public string Name => _cue.Name;

    public bool IsPaused => _pausedAt != null;
    public bool IsPlaying => !IsOver && !IsPaused;
    /// <summary>
    /// While paused the end isn't compared, since only Resume moves it on.
    /// </summary>
    internal bool IsOver => _stopped || (!IsPaused && Clock.Time >= _end);

    public void Stop(float fade = 0)
    {
        if (IsOver) return;
        _stopped = true;
        Sound.Mixer?.Stop(Voice, fade);
    }

    public void Pause(float fade = 0)
    {
        if (!IsPlaying) return;
        _pausedAt = Clock.Time;
        Sound.Mixer?.Pause(Voice, fade);
    }

    public void Resume(float fade = 0)
    {
        if (_stopped || _pausedAt is not { } since) return;
        // Moves the end by the length of the pause: with the end at 10, a pause at 4 and a resume
        // at 7, it becomes 13.
        _end += Clock.Time - since;
        _pausedAt = null;
        Sound.Mixer?.Fade(Voice, Gain, fade);
    }

    internal void ApplyVolume()
    {
        // Fade would wake a paused voice; Resume picks up the new volume through Gain.
        if (IsPlaying) Sound.Mixer?.Fade(Voice, Gain, 0.05f);
    }
}
