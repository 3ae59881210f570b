/*
 * Shows the tutorial's popups outside their usual flow. TutorialPage prepares TutorialSystem and
 * then lets a routine enter one node after another, while TutorialPresentPage opens the closing
 * popup with a made-up reward.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class TutorialPage : GamePopupPage
{
    public override string About => "the tutorial's pages, one after another; a node's name, such as \"Choice\", stays at that one";

    private const float PageSeconds = 1;

    private Routine _turning;

    protected override void Open()
    {
        MadeUp.Player();
        TutorialSystem.SetCharacterIds([1, 4]);
        TutorialSystem.SelectCharacterID = 1;
        // The first word that begins with "CollectEvent" names the bundle, in exact case;
        // otherwise the first event's is taken.
        string bundle = Words.FirstOrDefault(word => word.StartsWith("CollectEvent", StringComparison.Ordinal)) ?? "CollectEvent_001";
        TutorialSystem.LoadTurtorial("TutorialCollectEvent", new DTutorialCollectEventAttribute { BundleName = bundle });
        // A routine left from an earlier opening is stopped, or two would turn the pages at once.
        _turning.Stop();
        _turning = Camera.Main!.StartRoutine(Turn());
    }

    private static IEnumerator<Wait> Turn()
    {
        // Ordering by name in ordinal order fixes the sequence whatever order the load returns.
        // ToList instantiates all the graphs before the first page is entered.
        var pages = Resources.LoadAll<GameObject>("Tutorial").OrderBy(graph => graph.Name, StringComparer.Ordinal)
            .SelectMany(graph => graph.Instantiate().GetAllBelow<TutorialPopupNode>()).ToList();
        // If no node has an asked name, all are shown in turn; a single match is entered once and
        // the routine ends there.
        var asked = pages.FindAll(page => Words.Contains(page.GameObject.Name));
        foreach (var page in asked.Count > 0 ? asked : pages)
        {
            page.OnEnter();
            yield return Wait.Seconds(PageSeconds);
        }
    }
}

public sealed class TutorialPresentPage : GamePopupPage
{
    public override string About => "the present at the end of the tutorial";

    protected override void Open()
    {
        var response = new DResponse();
        response.responseMessage.Add(new VORNA.Network.Request.RequestTutorialReward
        {
            rewardList = [MadeUp.Item(1, 300), MadeUp.Item(2, 20), MadeUp.Item(33)],
        });
        DTutorialCompletePopup.Address.Open(response);
    }
}
