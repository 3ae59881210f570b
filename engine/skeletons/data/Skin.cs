/*
 * Maps a slot and an attachment's name to the attachment, so the same name can occur in several
 * slots.
 */
namespace Vorna.Engine;

/// <summary>A set of attachments, by slot and name.</summary>
public sealed class Skin(string name)
{
    private readonly Dictionary<(int Slot, string Name), Attachment> _attachments = [];

    public string Name { get; } = name;
    public IReadOnlyDictionary<(int Slot, string Name), Attachment> Attachments => _attachments;

    /// <summary>
    /// A second attachment with the same slot and name replaces the first.
    /// </summary>
    public void Add(int slot, Attachment attachment) => _attachments[(slot, attachment.Name)] = attachment;

    public Attachment? Find(int slot, string name) => _attachments.GetValueOrDefault((slot, name));
}
