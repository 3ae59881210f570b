/*
 * Uses its list as the steps of a routine: each element is yielded in turn, and the base class
 * starts it and waits until it is done or stopped. The list outlives a run, so the sequence can
 * start again; Dispose empties it.
 */
namespace M;

/// <summary>Runs routines one after another.</summary>
public sealed class MCoroutineSequencce : MCoroutine
{
    public List<IMCoroutine> sequencceList { get; } = [];

    public MCoroutineSequencce AddCoroutine(params IMCoroutine[] routines) => Change("add", () => sequencceList.AddRange(routines));

    public override void Dispose()
    {
        base.Dispose();
        sequencceList.Clear();
    }

    /// <summary>
    /// A new enumerator for each start begins at the first routine.
    /// </summary>
    protected override void StartAdditional() => Steps = sequencceList.Cast<MCoroutine>().GetEnumerator();
    protected override void StopAdditional() => Steps = null;

    private MCoroutineSequencce Change(string verb, Action change)
    {
        // A list enumerator throws once its list has changed, so changes are refused, with a
        // warning, while running.
        if (IsProcessing) Vorna.Debug.LogWarning($"CoroutineSequencce can't {verb} during processing");
        else change();
        return this;
    }

    // Agreed names that nothing uses at present.
    public MCoroutineSequencce RemoveCoroutine(IMCoroutine routine) => Change("remove", () => sequencceList.Remove(routine));
    public MCoroutineSequencce RemoveCoroutineAt(int index) => Change("remove", () => sequencceList.RemoveAt(index));

    public MCoroutineSequencce RemoveCoroutineAll(IMCoroutine routine) =>
        Change("remove", () => sequencceList.RemoveAll(entry => entry == routine));
}
