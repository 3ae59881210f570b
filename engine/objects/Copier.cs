using System.Collections;

namespace Vorna.Engine;

/// <summary>
/// Copies object trees in three passes: it creates all objects and components inactive, copies their wired members with references
/// redirected to the copies, and then adds the copy to its scene and activates it.
/// </summary>
internal static class Copier
{
    private static readonly Lock Copying = new();   // templates are also built on other threads

    public static GameObject Instantiate(GameObject original, Transform? parent, bool keepWorld)
    {
        var copy = Copy(original);
        if (parent.Alive() is { } above) copy.Transform.SetParent(above, keepWorld);
        else Scenes.Active.Add(copy);
        return copy;
    }

    /// <summary>The copy is not in any scene yet.</summary>
    public static GameObject Copy(GameObject original)
    {
        lock (Copying)
        {
            try
            {
                var copy = CopyTree(original, null);
                CopyMembers(original);
                return copy;
            }
            finally { Forget(original); }
        }
    }

    private static GameObject CopyTree(GameObject original, Transform? parent)
    {
        var from = original.Transform;
        var transform = from.GetType() == typeof(Transform) ? new Transform() : (Transform)Activator.CreateInstance(from.GetType())!;
        var copy = GameObject.Template(original.Name, transform);
        copy.Tag = original.Tag;
        copy.Layer = original.Layer;
        copy.SetActive(original.ActiveSelf);
        from.Clone = transform;
        if (parent != null) transform.Attach(parent);
        transform.CopyPlace(from);
        foreach (var component in original.Components) component.Clone = copy.Add(component.Class.Make());
        for (int i = 0; i < from.ChildCount; i++) CopyTree(from[i].GameObject, transform);
        return copy;
    }

    private static void CopyMembers(GameObject original)
    {
        foreach (var component in original.Components)
        {
            try { component.Class.Copy(component, component.Clone!); }
            catch (Exception error) { Log.Exception(error); }
        }
        for (int i = 0; i < original.Transform.ChildCount; i++) CopyMembers(original.Transform[i].GameObject);
    }

    private static void Forget(GameObject original)
    {
        original.Transform.Clone = null;
        foreach (var component in original.Components) component.Clone = null;
        for (int i = 0; i < original.Transform.ChildCount; i++) Forget(original.Transform[i].GameObject);
    }

    /// <summary>
    /// The value that the copy gets: the matching part of the copied tree, a clone of a list or record, or else the same reference.
    /// </summary>
    public static object? Value(object? value)
    {
        switch (value)
        {
            case null or string: return value;
            case Component component: return component.Clone ?? component;
            case GameObject gameObject: return gameObject.Transform.Clone?.GameObject ?? gameObject;
            case Transform transform: return transform.Clone ?? transform;
            case IDestroyable: return value;
            case Array array:
                var items = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsValueType)
                    for (int i = 0; i < items.Length; i++) items.SetValue(Value(array.GetValue(i)), i);
                return items;
            case IList list when value.GetType().IsGenericType:
                var result = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list) result.Add(Value(item));
                return result;
        }
        var type = value.GetType();
        if (!type.IsDefined(typeof(WiredAttribute), true)) return value;   // assets and plain values are shared
        var record = Activator.CreateInstance(type, nonPublic: true)!;
        MemberCopy.Of(type)(value, record);
        return record;
    }
}
