using Vorna.Engine;

namespace Vorna;

/// <summary>What the two viewers share: the choice of a theme and of a toy in it. Each opens on the toy that either showed last.</summary>
public abstract class InhouseViewer : Component
{
    [Wired] protected TextAsset _characterInfoFilter = null!;
    [Wired] protected Dropdown _themeDropdown = null!, _characterDropdown = null!;
    [Wired] protected Button _changeSceneBtn = null!;

    /// <summary>The toys of the chosen theme.</summary>
    protected List<DCharacterDescriptor> _characterInfos = [];
    private List<IGrouping<string, DCharacterDescriptor>> _themes = [];

    protected static DDioramaStageInfoCache Cache => DApplicationVorna.At<DDioramaStageInfoCache>();

    /// <summary>Called when the designer chooses another theme.</summary>
    public abstract void SelectTheme(int index);

    protected abstract void ShowCharacter(int index);

    protected override void OnCreated()
    {
        _themeDropdown.Changed += SelectTheme;
        _characterDropdown.Changed += ShowCharacter;
    }

    /// <summary>The choices are set silently, so that only one toy is built.</summary>
    public void SetupTheme()
    {
        var filter = JSON.FromJson<InhouseToolValidCharacterInfo>(_characterInfoFilter.Text);
        _themes = [.. GameData.CharacterDescriptorManager.Values().Where(filter.Offers).GroupBy(toy => toy.ThemeKey)];
        _themeDropdown.SetOptions(_themes.Select(theme => StringDescriptor.GetString(theme.Key)));
        if (_themes.Count == 0) return;

        var last = GameData.CharacterDescriptorManager.Find(Cache.CurrentCharacterID);
        _themeDropdown.SetSilently(_themes.FindIndex(theme => theme.Key == last?.ThemeKey));
        RefreshCharacterInfos(CharactersOf(_themeDropdown.Value));
        _characterDropdown.SetSilently(_characterInfos.FindIndex(toy => toy.ResourceId == last?.ResourceId));
        ShowCharacter(_characterDropdown.Value);
    }

    public void RefreshCharacterInfos(IEnumerable<DCharacterDescriptor> characters)
    {
        _characterInfos = [.. characters];
        _characterDropdown.SetOptions(_characterInfos.Select(toy => StringDescriptor.GetString(toy.NameKey)));
        _characterDropdown.ClearChoice();
    }

    protected IEnumerable<DCharacterDescriptor> CharactersOf(int theme) => _themes[theme];
}
