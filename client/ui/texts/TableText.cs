using Vorna.Engine;

namespace Vorna;

/// <summary>Fixed words of a template, in the player's language.</summary>
public sealed class TableText : Component
{
    [Wired, TextKey] private string _key = "";

    protected override void OnCreated() => Get<Label>()!.Text = DDataManager.Instance.GameData.StringDescriptorManager.GetString(_key);
}
