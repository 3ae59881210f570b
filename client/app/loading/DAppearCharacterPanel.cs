using Vorna.Engine;

namespace Vorna;

/// <summary>The loading screen before a stage. It shows the characters in their order of appearance, and a tip.</summary>
public sealed class DAppearCharacterPanel : LoadingScreen
{
    [Wired] private List<DAppearCharacterUI> _appearCharacterUIs = [];
    [Wired] private DTextLabelController _topInfoText = null!;

    public void Initialize()
    {
        foreach (var slot in _appearCharacterUIs) slot.GameObject.SetActive(false);
        var stage = InGameData;
        List<DInGameCharacterInfo> characters = [.. stage.NPCInfoList];
        if (stage.EquippedCharacterInfo is { } equipped) characters.Insert(0, equipped);
        stage.ShuffleAndFillRotationQueue(characters, Enum_BlockColor.None);
        CreateAppearCharacterUI([.. stage.DustyRotationQueue]);
        ShowTip(GetLoadingDatas("Game", characters.Count));
        _topInfoText.text = StringDescriptor.GetString("All_Loading_Title_ThisTimeToy");
        StartRoutine(DoDotAnimations());
    }

    // In reverse order, because the toys drive in from that side.
    private void CreateAppearCharacterUI(List<DInGameCharacterInfo> characterInfos)
    {
        characterInfos.Reverse();
        foreach (var (slot, info) in _appearCharacterUIs.Zip(characterInfos)) slot.Initialize(info);
    }

    /// <summary>A stage with a single character is part of the tutorial.</summary>
    public static List<DLoadingDataDescriptor> GetLoadingDatas(string sceneName, int appearCharacterCount) =>
        GameData.LoadingDataDescriptorManager.GetBySceneName(appearCharacterCount < 2 ? "Tutorial" : sceneName);
}
