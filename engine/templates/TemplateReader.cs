/*
 * Turns XML text into a tree of objects in two passes. The first, Build with Change and Apply,
 * creates or copies objects, applies the attributes of ObjectAttributes and adds components, but
 * only queues the elements whose members need values. The second goes through that queue in Read
 * and sets the members by reflection, since a value such as "#Title" may name an object that comes
 * later in the text. Values are read by type: from a string, from an element, or through a
 * constructor. Failures pass through Report, which records the line and returns null, and null
 * tells the callers to skip that value.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Vorna.Engine;

/// <summary>
/// Builds the inactive objects that a template or scene describes. A faulty element or attribute is skipped and
/// reported with its line; the rest is built. docs/engine.md describes the format.
/// </summary>
/// <param name="file">For messages.</param>
/// <param name="assets">Looks up an asset by type and name, or returns null. A template is a <see cref="GameObject"/>.</param>
public sealed class TemplateReader(string file, Func<Type, string, object?> assets)
{
    /// <summary>
    /// Place is where the search for "#" references starts. Read doesn't empty the list, so a
    /// reader is meant for one text.
    /// </summary>
    private readonly List<(object Owner, Transform Place, XElement From)> _unfilled = [];

    public List<TemplateError> Errors { get; } = [];

    /// <summary>The source line of each component. Components from a used template are included only if this file changes them.</summary>
    public Dictionary<Component, int> Lines { get; } = new(ReferenceEqualityComparer.Instance);

    /// <summary>The components that this file adds, as opposed to those from a used template.</summary>
    public HashSet<Component> New { get; } = new(ReferenceEqualityComparer.Instance);

    /// <summary>The template; for a scene, one object that holds its roots; null when the text describes no object.</summary>
    public GameObject? Read(string text)
    {
        if (Parse(text) is not { } root) return null;
        GameObject? gameObject;
        if (root.Name.LocalName == "Scene")
        {
            gameObject = GameObject.Template("Scene");
            foreach (var child in root.Elements()) Build(child, gameObject.Transform);
        }
        else gameObject = Build(root, null);
        // The queue holds an object before its components, so for a Use the member set by a
        // component element inside it wins over the same member set by an attribute of the Use
        // itself. Nothing called from this loop may add to the queue, as that would break the
        // enumeration.
        foreach (var (owner, place, from) in _unfilled)   // all objects exist now, so members can refer to any of them
        {
            if (owner is GameObject some) FillAny(some, from);
            else Fill(owner, from, place);
        }
        return gameObject;
    }

    private XElement? Parse(string text)
    {
        // Without SetLineInfo the elements carry no line numbers, and LineOf would return 0 for
        // them.
        try { return XDocument.Parse(text, LoadOptions.SetLineInfo).Root; }
        catch (XmlException error)
        {
            Errors.Add(new(file, error.LineNumber, error.Message));
            return null;
        }
    }

    private GameObject? Build(XElement from, Transform? parent)
    {
        GameObject gameObject;
        switch (from.Name.LocalName)
        {
            case "Object" or "Rect":
                // An object is named after its first component element until a "name" attribute
                // replaces that: a Rect whose first component is Label starts as "Label". Without
                // components it is called "Object" or "Rect".
                string first = from.Elements().FirstOrDefault(e => ComponentNames.Find(e.Name.LocalName) != null)?.Name.LocalName
                    ?? from.Name.LocalName;
                gameObject = GameObject.Template(first, from.Name.LocalName == "Rect" ? new RectTransform() : null);
                break;
            case "Use":
                string name = from.Attribute("Template")?.Value ?? "";
                if (assets(typeof(GameObject), name) is not GameObject template)
                {
                    Report(from,
                    $"there is no template '{name}'"); return null;
                }
                // A copy takes the changes that follow, so the template can be used again
                // unchanged.
                gameObject = Copier.Copy(template);
                break;
            default:
                Report(from, $"<{from.Name.LocalName}> is not an object: write Object, Rect or Use");
                return null;
        }
        // Must come before Change: the "box" attribute measures from the parent's size, which is
        // taken as zero while there is no parent. The parent's own attributes are already applied
        // by now.
        if (parent != null) gameObject.Transform.SetParent(parent, keepWorld: false);
        Change(gameObject, from);
        return gameObject;
    }

    /// <summary>Applies attributes and everything inside the element to an object.</summary>
    private void Change(GameObject gameObject, XElement from)
    {
        // Within a Use or Set, component elements adjust what the copied template already has;
        // within an Object or Rect they add.
        bool exists = from.Name.LocalName is "Use" or "Set";
        ObjectAttributes.Set(gameObject, name => from.Attribute(name)?.Value, (name, what) => Report(from.Attribute(name)!, what));
        // Other attributes are members of some component, which may not exist until the inner
        // elements are applied, so they wait for FillAny. "Template" and "at" also lead here and
        // are passed over there.
        if (from.Attributes().Any(a => !ObjectAttributes.IsKnown(a.Name.LocalName)))
            _unfilled.Add((gameObject, gameObject.Transform, from));
        foreach (var inner in from.Elements()) Apply(inner, gameObject, exists);
    }

    private void Apply(XElement inner, GameObject gameObject, bool exists)
    {
        string name = inner.Name.LocalName;
        if (name is "Object" or "Rect" or "Use")
        {
            Build(inner, gameObject.Transform);
            return;
        }
        // Inside a plain Object or Rect, "Set" falls through and is looked up as a component name.
        if (name == "Set" && exists)
        {
            string path = inner.Attribute("at")?.Value ?? "";
            if (gameObject.Find(path) is { } target) Change(target, inner);
            else Report(inner, $"there is no object '{path}' in {gameObject.Name}");
            return;
        }
        if (ComponentNames.Find(name) is not { } type)
        {
            Report(inner, $"there is no component '{name}'");
            return;
        }
        // The type must match exactly, so a component of a derived class isn't reused and a new
        // one is added. Two elements of the same type in a Use both change the first such
        // component; in an Object they make two.
        var known = exists ? gameObject.Components.Find(c => c.GetType() == type) : null;
        if ((known ?? Make(type, inner, gameObject)) is not { } component) return;
        Lines[component] = LineOf(inner);
        _unfilled.Add((component, gameObject.Transform, inner));
    }

    private Component? Make(Type type, XElement from, GameObject gameObject)
    {
        try
        {
            var made = gameObject.Add(ComponentClass.Of(type).Make());
            New.Add(made);
            return made;
        }
        catch (TargetInvocationException error)
        {
            // Reflection wraps what a constructor throws, so the useful message is in the inner
            // exception. The object stays in the tree without this component.
            Report(from, $"{type.Name} can't be made: {error.InnerException!.Message}");
            return null;
        }
    }

    /// <summary>Sets members of the first component here or below that has them, so that a button takes the text of its label.</summary>
    private void FillAny(GameObject gameObject, XElement from)
    {
        foreach (var attribute in from.Attributes())
        {
            string name = attribute.Name.LocalName;
            // These attributes steer the reader itself. They are reserved only on their own
            // element: "at" on a Use is looked up as a field.
            string? reserved = from.Name.LocalName switch { "Use" => "Template", "Set" => "at", _ => null };
            if (ObjectAttributes.IsKnown(name) || name == reserved) continue;
            var owner = OwnerOf(name, gameObject);
            if (owner == null) Report(attribute, $"no component of {gameObject.Name} or below has a field '{name}'");
            else
            {
                // TryAdd keeps the line of a component's own element, recorded in the first pass,
                // which is more precise than this one.
                Lines.TryAdd(owner, LineOf(from));
                // References start from the object that carries the attribute, even when the owner
                // is a component further down.
                Fill(owner, WiredMember.Find(owner.GetType(), name)!, attribute, attribute.Value, gameObject.Transform);
            }
        }
    }

    /// <summary>
    /// Searches depth first and stops at the first hit: a match deep below the first child wins
    /// over one directly on the second child.
    /// </summary>
    private static Component? OwnerOf(string member, GameObject gameObject) =>
        gameObject.Components.Find(c => WiredMember.Find(c.GetType(), member) != null)
            ?? gameObject.Transform.Children.Select(child => OwnerOf(member, child.GameObject)).FirstOrDefault(found => found != null);

    /// <summary>
    /// Serves components as well as records inside them. Child elements come after attributes, so
    /// if both name the same member, the element's value stays.
    /// </summary>
    private void Fill(object owner, XElement from, Transform place)
    {
        foreach (var attribute in from.Attributes())
            if (Member(owner, attribute, attribute.Name.LocalName) is { } member) Fill(owner, member, attribute, attribute.Value, place);
        foreach (var inner in from.Elements())
            if (Member(owner, inner, inner.Name.LocalName) is { } member) Fill(owner, member, inner, Read(member.Type, inner, place));
    }

    private WiredMember? Member(object owner, XObject at, string name)
    {
        var member = WiredMember.Find(owner.GetType(), name);
        if (member == null) Report(at, $"{owner.GetType().Name} has no field '{name}'");
        return member;
    }

    /// <summary>
    /// Empty text goes on to Read for value types, strings and lists, so a string becomes empty
    /// rather than null.
    /// </summary>
    private void Fill(object owner, WiredMember member, XObject at, string text, Transform place)
    {
        // Sprite="" means null
        if (text == "" && !member.Type.IsValueType && member.Type != typeof(string) && ItemOf(member.Type) == null) member.Set(owner, null);
        else Fill(owner, member, at, Read(member.Type, at, text, place));
    }

    private void Fill(object owner, WiredMember member, XObject at, object? value)
    {
        // The member keeps the value it had.
        if (value == null) return;   // the error was already reported
        // A setter can run code that throws anything, so the catch is broad, and one faulty member
        // doesn't stop the others.
        try { member.Set(owner, value); }
        catch (Exception error)
        {
            Report(at,
            $"{member.Name}: {(error is TargetInvocationException ? error.InnerException! : error).Message}");
        }
    }

    /// <summary>
    /// Parses a value from a string: a literal, a reference into the tree, an asset name, or a comma-separated list of these.
    /// </summary>
    private object? Read(Type type, XObject at, string text, Transform place)
    {
        // The order of the cases matters: a type with its own parser is never split at commas,
        // even if it is a list, and its text may start with '#'.
        if (ValueParsers.Of(type) is { } form)
        {
            try { return form(text); }
            catch (Exception error) when (error is FormatException or ArgumentException) { return Report(at, error.Message); }
        }
        // "a, ,b" gives two items. An item that can't be read is reported and left out, and the
        // rest of the list is still set.
        if (ItemOf(type) is { } item)
            return List(type, item, text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(part => Read(item, at, part, place)));
        if (text.StartsWith('#'))
        {
            var found = Target(text[1..], place);
            return found == null
                ? Report(at, $"there is no object '{text}'")
                : As(type, found) ?? Report(at, $"the object '{text}' has no {type.Name}");
        }
        // A component can't be looked up as an asset by its own type, so the template is fetched
        // and the fitting part taken from it. The result belongs to the template itself, not to a
        // copy.
        if (type.IsInterface || typeof(Transform).IsAssignableFrom(type) || typeof(Component).IsAssignableFrom(type))
            return assets(typeof(GameObject), text) is not GameObject template
                ? Report(at, $"there is no template '{text}'; an object of this tree is written '#{text}'")
                : As(type, template) ?? Report(at, $"the template '{text}' has no {type.Name}");
        // The type check guards the later assignment, since the lookup only promises an object.
        return assets(type, text) is { } asset && type.IsInstanceOfType(asset) ? asset : Report(at, $"there is no {type.Name} '{text}'");
    }

    /// <summary>
    /// Parses a value from an element: a list with one child per item, a record with its fields, or else the element's text.
    /// </summary>
    private object? Read(Type type, XElement from, Transform place)
    {
        if (ValueParsers.Of(type) is null && ItemOf(type) is { } item)
            return List(type, item, from.Elements().Select(inner => Read(item, inner, place)));
        // Wired records are filled member by member like components, so fields that aren't written
        // keep their defaults and nested records work the same way.
        if (type.IsDefined(typeof(WiredAttribute), true))
        {
            var record = Activator.CreateInstance(type, nonPublic: true)!;
            Fill(record, from, place);
            return record;
        }
        // Attributes decide: without them the trimmed text is read as if it stood in an attribute,
        // with them they are matched to constructor parameters.
        if (!from.HasAttributes) return Read(type, from, from.Value.Trim(), place);
        return Make(type, from, place);
    }

    /// <summary>Creates a value by passing its fields to its constructor.</summary>
    private object? Make(Type type, XElement from, Transform place)
    {
        // Takes the public constructor with the most parameters. One whose first parameter is the
        // type itself is passed over, since it copies a value instead of taking fields.
        var constructor = type.GetConstructors().Where(c => c.GetParameters() is { Length: > 0 } p && p[0].ParameterType != type)
            .MaxBy(c => c.GetParameters().Length);
        if (constructor == null) return Report(from, $"a {type.Name} can't be written like this");
        var parameters = constructor.GetParameters();
        foreach (var attribute in from.Attributes())
            if (!parameters.Any(p => p.Name == attribute.Name.LocalName))
                return Report(attribute, $"{type.Name} has no field '{attribute.Name.LocalName}'");
        var values = new object?[parameters.Length];
        for (int i = 0; i < values.Length; i++)
        {
            var parameter = parameters[i];
            // An attribute wins over a child element, and the default applies only when neither is
            // there. Names must match the parameter's exactly, including case.
            if (from.Attribute(parameter.Name!) is { } attribute)
                values[i] = Read(parameter.ParameterType, attribute, attribute.Value, place);
            else if (from.Element(parameter.Name!) is { } inner) values[i] = Read(parameter.ParameterType, inner, place);
            else if (parameter.HasDefaultValue) { values[i] = parameter.DefaultValue; continue; }
            else Report(from, $"'{parameter.Name}' is missing");
            // Null here means a failed read or a missing parameter, both already reported.
            // Defaults have left through continue, so a default of null is accepted.
            if (values[i] == null) return null;
        }
        return constructor.Invoke(values);
    }

    /// <summary>
    /// Gives the item type of an array or of a generic list such as List&lt;int&gt;, and null for
    /// types that aren't lists.
    /// </summary>
    private static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
            : type.IsGenericType && typeof(IList).IsAssignableFrom(type) ? type.GetGenericArguments()[0] : null;

    private static IList List(Type type, Type item, IEnumerable<object?> values)
    {
        // Drops the nulls of failed items. It also runs the lazy reads once, here, because an
        // array needs its length before it is created.
        var items = values.OfType<object>().ToArray();
        var list = type.IsArray ? Array.CreateInstance(item, items.Length) : (IList)Activator.CreateInstance(type)!;
        // An array has a fixed size and refuses Add, so its items are set by index.
        for (int i = 0; i < items.Length; i++)
            if (type.IsArray) list[i] = items[i];
            else list.Add(items[i]);
        return list;
    }

    /// <summary>The nearest object of the name: below this one, else below the one above, and so on. "#" alone is this object.</summary>
    private static GameObject? Target(string path, Transform from)
    {
        if (path == "") return from.GameObject;
        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        // For "Panel/Title", looks for a Panel that has a Title: first below the starting object,
        // then below its parent, and so on up to the root. An object can thus find itself by name
        // once the search reaches its parent.
        for (Transform? above = from; above != null; above = above.Parent)
        {
            if (FindDescendant(above, first, slash < 0 ? null : path[(slash + 1)..]) is { } found)
                return found;
            // The root is nobody's child, so the search through children can't return it and it is
            // compared here, last.
            if (above.Parent == null && above.GameObject.Name == first)
                return slash < 0 ? above.GameObject : above.GameObject.Find(path[(slash + 1)..]);
        }
        return null;
    }

    private static GameObject? FindDescendant(Transform at, string first, string? rest)
    {
        // Direct children are tried before deeper ones. A child with the right name but without
        // the rest of the path is passed over, so a later namesake can still match.
        foreach (var child in at.Children)
            if (child.GameObject.Name == first && (rest == null ? child.GameObject : child.GameObject.Find(rest)) is { } found)
                return found;
        foreach (var child in at.Children)
            if (FindDescendant(child, first, rest) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Tries the object, then its transform, then its components in order, and gives null if none
    /// fits. For an interface, the transform therefore comes before any component.
    /// </summary>
    private static object? As(Type type, GameObject gameObject) =>
        type == typeof(GameObject) ? gameObject : type.IsInstanceOfType(gameObject.Transform) ? gameObject.Transform
            : gameObject.Components.Find(type.IsInstanceOfType);

    private static int LineOf(XObject at) => ((IXmlLineInfo)at).LineNumber;

    /// <summary>
    /// Returns null so that a caller can report and give up in a single expression.
    /// </summary>
    private object? Report(XObject at, string what)
    {
        Errors.Add(new(file, LineOf(at), what));
        return null;
    }
}
