/*
 * Shows a round's number and exactly one of three looks, both driven by DMissionToyRound. The
 * number is written to two labels, so it stays right when the state changes.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>One day on the track of wishes.</summary>
public sealed class DMissionToyRoundItem : Component
{
    public enum State { NONE = -1, NOT_YET, CURRENT, CLEAR, COUNT }

    [Wired] private GameObject _notYet = null!, _current = null!, _clear = null!;
    [Wired] private Label _notYetNum = null!, _currentNum = null!;

    public void SetNum(int round) => _notYetNum.Text = _currentNum.Text = $"{round}";

    /// <summary>
    /// NONE and COUNT match none of the three, so they would hide everything.
    /// </summary>
    public void SetInfo(State state)
    {
        _notYet.SetActive(state == State.NOT_YET);
        _current.SetActive(state == State.CURRENT);
        _clear.SetActive(state == State.CLEAR);
    }
}
