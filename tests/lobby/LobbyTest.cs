/*
 * Prepares what the lobby tests share: a player, a client connected to the scripted server, and
 * helpers to find buttons, equip toys and swipe. A test class first sets the data it needs and
 * then calls Enter, which builds the lobby; Lobby, Row, Middle and Part can't be used before that.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

/// <summary>A lobby without its scene, for a made-up player with the toys 1, 2, 5 (equipped) and 7.</summary>
public abstract class LobbyTest : ScriptedTest
{
    protected DLobbyController Lobby { get; private set; } = null!;
    protected DLobbyBackground Row => Lobby.LobbyUI.LobbyBackground;
    protected int Middle => Row.CenterDioramaView()!.CharacterID;

    protected LobbyTest()
    {
        _ = App;
        MadeUp.Player();
        NetworkClient.Initialize(Server.Address);
    }

    protected void Enter()
    {
        Lobby = MadeUp.Lobby(new GameObject("camera").Add<Camera>());
        Loop.Advance(30);
    }

    protected GameObject Part(string name) =>
        Lobby.GetAllBelow<Button>(inactive: true).First(part => part.GameObject.Name == name).GameObject;

    /// <summary>
    /// Keeps the list of toys and replaces only the equipped one, through the same update that
    /// tells the lobby about new data.
    /// </summary>
    protected static void Equip(int id)
    {
        var toys = User.RPCharacterInfo.CurrentValue.characterList;
        User.UpdateData(new CharacterInfo { characterList = toys, equippedCharacter = User.GetCharacter(id) });
    }

    protected static void Swipe(Vector2 from, float way, int frames = 4)
    {
        Input.Press(from);
        // The way is spread evenly: 200 units in 4 frames pass 50, 100, 150 and 200. More frames
        // make a slower swipe, and a way of 0 makes a tap.
        for (int i = 1; i <= frames; i++)
        {
            Loop.Advance(1);
            Input.Move(from + new Vector2(way * i / frames, 0));
        }
        Loop.Advance(1);
        Input.Release(from + new Vector2(way, 0));
        Loop.Advance(1);
    }
}
