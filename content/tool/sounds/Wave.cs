namespace Vorna.Content;

/// <summary>The final stereo sound: all notes mixed, with reverb, and normalised to its loudness.</summary>
class Wave
{
    public const int Rate = 44100;
    private const double Soft = 0.6, Top = 0.9;     // the limiter compresses peaks above the first so that they stay below the second

    private readonly double[] _left, _right;

    public Wave(Score score, (List<Note> Notes, double Length) played)
    {
        var (notes, seconds) = played;
        // Music loops: the tail of the last notes wraps around to the start, so that there is no seam.
        int length = score.Music
            ? (int)(seconds * Rate)
            : notes.Max(note => (int)(note.Start * Rate) + note.Instrument.Samples(note)) + Rate;
        _left = new double[length];
        _right = new double[length];
        var room = new double[length];
        uint chance = 1;
        double Loose() => score.Loose * ((chance = chance * 1664525 + 1013904223) / 2147483648.0 - 1);
        foreach (var note in notes)
        {
            var player = note.Instrument;
            double level = note.Level * player.Level * (1 + 20 * Loose()), pan = Math.Clamp(note.Pan + player.Pan, -1, 1);
            double left = level * Math.Sqrt((1 - pan) / 2), right = level * Math.Sqrt((1 + pan) / 2),
                far = level * player.Room * score.Room;
            int at = (int)((note.Start + score.Loose + Loose()) * Rate) % length;    // late, never early
            foreach (double now in player.Play(note, chance))
            {
                _left[at] += left * now;
                _right[at] += right * now;
                room[at] += far * now;
                if (++at == length) at = 0;
            }
        }
        AddRoom(room, score.Music);
        double gain = Math.Sqrt(Exact.Power2((score.Loudness + 0.691) * 0.33219280948873626) / Loudest(score.Music ? length : Rate / 5));
        foreach (var ear in new[] { _left, _right })
            for (int i = 0; i < length; i++) ear[i] = Compress(ear[i] * gain);
        if (score.Music) return;

        int end = length;
        while (end > 1 && Math.Abs(_left[end - 1]) + Math.Abs(_right[end - 1]) < 0.0006) end--;
        Array.Resize(ref _left, end);
        Array.Resize(ref _right, end);
        for (int i = 1; i <= Math.Min(end, Rate / 100); i++) { _left[end - i] *= i * 100.0 / Rate; _right[end - i] *= i * 100.0 / Rate; }
    }

    /// <summary>Adds the reverb of a small room: eight delay lines that feed each other, with damped highs.</summary>
    private void AddRoom(double[] sound, bool ring)
    {
        int[] lengths = [887, 1021, 1153, 1289, 1447, 1583, 1733, 1879], places = new int[8];
        double[][] echoes = [.. lengths.Select(n => new double[n])];
        double[] keeps = [.. lengths.Select(n => Exact.Fade(0.7, n))], dull = new double[8], now = new double[8];
        double low = 0;
        // a loop is processed twice, so that the reverb of its end reaches its start
        for (int i = ring ? -sound.Length : 0; i < sound.Length; i++)
        {
            int at = i < 0 ? i + sound.Length : i;
            low += 0.03 * (sound[at] - low);
            double sum = 0;
            for (int n = 0; n < 8; n++)
            {
                if (++places[n] == lengths[n]) places[n] = 0;
                dull[n] += 0.4 * (echoes[n][places[n]] - dull[n]);
                sum += now[n] = dull[n] * keeps[n];
            }
            for (int n = 0; n < 8; n++) echoes[n][places[n]] = sound[at] - low + now[n] - sum / 4;
            if (i < 0) continue;
            _left[at] += now[0] - now[2] + now[4] - now[6];
            _right[at] += now[1] - now[3] + now[5] - now[7];
        }
    }

    /// <summary>The mean power of the loudest stretch of some samples, weighted for perceived loudness (ITU-R BS.1770).</summary>
    private double Loudest(int stretch)
    {
        var power = new double[_left.Length];
        foreach (var ear in new[] { _left, _right })
        {
            double x1 = 0, x2 = 0, y1 = 0, y2 = 0, z1 = 0, z2 = 0;
            for (int i = 0; i < ear.Length; i++)
            {
                double x = ear[i];
                double y = 1.5308412300503478 * x - 2.6509799951547297 * x1 + 1.169079079921587 * x2
                    + 1.6636551132560204 * y1 - 0.7125954280732254 * y2;
                double z = y - 2 * y1 + y2 + 1.989169673629796 * z1 - 0.9891990357870393 * z2;
                (x1, x2, y1, y2, z1, z2) = (x, x1, y, y1, z, z1);
                power[i] += z * z;
            }
        }
        double sum = 0, most = 0;
        for (int i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i >= stretch ? power[i - stretch] : 0);
            most = Math.Max(most, sum);
        }
        return most / stretch;
    }

    private static double Compress(double x)
    {
        double over = Math.Abs(x) - Soft, room = Top - Soft;
        return over <= 0 ? x : Math.Sign(x) * (Soft + room * over / (room + over));
    }

    /// <summary>Encodes a WAV file: 44.1 kHz, 16 bits, stereo.</summary>
    public byte[] ToBytes()
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        int bytes = _left.Length * 4;
        writer.Write("RIFF"u8); writer.Write(36 + bytes); writer.Write("WAVEfmt "u8); writer.Write(16);
        writer.Write((short)1); writer.Write((short)2); writer.Write(Rate); writer.Write(Rate * 4);
        writer.Write((short)4); writer.Write((short)16);
        writer.Write("data"u8); writer.Write(bytes);
        for (int i = 0; i < _left.Length; i++)
        {
            writer.Write((short)Math.Round(_left[i] * 32767));
            writer.Write((short)Math.Round(_right[i] * 32767));
        }
        return file.ToArray();
    }
}
