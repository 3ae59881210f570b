namespace Vorna;

public enum VornaStayLocation { None, Init, Lobby, InGame, Shop, Loading }

/// <summary>Where the player is now, for whoever has to decide what an error means there.</summary>
public sealed class VornaState
{
    public VornaStayLocation StayLocation { get; private set; }
    public VornaStayLocation PrevLocation { get; private set; }

    /// <summary>The game starts anew. Its first scene comes only with the next frame, and doesn't announce itself.</summary>
    public void Restart() => (PrevLocation, StayLocation) = (StayLocation, VornaStayLocation.Init);

    public void UpdateState()
    {
        PrevLocation = StayLocation;
        if (DShopPopup.Address.IsOpen) StayLocation = VornaStayLocation.Shop;
        else
            StayLocation = SceneController.Instance?.CurrSceneHandler?.SceneName switch
            {
                "_CorpLogo" => VornaStayLocation.Init,
                "_Loading" => VornaStayLocation.Loading,
                "_Lobby" => VornaStayLocation.Lobby,
                "_Game" => VornaStayLocation.InGame,
                _ => StayLocation
            };
    }
}
