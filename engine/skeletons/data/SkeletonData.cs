namespace Vorna.Engine;

/// <summary>The immutable data that all instances of a skeleton share: bones, slots in drawing order, skins and animations.</summary>
public sealed class SkeletonData
{
    public required string Name { get; init; }
    /// <summary>Size of one unit of the drawing in the skeleton's space.</summary>
    public float Unit { get; init; } = 1;
    /// <summary>Parents come before their children.</summary>
    public required IReadOnlyList<BoneData> Bones { get; init; }
    public required IReadOnlyList<SlotData> Slots { get; init; }
    /// <summary>The first one is the fallback for the others.</summary>
    public required IReadOnlyList<Skin> Skins { get; init; }
    public required IReadOnlyList<SkeletonAnimation> Animations { get; init; }
    /// <summary>The default crossfade between animations, in seconds.</summary>
    public float BlendTime { get; init; }

    public SkeletonAnimation? FindAnimation(string? name)
    {
        foreach (var animation in Animations)
            if (animation.Name == name) return animation;
        return null;
    }

    public Skin? FindSkin(string? name)
    {
        foreach (var skin in Skins)
            if (skin.Name == name) return skin;
        return null;
    }

    /// <summary>Assigns a sprite to every region; regions that aren't found stay empty.</summary>
    public void TakeSprites(Func<string, Sprite?> find)
    {
        foreach (var skin in Skins)
            foreach (var attachment in skin.Attachments.Values)
                if (attachment is PictureAttachment picture) picture.Sprite = find(picture.Region);
    }
}
