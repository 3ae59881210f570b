namespace Vorna.Engine;

/// <summary>Loads templates and scenes from bundles and built-in resources.</summary>
internal static class TemplateFiles
{
    /// <summary>Errors are logged; the rest of the template is still built.</summary>
    public static GameObject? Read(AssetData data)
    {
        var reader = new TemplateReader(data.Path + ".xml", (_, name) => data.Find<object>(name));
        var template = reader.Read(data.Text);
        foreach (var error in reader.Errors) Log.Error(error.ToString());
        return template;
    }

    /// <summary>Creates the root objects of a built-in scene.</summary>
    public static IReadOnlyList<GameObject>? Scene(string name)
    {
        if (Resources.Find<GameObject>("Scenes/" + name) is not { } template) return null;
        var roots = Copier.Copy(template).Transform.Children.Select(root => root.GameObject).ToArray();
        foreach (var root in roots) root.Transform.SetParent(null, keepWorld: false);
        return roots;
    }
}
