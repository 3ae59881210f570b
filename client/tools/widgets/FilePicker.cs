using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Asks for a file with the system's dialog. If there is none, as in a run without a window, it shows a field for the path.
/// </summary>
public sealed class FilePicker : Component
{
    [Wired] private GameObject _prompt = null!;
    [Wired] private Label _title = null!;
    [Wired] private TextField _path = null!;
    [Wired] private Button _okBtn = null!, _cancelBtn = null!;

    private Action? _onOk;

    public bool IsOpen { get; private set; }

    protected override void OnCreated()
    {
        _path.Submitted += _ => AnswerOk();
        _okBtn.OnClickAddListener(AnswerOk);
        _cancelBtn.OnClickAddListener(Close);
    }

    /// <param name="onChosen">Not called when the dialog is cancelled.</param>
    public void Ask(FileDialogOptions question, Action<string> onChosen)
    {
        if (IsOpen) return;
        IsOpen = true;
        FileDialog.Show(question, file => this.Alive()?.Choose(question, file, onChosen), reason =>
        {
            Log.Message($"The system's file dialog can't be shown: {reason}");
            this.Alive()?.AskForPath(question, onChosen);
        });
    }

    /// <summary>Asks a question that has no file for an answer.</summary>
    public void Confirm(string question, Action onYes)
    {
        if (!IsOpen) Open(question, onYes, hasPath: false);
    }

    public void ConfirmDropping(Action goOn) => Confirm("This home has changes that aren't saved. Drop them?", goOn);

    private void AskForPath(FileDialogOptions question, Action<string> onChosen)
    {
        string folder = Path.GetDirectoryName(question.Place) ?? "";
        Open($"{question.Title}\n<size=14>A whole path, or a name in {folder}</size>", TakePath, hasPath: true);
        _path.SetSilently(Path.GetFileName(question.Place));
        _path.Focus();

        void TakePath()
        {
            if (_path.Value.Trim() is not { Length: > 0 } typed) return;
            string file = Path.Combine(folder, typed);
            if (question.IsForSaving && File.Exists(file)) ConfirmReplacing(file, onChosen);
            else Choose(question, file, onChosen);
        }
    }

    // Not every dialog adds the extension, and the open dialog hides files without it.
    private void Choose(FileDialogOptions question, string? file, Action<string> onChosen)
    {
        Close();
        if (file == null) return;
        bool lacksEnding = question.IsForSaving && !Path.HasExtension(file);
        if (lacksEnding) file = $"{file}.{question.Extension}";
        if (lacksEnding && File.Exists(file)) ConfirmReplacing(file, onChosen);
        else onChosen(file);
    }

    private void ConfirmReplacing(string file, Action<string> onChosen) =>
        Confirm($"{Path.GetFileName(file)} is there already. Replace it?", () => onChosen(file));

    private void Open(string title, Action onOk, bool hasPath)
    {
        (IsOpen, _onOk, _title.Text) = (true, onOk, title);
        _path.GameObject.SetActive(hasPath);
        _prompt.SetActive(true);
    }

    private void AnswerOk()
    {
        var onOk = _onOk;
        Close();
        onOk?.Invoke();
    }

    private void Close()
    {
        (IsOpen, _onOk) = (false, null);
        _prompt.SetActive(false);
    }
}
