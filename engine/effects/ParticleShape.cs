namespace Vorna.Engine;

/// <summary>Where new particles appear around their system, and which way they fly.</summary>
public enum ParticleShape : byte
{
    /// <summary>In the middle, flying within the system's spread around its direction.</summary>
    Point,
    /// <summary>Anywhere in the rectangle, flying like those from a point.</summary>
    Box,
    /// <summary>Anywhere in the ellipse, flying away from the middle.</summary>
    Circle,
    /// <summary>On the ellipse's edge, flying away from the middle.</summary>
    Ring,
}
