using R3;

namespace Vorna;

public enum VornaStayLocation { None, Init, Lobby, InGame, Shop, Loading }

/// <summary>Tracks where the player is, which decides how errors are handled.</summary>
public sealed class VornaState
{
    public VornaStayLocation StayLocation { get; private set; }
    public VornaStayLocation PrevLocation { get; private set; }

    /// <summary>Called on a restart, because the first scene loads only in the next frame and doesn't update the state.</summary>
    public void Restart() => (PrevLocation, StayLocation) = (StayLocation, VornaStayLocation.Init);

    public void UpdateState()
    {
        PrevLocation = StayLocation;
        if (DShopPopup.Address.IsOpen) StayLocation = VornaStayLocation.Shop;
        else
            StayLocation = SceneController.Instance?.CurrSceneHandler?.SceneName switch
            {
                VornaSceneName.CorpLogo => VornaStayLocation.Init,
                VornaSceneName.Loading => VornaStayLocation.Loading,
                VornaSceneName.Lobby => VornaStayLocation.Lobby,
                VornaSceneName.Game => VornaStayLocation.InGame,
                _ => StayLocation
            };
    }

    // Agreed names that nothing uses at present.
    private readonly ReactiveProperty<VornaActionState> _actionState = new(VornaActionState.None);

    /// <summary>What the player's last action has led to, whenever that changes.</summary>
    public Observable<VornaActionState> OnChangeState => _actionState.Skip(1);
}

public enum VornaActionState { None, Requested, Idle }
