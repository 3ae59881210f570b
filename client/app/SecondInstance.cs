using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Shows a message and quits when another instance uses the same data folder, because logging in would end that one's stage.
/// </summary>
public static class SecondInstance
{
    public static void ShowNoticeAndQuit(RunOptions options)
    {
        Console.Error.WriteLine($"Another game is running on {Storage.DataFolder}. For two at once, give one its own folder with --data.");
        if (options.Frames != null) return;   // a scripted run has no one to read a dialog

        // Copy the language setting into a temporary folder, so that none of the other instance's files is written.
        string chosen = StoredSettings.GetText(DOptionData.SAVE_KEY);
        var scratch = Directory.CreateTempSubdirectory("vorna");
        options.Data = scratch.FullName;
        Runner.Run(options, () =>
        {
            if (chosen != "") StoredSettings.Set(DOptionData.SAVE_KEY, chosen);
            ShowNotice();
        });
        scratch.Delete(recursive: true);
    }

    private static void ShowNotice()
    {
        var camera = new GameObject("Main Camera").Add<Camera>();
        camera.Background = Color.Parse("#fff7e8");
        new GameObject("EventSystem").Add<PointerInput>();
        var popups = PopupManager;
        popups.SetMainCamera(camera);
        popups.OpenCommonPopup(DPopupManager.StringDescriptorManager.GetString("All_Alert_AlreadyRunning"), Loop.Quit);
    }
}
