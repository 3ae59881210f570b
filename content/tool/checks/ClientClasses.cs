using System.Reflection;
using System.Runtime.Loader;

namespace Vorna.Content;

/// <summary>Loads the compiled client into this process, so that the classes that templates name can be resolved.</summary>
static class ClientClasses
{
    public static Assembly Load(string client)
    {
        string folder = Path.GetDirectoryName(Path.GetFullPath(client))!;
        AssemblyLoadContext.Default.Resolving += (context, name) =>
        {
            string file = Path.Combine(folder, name.Name + ".dll");
            return File.Exists(file) ? context.LoadFromAssemblyPath(file) : null;
        };
        return AssemblyLoadContext.Default.LoadFromAssemblyPath(Path.GetFullPath(client));
    }
}
