/*
 * Loads the daily reset scene beside the gallery, then closes its shutter and opens it again two
 * seconds later.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class ShutterPage : Page
{
    public override string About => "the shutter between two days; it opens after two seconds";

    public override void Show(RectTransform ground)
    {
        Scenes.LoadBeside(VornaSceneName.DailyReset);
        Routines.Start(Move());
    }

    private static IEnumerator<Wait> Move()
    {
        yield return Wait.Until(() => Scenes.IsLoaded(VornaSceneName.DailyReset));
        // The door belongs to the loaded scene, so it can't be looked up before the wait ends.
        var shutter = Find.ByName("Door")!.Get<ClipPlayer>()!;
        shutter.Play("shut_down");
        yield return Wait.Seconds(2);
        shutter.Play("shut_open");
    }
}
