/*
 * Builds homes from the game's own tables and gives the tests short ways to their nodes, things,
 * places and animations. The constructor applies the tables before a test calls Build. PlaceOf
 * answers in local coordinates, whereas Touch works in those of the world.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna.Tests;

/// <summary>The game's real homes, positioned and scaled as in a popup.</summary>
public abstract class HomeTest : EngineTest
{
    /// <summary>
    /// The ids of the toys, as Build takes them.
    /// </summary>
    protected const int Nubo = 1, Sarvi = 2, Mauno = 6, Tizo = 8, Iksi = 10, Lento = 12;

    protected HomeTest() => LocalTables.Apply();

    protected static DDioramaDescriptorManager Homes => GameData.DioramaDescriptorManager;

    protected static DDioramaStage Build(int toyId, int step = 5, float x = 2000)
    {
        var toy = GameData.CharacterDescriptorManager.Get(toyId);
        var home = DDioramaStage.CreateDiorama(toyId, toy.DioramaId, step, toy, Homes)!;
        home.FitInto(new Rect(x, 2000, 6, 6));
        return home;
    }

    protected static DNode Node(DDioramaStage home, int x, int y) => home.Grid.FindNode(new(x, y))!;
    protected static Vector2 PlaceOf(DDioramaCharacterController toy) => toy.CharacterTransform.LocalPosition.AsVector2();
    protected static string Playing(DSpineObject model) => model.SpineAnimationState!.Current(0)!.Animation.Name;

    /// <summary>
    /// Takes the first of several things with the same name and throws if there is none.
    /// </summary>
    protected static DDioramaSpineEnvObject Thing(DDioramaStage home, string name) =>
        home.EnvObjects.OfType<DDioramaSpineEnvObject>().First(thing => thing.Data.ResourceID == name);

    /// <summary>
    /// Aims at the centre of the drawn bounds and returns whether the home accepted the touch.
    /// </summary>
    protected static bool Touch(DDioramaStage home, DSpineObject model) =>
        home.SendTouchEventToCharacter(new Vector3(model.SkeletonRenderer!.Bounds.Center, 0));
}
