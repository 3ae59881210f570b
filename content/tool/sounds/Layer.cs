/*
 * Renders one layer of a note into a wave that Instrument.Play shares among its layers. Play steps
 * through the samples, reading the note's phase from turns, and multiplies a running level by a
 * fixed factor each time, so the decay needs no power per sample. Instrument sizes the wave by the
 * longest Samples of its layers, so Play must not go beyond its own.
 */
namespace Vorna.Content;

/// <summary>One of the tones or noises that make up an instrument.</summary>
record Layer(bool Noise, double Pitch, double Level, double Rise, double Fade, double End, double By, double Depth, double Width)
{
    private const double Silent = 0.0003;

    public int Samples(Note note)
    {
        double rings = Fade > 0 ? Fade * note.Ringing : double.MaxValue;
        // At 1.25 times the fade time a layer has fallen by 75 dB, below Silent if it began at
        // level 1. Fade or End must be above zero, or the length has no useful bound.
        return 1 + (int)(1.25 * Wave.Rate * (End > 0 ? Math.Min(rings, note.Length + End) : rings));
    }

    /// <summary>Adds this layer to a note's wave.</summary>
    public void Play(Note note, double[] wave, double[] turns, uint seed)
    {
        if (!Noise && (turns[1] - turns[0]) * Pitch > 0.17) return;     // tones above 7.5 kHz sound harsh
        double level = Level * (Pitch > 1 ? Math.Sqrt(note.Level) : 1);   // soft notes sound duller
        double fade = Fade > 0 ? Exact.Fade(Fade * note.Ringing) : 1, end = End > 0 ? fade * Exact.Fade(End) : fade;
        int rise = (int)(Rise * Wave.Rate), held = (int)(note.Length * Wave.Rate), length = Samples(note);
        var band = new Band();
        for (int i = 0; i < length && level > Silent; i++)
        {
            // The sine here falls from 1 through 0 to -1, so the rise starts at 0, passes half the
            // level midway and ends at full. With a rise of 0 the division is never reached.
            double now = i < rise ? level * 0.5 * (1 - Exact.Sine(0.25 + 0.5 * i / rise)) : level, angle = turns[i] * Pitch;
            if (Noise)
            {
                seed = seed * 1664525 + 1013904223;
                wave[i] += now * band.Pass(seed / 2147483648.0 - 1, (turns[i + 1] - turns[i]) * Pitch, Width);
            }
            else wave[i] += now * Exact.Sine(Depth == 0 ? angle : angle + Depth / Math.Tau * now / Level * Exact.Sine(turns[i] * By));
            level *= i < held ? fade : end;
        }
    }

    /// <summary>A band-pass filter for noise, with the same output level at any bandwidth.</summary>
    private struct Band
    {
        private double _low, _band, _low2, _band2;

        public double Pass(double x, double centre, double width)
        {
            // The tangent below grows without bound as centre nears 0.5 cycles a sample; at 0.4 it
            // is about 3.1.
            centre = Math.Min(centre, 0.4);
            double g = Exact.Sine(centre / 2) / Exact.Sine(centre / 2 + 0.25);
            return Once(Once(x, g, width, ref _low, ref _band), g, width, ref _low2, ref _band2) / Math.Sqrt(width * centre);
        }

        private static double Once(double x, double g, double width, ref double low, ref double band)
        {
            double through = (band + g * (x - low)) / (1 + g * (g + width));
            band = 2 * through - band;
            low += 2 * g * through;
            return through * width;
        }
    }
}
