using Vorna.Engine;
using Vorna.Protocol;
using static Vorna.Protocol.VORNA_ENUM_CharacterGacha;

namespace Vorna;

/// <summary>The name and pictures of a kind of capsule, for its button, banner and purchase confirmation.</summary>
/// <param name="Place">Its position among the buttons.</param>
/// <param name="Capsule">Prefix and suffix of the sprite names of its two halves.</param>
public sealed record GachaLook(
    int Place, string? TitleKey, string? SloganKey, string Button, string? Frame, string TimeColor, (string Kind, string Colour) Capsule)
{
    private static readonly GachaLook Unknown = new(10, null, null, "Btn_Com_Gacha_Off_001", null, "4A2C5E", ("plain", "_White"));

    private static readonly Dictionary<VORNA_ENUM_CharacterGacha, GachaLook> Looks = new()
    {
        [SELECT] = new(0, "All_Gacha_Button_PremiumGacha2", "All_Gacha_Slogan_Chosen",
            "Btn_Com_Gacha_Red_001", "Frame_Com_Gacha_BannerTitle_Red_001", "820E04", ("rare", "")),
        [PICKUP] = new(1, "All_Gacha_Button_PremiumGacha3", "All_Gacha_Slogan_Star",
            "Btn_Com_Gacha_Purple_001", "Frame_Com_Gacha_BannerTitle_Purple_001", "7A0A7D", ("royal", "")),
        [PREMIUM] = new(2, "All_Gacha_Button_PremiumGacha1", "All_Gacha_Slogan_Toy",
            "Btn_Com_Gacha_BlueGreen_001", "Frame_Com_Gacha_BannerTitle_BlueGreen_001", "0A5957", ("plain", "_Green")),
    };

    public string Title => Text(TitleKey);
    public string Slogan => Text(SloganKey);

    public static GachaLook Of(VORNA_ENUM_CharacterGacha type) => Looks.GetValueOrDefault(type, Unknown);

    /// <param name="half">"top" or "bottom".</param>
    public Sprite? CapsuleHalf(string half) => Resources.Load<Sprite>($"capsules/capsule/{Capsule.Kind}-{half}{Capsule.Colour}");

    /// <summary>Shows the icon of the capsule's currency. Real money has no icon.</summary>
    public static void ShowCurrency(Image icon, VORNA_ENUM_ProductPrice currency)
    {
        string? sprite = currency switch
        {
            VORNA_ENUM_ProductPrice.RUBY => "Item_Com_BtnMoney_Ruby_001",
            VORNA_ENUM_ProductPrice.COIN => "Icon_Com_BtnMoney_Coin_001",
            VORNA_ENUM_ProductPrice.PREMIUM_GACHA_TICKET => "Item_Com_BtnMoney_Ticket_Gacha_001",
            _ => null
        };
        icon.GameObject.SetActive(sprite != null);
        if (sprite != null) DSpriteUtil.SetSprite(icon, EDAssetBundle.SpriteAtlasCommonUI, sprite);
    }

    private static string Text(string? key) => key == null ? "" : StringDescriptor.GetString(key);
}
