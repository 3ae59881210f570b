using Vorna.Engine;

namespace Vorna;

public static class EventIcons
{
    private const EDAssetBundle Atlas = EDAssetBundle.Sprite_Event_Icon;

    public static void ShowOrders(Image image) => DSpriteUtil.SetSprite(image, Atlas, "Icon_CompanyMission_List_001");

    /// <summary>The icon that the server names; an event that this build doesn't know gets the usual one.</summary>
    public static void Show(Image image, string name)
    {
        var usual = DSpriteUtil.GetSprite(Atlas, "Icon_EventList_Default_001");
        image.Sprite = DSpritePackManager.Instance.Get($"{Atlas}", name) ?? usual;
    }
}
