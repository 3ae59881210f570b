/*
 * Holds one current state and passes the frame updates on to it.
 */
namespace Vorna;

public class DStateMachine
{
    public DStateBase? CurrState { get; set; }
    public DStateBase? PrevState { get; set; }

    public void SetState(DStateBase state)
    {
        if (state == CurrState) return;
        // While OnExit runs, both properties name the outgoing state; OnEnter already sees the new
        // one.
        PrevState = CurrState;
        CurrState?.OnExit();
        CurrState = state;
        state.OnEnter();
    }

    /// <summary>Called by the owner once a frame.</summary>
    public void Update() => CurrState?.OnUpdate();
}
