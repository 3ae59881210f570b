using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

// Names and icons of rewards. An unknown reward has no name and a gift icon.
public static partial class DUIUtil
{
    private const string UnknownRewardIcon = "Icon_Item_Gift";

    /// <summary>The amounts from which each picture of a currency pile is used, smallest first.</summary>
    private static readonly Dictionary<VORNA_ENUM_Item, (string Name, int[] From)> Heaps = new()
    {
        [VORNA_ENUM_Item.COIN] = ("coins", [2, 200, 500, 1000, 2000, 6000]),
        [VORNA_ENUM_Item.RUBY] = ("rubies", [2, 10, 20, 30, 50, 100]),
        [VORNA_ENUM_Item.HEART] = ("hearts", [2, 5, 10, 20, 30]),
    };

    /// <summary>The name of the item or the toy, in the player's language.</summary>
    public static string GetRewardName(Reward reward) =>
        GameData.ItemDescriptorManager.Get(reward) is { } item
            ? StringDescriptor.GetString(item.ItemName)
            : GetRewardCharacter(reward)?.Name ?? "";

    /// <summary>What the item is for, and how strong it is if it has a buff with a value.</summary>
    public static string GetItemDescription(DItemDescriptor item) =>
        GameData.BuffDescriptorManager.BuffDescriptorManager.Find(item.BuffId) is { BuffValue: not 0 } buff
            ? StringDescriptor.GetString(item.ItemDescription, buff.BuffValue)
            : StringDescriptor.GetString(item.ItemDescription);

    /// <summary>"X1,200".</summary>
    public static string GetRewardAmount(Reward reward) => $"X{DStringUtil.CommaNumberText(reward.rewardAmount)}";

    /// <summary>"Coins X1,200".</summary>
    public static string GetRewardTitle(Reward reward) => $"{GetRewardName(reward)} {GetRewardAmount(reward)}";

    /// <summary>For list rows: the item's icon or the toy's face, fitted into the image's rectangle.</summary>
    public static void SetRewardIcon(Image image, Reward reward) =>
        Fit(image, GetRewardCharacter(reward)?.ThumbnailFace ?? GetCommonIcon(GameData.ItemDescriptorManager.Get(reward)?.ItemIcon));

    /// <summary>For a reward shown on its own: a large picture, or a pile for large amounts, fitted into the image's rectangle.</summary>
    public static void SetRewardPicture(Image image, Reward reward)
    {
        var item = GameData.ItemDescriptorManager.Get(reward);
        if (GetRewardCharacter(reward) is { } character)
            Fit(image, character.Thumbnail);
        else if (item != null && Heaps.TryGetValue(item.ItemType, out var heap) && reward.rewardAmount >= heap.From[0])
            Fit(image, Resources.Load<Sprite>($"shop/goods/{heap.Name}-{heap.From.Count(from => from <= reward.rewardAmount)}"));
        else
            SetLargeIcon(image, item?.ItemIcon ?? UnknownRewardIcon);
    }

    /// <summary>An icon of the common atlas, in its large form where it has one.</summary>
    public static void SetLargeIcon(Image image, string iconName) =>
        Fit(image, Resources.Find<Sprite>($"rewards/large/{iconName}") ?? GetCommonIcon(iconName));

    private static DCharacterDescriptor? GetRewardCharacter(Reward reward) =>
        reward.rewardType == VORNA_ENUM_Reward.CHARACTER ? GameData.CharacterDescriptorManager.Find(reward.idValue) : null;

    private static Sprite? GetCommonIcon(string? name) =>
        DSpriteUtil.GetSprite(EDAssetBundle.SpriteAtlasCommonUI, name ?? UnknownRewardIcon);

    private static void Fit(Image image, Sprite? sprite) => (image.Sprite, image.KeepsAspect) = (sprite, true);
}
