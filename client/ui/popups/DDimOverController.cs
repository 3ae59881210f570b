using Vorna.Engine;

namespace Vorna;

/// <summary>Lifts things over a dim, so that they alone can be seen and pressed, and puts them back.</summary>
public static class DDimOverController
{
    private static readonly List<DimObjData> Lifted = [];

    /// <summary>Nothing happens while others are lifted.</summary>
    public static void SetDimOverObjects(GameObject[] objects, Transform dimObj)
    {
        if (Lifted.Count == 0) AddDimOverObjects(objects, dimObj);
    }

    public static void AddDimOverObjects(GameObject[] objects, Transform dimObj)
    {
        foreach (var thing in objects) Lifted.Add(new DimObjData(thing.Transform.SiblingIndex, thing, thing.Transform.Parent));
        foreach (var data in Lifted) data._targetObj.Alive()?.Transform.SetParent(dimObj);
    }

    public static void ReturnDimOverObjects()
    {
        foreach (var data in Lifted)
        {
            if (data._targetObj.Alive() is not { } thing) continue;
            if (data._orginParent is { IsDestroyed: true })
            {
                thing.Destroy();   // would have gone with it
                continue;
            }
            thing.Transform.SetParent(data._orginParent);
            thing.Transform.SetSiblingIndex(data._siblingIndex);
        }
        Lifted.Clear();
    }
}

/// <summary>A lifted thing and where it belongs.</summary>
public sealed record DimObjData(int _siblingIndex, GameObject _targetObj, Transform? _orginParent);
