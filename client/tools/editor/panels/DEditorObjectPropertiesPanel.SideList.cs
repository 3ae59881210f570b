/*
 * Runs one side list that shows the land's bones, an object's bones or an object's slots. Its
 * three buttons open and close it through ToggleSideList, and the mode set there decides what
 * highlighting and Attach do. Setting a mode clears the editor's bone icons, so it has to happen
 * before ListBones adds new ones. Attach takes the bone from this list and the objects from the
 * selection, and the editor does the attaching.
 */
using Vorna.Engine;

namespace Vorna;

// The list of the land's bones, or of an object's bones or slots, and attaching objects to those bones.
public sealed partial class DEditorObjectPropertiesPanel
{
    public enum OpenListViewMode { NONE, LAND_BONE, OBJ_BONE, SLOT }

    private const string SelectOne = "하나의 오브젝트만 선택해주세요", SelectPair = "Spine Object 1개 Effect 1개를 선택해주세요";
    private const float HintSeconds = 0.5f;
    private static readonly Color Highlight = new(1, 0, 0);

    [Wired] private Label _infoTitle = null!;
    [Wired] private NameList _infoView = null!;
    [Wired] private Button _landBoneBtn = null!, _viewBoneBtn = null!, _viewSlotBtn = null!, _attachBtn = null!;
    [Wired] private Button _slotApplyBtn = null!, _selectAllBtn = null!, _deSelectAllBtn = null!;

    private OpenListViewMode _curListViewMode;
    /// <summary>The object whose slots are listed; the selection may have changed since.</summary>
    private DDioramaSpineEnvObject? _slotOwner;

    /// <summary>
    /// Whether this object is active is what ToggleSideList takes for open or closed.
    /// </summary>
    private GameObject SidePanel => _infoView.Transform.Parent!.GameObject;

    private void InitializeSideList()
    {
        _landBoneBtn.Clicked += ListLandBones;
        _viewBoneBtn.Clicked += ListObjectBones;
        _viewSlotBtn.Clicked += ListSlots;
        _attachBtn.Clicked += Attach;
        _selectAllBtn.Clicked += () => TickAll(true);
        _deSelectAllBtn.Clicked += () => TickAll(false);
        _slotApplyBtn.Clicked += ShowTickedSlots;
        _infoView.Selected += position => HighlightEntry(_infoView.Items[position].Name, true);
        _infoView.Deselected += position => HighlightEntry(_infoView.Items[position].Name, false);
        // The land's bones can be listed before anything is selected, so the attach button may
        // have to appear later, with the selection.
        _placedObjsPanel.View.Selected += _ =>
        {
            if (_curListViewMode == OpenListViewMode.LAND_BONE) _attachBtn.GameObject.SetActive(true);
        };
        _editor.OnRemoveStage += () => SetActiveInfoView(false);
        SetActiveInfoView(false);
    }

    public void SetActiveInfoView(bool shown)
    {
        SidePanel.SetActive(shown);
        if (shown) return;
        // Deselecting comes first so that the Deselected handler still finds the entries, the mode
        // and _slotOwner, which it needs to take a highlight off. Emptied earlier, they could
        // leave a slot of the model red.
        _infoView.DeselectAll();
        _infoView.SetItems([]);
        (_infoTitle.Text, _slotOwner) = ("", null);
        SetListViewMode(OpenListViewMode.NONE);
    }

    public void SetListViewMode(OpenListViewMode mode)
    {
        _editor.ClearBoneIcon();
        _curListViewMode = mode;
        // Hidden in any mode at first; the listing methods show it again once there is something
        // to attach.
        _attachBtn.GameObject.SetActive(false);
        foreach (var button in new[] { _slotApplyBtn, _selectAllBtn, _deSelectAllBtn })
            button.GameObject.SetActive(mode == OpenListViewMode.SLOT);
    }

    /// <summary>Closes the list if it is open in any mode. Otherwise opens it and returns true.</summary>
    private bool ToggleSideList(OpenListViewMode mode)
    {
        // Going from bones to slots therefore takes two clicks: the first closes the list, the
        // second opens it in the new mode.
        SetActiveInfoView(!SidePanel.ActiveSelf);
        if (SidePanel.ActiveSelf) SetListViewMode(mode);
        return SidePanel.ActiveSelf;
    }

    private void ListLandBones()
    {
        if (!ToggleSideList(OpenListViewMode.LAND_BONE)) return;
        _infoTitle.Text = "Land Bone";
        ListBones(_editor.Stage!.LandObject);
        _attachBtn.GameObject.SetActive(Selection.Count > 0);
    }

    private void ListObjectBones()
    {
        // If the object selected last has no skeleton, the list stays open but empty, under that
        // object's name and without the attach button.
        if (!ToggleSideList(OpenListViewMode.OBJ_BONE) || TitleSelectedThing() is not { } thing)
            return;
        ListBones(thing.Model);
        _attachBtn.GameObject.SetActive(true);
    }

    private void ListBones(DSpineObject model)
    {
        _infoView.SetItems(model.Skeleton!.Bones.Select(bone => new NamedItem(bone.Name) { CanBeTicked = false }));
        // The icons are found again by bone name when HighlightEntry colours the chosen one.
        foreach (var bone in model.Skeleton.Bones) _editor.AddBoneIcon(model.Transform, bone);
    }

    private void ListSlots()
    {
        if (!ToggleSideList(OpenListViewMode.SLOT)) return;
        // The list stays open and empty here, and _slotOwner is still null from the last closing,
        // so the slot buttons have nothing to act on.
        if (Selection.Count > 1)
        {
            Hint(SelectOne, "Select only one object to list its slots.");
            return;
        }
        _slotOwner = TitleSelectedThing();
        _infoView.SetItems(_slotOwner?.Model.GetSlots().Select(slot => new NamedItem(slot.Name) { IsTicked = true }) ?? []);
    }

    /// <summary>Titles the list after the object selected last and returns it; null unless it has a skeleton.</summary>
    private DDioramaSpineEnvObject? TitleSelectedThing()
    {
        var tile = _placedObjsPanel.View.SelectedItem;
        _infoTitle.Text = tile?.Name ?? "";
        // An effect gives null here, though the title above already carries its name.
        return tile?.LinkedObject as DDioramaSpineEnvObject;
    }

    private void HighlightEntry(string name, bool isOn)
    {
        // A slot is coloured on the model itself, a bone only on its icon, so each needs its own
        // way back.
        if (_curListViewMode == OpenListViewMode.SLOT) _slotOwner?.Model.ChangeSlotColor(name, isOn ? Highlight : Color.White);
        else if (isOn) _editor.SetBoneIconColor(name, Highlight);
        else _editor.RestoreBoneIconColor(name);
    }

    private void TickAll(bool isTicked)
    {
        // This changes only the entries; the model follows when the apply button is clicked.
        foreach (var entry in _infoView.Items) entry.IsTicked = isTicked;
        _infoView.Redraw();
    }

    /// <summary>Only a preview: slot visibility is not saved in the plan.</summary>
    private void ShowTickedSlots()
    {
        // With no owner the ?. skips the arguments too, so FindSlot isn't reached. The names were
        // listed from this same owner, so the lookup finds them.
        foreach (var entry in _infoView.Items) _slotOwner?.ShowSlot(_slotOwner.Model.Skeleton!.FindSlot(entry.Name)!, entry.IsTicked);
    }

    private void Attach()
    {
        string boneName = _infoView.SelectedItem?.Name ?? "";
        if (_curListViewMode == OpenListViewMode.OBJ_BONE) AttachEffect(boneName);
        else if (_curListViewMode == OpenListViewMode.LAND_BONE) AttachToLand(boneName);
    }

    private void AttachToLand(string boneName)
    {
        var land = _editor.Stage!.LandObject;
        // All selected objects go to the same bone.
        if (land.FindBone(boneName) is { } bone)
            Selection.ForEach(thing => _editor.AttachObjectToBone(thing, land.SkeletonRenderer!, bone));
        else _editor.ShowStatus("To attach, choose one of the land's bones.");
    }

    private void AttachEffect(string boneName)
    {
        // The carrier comes from the selection, not from the listed object, because the selection
        // may have changed since the bones were listed. That is why the bone is looked up again by
        // name on the carrier.
        var carrier = Selection.OfType<DDioramaSpineEnvObject>().LastOrDefault();
        var effect = Selection.OfType<DDioramaEffectEnvObject>().LastOrDefault();
        // Exactly two objects, an effect and a carrier, leave no doubt which hangs on which; two
        // effects fail because the carrier is null. The next test keeps hanging one level deep: it
        // refuses a carrier that has a parent and an effect that has followers.
        if (Selection.Count != 2 || effect == null || carrier?.Model.FindBone(boneName) is not { } bone)
            Hint(SelectPair, "To attach, select one effect, one thing and one of its bones.");
        else if (carrier.Parent != null || _editor.FollowersOf(effect).Count > 0)
            DDioramaStageEditor.ShowMessage("What hangs on another object can carry nothing itself.");
        else _editor.AttachObjectToBone(effect, carrier.SkeletonAnimation, bone);
    }

    // The toast is brief and Korean, so the top bar repeats it in English.
    private void Hint(string toast, string status)
    {
        PopupManager.OpenToastMsg(toast, duration: HintSeconds);
        _editor.ShowStatus(status);
    }
}
