using System.Collections.Concurrent;

namespace Vorna.Engine;

/// <summary>
/// Adds up all sounding voices, on the thread of the sound card. The game only leaves notes for it and never waits;
/// it never asks back, since both sides know how long a sound takes.
/// </summary>
public sealed class Mixer
{
    private enum After { GoOn, Stop, Pause }

    private readonly record struct Note(int Voice, Wave? Wave, bool Loops, float Gain, float Seconds, After After);

    private sealed class Voice
    {
        public int Id, Frame;
        public Wave Wave = null!;
        public bool Loops, Paused;
        public float Gain, Target, Step;
        public After After;
    }

    private const float Knee = 0.85f;   // louder peaks are bent instead of cut

    private readonly ConcurrentQueue<Note> _notes = new();
    private readonly List<Voice> _voices = [];
    private readonly Stack<Voice> _spare = [];

    /// <summary>Starts a voice; the caller chooses a number that no other has.</summary>
    public void Play(int voice, Wave wave, float gain, bool loops, float fade = 0) =>
        _notes.Enqueue(new Note(voice, wave, loops, gain, fade, After.GoOn));

    /// <summary>Brings a voice to another strength, also a paused one back to sound.</summary>
    public void Fade(int voice, float gain, float seconds) => _notes.Enqueue(new Note(voice, null, false, gain, seconds, After.GoOn));

    public void Pause(int voice, float fade) => _notes.Enqueue(new Note(voice, null, false, 0, fade, After.Pause));

    public void Stop(int voice, float fade) => _notes.Enqueue(new Note(voice, null, false, 0, fade, After.Stop));

    /// <summary>Fills a piece of the output: left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        while (_notes.TryDequeue(out var note)) Take(note);
        output.Clear();
        for (int i = _voices.Count - 1; i >= 0; i--)
        {
            if (_voices[i].Paused || Add(_voices[i], output)) continue;
            _voices[i].Wave = null!;
            _spare.Push(_voices[i]);
            _voices.RemoveAt(i);
        }
        foreach (ref float sample in output)
        {
            float strength = MathF.Abs(sample);
            if (strength > Knee) sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((strength - Knee) / (1 - Knee)), sample);
        }
    }

    private void Take(Note note)
    {
        Voice? voice = null;
        if (note.Wave != null)
        {
            _voices.Add(voice = _spare.TryPop(out var spare) ? spare : new Voice());
            (voice.Id, voice.Wave, voice.Loops, voice.Frame, voice.Gain) = (note.Voice, note.Wave, note.Loops, 0, note.Seconds > 0
                ? 0
                : note.Gain);
        }
        else
            foreach (var known in _voices)
                if (known.Id == note.Voice) voice = known;
        if (voice == null) return;   // it has ended meanwhile
        voice.Paused = false;
        (voice.Target, voice.After) = (note.Gain, note.After);
        // Even a change at once takes some milliseconds, or it would click.
        voice.Step = (note.Gain - voice.Gain) / (Math.Max(note.Seconds, 0.005f) * Wave.Rate);
    }

    /// <summary>False once the voice is over.</summary>
    private static bool Add(Voice voice, Span<float> output)
    {
        var samples = voice.Wave.Samples;
        int channels = voice.Wave.Channels, frames = voice.Wave.Frames, frame = voice.Frame;
        float gain = voice.Gain, step = voice.Step, target = voice.Target;
        if (frames == 0) return false;
        for (int i = 0; i < output.Length; i += 2)
        {
            if (step != 0)
            {
                gain += step;
                if (step > 0 ? gain >= target : gain <= target) (gain, step) = (target, 0);
            }
            if (step == 0 && voice.After != After.GoOn)
            {
                if (voice.After == After.Stop) return false;
                voice.Paused = true;
                break;
            }
            float scale = gain / 32768;
            output[i] += samples[frame * channels] * scale;
            output[i + 1] += samples[frame * channels + channels - 1] * scale;
            if (++frame < frames) continue;
            if (!voice.Loops) return false;
            frame = 0;
        }
        (voice.Frame, voice.Gain, voice.Step) = (frame, gain, step);
        return true;
    }
}
