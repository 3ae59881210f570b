/*
 * Fills its lists with the land models, grades and filter regions that the resource system names,
 * and passes each choice to the stage editor. Picking a land begins a new home, so it first goes
 * through BeforeLosingChanges; the grade, the tints and the filter alter the present home. The
 * grade dropdown also serves as input for the next new land, which takes whatever is chosen there.
 */
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

/// <summary>The settings of a home's land: its model, size, colours and filter picture.</summary>
public sealed class DEditorLandSettingPanel : Component
{
    private const string FilterSlot = "LandFilter";

    [Wired] private DTileViewSkeletonIcon _tileView = null!;
    [Wired] private Dropdown _gradeDropDown = null!;
    [Wired] private ColorPicker _colorPicker = null!;
    [Wired] private Button _topBtn = null!, _middleBtn = null!, _bottomBtn = null!, _filterBtn = null!, _filterPickBtn = null!;
    [Wired] private NameList _filterList = null!;

    private DDioramaStageEditor _editor = null!;

    public void Initialize(DDioramaStageEditor editor)
    {
        _editor = editor;
        _colorPicker.Value = Color.White;
        _tileView.SetItems(ResourceSystem.GetAssetNames(EDAssetBundle.DioramaLandData).Select(name => new DTileViewItemSkeletonIcon
        {
            skeletonDataAsset = ResourceSystem.GetSkeletonAssetResource(EDAssetBundle.DioramaLandData, name),
            Name = name,
        }));
        _tileView.Selected += position => editor.BeforeLosingChanges(() => PickLand(_tileView.Items[position].Name));

        _gradeDropDown.SetOptions(DDioramaStage.GradeTag.Keys);
        _gradeDropDown.Changed += _ => editor.ChangeLandGrade(_gradeDropDown.Chosen);
        // Silently, because the loaded home already has this grade; raising Changed would send it
        // back to the editor as a new choice.
        editor.OnLoadStage += () => _gradeDropDown.SetSilently(editor.Stage!.Data.landData.gradeTag);
        editor.OnRemoveStage += _filterList.DeselectAll;

        _topBtn.OnClickAddListener(() => Tint(DDioramaStage.LandTopName));
        _middleBtn.OnClickAddListener(() => Tint("LandMiddle"));
        _bottomBtn.OnClickAddListener(() => Tint("LandBottom"));
        _filterBtn.OnClickAddListener(() => Tint(FilterSlot));
        _filterPickBtn.OnClickAddListener(PickFilter);
        RefreshFilterList();
    }

    /// <summary>
    /// The atlas and the region are joined by a slash, and PickFilter takes the name apart again,
    /// so both must keep the same form.
    /// </summary>
    public void RefreshFilterList() => _filterList.SetItems(
        from atlas in ResourceSystem.GetAssetNames(EDAssetBundle.DioramaLandFilter)
        from region in ResourceSystem.GetSpineAtlasResource(EDAssetBundle.DioramaLandFilter, atlas)!.Sprites
        select new NamedItem($"{atlas}/{region.Name}"));

    private void PickLand(string landName)
    {
        string grade = _gradeDropDown.Chosen;
        // The number of nodes is the default in any grade and only the cell size follows the
        // grade: a scale rate of 0.5 gives as many cells at half the size.
        var land = new DioramaLandData
        {
            landName = landName,
            gridSize = DGrid.DefaultGridSize,
            cellSize = DDioramaStageData.ConvertVector2ToVector2DoubleData(DGrid.DefaultCellSize * DDioramaStage.GetGradeScaleRate(grade)),
            gradeTag = grade,
        };
        // The home comes first, since the grid viewer needs its grid to draw.
        _editor.CreateStage(landName, new DioramaStageData { landData = land });
        _editor.AttachGridViwer();
        _editor.ChangeEditStep(DDioramaStageEditor.LandStep);
    }

    /// <summary>
    /// Takes the picker's colour at the moment of the click; moving the picker afterwards changes
    /// nothing until a button is clicked again.
    /// </summary>
    private void Tint(string slotName) => _editor.OnChangeColor(slotName, _colorPicker.Value.ToSkia());

    private void PickFilter()
    {
        // Splitting into at most two keeps later slashes in the region: "a/b/c" gives atlas "a"
        // and region "b/c". With nothing selected the pattern fails and nothing is replaced.
        if (_filterList.SelectedItem?.Name.Split('/', 2) is [var atlas, var region])
            _editor.ReplaceAttachment(DDioramaStage.LandTopName, FilterSlot, atlas, region);
    }
}
