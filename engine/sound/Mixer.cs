using System.Collections.Concurrent;

namespace Vorna.Engine;

/// <summary>
/// Mixes all playing voices on the audio thread. The game queues commands for it and never waits; nothing is reported back, since the
/// game knows how long each sound is.
/// </summary>
public sealed class Mixer
{
    private enum After { Continue, Stop, Pause }

    private readonly record struct Command(int Voice, Wave? Wave, bool Loops, float Gain, float Seconds, After After);

    private sealed class Voice
    {
        public int Id, Frame;
        public Wave Wave = null!;
        public bool Loops, Paused;
        public float Gain, Target, Step;
        public After After;
    }

    private const float Knee = 0.85f;   // louder peaks are compressed instead of clipped
    private const int SamplesPerRead = 1024;

    private readonly ConcurrentQueue<Command> _commands = new();
    private readonly List<Voice> _voices = [];
    private readonly Stack<Voice> _spare = [];

    /// <summary>Starts a voice. The caller chooses a unique number for it.</summary>
    public void Play(int voice, Wave wave, float gain, bool loops, float fade = 0) =>
        _commands.Enqueue(new Command(voice, wave, loops, gain, fade, After.Continue));

    /// <summary>Changes the gain of a voice, and resumes it if it is paused.</summary>
    public void Fade(int voice, float gain, float seconds) =>
        _commands.Enqueue(new Command(voice, null, false, gain, seconds, After.Continue));

    public void Pause(int voice, float fade) => _commands.Enqueue(new Command(voice, null, false, 0, fade, After.Pause));

    public void Stop(int voice, float fade) => _commands.Enqueue(new Command(voice, null, false, 0, fade, After.Stop));

    /// <summary>Fills an output buffer with interleaved stereo samples.</summary>
    public void Mix(Span<float> output)
    {
        while (_commands.TryDequeue(out var command)) Apply(command);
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
            float level = MathF.Abs(sample);
            if (level > Knee) sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((level - Knee) / (1 - Knee)), sample);
        }
    }

    private void Apply(Command command)
    {
        Voice? voice = null;
        if (command.Wave != null)
        {
            _voices.Add(voice = _spare.TryPop(out var spare) ? spare : new Voice());
            (voice.Id, voice.Wave, voice.Loops, voice.Frame) = (command.Voice, command.Wave, command.Loops, 0);
            voice.Gain = command.Seconds > 0 ? 0 : command.Gain;
        }
        else
            foreach (var known in _voices)
                if (known.Id == command.Voice) voice = known;
        if (voice == null) return;   // it has ended meanwhile
        voice.Paused = false;
        (voice.Target, voice.After) = (command.Gain, command.After);
        // Even an immediate change takes some milliseconds, or it would click.
        voice.Step = (command.Gain - voice.Gain) / (Math.Max(command.Seconds, 0.005f) * Wave.Rate);
    }

    /// <summary>False once the voice is over.</summary>
    private static bool Add(Voice voice, Span<float> output)
    {
        Span<short> buffer = stackalloc short[SamplesPerRead];
        Span<short> samples = buffer[..0];   // read, but not yet mixed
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
            if (step == 0 && voice.After != After.Continue)
            {
                if (voice.After == After.Stop) return false;
                voice.Paused = true;
                break;
            }
            if (samples.IsEmpty)
            {
                samples = buffer[..Math.Min(buffer.Length, (frames - frame) * channels)];
                if (!voice.Wave.TryRead(frame, samples)) return false;
            }
            float scale = gain / 32768;
            output[i] += samples[0] * scale;
            output[i + 1] += samples[channels - 1] * scale;
            samples = samples[channels..];
            if (++frame < frames) continue;
            if (!voice.Loops) return false;
            frame = 0;
        }
        (voice.Frame, voice.Gain, voice.Step) = (frame, gain, step);
        return true;
    }
}
