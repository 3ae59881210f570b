/*
 * Shows the bar with level, hearts, coins and rubies, filled with fixed sample amounts. Pressing
 * an icon shows its bubble together with the object that closes it again.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class TopBarPage : Page
{
    public override string About => "level, hearts, coins and rubies above every scene";

    public override void Show(RectTransform ground)
    {
        Kit.Picture(ground, "ground", RectTransform.Filling()).TakesTouches = false;
        Kit.IconButton(ground, "quiet", "back", 16, 1024, () => Pages.Open("menu"));
        var bar = Resources.Load<GameObject>("Prefabs/UI/CommonUI_Canvas")!.Instantiate().Get<DCommonUI>()!.GameObject.Find("TopUI")!;
        foreach (var (name, amount) in new[] { ("Level/Amount", "27"), ("Heart/Icon/Amount", "4"), ("Heart/RemainTime", "12:48"), ("Coin/Amount", "12,400"), ("Ruby/Amount", "85") })
            bar.Find(name)!.Get<Label>()!.Text = amount;
        // The paths are built from these names: "Coin" leads to "Coin/Icon", "CoinBubble" and
        // "CoinBubbleClose". The prefab must keep to this pattern.
        foreach (string name in new[] { "Level", "Heart", "Coin", "Ruby" })
        {
            // Declared inside the loop, so each pair of handlers keeps its own bubble and closer.
            GameObject bubble = bar.Find(name + "Bubble")!, close = bar.Find(name + "BubbleClose")!;
            void Show(bool shows)
            {
                bubble.SetActive(shows);
                close.SetActive(shows);
            }
            bar.Find(name + "/Icon")!.Get<Button>()!.Clicked += () => Show(true);
            close.Get<Button>()!.Clicked += () => Show(false);
        }
    }
}
