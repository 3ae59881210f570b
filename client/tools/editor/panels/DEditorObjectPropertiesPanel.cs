/*
 * Moves property values between a form and the selected objects. The placed-object panel owns the
 * selection; Initialize subscribes to its events, so FillInfo reloads the fields when the
 * selection changes. The apply button runs the other way: each selected object gets a record built
 * from the fields, and the fields are then read back from it. Home and End go past the form and
 * change the records directly, while a click with Control held only fills in the order field.
 */
using System.Globalization;
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Shows the properties of the object that was selected last, and writes them into all that are selected. Its side list of bones
/// and slots is in the other file of this class.
/// </summary>
public sealed partial class DEditorObjectPropertiesPanel : Component
{
    private const int NumberedTags = 10;
    /// <summary>The tags that the toys' behaviour trees look for.</summary>
    private static readonly string[] BehaviorTags = ["plaything", "partner", "seat"];

    [Wired] private Dropdown _level = null!, _tag = null!;
    [Wired] private Toggle _flipToggle = null!, _interactable = null!;
    [Wired] private TextField _scale = null!, _offsetX = null!, _offsetY = null!, _order = null!, _extraIndex = null!;
    [Wired] private Label _currentOrder = null!;
    [Wired] private Button _applyBtn = null!;

    private DDioramaStageEditor _editor = null!;
    private DEditorPlacedObjectPanel _placedObjsPanel = null!;

    /// <summary>
    /// Each read builds a new list, so a loop over it keeps its objects even if the view's
    /// selection changes meanwhile.
    /// </summary>
    private List<DDioramaEnvObject> Selection => _placedObjsPanel.Selection;

    public void Initialize(DDioramaStageEditor editor, DEditorPlacedObjectPanel placedPanel)
    {
        (_editor, _placedObjsPanel) = (editor, placedPanel);
        // Level 1 is entry 0, which is why ApplyToTarget adds 1 to the dropdown's value.
        _level.SetOptions(Enumerable.Range(1, DDioramaStage.MaxStep).Select(level => $"{level}"));
        _tag.SetOptions(["None", .. Enumerable.Range(1, NumberedTags).Select(number => $"T{number}"), .. BehaviorTags]);
        placedPanel.View.Selected += _ => FillInfo(Selection[^1]);
        placedPanel.View.Deselected += _ =>
        {
            if (Selection is [.., var last]) FillInfo(last);
        };
        _applyBtn.Clicked += Apply;
        InitializeSideList();
        editor.TouchObserver.onClickAsObservable.Subscribe(OnClickStage);
    }

    public void FillInfo(DDioramaEnvObject envObj)
    {
        _level.SetSilently($"{envObj.Level}");
        _tag.SetSilently(envObj.Tag);
        (_flipToggle.IsOn, _interactable.IsOn) = (envObj.Flip, envObj.Interactable);
        (_offsetX.Value, _offsetY.Value, _scale.Value) = (Text(envObj.Offset.X), Text(envObj.Offset.Y), Text(envObj.Scale));
        (_extraIndex.Value, _order.Value) = ($"{envObj.ExtraIndex}", $"{envObj.Order}");
        _currentOrder.Text = $"{envObj.GetSortingOrder()}";
    }

    private void Apply()
    {
        if (Selection.Count == 0) return;
        Selection.ForEach(ApplyToTarget);
        // Rebuilds the tiles and thereby clears the selection, so it has to wait until the last
        // object is done.
        _placedObjsPanel.GeneratePlacedObjsView();
    }

    /// <summary>The object gets a new record: its old one may be shared with a plan. Text that is not a number counts as 0.</summary>
    public void ApplyToTarget(DDioramaEnvObject? envObj)
    {
        if (envObj == null) return;
        envObj.Property = new()
        {
            Level = _level.Value + 1,
            Tag = _tag.Chosen,
            Flip = _flipToggle.IsOn,
            Interactable = _interactable.IsOn,
            Offset = new() { x = Number(_offsetX), y = Number(_offsetY) },
            Scale = Number(_scale),
            ExtraIndex = WholeNumber(_extraIndex),
            Order = WholeNumber(_order),
        };
        envObj.ApplyProperty();
        // Reading the object back puts the text in its normal form: 1.50 shows as 1.5, and a word
        // as 0.
        FillInfo(envObj);
    }

    private static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);

    private static float Number(TextField input)
    {
        bool isNumber = float.TryParse(input.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number);
        // TryParse also accepts NaN and turns a number that is too large, such as 1e50, into
        // infinity; both become 0.
        return isNumber && float.IsFinite(number) ? number : 0;
    }

    /// <summary>
    /// A fraction such as 1.5 and a number beyond the int range both fail to parse and give 0.
    /// </summary>
    private static int WholeNumber(TextField input) => int.TryParse(input.Value, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>
    /// Changes only the record, so the caller must call ApplyProperty afterwards. False means there
    /// was no record.
    /// </summary>
    public bool IncOrder(DioramaEnvObjectProperty? property, int delta)
    {
        if (property == null) return false;
        property.Order += delta;
        _order.Value = $"{property.Order}";
        return true;
    }

    protected override void OnFrame() => ProcessShortCut();

    public void ProcessShortCut()
    {
        if (Input.IsPressed(Key.Home)) ShiftOrders(1);
        if (Input.IsPressed(Key.End)) ShiftOrders(-1);
    }

    private void ShiftOrders(int delta)
    {
        // Each object moves from its own order, so the differences within the selection stay the
        // same. The fields end up showing the last object.
        foreach (var thing in Selection)
        {
            if (!IncOrder(thing.Property, delta)) continue;
            thing.ApplyProperty();
            _currentOrder.Text = $"{thing.GetSortingOrder()}";
        }
    }

    /// <summary>With Control held, proposes the order that draws the one selected object as if it stood on the clicked node.</summary>
    public void OnClickStage(Vector2 screenPos)
    {
        if (!Input.IsHeld(Key.Control) || Selection is not [{ TargetNode: { } own }] || _editor.NodeAt(screenPos) is not { } clicked)
            return;
        var grid = _editor.Stage!.Grid;
        // If the clicked node has grid order 12 and the object's own node 9, the field gets 3. The
        // object changes only when the form is applied.
        _order.Value = $"{grid.GetOrderForGrid(clicked) - grid.GetOrderForGrid(own)}";
    }
}
