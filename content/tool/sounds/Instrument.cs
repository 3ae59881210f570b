namespace Vorna.Content;

record Note(Instrument Instrument, double Start, double Length, double From, double To, double Level, double Pan)
{
    /// <summary>Low notes ring longer than high ones.</summary>
    public double Ringing => Math.Sqrt(Exact.Frequency(60) / Exact.Frequency(From));
}

record Instrument(double Level, double Pan, double Room, double Bend, double Settle, double Wobble, double Speed, List<Layer> Layers)
{
    public int Samples(Note note) => Layers.Max(layer => layer.Samples(note));

    /// <summary>The wave of one note, as long as it rings. The seed varies the noise.</summary>
    public double[] Play(Note note, uint seed)
    {
        var wave = new double[Samples(note)];
        var turns = new double[wave.Length + 1];    // the cycles of the note's pitch so far
        bool steady = Bend == 0 && Wobble == 0 && note.From == note.To;
        double step = Exact.Frequency(note.From) / Wave.Rate;
        for (int i = 0; i < wave.Length; i++)
        {
            if (!steady)
            {
                double time = (double)i / Wave.Rate, pitch = note.From + (note.To - note.From) * Math.Min(1, time / note.Length);
                step = Exact.Frequency(pitch + Bend * Exact.Power2(-4 * time / Settle) + Wobble * Exact.Sine(time * Speed)) / Wave.Rate;
            }
            turns[i + 1] = turns[i] + step;
        }
        foreach (var layer in Layers) layer.Play(note, wave, turns, seed += 77);
        return wave;
    }
}
