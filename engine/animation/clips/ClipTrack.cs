using System.Numerics;

namespace Vorna.Engine;

/// <summary>What a track changes.</summary>
public enum ClipChange
{
    /// <summary>The local position, or a rectangle's anchored position.</summary>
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

/// <summary>A value at a time, and the easing that leads to it.</summary>
public readonly record struct ClipKey(float Time, Vector4 Value, Ease Ease, Sprite? Sprite = null);

/// <summary>One animated property of a clip.</summary>
/// <param name="Path">The target's path from the player's object; empty for that object itself.</param>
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
