/*
 * Shows the board of orders in several states, and the smaller popups around it. OrderBoardPage
 * makes up the player, serves the board and then opens the popup, which gets no data directly; a
 * derived page therefore supplies only Board. The unlock, full box and change pages open their
 * popups without a board. OrdersConfirmPage lets the base open the board and then uncovers a panel
 * inside it.
 */
using VORNA.Network;

namespace Vorna.Gallery;

public abstract class OrderBoardPage : GamePopupPage
{
    protected abstract CompanyMissionInfo Board { get; }

    protected override void Open()
    {
        MadeUp.Player();
        // The board has to be served before the popup opens, since Open passes it nothing.
        MadeUp.ServeOrders(Board);
        DCompanyMissionPopup.Address.Open();
    }
}

public sealed class OrdersPage : OrderBoardPage
{
    public override string About => "a running order, with finished ones to its left and closed ones to its right";
    protected override CompanyMissionInfo Board => MadeUp.OrderBoard(running: 3);
}

public sealed class OrdersDoorsPage : OrderBoardPage
{
    public override string About => "no order has been started";
    protected override CompanyMissionInfo Board => MadeUp.OrderBoard(running: 0);
}

public sealed class OrdersDonePage : OrderBoardPage
{
    public override string About => "all orders are done";
    /// <summary>
    /// Only the map of order sets is taken over from the made-up board; the rest keeps its
    /// defaults, so no running order is carried along.
    /// </summary>
    protected override CompanyMissionInfo Board => new() { missionSetMap = MadeUp.OrderBoard(running: 11).missionSetMap };
}

public sealed class OrdersRewardsPage : OrderBoardPage
{
    public override string About => "the last boxes of an order are claimed, then their lines, then the order";
    /// <summary>
    /// The pattern has five groups of three marks, and 3 of the 15 are "f"; these give the state of
    /// the boxes in the running order.
    /// </summary>
    protected override CompanyMissionInfo Board => MadeUp.OrderBoard(running: 2, "ppp ppf ppp pff ppp");
}

public sealed class OrdersUnlockedPage : GamePopupPage
{
    public override string About => "the workshop takes orders now";

    protected override void Open() => DCompanyMissionUnlockNoticePopup.Address.Open();
}

public sealed class OrdersBoxFullPage : GamePopupPage
{
    public override string About => "the lobby's notice of a full box";

    protected override void Open() => DCompanyMissionCompleteNotiPopup.Address.Open();
}

public sealed class OrdersChangePage : GamePopupPage
{
    public override string About => "the question before another order is started";

    protected override void Open() => DCompanyMissionSetChangePopup.Address.Open();
}

public sealed class OrdersConfirmPage : OrderBoardPage
{
    public override string About => "the panel that offers to open a full box, which the game itself keeps hidden";
    protected override CompanyMissionInfo Board => MadeUp.OrderBoard(running: 3);

    protected override void Open()
    {
        base.Open();
        // The base has to have opened the popup, or StaticInstance has none to search. The panel
        // is hidden, so the search must include inactive objects.
        var panel = DCompanyMissionPopup.StaticInstance!.GetBelow<DCompanyMissionRewardConfirmUI>(inactive: true)!;
        // The handler is set before the panel shows, and confirming here only hides it again.
        panel.OnConfirm = () => panel.GameObject.SetActive(false);
        panel.GameObject.SetActive(true);
    }
}
