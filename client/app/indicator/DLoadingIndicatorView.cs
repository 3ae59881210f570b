/*
 * Blocks input while a request runs or a timed pause lasts, and then calls the collected
 * callbacks. CheckIndicator starts the wait, and OnFrame moves it from Prepare, where only input
 * is blocked, through Ing, where the view shows, to End and back to None. EndIndicator merely sets
 * End, so the hiding and the callbacks happen in a later OnFrame.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The view of the wait indicator. At first it only blocks input, without showing anything.</summary>
public sealed class DLoadingIndicatorView : Component
{
    public enum EDIndicatorState { None, Prepare, Ing, End }

    private const float VisibleSeconds = 1, DotSeconds = 0.5f;

    [Wired] private float LOADING_CHECK_TIME = 3;
    [Wired] private DTextLabelController _loadingText = null!;
    [Wired] private Label _waitText = null!;
    [Wired] private GameObject _view = null!;

    private int _dotCount;
    private double _elaplseTime, _nextDot;
    private EDIndicatorState _state;
    private Action? _onComplete;
    private bool _isEndTime;

    /// <param name="endTime">Above 0 for a timed pause that shows immediately; otherwise it waits for a response.</param>
    /// <param name="complete">Called at the end.</param>
    public void CheckIndicator(float endTime, Action? complete)
    {
        // Added before the early return, so a caller that arrives during a timed pause is still
        // called back when that pause ends.
        _onComplete += complete;
        if (_isEndTime) return;   // requests and responses don't interrupt a timed pause
        GameObject.SetActive(true);
        _loadingText.GameObject.SetActive(false);
        _isEndTime = endTime > 0;
        _view.SetActive(_isEndTime);
        // A wait that is already showing keeps its start time when it turns into a timed pause.
        if (_isEndTime && _state == EDIndicatorState.Ing) return;
        _elaplseTime = Clock.Time;
        _state = _isEndTime ? EDIndicatorState.Ing : EDIndicatorState.Prepare;
    }

    public void EndIndicator()
    {
        if (!_isEndTime) _state = EDIndicatorState.End;
    }

    protected override void OnFrame()
    {
        if (Clock.Time >= _nextDot && _loadingText.GameObject.ActiveInHierarchy)
        {
            _nextDot = Clock.Time + DotSeconds;
            // Runs through 1, 2, 3, 4 and 0 dots, then starts again.
            _dotCount = (_dotCount + 1) % 5;
            _loadingText.text = "LOADING" + new string('.', _dotCount);
        }
        switch (_state)
        {
            case EDIndicatorState.Prepare when Clock.Time - _elaplseTime > LOADING_CHECK_TIME:
                _view.SetActive(true);
                _loadingText.GameObject.SetActive(true);
                _waitText.Text = StringDescriptor.GetString("All_Common_Words_Wait");
                _elaplseTime = Clock.Time;
                _state = EDIndicatorState.Ing;
                break;
            case EDIndicatorState.Ing when Clock.Time - _elaplseTime > VisibleSeconds:
                _elaplseTime = Clock.Time;
                // A wait for a response stays in Ing and looks again after each VisibleSeconds; an
                // open popup ends it.
                if (_isEndTime || DCommonTitlePopup.Address.IsOpen || DCommonPopup.Address.IsOpen) _state = EDIndicatorState.End;
                break;
            case EDIndicatorState.End:
                // Copied, and the fields reset, before the call, so a callback can start a new
                // wait without having it wiped or hidden here.
                var complete = _onComplete;
                (_state, _isEndTime, _onComplete) = (EDIndicatorState.None, false, null);
                GameObject.SetActive(false);
                complete?.Invoke();
                break;
        }
    }
}
