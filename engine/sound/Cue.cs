namespace Vorna.Engine;

/// <summary>The sounds that the game plays under one name.</summary>
[Wired]
public sealed class Cue
{
    public string Name = "";
    public SoundCategory Category = SoundCategory.SFX;
    public float Volume = 1;
    public bool Loops;

    /// <summary>The maximum number playing at once; one more stops the oldest.</summary>
    public int Voices = 4;

    /// <summary>Several sounds are played in turn.</summary>
    public List<string> Sounds = [];

    internal int NextSound;

    /// <summary>
    /// Reads a table with a line for each cue: its name, then its sounds. Names that begin with BGM are music, which loops.
    /// What follows a # is a comment.
    /// </summary>
    public static List<Cue> ReadTable(string text)
    {
        var cues = new List<Cue>();
        foreach (string line in text.Split('\n'))
        {
            string[] words = line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 2) continue;
            bool music = words[0].StartsWith("BGM", StringComparison.Ordinal);
            cues.Add(new Cue
            {
                Name = words[0],
                Category = music ? SoundCategory.BGM : SoundCategory.SFX,
                Loops = music,
                Sounds = [.. words[1..]],
            });
        }
        return cues;
    }
}
