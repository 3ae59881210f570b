using Vorna.Engine;

namespace Vorna;

/// <summary>Temporarily moves objects above a dim, so that only they stand out and can be pressed.</summary>
public static class DDimOverController
{
    private static readonly List<DimObjData> Lifted = [];

    /// <summary>Does nothing while other objects are lifted.</summary>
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
                thing.Destroy();   // it would have been destroyed with its parent
                continue;
            }
            thing.Transform.SetParent(data._orginParent);
            thing.Transform.SetSiblingIndex(data._siblingIndex);
        }
        Lifted.Clear();
    }
}

/// <summary>A lifted object and its original place in the hierarchy.</summary>
public sealed record DimObjData(int _siblingIndex, GameObject _targetObj, Transform? _orginParent);
