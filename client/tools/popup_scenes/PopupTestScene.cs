/*
 * Runs the start-up that the collection's test scenes share. Once started, it enters the made-up
 * player, replaces that player's toys with those from OwnedToys, waits for the lobby's resources
 * and calls OnLoaded. A derived scene therefore supplies only its toys and the popup to open.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Opens a popup of the collection for a made-up player, without login or server.</summary>
public abstract class PopupTestScene : Component
{
    /// <summary>Opens the popup again after it was closed.</summary>
    [Wired] protected Button? _openBtn;

    /// <summary>The toys that the player owns.</summary>
    protected abstract IEnumerable<DCharacterDescriptor> OwnedToys { get; }

    /// <summary>
    /// Called once after loading and again on each press of the open button, so it must bear
    /// repeating.
    /// </summary>
    protected abstract void OnLoaded();

    protected override void OnStarted() => StartRoutine(InitializeAsync());

    protected void GenerateMockData()
    {
        // Copied into a list so that each toy is made once and the equipped one is the same object
        // as in the list. At least one toy is needed, as the first gets equipped.
        List<Character> toys = [.. OwnedToys.Select(MockCharacter)];
        User.UpdateData(new CharacterInfo { equippedCharacter = toys[0], characterList = toys });
    }

    private static Character MockCharacter(DCharacterDescriptor row)
    {
        // Starts from the common toy and then overrides its limits and scores.
        var toy = MadeUp.Toy(row.Id, level: Chance.Next(1, 10));
        (toy.curExp, toy.maxExp, toy.maxLevel, toy.blockScore) = (GameData.CharacterDescriptorManager.MinExp, 100, 10, 0);
        (toy.skill.maxExp, toy.skill.maxSp) = (1000, 10);
        var home = toy.diorama;
        (home.maxStep, home.needElementCount, home.requiredCharacterLevel) = (row.DioramaDataDescriptor.MaxLevel, 30, 5);
        return toy;
    }

    private IEnumerator<Wait> InitializeAsync()
    {
        ResourceSystem.InitailizeSceneLoad();
        MadeUpPlayer.Enter();
        // Comes after Enter, so that these toys replace the ones set up there.
        GenerateMockData();
        yield return Wait.For(ResourceSystem.InitializeLobby());
        // Connected only after the wait, so a press can't open the popup before its resources are
        // there.
        _openBtn?.OnClickAddListener(OnLoaded);
        OnLoaded();
    }
}
