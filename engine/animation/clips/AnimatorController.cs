namespace Vorna.Engine;

/// <summary>A state of an animator: a clip that plays under a name.</summary>
/// <param name="Next">The state that follows when the clip has ended; without one it holds its last pose.</param>
public sealed record AnimatorState(string Name, Clip Clip, float Speed = 1, string Next = "");

/// <summary>The states that an <see cref="Animator"/> can play; the first one is where it begins.</summary>
public sealed class AnimatorController(string name, IEnumerable<AnimatorState> states)
{
    public string Name => name;
    public IReadOnlyList<AnimatorState> States { get; } = [.. states];
    public IEnumerable<Clip> Clips => States.Select(state => state.Clip);

    public AnimatorState? Find(string state)
    {
        foreach (var known in States)
            if (known.Name == state) return known;
        return null;
    }

    /// <summary>The same states with other clips; a clip is kept where <paramref name="replace"/> returns null.</summary>
    public AnimatorController With(Func<Clip, Clip?> replace) =>
        new(name, States.Select(state => state with { Clip = replace(state.Clip) ?? state.Clip }));

    public override string ToString() => name;
}
