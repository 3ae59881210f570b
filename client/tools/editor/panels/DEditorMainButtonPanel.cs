/*
 * Takes a home through its life as a file: begun, loaded, saved and handed to the runner. Unsaved
 * work is found by comparing the home's present text with _kept, and New, Load and quitting ask
 * before they drop a difference. Run puts the plan, the path and the kept text into Cache, and
 * ResumeFile takes the last two back. The buttons and the Shift shortcuts share their handlers,
 * except that Shift+S writes straight to the last path while the Save button asks for one.
 */
using System.Text.Json;
using Vorna.Engine;

namespace Vorna;

/// <summary>New, Load, Save and Run, and the node under the pointer.</summary>
public sealed class DEditorMainButtonPanel : Component
{
    /// <summary>One past a home's last step, where all of it shows.</summary>
    private const int LevelIndexAfterLoad = 12;

    [Wired] private Button _newBtn = null!, _loadBtn = null!, _saveBtn = null!, _runBtn = null!;
    [Wired] private Label _coordX = null!, _coordY = null!;
    [Wired] private PlainText _status = null!;
    [Wired] private FilePicker _filePicker = null!;

    private DDioramaStageEditor _editor = null!;
    /// <summary>
    /// Empty while the home has no file; Shift+S then writes nothing.
    /// </summary>
    private string _cachedSavePath = "";
    /// <summary>The home as it was when it was begun, loaded or saved.</summary>
    private string _kept = "";

    private static DDioramaStageInfoCache Cache => DApplicationVorna.At<DDioramaStageInfoCache>();
    /// <summary>Where both dialogs open. It ends with a slash.</summary>
    private static string DefaultFolder => Directory.CreateDirectory(Path.Combine(Storage.DataFolder, "Bundles", "Diorama/")).FullName;

    public void Initialize(DDioramaStageEditor editor)
    {
        _editor = editor;
        _newBtn.OnClickAddListener(OnClickNewBtn);
        _saveBtn.OnClickAddListener(OnClickSave);
        _loadBtn.OnClickAddListener(OnClickLoad);
        _runBtn.OnClickAddListener(OnClickRun);
        _newBtn.Interactable = _loadBtn.Interactable = true;
        editor.OnRemoveStage += () => _cachedSavePath = _status.Text = "";   // Otherwise Shift+S would save the next home over this one.
        // Load doesn't set _kept itself, so it depends on this event for the text to compare with.
        editor.OnNewStage += () => _kept = HomeText;
        editor.OnLoadStage += () =>
        {
            // OnClickLevelBtn adds one, so index 12 edits level 13.
            editor.LandLevelViewPanel.OnClickLevelBtn(LevelIndexAfterLoad);
            editor.EnableGridFollower(false);
        };
        Loop.MayQuit = MayQuit;
    }

    /// <summary>
    /// The loop's hook is static and would otherwise go on calling this panel after its end.
    /// </summary>
    protected override void OnDestroyed() => Loop.MayQuit = null;

    /// <summary>
    /// Compares texts instead of tracking edits, so a change that is undone by hand counts as none.
    /// Each call exports the whole home.
    /// </summary>
    private bool HasChanges => _editor.Stage != null && HomeText != _kept;

    private string HomeText => StageFile.TextToCompare(_editor.ExportCurrentStageData());

    /// <summary>Goes on; if the home has changes that aren't saved, only when the designer agrees.</summary>
    public void BeforeLosingChanges(Action goOn)
    {
        if (HasChanges) _filePicker.ConfirmDropping(goOn);
        else goOn();
    }

    private bool MayQuit()
    {
        if (!HasChanges) return true;
        // The present quit is refused at once while the question is open; if the designer agrees,
        // Loop.Quit is called from there.
        BeforeLosingChanges(Loop.Quit);
        return false;
    }

    /// <summary>Restores the file path after a return from the runner.</summary>
    public void ResumeFile()
    {
        // Call this once the home is rebuilt: OnRemoveStage empties the path, and OnNewStage would
        // replace _kept with the present text and so hide changes made before the run.
        _cachedSavePath = _status.Text = Cache.StageFile;
        _kept = Cache.KeptStage;
    }

    public void WriteCoord(int x, int y) => (_coordX.Text, _coordY.Text) = ($"X : {x}", $"Y : {y}");

    public void ShowStatus(string text) => _status.Text = text;

    public void OnClickNewBtn() => BeforeLosingChanges(() =>
    {
        _editor.RemoveStage();
        _editor.ChangeEditStep(DDioramaStageEditor.LandStep);
    });

    public void OnClickSave()
    {
        if (_editor.Stage == null) return;
        string proposed = $"{DefaultFolder}stageInfo.{StageFile.Ending}";
        _filePicker.Ask(new("Save DioramaStageInfo File", proposed, StageFile.Ending, IsForSaving: true), Save);
    }

    public void OnClickLoad() => BeforeLosingChanges(() =>
        _filePicker.Ask(new("Load StageData File", DefaultFolder, StageFile.Ending, IsForSaving: false), Load));

    public void OnClickRun()
    {
        // No question about unsaved changes is needed here, because the home and its kept text
        // both travel in Cache.
        if (_editor.Stage == null) return;
        (Cache.StageData, Cache.PlayLevel) = (_editor.ExportCurrentStageData(), _editor.CurEditLevel);
        (Cache.StageFile, Cache.KeptStage) = (_cachedSavePath, _kept);
        Scenes.Load(ToolScene.StageRunner);
    }

    public void Save(string path)
    {
        if (_editor.Stage == null || path == "") return;
        try { StageFile.Write(path, _editor.ExportCurrentStageData()); }
        catch (Exception error) when (IsFileError(error))
        {
            // The path and _kept stay as they were, so the home still counts as changed after a
            // failed save.
            ShowError($"{Path.GetFileName(path)} could not be saved.", error.Message);
            return;
        }
        (_cachedSavePath, _status.Text) = (path, $"Saved {path}");
        _kept = HomeText;
    }

    public void Load(string path)
    {
        DioramaStageData plan;
        // The file is read and checked before the editor is touched, so an unreadable file leaves
        // the open home as it is.
        try { plan = StageFile.Read(path); }
        catch (Exception error) when (error is JsonException || IsFileError(error))
        {
            ShowError($"{Path.GetFileName(path)} {(error is JsonException ? "is not a stage file" : "could not be read")}.", error.Message);
            return;
        }
        if (!_editor.LoadStage(plan))
        {
            ShowError($"{Path.GetFileName(path)} could not be built.", "The log says why.");
            return;
        }
        // The path and the status are set only after LoadStage, because the OnRemoveStage handler
        // empties both.
        Cache.StageName = Path.GetFileNameWithoutExtension(path);
        (_cachedSavePath, _status.Text) = (path, $"Loaded {path}");

        // The ?? applies to the whole sum, as + binds tighter: a record with two children counts
        // 3, and a null record counts 0 because 1 + null is null.
        int planned = plan.cellObjDatas.Concat(plan.landBoneAttachedObjDatas).Sum(record => 1 + record?.childObjDatas.Count ?? 0);
        if (planned - _editor.PlacedEnvObjects.Count is > 0 and var lost)
            ShowError($"{lost} of its objects could not be built.", "Saving leaves them out; the log names them.");
    }

    /// <summary>
    /// ArgumentException belongs here because file calls throw it for a malformed path. Other
    /// errors pass through, apart from the JsonException that Load handles itself.
    /// </summary>
    private static bool IsFileError(Exception error) => error is IOException or UnauthorizedAccessException or ArgumentException;

    private void ShowError(string what, string why)
    {
        _status.Text = $"{what} {why}";
        DDioramaStageEditor.ShowMessage(what);
    }

    protected override void OnFrame()
    {
        // Frames may come before Initialize has set the editor.
        if (_editor == null) return;
        _saveBtn.Interactable = _runBtn.Interactable = _editor.Stage != null;
        if (!Input.IsHeld(Key.Shift) || _filePicker.IsOpen) return;
        if (Input.IsPressed(Key.N)) OnClickNewBtn();
        if (Input.IsPressed(Key.S))
        {
            // The message is all that happens in this case, since Save returns on an empty path.
            if (_cachedSavePath == "") _status.Text = "Not saved: there is no file yet. Press Save.";
            Save(_cachedSavePath);
        }
        if (Input.IsPressed(Key.L)) OnClickLoad();
        if (Input.IsPressed(Key.R)) OnClickRun();
    }
}
