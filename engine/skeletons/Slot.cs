namespace Vorna.Engine;

/// <summary>A slot of a skeleton instance.</summary>
public sealed class Slot
{
    private readonly Skeleton _skeleton;

    internal Slot(Skeleton skeleton, SlotData data, int index, Bone bone) => (_skeleton, Data, Index, Bone) = (skeleton, data, index, bone);

    public SlotData Data { get; }
    public int Index { get; }
    public Bone Bone { get; }
    public string Name => Data.Name;

    /// <summary>Set by animations, unless <see cref="IgnoresColorKeys"/> is true.</summary>
    public Color Color;
    /// <summary>Multiplies the slot's colour, whatever the animations do.</summary>
    public Color Tint = Color.White;
    public Attachment? Attachment;
    public bool IgnoresColorKeys, IgnoresAttachmentKeys;

    public void SetToSetupPose()
    {
        Color = Data.Color;
        Attachment = _skeleton.FindAttachment(Index, Data.Attachment);
    }
}
