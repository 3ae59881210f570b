namespace Vorna.Sdk;

public partial class RGBA_8888
{
    /// <summary>The library has no entry that copies a colour.</summary>
    public RGBA_8888(RGBA_8888 rhs) : this(rhs.R, rhs.G, rhs.B, rhs.A) { }
}
