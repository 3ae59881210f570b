namespace Vorna.Engine;

/// <summary>A tab: its name and what shows while it is selected.</summary>
[Wired]
public sealed class Tab
{
    public string Name = "";
    public GameObject? Page;
}

/// <summary>A row of buttons of which one is selected, copied from two templates; each may have a page of its own.</summary>
public class Tabs : Component
{
    private readonly List<(Button Resting, Button Selected)> _buttons = [];

    [Wired] public List<Tab> Items { get; set; } = [];

    /// <summary>The templates for an unselected and a selected tab.</summary>
    [Wired] public Button? RestingSample { get; set; }
    [Wired] public Button? SelectedSample { get; set; }

    /// <summary>The index of the selected tab; -1 before <see cref="Init"/>.</summary>
    public int Selected { get; private set; } = -1;

    /// <summary>Raised with the tab's index, even if it was already selected.</summary>
    public event Action<int>? TabSelected;

    /// <summary>Creates the buttons as siblings of their templates, and selects the first tab.</summary>
    public virtual void Init()
    {
        foreach (var (resting, selected) in _buttons)
        {
            resting.GameObject.Destroy();
            selected.GameObject.Destroy();
        }
        _buttons.Clear();
        Selected = -1;
        if (RestingSample == null || SelectedSample == null) return;
        for (int i = 0; i < Items.Count; i++)
        {
            int index = i;
            var resting = RestingSample.Instantiate(RestingSample.Transform.Parent);
            var selected = SelectedSample.Instantiate(SelectedSample.Transform.Parent);
            resting.Clicked += () => OnClick(index);
            selected.Clicked += () => OnClick(index);
            _buttons.Add((resting, selected));
            SetButtonName(resting, i);
            SetButtonName(selected, i);
        }
        RestingSample.GameObject.SetActive(false);
        SelectedSample.GameObject.SetActive(false);
        if (Items.Count > 0) SelectTab(0);
    }

    public void SelectTab(string name)
    {
        int index = Items.FindIndex(tab => tab.Name == name);
        if (index >= 0) SelectTab(index);
        else Log.Warning($"{this} has no tab '{name}'.");
    }

    public void SelectTab(int index)
    {
        if (index < 0 || index >= Items.Count) return;
        Selected = index;
        for (int i = 0; i < Items.Count; i++)
        {
            Items[i].Page.Alive()?.SetActive(i == index);
            if (i >= _buttons.Count) continue;
            _buttons[i].Resting.GameObject.SetActive(i != index);
            _buttons[i].Selected.GameObject.SetActive(i == index);
        }
        Guard.Raise(TabSelected, index);
    }

    private void OnClick(int index)
    {
        if (IsActive) SelectTab(index);
    }

    protected virtual void SetButtonName(Button button, int index)
    {
        if (button.GetBelow<TextBlock>(inactive: true) is { } text) text.Text = Items[index].Name;
    }
}
