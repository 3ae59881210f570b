namespace Vorna.Engine;

/// <summary>A component that reports a preferred size to layouts.</summary>
public interface IPreferredSize
{
    float PreferredWidth { get; }
    /// <summary>At the present width.</summary>
    float PreferredHeight { get; }
}
