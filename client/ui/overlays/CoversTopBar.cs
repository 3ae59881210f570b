using Vorna.Engine;

namespace Vorna;

/// <summary>Hides the top bar while this popup is shown.</summary>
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
