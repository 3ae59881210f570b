namespace Vorna;

/// <summary>Opens the collection of a player who has every toy.</summary>
public sealed class PopupTestCharacterManagement : PopupTestScene
{
    protected override IEnumerable<DCharacterDescriptor> OwnedToys => GameData.CharacterDescriptorManager.Values();

    protected override void OnLoaded() => DCharacterManagementPopup.Address.Open()?.RefreshCharacterList();
}
