using Vorna.Engine;

namespace Vorna;

/// <summary>Opens the orders with boxes and lines to claim, and answers their requests in the server's place.</summary>
public sealed class TestCompanyMission : Component
{
    [Wired] private Button _testBtn = null!;

    public void OnClickTest()
    {
        MadeUp.ServeOrders(MadeUp.OrderBoard(running: 3, "ppp pff pff ppp ppp"));
        DCompanyMissionPopup.Address.Open();
    }

    protected override void OnStarted() => _testBtn.OnClickAddListener(OnClickTest);
}
