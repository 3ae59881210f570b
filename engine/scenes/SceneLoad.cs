namespace Vorna.Engine;

/// <summary>A pending load or unload of a scene; routines can wait for it.</summary>
public sealed class SceneLoad(string name) : IWaitable
{
    public string Name => name;
    public bool IsDone { get; internal set; }
    public Scene? Scene { get; internal set; }
    internal bool Single, Leaves;
    internal Task<IReadOnlyList<GameObject>?>? Reading;
}
