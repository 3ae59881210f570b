/*
 * Shows tabs, and drives page dots and two gauges from one shared counter. Show calls Advance once
 * so that the widgets start with a value, and the button calls it again for each press.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class PagingPage : Page
{
    private const int Steps = 5;

    public override string About => "tabs, page dots and gauges";

    public override void Show(RectTransform ground)
    {
        LocalTables.Apply();
        Kit.Frame(ground, "Tabs and gauges");
        Kit.Picture(ground, "panels/sheet", Kit.At(8, 208, 624, 560));
        var tabs = Put<Tabs>("Tabs", 172);
        tabs.Items = [new Tab { Name = "Offers" }, new Tab { Name = "Rubies" }, new Tab { Name = "Coins" }];
        tabs.Init();
        var (dots, bar, steps) = (Put<DPaginator>("PageDots", 300), Put<DSlicedGauge>("Gauge", 400), Put<DStepGauge>("StepGauge", 500));
        int step = 1;
        Advance();
        Kit.Button(ground, "main", "One more", Kit.At(128, 600, 384, 112), Advance);

        void Advance()
        {
            // Runs through 0 to 5 and back to 0, which is why there are six dots for five steps.
            // The first call turns 1 into 2.
            step = (step + 1) % (Steps + 1);
            dots.MarkPage(step, Steps + 1);
            // Without the cast, 2 / 5 would be 0 instead of 0.4.
            bar.Fill((float)step / Steps);
            steps.FillStep(step, Steps, true);
        }

        T Put<T>(string name, float y) where T : Component =>
            Resources.Load<GameObject>("Kit/" + name)!.Instantiate(Kit.Box(ground, "Place", Kit.At(320, y, 0, 0)).Transform).GetBelow<T>()!;
    }
}
