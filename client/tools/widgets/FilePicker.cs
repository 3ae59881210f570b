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

    private Action<string>? _onChosen;
    private string _folder = "";

    public bool IsOpen => _onChosen != null;

    protected override void OnCreated()
    {
        _path.Submitted += _ => AnswerTyped();
        _okBtn.OnClickAddListener(AnswerTyped);
        _cancelBtn.OnClickAddListener(() => Answer(null));
    }

    /// <param name="onChosen">Not called when the dialog is cancelled.</param>
    public void Ask(FileDialogOptions question, Action<string> onChosen)
    {
        if (IsOpen) return;
        _onChosen = onChosen;
        FileDialog.Show(question, file => this.Alive()?.Answer(file), reason => this.Alive()?.Prompt(question, reason));
    }

    private void Prompt(FileDialogOptions question, string reason)
    {
        Log.Message($"The system's file dialog can't be shown: {reason}");
        _folder = Path.GetDirectoryName(question.Place) ?? "";
        _title.Text = $"{question.Title}\n<size=14>A whole path, or a name in {_folder}</size>";
        _prompt.SetActive(true);
        _path.SetSilently(Path.GetFileName(question.Place));
        _path.Focus();
    }

    private void AnswerTyped() => Answer(_path.Value.Trim() is { Length: > 0 } typed ? Path.Combine(_folder, typed) : null);

    private void Answer(string? file)
    {
        var onChosen = _onChosen;
        _onChosen = null;
        _prompt.SetActive(false);
        if (file != null) onChosen?.Invoke(file);
    }
}
