namespace Vorna.Engine;

/// <summary>A component that knows how large it would like to be, for layouts.</summary>
public interface IPreferredSize
{
    float PreferredWidth { get; }
    /// <summary>At the present width.</summary>
    float PreferredHeight { get; }
}
