namespace Vorna.Engine;

/// <summary>One set of clothes: which attachment a slot shows under a name.</summary>
public sealed class Skin(string name)
{
    readonly Dictionary<(int Slot, string Name), Attachment> attachments = [];

    public string Name { get; } = name;
    public IReadOnlyDictionary<(int Slot, string Name), Attachment> Attachments => attachments;

    public void Add(int slot, Attachment attachment) => attachments[(slot, attachment.Name)] = attachment;

    public Attachment? Find(int slot, string name) => attachments.GetValueOrDefault((slot, name));
}
