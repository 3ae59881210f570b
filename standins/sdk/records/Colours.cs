namespace Vorna.StandIn;

// The core and the in-game notices each have their own colour type.

partial class RGBA_8888
{
    public RGBA_8888() { }

    public RGBA_8888(byte r, byte g, byte b, byte a) => (R, G, B, A) = (r, g, b, a);

    /// <param name="hex">"RRGGBB".</param>
    public static RGBA_8888 Parse(string hex)
    {
        byte[] channels = Convert.FromHexString(hex);
        return new(channels[0], channels[1], channels[2], byte.MaxValue);
    }

    public string ToJson() => $$"""{"r":{{R}},"g":{{G}},"b":{{B}},"a":{{A}}}""";
}

partial class IGN_COLOR_RGBA_8888
{
    public IGN_COLOR_RGBA_8888() { }

    public IGN_COLOR_RGBA_8888(byte r, byte g, byte b, byte a) => (R, G, B, A) = (r, g, b, a);

    public static IGN_COLOR_RGBA_8888 Of(RGBA_8888 colour) => new(colour.R, colour.G, colour.B, colour.A);

    public string ToJson() => new RGBA_8888(R, G, B, A).ToJson();
}
