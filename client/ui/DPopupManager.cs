using Vorna.Engine;

namespace Vorna;

/// <summary>Opens and closes popups.</summary>
public sealed class DPopupManager : DSingleton<DPopupManager>
{
    public Action<Type>? OnPopupClear { get; set; }
    public List<DPopupBase> ActivePopupList { get; } = [];
    public Transform? BaseDim => null;

    public void Initiize() { }

    /// <summary>The open popup of that name, or none.</summary>
    public DPopupBase? GetActivePopup(string popupName) => null;
    public bool IsOpenedPopup(string popupName) => false;

    public DPopupBase OpenPopup(string popupName, DResponse? response = null, Action? onOK = null, Action? onClose = null, int priority = 10, string path = "", bool isBlind = true)
    {
        if (onClose != null) MainThread.Post(onClose);
        if (popupName == "LanguagePopup") return new DLanguagePopup();
        var popup = new DNicknamePopup();
        MainThread.Post(() => DNetworkHandler.Instance.RequestChangeNickname(_ => popup.OnMakeNickname?.Invoke(), null, "Player"));
        return popup;
    }

    public DCommonPopup OpenCommonPopup(string contents, Action? onYes = null, Action? onNo = null, DCommonPopup.E_TYPE type = DCommonPopup.E_TYPE.NOTICE, string? yesText = null, string? noText = null, int priority = 10)
    {
        Log.Warning(contents);
        return new();
    }

    public DCommonTitlePopup OpenCommonTitlePopup(string title, string contents, Action? onYes = null, Action? onNo = null,
        DCommonTitlePopup.E_TYPE type = DCommonTitlePopup.E_TYPE.NOTICE, string? yesText = null, string? noText = null, int priority = 10, string? bottomContents = null)
    {
        MainThread.Post(() => onYes?.Invoke());
        return new();
    }

    /// <summary>Shows an error that no caller deals with. Its retry is <see cref="DNetworkHandler.RetryRequest"/> with these callbacks.</summary>
    public void OpenErrorPopup(DResponse response, Action<DResponse>? onSuccess, Action<DResponse>? onError) =>
        Log.Warning($"{response.requestMessage?.GetName()} failed with error {response.ErrorCode}: {response.ErrorMessage}");

    /// <summary>The scene's camera, over which popups are laid out.</summary>
    public void SetMainCamera(Camera? camera) { }
    public void SetBlindKeep(bool active) { }

    public IEnumerator<Wait> DoDestroyPopups() { yield break; }
    public void CloseAllPopup() { }
    public void ClearPopupManager() { }
}

public class DPopupBase : Component;

public sealed class DCommonPopup : DPopupBase
{
    public enum E_TYPE { NOTICE, CONFIRM }
}

public sealed class DCommonTitlePopup : DPopupBase
{
    public enum E_TYPE { NOTICE, CONFIRM }
    public bool IgnoreYesClose, IgnoreNoClose;
}

public sealed class DLanguagePopup : DPopupBase
{
    public void SetConfirmStyle(bool on) { }
}

public sealed class DNicknamePopup : DPopupBase
{
    public Action? OnMakeNickname { get; set; }
}

/// <summary>Messages above everything.</summary>
public sealed class DTopMostUI : DSingleton<DTopMostUI>
{
    public void OpenDailyResetUI() => SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.DailyReset, Enum_LoadSceneMode.Additive);
}
