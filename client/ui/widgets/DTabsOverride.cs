using Vorna.Engine;

namespace Vorna;

/// <summary>Tabs that can initialise themselves on start.</summary>
public class DTabsOverride : Tabs
{
    [Wired] private bool _isAutoInit;

    protected override void OnStarted()
    {
        if (_isAutoInit) Init();
    }
}
