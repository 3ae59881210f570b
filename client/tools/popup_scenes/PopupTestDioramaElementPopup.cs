/*
 * Supplies the base scene with a limited set of toys and opens the stones popup with a generated
 * answer. The base calls OnLoaded after loading and again on its button, so each opening draws new
 * random counts.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Opens the list of stones, with a few of each kind.</summary>
public sealed class PopupTestDioramaElementPopup : PopupTestScene
{
    private const int ToyCount = 11, ColourCount = 8;

    protected override IEnumerable<DCharacterDescriptor> OwnedToys => GameData.CharacterDescriptorManager.Values().Take(ToyCount);

    public static DResponse GenerateResponse()
    {
        // This query is lazy and draws its random counts when the list below is filled, which
        // happens once per response.
        var stones = Enumerable.Range(1, ColourCount).Select(colour => new StepUpDioramaElement
        {
            elementId = GameData.ItemDescriptorManager.GetElement(colour)!.Id,
            elementCount = Chance.Next(1, 30),
        });
        return MadeUp.Answer(new EnterDioramaInven { stepUpDioramaElementList = [.. stones] });
    }

    protected override void OnLoaded() => DDioramaElementPopup.Address.Open(GenerateResponse());
}
