/*
 * Drives three drop-downs that depend on each other: a theme decides the toys on offer, and a toy
 * decides the steps. Each selection refills the next list and passes on a selection, down to
 * SelectLevel. What was chosen ends up in _characterDescriptorCache and _levelCache, which
 * StepUpDiorama reads to build a home and open the preview. Nothing can be shown until the bundles
 * are loaded and OnLoaded has filled the lists.
 */
using Vorna.Engine;
using VORNA.Network;
using static Vorna.EDAssetBundle;

namespace Vorna;

/// <summary>Shows any toy's home growing to any step. Its bar stays above the popup, so that the next one can be tried at once.</summary>
public sealed class PopupTestScript : Component
{
    private static readonly EDAssetBundle[] Bundles =
    [
        DioramaEffect, CharacterSkeletonData, EDAssetBundle.DioramaLandData, DioramaLandFilter, DioramaEnvobjAsset, DioramaStageInfo,
    ];

    [Wired] private Dropdown _themeDropdown = null!, _characterDropdown = null!, _levelDropdown = null!;
    [Wired] private Button _stepUpBtn = null!;

    private Dictionary<string, List<DCharacterDescriptor>> _themeCharacterDic = [];
    /// <summary>
    /// Has the order of the theme drop-down's options, so an option's index leads back to its key.
    /// </summary>
    private List<string> _themeKeyIndexer = [];
    private List<DCharacterDescriptor> _characterInfos = [];
    private List<int> _levelList = [];
    /// <summary>
    /// Null until the first toy is selected, which StepUpDiorama takes as a sign that loading isn't
    /// finished.
    /// </summary>
    private DCharacterDescriptor? _characterDescriptorCache;
    private int _levelCache;
    private DDioramaPreviewPopup? _cachedPopup;

    public void SetupTheme()
    {
        var themes = GameData.CharacterDescriptorManager.Values().GroupBy(toy => toy.ThemeKey).ToList();
        _themeCharacterDic = themes.ToDictionary(theme => theme.Key, theme => theme.ToList());
        _themeKeyIndexer = themes.ConvertAll(theme => theme.Key);
        // Shows the translated names, while the untranslated keys stay behind for the lookup.
        _themeDropdown.SetOptions(_themeKeyIndexer.Select(key => StringDescriptor.GetString(key)));
        SelectTheme(0);
    }

    public void SelectTheme(int index)
    {
        RefreshCharacterInfos(_themeCharacterDic[_themeKeyIndexer[index]]);
        // The drop-down may already have this index and so report no change, although it now means a different toy.
        _characterDropdown.SetSilently(index);
        // Reads the index back from the drop-down, so that the cached toy is the one it shows.
        SelectCharacter(_characterDropdown.Value);
    }

    public void RefreshCharacterInfos(List<DCharacterDescriptor> characters)
    {
        // Must be replaced together with the options, because SelectCharacter uses an option's
        // index in this list.
        _characterInfos = characters;
        _characterDropdown.SetOptions(characters.Select(toy => toy.Name));
    }

    public void SelectCharacter(int index)
    {
        _characterDescriptorCache = _characterInfos[index];
        RefreshDioramaStep(_characterDescriptorCache.DioramaDataDescriptor);
    }

    public void RefreshDioramaStep(DDioramaDataDescriptor diorama)
    {
        // Steps count from 1 and options from 0: with a MaxLevel of 5 the last option has index 4
        // and means step 5.
        _levelList = [.. Enumerable.Range(1, diorama.MaxLevel)];
        _levelDropdown.SetOptions(_levelList.Select(level => $"{level}"));
        _levelDropdown.SetSilently(_levelList.Count - 1);
        // The silent change above raises no event, so the highest step is stored directly.
        SelectLevel(diorama.MaxLevel);
    }

    /// <summary>
    /// Expects the step itself, not the index of its option.
    /// </summary>
    public void SelectLevel(int level) => _levelCache = level;

    public void StepUpDiorama()
    {
        if (_characterDescriptorCache is not { } toy) return;   // still loading
        // Closes the previous preview if it is still open, so that repeated tries don't pile up
        // popups.
        if (_cachedPopup.Alive() is { IsClosed: false } earlier) PopupManager.ClosePopup(earlier);
        // A new home for the preview alone, so the player's own data stays unchanged. The stone is
        // picked at random on each press.
        var home = new Diorama
        {
            id = toy.DioramaId,
            curStep = _levelCache,
            maxStep = toy.DioramaDataDescriptor.MaxLevel,
            elementId = GameData.ItemDescriptorManager.GetElement(Chance.Next(1, 8))!.Id,
            needElementCount = 3,
        };
        PopupManager.SetMainCamera(Camera.Main);
        _cachedPopup = DDioramaPreviewPopup.Address.Open();
        _cachedPopup?.SetupPreview(new Character { id = toy.Id, diorama = home }, DioramaPreviewPopupType.StepUp);
    }

    protected override void OnStarted()
    {
        _themeDropdown.Changed += SelectTheme;
        _characterDropdown.Changed += SelectCharacter;
        // Translates the option's index into a step, as SelectLevel needs one.
        _levelDropdown.Changed += index => SelectLevel(_levelList[index]);
        _stepUpBtn.OnClickAddListener(StepUpDiorama);
        StartRoutine(ToolAssets.Load(Bundles, OnLoaded));
    }

    private void OnLoaded()
    {
        // Prepares the game before SetupTheme reads the character table.
        MadeUpPlayer.Enter();
        SetupTheme();
    }
}
