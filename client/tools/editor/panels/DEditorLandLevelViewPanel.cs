using Vorna.Engine;

namespace Vorna;

/// <summary>Chooses what is edited: the land, or one step of the home.</summary>
public sealed class DEditorLandLevelViewPanel : Component
{
    [Wired] private Button _landToggle = null!;
    [Wired] private Transform _levelBtnsRoot = null!;
    /// <summary>Shown while the edit level is above the home's last step, as it is after loading.</summary>
    [Wired] private GameObject _overviewHint = null!;

    private LevelButtons _levelBtns = null!;
    private DDioramaStageEditor _editor = null!;
    private DEditorPlacedObjectPanel _placedObjectView = null!;

    public void Initialize(DDioramaStageEditor editor, DEditorPlacedObjectPanel placedView)
    {
        (_editor, _placedObjectView) = (editor, placedView);
        _landToggle.Clicked += () => editor.ChangeEditStep(DDioramaStageEditor.LandStep);
        _levelBtns = new(_levelBtnsRoot, OnClickLevelBtn);
        editor.OnRemoveStage += () =>
        {
            _levelBtns.Mark(null);
            _overviewHint.SetActive(false);
        };
    }

    /// <param name="index">One less than the level.</param>
    public void OnClickLevelBtn(int index)
    {
        if (_editor.Stage == null) return;
        _levelBtns.Mark(index);
        _overviewHint.SetActive(index >= DDioramaStage.MaxStep);
        _editor.ChangeEditStep(DDioramaStageEditor.LevelStep);
        _editor.ChangeEditLevel(index + 1);
        _editor.ShowEditLevel();
        _placedObjectView.GeneratePlacedObjsView();
    }

    // The land comes first here, so the digit 1 is level 2.
    protected override void OnFrame()
    {
        if (DDioramaStageEditor.IsPointerOnPanel) return;
        if (Input.IsPressed(Key.D0)) _editor.ChangeEditStep(DDioramaStageEditor.LandStep);
        if (LevelButtons.PressedDigit is { } digit) OnClickLevelBtn(LevelButtons.ShiftedPosition ?? digit);
    }
}
