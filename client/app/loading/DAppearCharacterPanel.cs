using Vorna.Engine;

namespace Vorna;

/// <summary>The loading screen on the way into a stage: who will come up there, in their order, and a tip.</summary>
public sealed class DAppearCharacterPanel : LoadingScreen
{
    [Wired] private List<DAppearCharacterUI> _appearCharacterUIs = [];
    [Wired] private DTextLabelController _topInfoText = null!;

    public void Initialize()
    {
        foreach (var slot in _appearCharacterUIs) slot.GameObject.SetActive(false);
        var stage = DDataManager.Instance.InGameData;
        List<DInGameCharacterInfo> characters = [.. stage.NPCInfoList];
        if (stage.EquippedCharacterInfo is { } equipped) characters.Insert(0, equipped);
        stage.ShuffleAndFillRotationQueue(characters, Enum_BlockColor.None);
        CreateAppearCharacterUI([.. stage.DustyRotationQueue]);
        ShowTip(GetLoadingDatas("Game", characters.Count));
        _topInfoText.text = GameData.StringDescriptorManager.GetString("All_Loading_Title_ThisTimeToy");
        StartRoutine(DoDotAnimations());
    }

    // The last one comes first, as the toys drive in from that side.
    private void CreateAppearCharacterUI(List<DInGameCharacterInfo> characterInfos)
    {
        characterInfos.Reverse();
        foreach (var (slot, info) in _appearCharacterUIs.Zip(characterInfos)) slot.Initialize(info);
    }

    /// <summary>Alone on the board, the player is still learning.</summary>
    public static List<DLoadingDataDescriptor> GetLoadingDatas(string sceneName, int appearCharacterCount) =>
        GameData.LoadingDataDescriptorManager.GetBySceneName(appearCharacterCount < 2 ? "Tutorial" : sceneName);
}
