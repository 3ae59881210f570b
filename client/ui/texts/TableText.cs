using Vorna.Engine;

namespace Vorna;

/// <summary>Fixed words of a template, in the player's language. They go to the first text on this object or below it.</summary>
public sealed class TableText : Component
{
    [Wired, TextKey] private string _key = "";

    protected override void OnCreated() =>
        GetBelow<TextBlock>(inactive: true)!.Text = DDataManager.Instance.GameData.StringDescriptorManager.GetString(_key);
}
