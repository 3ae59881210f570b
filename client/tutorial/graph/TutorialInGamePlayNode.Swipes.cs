using Vorna.Engine;

namespace Vorna;

// For a board with a solution: the finger shows it swipe by swipe, and after any other swipe the board is reset.
public sealed partial class TutorialInGamePlayNode
{
    /// <summary>Long enough to see what the swipe has done, and for a bite to reach the trick's button.</summary>
    private const float RetrySeconds = 1.2f;
    private const int FingerRow = 5, FingerColumn = 3;

    /// <summary>The solution. If there is one, no new blocks spawn.</summary>
    public List<Enum_Direction> Swipes = [];

    /// <summary>What the toy says after the first of several swipes, or when its button is full.</summary>
    [TextKey] public string ReadyStringKey = "";

    private int _swipeCount;
    private bool _isSwiping, _isWrong;
    private float _restTime;

    private void BeginSwipes()
    {
        (_swipeCount, _isSwiping, _isWrong) = (0, false, false);
        Board.IsValidCreateNextBlock = Swipes.Count == 0;
        if (Swipes.Count > 0) ShowSwipe();
    }

    private void ShowSwipe()
    {
        ShowOnBoard($"swipe_{Swipes[_swipeCount]}");
        TutorialSystem.SetToolTip(true, _swipeCount > 0 && ReadyStringKey != "" ? ReadyStringKey : TooltipStringKey);
    }

    private static void ShowOnBoard(string animation) =>
        TutorialSystem.PointAt(Board.FindField(FingerRow, FingerColumn)!.Transform, aniName: animation);

    private void FollowSwipes(float delta)
    {
        if (Swipes.Count == 0 || _isSkillButtonOn) return;
        bool wasSwiping = _isSwiping;
        _isSwiping = Stage.InputDirection != Enum_Direction.None;
        if (_isSwiping)
        {
            if (!wasSwiping) CountSwipe(Stage.InputDirection);
            _restTime = 0;
        }
        else if (!_isWrong && _swipeCount < Swipes.Count)
        {
            if (wasSwiping) ShowSwipe();
        }
        else if ((_restTime += delta) > RetrySeconds)
        {
            TutorialSystem.RemoveForceBlockAll();
            SetUpBoard();
        }
    }

    private void CountSwipe(Enum_Direction direction)
    {
        _isWrong |= _swipeCount >= Swipes.Count || direction != Swipes[_swipeCount];
        _swipeCount++;
        TutorialSystem.SetFingerActive(false);
    }
}
