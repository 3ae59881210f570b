using Vorna.Engine;

namespace Vorna;

/// <summary>Opens and closes popups.</summary>
public sealed class DPopupManager : DSingleton<DPopupManager>
{
    /// <summary>The open popup of that name, or none.</summary>
    public Component? GetActivePopup(string popupName) => null;

    /// <summary>Shows an error that no caller deals with. Its retry is <see cref="DNetworkHandler.RetryRequest"/> with these callbacks.</summary>
    public void OpenErrorPopup(DResponse response, Action<DResponse>? onSuccess, Action<DResponse>? onError) =>
        Log.Warning($"{response.requestMessage?.GetName()} failed with error {response.ErrorCode}: {response.ErrorMessage}");

    /// <summary>The scene's camera, over which popups are laid out.</summary>
    public void SetMainCamera(Camera? camera) { }

    public void CloseAllPopup() { }
    public void ClearPopupManager() { }
}
