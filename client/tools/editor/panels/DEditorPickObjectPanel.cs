/*
 * Offers the loaded objects or effects as tiles, narrowed by theme and character, and creates the
 * selected ones on the stage. The kind buttons and both dropdowns end in Show, which fills the
 * tile view again for the current kind and filters. A mouse release over the stage goes to
 * OnMouseDragEnd, which creates an object for each selected tile at the node under the pointer and
 * then has the placed-object panel rebuild its list.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The palette. The selected entry is placed where the mouse is next released over the stage.</summary>
public sealed class DEditorPickObjectPanel : Component
{
    /// <summary>Matches everything, both as a filter and as a row's series or character.</summary>
    private const string All = "all";

    [Wired] private DTileViewSkeletonIcon _envObjectsView = null!;
    [Wired] private Dropdown _themeFiltler = null!, _characterFilter = null!;
    [Wired] private Button _objBtn = null!, _effectBtn = null!;

    private DDioramaStageEditor _editor = null!;
    private DEditorPlacedObjectPanel _placedObjectView = null!;
    /// <summary>
    /// Decides in which table the tiles' ids are looked up and which kind of object is created from
    /// them, so the tiles must be refreshed after each change.
    /// </summary>
    private EnvObjectType _curPickType;
    private ILookup<string, string> _themeCharacterMatchDict = null!;

    private static DDioramaDescriptorManager Tables => DDioramaStageEditor.Tables;

    public void Initialize(DDioramaStageEditor editor, DEditorPlacedObjectPanel placedView)
    {
        (_editor, _placedObjectView) = (editor, placedView);
        // Built from the spine objects alone, so their series and characters are also the choices
        // while effects are shown.
        _themeCharacterMatchDict = Tables.GetSpineEnvObjectDatas().ToLookup(row => row.Series, row => row.Character);
        _themeFiltler.SetOptions(_themeCharacterMatchDict.Select(theme => theme.Key));
        FillCharacters();
        _themeFiltler.Changed += _ =>
        {
            // Must come before Show, which reads the character chosen from the new theme's list.
            FillCharacters();
            Show(_curPickType);
        };
        _characterFilter.Changed += _ => Show(_curPickType);
        _objBtn.OnClickAddListener(() => Show(EnvObjectType.OBJ));
        _effectBtn.OnClickAddListener(() => Show(EnvObjectType.EFFECT));

        SetPickType(EnvObjectType.OBJ);
        // The first list is unfiltered, whatever the dropdowns hold; they count from the first
        // change or button press.
        RefreshEnvObjsView(All, All);
        editor.TouchObserver.onDragEndAsObservable.Where(_ => IsActive && !DDioramaStageEditor.IsPointerOnPanel).Subscribe(OnMouseDragEnd);
    }

    public void SetPickType(EnvObjectType kind) => _curPickType = kind;

    private void FillCharacters() => _characterFilter.SetOptions(_themeCharacterMatchDict[_themeFiltler.Chosen].Distinct());

    private void Show(EnvObjectType kind)
    {
        SetPickType(kind);
        RefreshEnvObjsView(_themeFiltler.Chosen, _characterFilter.Chosen);
    }

    public void RefreshEnvObjsView(string themeFilter, string characterFilter)
    {
        var rows = _curPickType switch
        {
            EnvObjectType.OBJ => _editor.SpineEnvObjAssetDict.Keys.Select(Tables.GetSpineEnvObjectData),
            EnvObjectType.EFFECT => _editor.EffectEnvObjAssetDict.Keys.Select(Tables.GetEffectEnvObjectData),
            _ => [],
        };
        _envObjectsView.SetItems(rows.Where(row => Passes(row, themeFilter, characterFilter)).Select(row => new DTileViewItemSkeletonIcon
        {
            ObjID = row.Id,
            skeletonDataAsset = _curPickType == EnvObjectType.OBJ ? _editor.SpineEnvObjAssetDict[row.Id] : null,
            Name = row.ResourceID,
        }));
    }

    /// <summary>
    /// The theme "all" lets every row through and ignores the character. Otherwise both must match,
    /// and a row without a character fails: for tin and fox, a row with tin and all passes, one
    /// with tin and bear does not.
    /// </summary>
    private static bool Passes(DDioramaObjectDescriptor row, string theme, string character) =>
        theme == All || (theme != "" && Matches(row.Series, theme) && row.Character != "" && Matches(row.Character, character));

    private static bool Matches(string own, string filter) => own == filter || own == All;

    public void OnMouseDragEnd(Vector2 screenPos)
    {
        if (_envObjectsView.SelectedItem == null || _editor.NodeAt(screenPos) is not { } node)
            return;
        foreach (var tile in _envObjectsView.SelectedItems)
        {
            var made = _curPickType == EnvObjectType.EFFECT
                ? _editor.CreateEffectEnvObject(tile.ObjID)
                : _editor.CreateSpineEnvObject(tile.ObjID);
            made.Property = new() { Level = _editor.CurEditLevel };
            _editor.Stage!.AttachObjectTo(node, made, false);
        }
        // Without this the next release over the stage would place the same tiles again.
        _envObjectsView.DeselectAll();
        _editor.ShowEditLevel();
        _placedObjectView.GeneratePlacedObjsView();
        if (_editor.CurEditLevel > DDioramaStage.MaxStep)
            _editor.ShowStatus($"Placed at level {_editor.CurEditLevel}, which the game never shows. Select it and apply a lower level.");
    }
}
