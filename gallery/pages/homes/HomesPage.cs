/*
 * Lays out the homes of the asked toys in a grid and keeps them in _homes, which the step buttons
 * and CallToys go through to change them all together. Words are sorted by meaning: resource names
 * pick toys, numbers pick the first step, and "play" calls the toys at once.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>
/// Words choose what is shown: a toy's name for its home alone, a number for the step, "play" to call the toys to their playthings.
/// <c>./run gallery homes rulo 3 play</c>
/// </summary>
public sealed class HomesPage : Page
{
    private readonly List<DDioramaStage> _homes = [];

    public override string About => "the twelve homes at any step, alive and touchable";

    public override void Show(RectTransform ground)
    {
        LocalTables.Apply();
        DSoundPlayer.Initialize();
        var data = GameData;
        var all = data.CharacterDescriptorManager.Values().ToList();
        var asked = all.Where(toy => GamePopupPage.Words.Contains(toy.ResourceId, StringComparer.OrdinalIgnoreCase)).ToList();
        // Without a matching name all toys are shown, so the list isn't empty when toys[0] sets
        // the range of steps below.
        var toys = asked.Count > 0 ? asked : all;
        int lastStep = toys[0].DioramaDataDescriptor.MaxLevel;
        // The lowest step among the words wins, so "4 2" starts at 2; with no fitting number the
        // homes start at the last step.
        int firstShown = Enumerable.Range(1, lastStep).FirstOrDefault(step => GamePopupPage.Words.Contains($"{step}"), lastStep);

        // Rows are rounded up: 12 toys in 3 columns give (12 + 2) / 3 = 4 rows, and 5 toys in 2
        // columns give 3.
        int columns = toys.Count switch { 1 => 1, <= 6 => 2, _ => 3 }, rows = (toys.Count + columns - 1) / columns;
        float side = 640 / Sprite.WorldScale / columns;
        // The list outlives a call of Show, so homes from an earlier one are dropped before the
        // buttons reach for them.
        _homes.Clear();
        foreach (var (i, toy) in toys.Index())
        {
            var home = DDioramaStage.CreateDiorama(toy.Id, toy.DioramaId, firstShown, toy, data.DioramaDescriptorManager)!;
            // Centres the grid across and fills it from the top: with 12 toys the first home
            // starts at -1.5 sides and 1 side up, the last at 0.5 and -2. The added 0.8 lifts the
            // whole grid, as the buttons lie along the bottom.
            home.FitInto(new Rect((i % columns - columns / 2f) * side, (rows / 2f - 1 - i / columns) * side + 0.8f, side, side));
            _homes.Add(home);
        }

        foreach (int step in Enumerable.Range(1, lastStep))
            Kit.Button(ground, "small-quiet", $"{step}", Kit.At(16 + (step - 1) * 88, 1048, 84, 72), () =>
                _homes.ForEach(home => home.SetStep(step, true, true)));
        Kit.Button(ground, "small-second", "Play", Kit.At(464, 1048, 160, 72), CallToys);
        if (GamePopupPage.Words.Contains("play")) CallToys();
    }

    private void CallToys() =>
        _homes.ForEach(home => home.CharacterCtrl!.SetLatestTouch(DioramaTouchType.OBJ));
}
