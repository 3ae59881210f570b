/*
 * Shows the popups and widgets around homes that grow. Most pages take a toy from MadeUp.Builder,
 * whose second argument they vary to get an earlier or later state, and pass it or its diorama to
 * one popup. Two pages wrap their data in a DResponse instead, as their popups are opened with a
 * response. HomeWidgetsPage opens no popup: it loads prefabs and places them on the ground itself.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna.Gallery;

public sealed class HomePreviewPage : GamePopupPage
{
    public override string About => "a home over the whole screen";

    protected override void Open() => DDioramaPreviewPopup.Address.Open()!.SetupPreview(MadeUp.Builder(5, 4), DioramaPreviewPopupType.OK);
}

public sealed class HomeGrowsPage : GamePopupPage
{
    public override string About => "a home grows by a step; \"last\" finishes it";

    /// <summary>
    /// The word "last" passes 5 to Builder, the same number that HomePreviewPage pairs with the OK
    /// type; without it 3 is passed, which leaves steps to go.
    /// </summary>
    protected override void Open() => DDioramaPreviewPopup.Address.Open()!
        .SetupPreview(MadeUp.Builder(5, Words.Contains("last") ? 5 : 3), DioramaPreviewPopupType.StepUp);
}

public sealed class HomeQuestionPage : GamePopupPage
{
    public override string About => "the question before a home grows";

    protected override void Open()
    {
        // One toy feeds both calls below, so the home shown and the rewards listed belong
        // together.
        var toy = MadeUp.Builder(5, 3);
        var popup = DStepUpPopup.Address.Open()!;
        popup.ShowHome(toy);
        popup.ShowReward(MadeUp.StepRewards(toy.diorama), toy);
    }
}

public sealed class HomeStepsPage : GamePopupPage
{
    public override string About => "what each step of a home brings";

    protected override void Open() => DStepRewardPopup.Address.Open(MadeUp.StepRewards(MadeUp.Builder(5, 3).diorama));
}

public sealed class HomeNoticePage : GamePopupPage
{
    public override string About => "the lobby's notice that homes can grow";

    /// <summary>
    /// The popup's data comes in two places: the candidates in customMessage, and the notify with
    /// its count in the list of response messages.
    /// </summary>
    protected override void Open() => DStepUpNotiPopup.Address.Open(new DResponse
    {
        customMessage = new DStepUpNotiPopup.StepUpCandidateInfo { candidates = [MadeUp.Builder(5, 2)] },
        responseMessage = { new DioramaStepUpNotify { stepUpCount = 2 } },
    });
}

public sealed class StonesPage : GamePopupPage
{
    public override string About => "the player's magic stones";

    protected override void Open()
    {
        // The position decides the stone: index 0 belongs to element 1, so 1250 at index 3 becomes
        // the count of element 4. Each added count needs an element with the next number, or the
        // lookup below fails on null. The values include zero and both sides of the step from
        // 99998 to 99999.
        int[] counts = [42, 0, 7, 1250, 99998, 99999, 18, 3];
        var items = GameData.ItemDescriptorManager;
        var stones = counts.Select((count, i) => new StepUpDioramaElement
        {
            elementId = items.GetElement(i + 1)!.Id,
            elementCount = count,
        });
        DDioramaElementPopup.Address.Open(
            new DResponse { responseMessage = { new EnterDioramaInven { stepUpDioramaElementList = [.. stones] } } });
    }
}

public sealed class HomeWidgetsPage : Page
{
    public override string About => "tiles of toys that build, a home in a picture, and thumbnails: S shows one, A writes all";

    public override void Show(RectTransform ground)
    {
        MadeUp.Player();
        var tiles = Resources.Load<GameObject>("Prefabs/UI/Popup/CharacterManagement/DioramaInvenList")!.Instantiate(ground);
        tiles.Transform.LocalPosition = new(0, 272, 0);
        var list = tiles.GetBelow<DDioramaInvenListBox>()!;
        list.Initialize();
        // The result is dropped, as the loop below reads the toys from the player's own data; the
        // call therefore has to come before it.
        MadeUp.Builder(5, 3);
        foreach (var toy in User.RPCharacterInfo.CurrentValue.characterList)
            list.AddItem(new(new VORNA.Network.StepUpDiorama
            {
                characterId = toy.id,
                characterLevel = toy.curLevel,
                needElementCount = toy.diorama.needElementCount,
            }));
        // The title takes the list's own count, so it is set after the last tile has been added.
        list.SetInvenTitleCount(list.ItemCount);

        var picture = new GameObject("Viewer", ground, new RectTransform(0, -160, 288, 288)).Add<RawImage>();
        // The viewer sits on the same object as the RawImage it is given to draw in.
        picture.GameObject.Add<DDioramaUIViewer>().Initialize(12, picture);
        Resources.Load<GameObject>("Prefabs/Etc/DioramaSnapShots")!.Instantiate(ground).Transform.LocalPosition = new(0, -432, 0);
    }
}
