/*
 * Opens the popup whose name and folder are set in the scene, with the common popup folder as the
 * default.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Opens any popup that needs no answer.</summary>
public sealed class TestBase : Component
{
    [Wired] private Button _testBtn = null!;
    [Wired] private string POPUP_NAME = "", POPUP_PATH = DPopupContainer.PopupPath;

    public void OnClickTest() => PopupManager.OpenPopup(POPUP_NAME, path: POPUP_PATH);

    protected override void OnStarted() => _testBtn.OnClickAddListener(OnClickTest);
}
