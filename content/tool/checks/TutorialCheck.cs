/*
 * Walks through all XML elements of the tutorial's graphs and tests the attributes that name
 * something. Objects and buttons are sought in the loaded templates, popups and boards among the
 * asset plans, and glove states, films and pictures in their source files. One element can yield
 * several errors, each at the element's own line.
 */
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>Checks what the tutorial's graphs name: buttons, popups, boards, pictures, films and the glove's movements.</summary>
/// <param name="source">The content.</param>
/// <param name="plans">All assets.</param>
/// <param name="templates">All templates, loaded.</param>
sealed class TutorialCheck(ContentSource source, IReadOnlyList<AssetPlan> plans, IReadOnlyList<GameObject> templates)
{
    private const string Graphs = "templates/Tutorial", Films = "drawings/tutorial/Tutorial.skeleton",
        Glove = "clips/tutorial/glove.animator";

    private sealed record Board(Block[] Blocks);
    private sealed record Block(string Type, int Row, int Column);

    /// <summary>
    /// Without SetLineInfo the elements would carry no line numbers. The query runs only as the
    /// caller goes through it.
    /// </summary>
    public IEnumerable<ContentException> Errors() =>
        from file in source.Below(Graphs)
        from node in XDocument.Parse(source.Text(file), LoadOptions.SetLineInfo).Descendants()
        from what in MissingNames(node)
        select source.Error(file, ((IXmlLineInfo)node).LineNumber, what);

    private IEnumerable<string> MissingNames(XElement node)
    {
        string? Named(string field) => (string?)node.Attribute(field);

        // Without a TargetObject, the parent itself must be the button.
        if (Named("TargetParent") is { } parent && !HasButton(parent, Named("TargetObject") ?? parent))
            yield return $"there is no button '{Named("TargetObject")}' in '{parent}'";
        // Several objects can share the holder's name; it is enough that one of them has the
        // child. Without a ChildName, the holder only has to exist.
        if (Named("ParentName") is { } holder
            && !Objects(holder).Any(found => Named("ChildName") is not { } child || found.Find(child) != null))
            yield return $"there is no object '{holder}/{Named("ChildName")}'";
        if (Named("PopupName") is { } popup && !plans.Any(plan => plan.Name == popup))
            yield return $"there is no popup '{popup}'";
        if (Named("FingerAnimation") is { } move && !source.Rows(Glove).Any(row => row.Words is ["state", var state, ..] && state == move))
            yield return $"the glove has no state '{move}'";
        // A film is found by its name as a JSON key in the skeleton's text, with the colon
        // directly after the closing quote. Any other view type is taken for a picture.
        if (Named("ViewName") is { } view
            && !(Named("ViewType") == "Video" ? source.Text(Films).Contains($"\"{view}\":") : HasPicture(view)))
            yield return $"there is no picture or film '{view}'";
        if (Named("LoadDataString") is { } board && CheckBoard("Tutorial_InGame_" + board) is { } gap)
            yield return gap;
    }

    /// <summary>
    /// Only the last part of the path counts: "Top/Menu" finds each object called "Menu", whatever
    /// it lies under.
    /// </summary>
    private IEnumerable<GameObject> Objects(string path) =>
        from template in templates
        from found in Below(template)
        where found.Name == path.Split('/')[^1]
        select found;

    /// <summary>
    /// The object itself comes first, so a search below a parent includes the parent.
    /// </summary>
    private static IEnumerable<GameObject> Below(GameObject thing) =>
        thing.Transform.Children.SelectMany(child => Below(child.GameObject)).Prepend(thing);

    private bool HasButton(string parent, string name) =>
        Objects(parent).SelectMany(Below).Any(thing => thing.Name == name && thing.Get<Button>() != null);

    private bool HasPicture(string name) =>
        SpriteList.Read(source).Atlases.Any(atlas => atlas.Name == "Sprite_Tutorial" && atlas.Sprites.Any(sprite => sprite.Name == name));

    /// <summary>
    /// Returns the first problem found, or null for a board that passes.
    /// </summary>
    private string? CheckBoard(string name)
    {
        if (plans.FirstOrDefault(plan => plan.Name == name) is not { } plan)
            return $"there is no board '{name}'";
        try
        {
            var blocks = JsonSerializer.Deserialize<Board>(source.Text(plan.Inputs[0]))?.Blocks ?? [];
            if (blocks.Count(block => block.Type == "DustyBlock") > 1)
                return $"{name} has more than one toy machine";
            // Two blocks at row 2, column 3 count as one field, which leaves fewer distinct fields
            // than blocks.
            return blocks.DistinctBy(block => (block.Row, block.Column)).Count() < blocks.Length
                ? $"{name} has two blocks on a field"
                : null;
        }
        catch (JsonException error) { return $"{name}: {error.Message}"; }
    }
}
