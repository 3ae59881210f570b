using System.Collections;

namespace Vorna.Engine;

/// <summary>Copies trees of objects: first asleep with all their wired members, then attached, then woken.</summary>
internal static class Copier
{
    public static GameObject Instantiate(GameObject original, Transform? parent, bool keepWorld)
    {
        var copy = Copy(original);
        if (parent != null) copy.Transform.SetParent(parent, keepWorld);
        else Scenes.Active.Add(copy);
        return copy;
    }

    /// <summary>The copy stands in no scene yet.</summary>
    public static GameObject Copy(GameObject original)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(original, copies);
        foreach (var (from, to) in copies)
            if (from is Component component)
                foreach (var member in component.Class.Members) member.Set(to, Copy(member.Get(from), copies));
        return copy;
    }

    private static GameObject CopyTree(GameObject original, Dictionary<object, object> copies)
    {
        var transform = (Transform)Activator.CreateInstance(original.Transform.GetType())!;
        var copy = GameObject.Template(original.Name, transform);
        copy.Tag = original.Tag;
        copy.Layer = original.Layer;
        copy.SetActive(original.ActiveSelf);
        copies[original] = copy;
        copies[original.Transform] = transform;
        foreach (var component in original.Components)
            copies[component] = copy.Add((Component)Activator.CreateInstance(component.GetType())!);
        foreach (var child in original.Transform.Children)
            CopyTree(child.GameObject, copies).Transform.SetParent(transform, keepWorld: false);
        transform.CopyPlace(original.Transform);
        return copy;
    }

    private static object? Copy(object? value, Dictionary<object, object> copies)
    {
        if (value == null || value is string || value.GetType().IsPrimitive) return value;
        if (copies.TryGetValue(value, out var copy)) return copy;
        if (value is IMortal) return value;
        var type = value.GetType();
        if (value is Array array)
        {
            var result = (Array)array.Clone();
            if (HoldsReferences(type.GetElementType()!))
                for (int i = 0; i < result.Length; i++) result.SetValue(Copy(array.GetValue(i), copies), i);
            return result;
        }
        if (value is IList list && type.IsGenericType)
        {
            var result = (IList)Activator.CreateInstance(type)!;
            foreach (var item in list) result.Add(Copy(item, copies));
            return result;
        }
        if (type.IsDefined(typeof(WiredAttribute), true))
        {
            var result = Activator.CreateInstance(type)!;
            foreach (var member in WiredMember.Of(type)) member.Set(result, Copy(member.Get(value), copies));
            return result;
        }
        return value;   // assets and plain values are shared
    }

    private static bool HoldsReferences(Type type) => !type.IsPrimitive && type != typeof(string);
}
