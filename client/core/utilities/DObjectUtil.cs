namespace Vorna;

public static class DObjectUtil
{
    /// <summary>
    /// A new object of the class that is named after T, an underscore and the suffix, as tables name their kinds. Only T's own
    /// subclasses can be named; null when there is no such one.
    /// </summary>
    public static T? CreateInstance<T>(string suffix) where T : class =>
        Kinds<T>.Makers.GetValueOrDefault($"{typeof(T).Name}_{suffix}")?.Invoke();

    /// <summary>A deep copy of the object's public and wired members.</summary>
    public static T Clone<T>(T source) where T : notnull => JSON.FromJson<T>(JSON.ToJson(source));

    /// <summary>
    /// The object's members by name, without those that are null: texts, numbers, lists, and further dictionaries for records.
    /// </summary>
    public static Dictionary<string, object> ToDictionary(object source) =>
        JSON.FromJsonEx<Dictionary<string, object>>(JSON.ToJsonEx(source));

    private static class Kinds<T> where T : class
    {
        public static readonly Dictionary<string, Func<T>> Makers = typeof(T).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) != null)
            .ToDictionary(type => type.Name, type => (Func<T>)(() => (T)Activator.CreateInstance(type)!));
    }
}
