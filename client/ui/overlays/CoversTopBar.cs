using Vorna.Engine;

namespace Vorna;

/// <summary>For a popup that needs the whole screen: the top bar stays away for as long as it shows.</summary>
public sealed class CoversTopBar : Component
{
    private DCommonUI? _covered;

    protected override void OnEnabled()
    {
        _covered = DCommonUI.Instatiated ? DCommonUI.Instance : null;
        _covered?.CoverTopUI(true);
    }

    protected override void OnDisabled() => _covered.Alive()?.CoverTopUI(false);
}
