/*
 * Gives the game's shared objects short names; the global using makes them available in every file
 * of the project without a prefix. Each property asks its owner again on every access and keeps
 * nothing, so a replaced instance is seen at once, and the first access may be what creates it.
 */
global using static Vorna.Shortcuts;

namespace Vorna;

/// <summary>What screens, systems and the stage ask for all the time, under one name everywhere.</summary>
public static class Shortcuts
{
    public static DApplicationVorna App => DApplicationVorna.Instance;
    public static DLocalStorage LocalStorage => DApplicationVorna.At<DLocalStorage>();

    /// <summary>
    /// This and the next three are parts of the one data manager.
    /// </summary>
    public static DGameData GameData => DDataManager.Instance.GameData;
    public static DUserData User => DDataManager.Instance.UserData;
    public static DInGameData InGameData => DDataManager.Instance.InGameData;
    public static DOptionData OptionData => DDataManager.Instance.OptionData;
    /// <summary>
    /// Goes through GameData, so it changes along with it.
    /// </summary>
    public static DStringDescriptorManager StringDescriptor => GameData.StringDescriptorManager;

    public static DNetworkClient NetworkClient => DNetworkClient.Instance;
    public static DNetworkHandler NetworkHandler => DNetworkHandler.Instance;
    public static DPopupManager PopupManager => DPopupManager.Instance;
    public static DTutorialSystem TutorialSystem => DTutorialSystem.Instance;
    public static DQuibServiceController Publisher => DQuibServiceController.Instance;

    public static DResourceSystem ResourceSystem => DResourceSystem.Instance;
    public static DInGameAssetManager AssetManager => DInGameAssetManager.Instance;
}
