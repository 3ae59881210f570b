/*
 * Opens the experience popup on a click and runs its own test update with the flag set in the
 * scene.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows what toys gain in a stage.</summary>
public sealed class TestCharacterExp : Component
{
    [Wired] private Button _testBtn = null!;
    [Wired] private bool TEST_NO_FLIP;

    public void TestExpPopup() => DCharacterExpPopup.Address.Open()?.TestUpdate(TEST_NO_FLIP);

    protected override void OnStarted() => _testBtn.OnClickAddListener(TestExpPopup);
}
