using Vorna.Engine;

namespace Vorna;

/// <summary>Sets the first text on this object or its descendants to a key's text in the player's language.</summary>
public sealed class TableText : Component
{
    [Wired, TextKey] private string _key = "";

    protected override void OnCreated() =>
        GetBelow<TextBlock>(inactive: true)!.Text = StringDescriptor.GetString(_key);
}
