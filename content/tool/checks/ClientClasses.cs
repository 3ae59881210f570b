using System.Reflection;
using System.Runtime.Loader;

namespace Vorna.Content;

/// <summary>Brings the classes of a compiled client into this process, so that templates can name them.</summary>
static class ClientClasses
{
    public static Assembly Load(string client)
    {
        string folder = Path.GetDirectoryName(Path.GetFullPath(client))!;
        AssemblyLoadContext.Default.Resolving += (context, name) =>
            Path.Combine(folder, name.Name + ".dll") is var file && File.Exists(file) ? context.LoadFromAssemblyPath(file) : null;
        return AssemblyLoadContext.Default.LoadFromAssemblyPath(Path.GetFullPath(client));
    }
}
