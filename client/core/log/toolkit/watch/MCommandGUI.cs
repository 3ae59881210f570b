using Vorna.Engine;

namespace VUdozid;

/// <summary>The viewer's page of commands.</summary>
public sealed class MCommandGUI
{
    public MDragableScrollView List { get; } = new MCommandDataScrollView();

    public void OnGUI(Rect place) => List.OnGUI(place);
}
