using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Opens the collection of a player who has every toy.</summary>
public sealed class PopupTestCharacterManagement : Component
{
    protected override void OnStarted()
    {
        MadeUpPlayer.Enter();
        var data = DDataManager.Instance;
        List<Character> toys = [.. data.GameData.CharacterDescriptorManager.Keys().Select(id => MadeUp.Toy(id, Chance.Next(1, 10)))];
        data.UserData.UpdateData(new CharacterInfo { characterList = toys, equippedCharacter = toys[0] });
        DCharacterManagementPopup.Address.Open()?.RefreshCharacterList();
    }
}
