using Vorna.Engine;

namespace Vorna;

/// <summary>Shows a stage that brings every step of a collecting event at once.</summary>
public sealed class TestCollectEventPopup : Component
{
    [Wired] private Button TestButton = null!;

    public void OnClickButton() =>
        DCollectEventPopup.Address.OpenWith(new DCollectEventPopupComponent_ClearStage(MadeUp.CollectedInStage(0, 212)));

    protected override void OnStarted() => TestButton.OnClickAddListener(OnClickButton);
}
