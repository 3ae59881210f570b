using System.Numerics;

namespace Vorna.Engine;

/// <summary>What a track changes.</summary>
public enum ClipChange
{
    /// <summary>The place in the parent; a rectangle's from its anchors.</summary>
    Move,
    /// <summary>Degrees about z, or about x, y and z.</summary>
    Turn,
    Scale,
    /// <summary>A rectangle's width and height.</summary>
    Size,
    /// <summary>The colour without its alpha.</summary>
    Color,
    /// <summary>The alpha of a group or else of a colour.</summary>
    Fade,
    /// <summary>Switches the object on and off.</summary>
    Active,
    Sprite,
    /// <summary>A wired member of a component.</summary>
    Member
}

/// <summary>The value that is reached at a time, and by which ease.</summary>
public readonly record struct ClipKey(float Time, Vector4 Value, Ease Ease, Sprite? Sprite = null);

/// <summary>One thing that changes in a clip.</summary>
/// <param name="Path">From the player's object to the one that changes; empty for itself.</param>
/// <param name="Component">For a member: the component's class; and <paramref name="Member"/> its name.</param>
/// <param name="Numbers">How many numbers each key has.</param>
public sealed record ClipTrack(string Path, ClipChange Change, string Component, string Member, int Numbers, ClipKey[] Keys)
{
    public Vector4 At(float time)
    {
        int key = KeyAt(time);
        if (key < 0) return Keys[0].Value;
        if (key == Keys.Length - 1) return Keys[key].Value;
        ref readonly var a = ref Keys[key];
        ref readonly var b = ref Keys[key + 1];
        return a.Value + (b.Value - a.Value) * b.Ease.At((time - a.Time) / (b.Time - a.Time));
    }

    public Sprite? SpriteAt(float time) => Keys[Math.Max(0, KeyAt(time))].Sprite;

    /// <summary>The last key that has been reached, or -1.</summary>
    private int KeyAt(float time)
    {
        int key = -1;
        while (key + 1 < Keys.Length && Keys[key + 1].Time <= time) key++;
        return key;
    }

    public override string ToString() =>
        $"{Path} {(Change == ClipChange.Member ? $"{Component}.{Member}" : Change.ToString().ToLowerInvariant())}".TrimStart();
}
