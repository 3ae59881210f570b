namespace Vorna.Engine;

/// <summary>Holds cues, which can be played as long as the object lives.</summary>
public class SoundBank : Component
{
    private Dictionary<string, Cue>? _byName;

    [Wired] public List<Cue> Cues { get; set; } = [];

    /// <summary>More cues as a table, see <see cref="Cue.ReadTable"/>.</summary>
    [Wired] public TextAsset? Table { get; set; }

    internal Dictionary<string, Cue> ByName =>
        _byName ??= Cues.Concat(Table == null ? [] : Cue.ReadTable(Table.Text)).DistinctBy(cue => cue.Name).ToDictionary(cue => cue.Name);

    /// <summary>Called by animation clips.</summary>
    [ByName] public void PlaySound(string name) => Sound.Play(name);

    protected internal override void OnCreated() => Sound.Banks.Add(this);
    protected internal override void OnDestroyed() => Sound.Banks.Remove(this);
}
