/*
 * Holds a cut-in's colours and positions as plain fields, as its file stores them, and converts
 * them to the types that the engine draws with.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>From 0 to 1.</summary>
public struct SceneTackColor
{
    public float R, G, B, A;

    public void SetColor(float r, float g, float b, float a) => (R, G, B, A) = (r, g, b, a);

    public readonly Color GetColor() => new(R, G, B, A);
}

public struct SceneTackVector3
{
    public float X, Y, Z;

    public void SetVector3(float x, float y, float z) => (X, Y, Z) = (x, y, z);

    public readonly Vector3 GetVector3() => new(X, Y, Z);
}
