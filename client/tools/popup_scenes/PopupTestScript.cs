using Vorna.Engine;

namespace Vorna;

/// <summary>Lets the home of any toy grow to any step. Its bar stays over the popup, so the next one can be tried at once.</summary>
public sealed class PopupTestScript : GuiPanel
{
    private List<IGrouping<string, DCharacterDescriptor>> _themes = [];
    private ComboBox _themeDropdown = null!, _characterDropdown = null!, _levelDropdown = null!;
    private DDioramaPreviewPopup? _cachedPopup;

    private List<DCharacterDescriptor> Toys => [.. _themes[_themeDropdown.SelectedItemIndex]];
    private DCharacterDescriptor Toy => Toys[_characterDropdown.SelectedItemIndex];

    public void StepUpDiorama()
    {
        if (_cachedPopup.Alive() is { IsClosed: false } earlier) DPopupManager.Instance.ClosePopup(earlier);
        var toy = MadeUp.Toy(Toy.Id, level: 1);
        (toy.diorama.curStep, toy.diorama.maxStep) = (_levelDropdown.SelectedItemIndex + 1, Toy.DioramaDataDescriptor.MaxLevel);
        _cachedPopup = DDioramaPreviewPopup.Address.Open();
        _cachedPopup?.SetupPreview(toy, DioramaPreviewPopupType.StepUp);
    }

    protected override void OnStarted()
    {
        MadeUpPlayer.Enter();
        _themes = [.. DDataManager.Instance.GameData.CharacterDescriptorManager.Values().GroupBy(toy => toy.ThemeKey)];
        _themeDropdown = Dropdown(0, "Theme", _themes.Select(theme => theme.First().Theme));
        ListToys();
    }

    protected override void OnGUI()
    {
        Gui.Box(new(0, 0, Screen.Width, 52), GuiStyle.Box.Background);
        if (_themeDropdown.SelectedItemIndex != _themeDropdown.Show()) ListToys();
        if (_characterDropdown.SelectedItemIndex != _characterDropdown.Show()) ListSteps();
        _levelDropdown.Show();
        if (Gui.Button(Place(3), "Step up")) StepUpDiorama();
    }

    private static Rect Place(int column) => new(6 + column * 158, 6, 152, 40);

    private static ComboBox Dropdown(int column, string name, IEnumerable<string> entries) =>
        new(Place(column), name, [.. entries], GuiStyle.Button with { Padding = 8 });

    private void ListToys()
    {
        _characterDropdown = Dropdown(1, "Toy", Toys.Select(toy => toy.Name));
        ListSteps();
    }

    private void ListSteps()
    {
        int last = Toy.DioramaDataDescriptor.MaxLevel;
        _levelDropdown = Dropdown(2, "Step", Enumerable.Range(1, last).Select(step => $"{step}"));
        _levelDropdown.SelectedItemIndex = last - 1;
    }
}
