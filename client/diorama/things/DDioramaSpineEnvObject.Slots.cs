using Vorna.Engine;

namespace Vorna;

// Which parts of an object each step adds, and how they appear.
public sealed partial class DDioramaSpineEnvObject
{
    /// <summary>For each step with an animation of its own, the slots that show.</summary>
    public OrderedDictionary<int, List<string>> ActiveSlotsDict { get; } = [];
    /// <summary>For each step, the slots that the previous step doesn't have.</summary>
    public Dictionary<int, List<Slot>> NewSlotsDict { get; } = [];

    /// <summary>At the step at which the object first appears, all of its slots are new.</summary>
    private IReadOnlyList<Slot> NewSlots =>
        Level == _curStep ? Model.GetSlots() : NewSlotsDict.GetValueOrDefault(_curStep) ?? [];

    public void AnalyzeActiveSlot()
    {
        ActiveSlotsDict.Clear();
        NewSlotsDict.Clear();
        var slots = Model.GetSlots();
        foreach (var animation in SkeletonDataAsset.Animations)
        {
            int step = ConvertAnimNameToStep(animation.Name);
            if (step < 0) continue;
            ActiveSlotsDict.TryAdd(step, [.. slots.Where(slot => slot.Data.Attachment != null).Select(slot => slot.Name)]);
            foreach (var keys in animation.AttachmentTimelines)
                if (keys.Names is [null, ..]) ActiveSlotsDict[step].Remove(slots[keys.Slot].Name);
        }
        List<string> before = [];
        foreach (var (step, names) in ActiveSlotsDict)
        {
            NewSlotsDict[step] = [.. names.Except(before).Select(name => Model.Skeleton!.FindSlot(name)!)];
            before = names;
        }
    }

    public Routine DoAppearNewSlots(float duration, Action? finish) => StartRoutine(AppearSlots(NewSlots, duration, finish));

    public IEnumerator<Wait> AppearSlots(IReadOnlyList<Slot> slots, float duration, Action? finish) =>
        TintOverTime(slots, duration, elapsed => Color.White.WithAlpha(elapsed / duration), finish);

    /// <summary>From black to white in one period, and back in the next.</summary>
    public IEnumerator<Wait> BlinkSlots(IReadOnlyList<Slot> slots, float period, float duration, Action? finish) =>
        TintOverTime(slots, duration, elapsed =>
        {
            float light = period > 0 ? 1 - MathF.Abs(elapsed / period % 2 - 1) : 1;
            return new Color(light, light, light);
        }, finish);

    /// <summary>A hidden slot stays hidden even if an animation shows it.</summary>
    public void ShowSlot(Slot slot, bool flag)
    {
        slot.IgnoresAttachmentKeys = !flag;
        slot.Attachment = flag ? Model.Skeleton!.FindAttachment(slot.Index, slot.Data.Attachment) : null;
    }

    private static IEnumerator<Wait> TintOverTime(IReadOnlyList<Slot> slots, float duration, Func<float, Color> tintAt, Action? finish)
    {
        try
        {
            for (float elapsed = 0; duration > 0 && elapsed <= duration; elapsed += Clock.Delta)
            {
                Tint(slots, tintAt(elapsed));
                yield return Wait.Frame;
            }
        }
        finally { Tint(slots, Color.White); }
        finish?.Invoke();
    }

    private static void Tint(IReadOnlyList<Slot> slots, Color color)
    {
        foreach (var slot in slots) slot.Tint = color;
    }

    // Agreed names that nothing uses at present.
    public Routine DoBlinkNewSlots(float period, float duration, Action? finish) =>
        StartRoutine(BlinkSlots(NewSlots, period, duration, finish));

    public void SlotHideAll()
    {
        foreach (var slot in Model.GetSlots()) ShowSlot(slot, false);
    }
}
