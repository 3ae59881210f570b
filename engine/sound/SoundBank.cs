namespace Vorna.Engine;

/// <summary>Holds cues, which can be played as long as the object lives.</summary>
public class SoundBank : Component
{
    private Dictionary<string, Cue>? _byName;

    [Wired] public List<Cue> Cues { get; set; } = [];

    /// <summary>More cues as a table, see <see cref="Cue.ReadTable"/>.</summary>
    [Wired] public TextAsset? Table { get; set; }

    internal Cue? Find(string name)
    {
        if (_byName == null)
        {
            _byName = [];
            foreach (var cue in Cues) _byName.TryAdd(cue.Name, cue);
            if (Table != null) foreach (var cue in Cue.ReadTable(Table.Text)) _byName.TryAdd(cue.Name, cue);
        }
        return _byName.GetValueOrDefault(name);
    }

    /// <summary>For clips.</summary>
    [ByName] public void PlaySound(string name) => Sound.Play(name);

    protected internal override void OnCreated() => Sound.Banks.Add(this);
    protected internal override void OnDestroyed() => Sound.Banks.Remove(this);
}
