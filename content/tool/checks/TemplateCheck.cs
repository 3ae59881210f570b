/*
 * Reads each template with a TemplateReader, which calls back to Asset for whatever the template
 * refers to. Asset in turn calls Template when the reference is another template, so loading
 * recurses, and the results kept in _read let each template be read just once. Mistakes from
 * reading, empty members, missing texts and clip events all go to one list, which Run throws at
 * the end.
 */
using System.Collections;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>Loads every template and scene as the game will, and reports what is missing.</summary>
sealed class TemplateCheck(ContentSource source, IReadOnlyList<AssetPlan> plans, BundlePublisher shelf, string client)
{
    private const string Kind = "template";

    /// <summary>
    /// A null value marks a template whose reading has begun but not ended.
    /// </summary>
    private readonly Dictionary<(string Bundle, string Path), GameObject?> _read = [];
    private readonly Dictionary<string, Bundle?> _bundles = [];
    private readonly List<Exception> _errors = [];
    private readonly Lazy<HashSet<string>> _keys = new(() => TextStep.Keys(source));

    /// <summary>Throws one exception with all errors.</summary>
    public void Run()
    {
        // Loading the client comes first, because the templates read below name its classes.
        _errors.AddRange(SkillFiles.Errors(source, ClientClasses.Load(client)));
        foreach (var types in ComponentNames.Clashes)
            _errors.Add(new InvalidDataException($"templates can't tell {string.Join(" from ", types)}"));
        foreach (var plan in plans)
            if (plan.Kind == Kind) Template(plan);
        // The tutorial check searches the loaded templates, so it waits until they have no
        // mistakes; otherwise one broken template could also show up as missing buttons.
        if (_errors.Count == 0) _errors.AddRange(new TutorialCheck(source, plans, [.. _read.Values.OfType<GameObject>()]).Errors());
        if (_errors.Count > 0) throw new AggregateException(_errors);
    }

    private GameObject? Template(AssetPlan plan)
    {
        if (_read.TryGetValue((plan.Bundle, plan.Path), out var known)) return known;
        _read[(plan.Bundle, plan.Path)] = null;   // in case it includes itself
        string file = plan.Inputs[0];
        var reader = new TemplateReader(file, (type, name) => Asset(plan.Bundle, type, name));
        var template = reader.Read(source.Text(file));
        foreach (var mistake in reader.Errors) _errors.Add(source.Error(file, mistake.Line, mistake.Message));
        foreach (var (component, line) in reader.Lines)
            foreach (string what in MissingValues(component, component.GetType().Name)) _errors.Add(source.Error(file, line, what));
        // Components are grouped by the object they sit on. Only objects with an animator, a clip
        // player or a component listed in the reader's New are compared with their clips, and a
        // mistake is placed at the object's first component line.
        foreach (var thing in reader.Lines.Keys.GroupBy(component => component.GameObject)
            .Where(thing => thing.Any(part => part is Animator or ClipPlayer || reader.New.Contains(part))))
            foreach (string what in ClipCalls.Errors(thing.Key))
                _errors.Add(source.Error(file, thing.Min(component => reader.Lines[component]), what));
        return _read[(plan.Bundle, plan.Path)] = template;
    }

    /// <summary>Looks where the game does: in the template's own bundle, then among the built-in resources.</summary>
    private object? Asset(string bundle, Type type, string name)
    {
        // A match by path goes before one by name, and a built-in asset is found by its path only.
        // The order matters where two assets share a name.
        var plan = plans.FirstOrDefault(plan => plan.Bundle == bundle && Same(plan.Path, name))
            ?? plans.FirstOrDefault(plan => plan.Bundle == bundle && Same(plan.Name, name))
            ?? plans.FirstOrDefault(plan => plan.Bundle == ContentFolder.BuiltIn && Same(plan.Path, name));
        if (plan == null) return null;
        if (plan.Kind == Kind) return Template(plan);
        if (plan.Kind == "sprite") return Sprite.Plain with { Name = plan.Name };   // quicker than decoding its atlas
        // A bundle that didn't open is remembered as null, so it isn't tried again for each
        // reference.
        if (!_bundles.TryGetValue(plan.Bundle, out var open)) _bundles[plan.Bundle] = open = Bundle.Open(shelf.FileOf(plan.Bundle));
        return open?.Load(plan.Path);
    }

    private static bool Same(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);

    /// <summary>Finds required members that are null and text keys without a text, in nested records too.</summary>
    private IEnumerable<string> MissingValues(object owner, string name)
    {
        foreach (var member in WiredMember.Of(owner.GetType()))
        {
            object? value = member.Get(owner);
            string at = $"{name}.{member.Name}";
            if (value == null)
            {
                if (!member.MayBeEmpty) yield return $"{at} is empty";
                continue;
            }
            if (value is string key && key != "" && member.Has<TextKeyAttribute>() && !_keys.Value.Contains(key))
                yield return $"{at}: there is no text '{key}'";
            // A single value is treated as a list of one. Names grow with the depth but carry no
            // list index: a component Shop whose list Items holds a record without its Icon gives
            // "Shop.Items.Icon is empty". Null entries of a list are passed over.
            foreach (object? record in value is IList list ? list : new[] { value })
                if (record != null && record.GetType().IsDefined(typeof(WiredAttribute), true))
                    foreach (string gap in MissingValues(record, at)) yield return gap;
        }
    }
}
