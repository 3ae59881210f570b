using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Opens the list of stones, with a few of each kind.</summary>
public sealed class PopupTestDioramaElementPopup : Component
{
    protected override void OnStarted()
    {
        MadeUpPlayer.Enter();
        var items = DDataManager.Instance.GameData.ItemDescriptorManager;
        var kinds = Enumerable.InfiniteSequence(1, 1).Select(number => items.GetElement(number)).TakeWhile(item => item != null);
        var stones = kinds.Select(item => new StepUpDioramaElement { elementId = item!.Id, elementCount = Chance.Next(1, 30) });
        DDioramaElementPopup.Address.Open(MadeUp.Answer(new EnterDioramaInven { stepUpDioramaElementList = [.. stones] }));
    }
}
