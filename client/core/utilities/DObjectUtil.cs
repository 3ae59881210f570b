namespace Vorna;

public static class DObjectUtil
{
    /// <summary>
    /// Creates the subclass of T named "T_suffix", which is how tables refer to classes. Null if there is no such subclass.
    /// </summary>
    public static T? CreateInstance<T>(string suffix) where T : class =>
        Kinds<T>.Factories.GetValueOrDefault($"{typeof(T).Name}_{suffix}")?.Invoke();

    /// <summary>A deep copy of the object's public and wired members.</summary>
    public static T Clone<T>(T source) where T : notnull => JSON.FromJson<T>(JSON.ToJson(source));

    /// <summary>The object's non-null members by name, as strings, numbers, lists and nested dictionaries.</summary>
    public static Dictionary<string, object> ToDictionary(object source) =>
        JSON.FromJsonEx<Dictionary<string, object>>(JSON.ToJsonEx(source));

    private static class Kinds<T> where T : class
    {
        public static readonly Dictionary<string, Func<T>> Factories = typeof(T).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) != null)
            .ToDictionary(type => type.Name, type => (Func<T>)(() => (T)Activator.CreateInstance(type)!));
    }
}
