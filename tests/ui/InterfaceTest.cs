using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>A canvas to press on. Positions are in units from the middle of the screen.</summary>
public abstract class InterfaceTest : EngineTest
{
    protected readonly Camera Camera;
    protected readonly Transform Ground;

    protected InterfaceTest()
    {
        Camera = new GameObject("camera").Add<Camera>();
        var canvas = new GameObject("canvas", null, new RectTransform()).Add<Canvas>();
        canvas.Camera = Camera;
        canvas.GameObject.Add<HitTester>();
        Ground = canvas.Transform;
    }

    protected static GameObject Area(string name, Transform parent, float x, float y, float width, float height)
    {
        var area = new GameObject(name, parent, new RectTransform(x, y, width, height));
        area.Add<Image>();
        return area;
    }

    protected static Vector2 At(float x, float y) => new(320 + x, 568 + y);

    /// <summary>Moves the pressed pointer through these positions, one per frame.</summary>
    protected static void Touch(params Vector2[] places)
    {
        Input.Press(places[0]);
        Loop.Advance(1);
        foreach (var place in places[1..])
        {
            Input.Move(place);
            Loop.Advance(1);
        }
        Input.Release(places[^1]);
        Loop.Advance(1);
    }
}
