/*
 * Turns game data such as rewards, prices, characters and text keys into what UI components show.
 * The methods keep no state of their own: each looks up a descriptor or sprite and writes the
 * result straight to the component it is given. Both item icon setters end in one private method
 * that also sizes the image, and the alpha helpers build on one another in the same way.
 */
using System.Globalization;
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>UI helpers for pictures, colours and texts. The animations are in DUIUtil.Motion.cs.</summary>
public static partial class DUIUtil
{
    /// <summary>
    /// Colour parts are divided by 255 to give the range 0 to 1, so 51 becomes 0.2.
    /// </summary>
    public const float COLOR_MAX_VALUE = 255, CHARACTER_THUM_SCALE = 0.9f;

    /// <summary>The icon of an item, or the toy itself.</summary>
    public static Sprite? GetItemIcon(Reward rewardData) => rewardData.rewardType == VORNA_ENUM_Reward.ITEM
        ? DSpriteUtil.GetSprite(EDAssetBundle.SpriteAtlasCommonUI, GameData.ItemDescriptorManager.Get(rewardData.idValue).ItemIcon)
        : GameData.CharacterDescriptorManager.Get(rewardData.idValue).Thumbnail;

    public static void SetItemIcon(Image image, Reward rewardData, bool isSetNative = false) =>
        SetIcon(image, GetItemIcon(rewardData), rewardData.rewardType == VORNA_ENUM_Reward.CHARACTER);

    /// <summary>
    /// The name is looked up in the common atlas even for a character's face; the flag affects only
    /// the size.
    /// </summary>
    public static void SetItemIcon(Image image, string iconName, bool isCharacterFace = false, bool isSetNative = false) =>
        SetIcon(image, DSpriteUtil.GetSprite(EDAssetBundle.SpriteAtlasCommonUI, iconName), isCharacterFace);

    /// <summary>
    /// Resizes the image to the sprite's own size, or 90% of it for a character: 100 by 100 becomes
    /// 90 by 90. A null icon is still assigned, but the rectangle keeps its earlier size.
    /// </summary>
    private static void SetIcon(Image image, Sprite? icon, bool isCharacter)
    {
        image.Sprite = icon;
        if (icon != null && image.Transform is RectTransform rect) rect.Size = icon.PointSize * (isCharacter ? CHARACTER_THUM_SCALE : 1);
    }

    /// <summary>The currency's icon beside a price.</summary>
    public static void SetPriceSprite(Image image, VORNA_ENUM_ProductPrice priceType, bool setNativeSize = false)
    {
        // A price type without an item descriptor leaves the image as it was.
        if (GameData.ItemDescriptorManager.Get(priceType) is { } item)
            DSpriteUtil.SetSprite(image, EDAssetBundle.SpriteAtlasCommonUI, item.ItemPaymenetIcon, setNativeSize);
    }

    public static void SetCharacterSpine(SkeletonGraphic graphic, int characterID, string anim)
    {
        graphic.Data = DSpineUtil.GetCharacterSkeletonDataAsset(GameData.CharacterDescriptorManager.Get(characterID).ResourceId);
        (graphic.Animation, graphic.Loop) = (anim, true);
    }

    public static void SetAlpha(IColored graphic, float alpha) => graphic.Color = graphic.Color.WithAlpha(alpha);
    /// <summary>
    /// Overwrites each alpha instead of multiplying it, so differences in transparency between the
    /// graphics are lost.
    /// </summary>
    public static void SetUINodeAlpha(Component component, float alpha) =>
        component.GetAllBelow<Graphic>().ForEach(graphic => SetAlpha(graphic, alpha));

    /// <summary>Sets the label to the key's text, if there is one.</summary>
    public static void BindText(TextBlock label, string stringKey)
    {
        if (!string.IsNullOrEmpty(stringKey) && StringDescriptor.GetString(stringKey) is { Length: > 0 } text)
            label.Text = text;
    }

    /// <summary>Arranges equally sized slots in a row centred on a point.</summary>
    public static void AdjustHorizontalLayout(List<RectTransform> slotList, Vector2 basePosition, float scale, float spacingX)
    {
        // Needs at least one slot, as the first sets the width for the row. With width 100,
        // spacing 20 and scale 0.5 the step is 60, so three slots land at -60, 0 and 60 from the
        // centre.
        float step = scale * (slotList[0].Width + spacingX);
        for (int i = 0; i < slotList.Count; i++)
            slotList[i].AnchoredPosition = basePosition + new Vector2(step * (i - (slotList.Count - 1) / 2f), 0);
    }

    /// <summary>Stops the player and shows the clip's first pose.</summary>
    public static void ResetAnimation(ClipPlayer player, string clip)
    {
        // An unknown clip leaves the player running as it was.
        if (player[clip] == null) return;
        player.Stop();
        player.Sample(clip, 0);
    }

    /// <summary>
    /// The format receives text that is already grouped, so "+{0}" turns 1200 into "+1,200", while
    /// numeric specifiers inside the braces have no effect.
    /// </summary>
    private static string NumberText(long value, string? textFormat)
    {
        string number = DStringUtil.CommaNumberText(value);
        return string.IsNullOrEmpty(textFormat) ? number : string.Format(CultureInfo.InvariantCulture, textFormat, number);
    }

    // Agreed names that nothing uses at present.
    public static void SetNativeSize(Image image, bool willNativeSize)
    {
        if (willNativeSize) image.SetNativeSize();
    }

    /// <param name="red">From 0 to 255, like the others.</param>
    public static void SetColor(IColored graphic, float red, float green, float blue) =>
        graphic.Color = new Color(red / COLOR_MAX_VALUE, green / COLOR_MAX_VALUE, blue / COLOR_MAX_VALUE);

    /// <summary>
    /// Drops the given colour's transparency, so set any alpha afterwards.
    /// </summary>
    public static void SetColor(IColored graphic, Color color) => graphic.Color = color.WithAlpha(1);
    public static void SetButtonAlpha(Button button, float alpha) => SetUINodeAlpha(button, alpha);

    /// <summary>The bounds may be in either order.</summary>
    public static double Clamp(double value, double start, double end) => Math.Clamp(value, Math.Min(start, end), Math.Max(start, end));
}
