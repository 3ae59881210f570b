/*
 * Shows one MInstanceItem as a scrolling list whose rows are built anew on every GUI pass.
 * ShowWindow adds the window and hands it the item; from then on OnGUIContent refreshes the item,
 * draws the toggles and picks a message, a plain text or the list. The list joins EntryRows, for
 * what a collection or game object contains, with MemberRows, for fields and properties. The
 * sections live as long as the window, so folding and page survive the rebuilding, while
 * reflection runs again only when the type or the flags change.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using Vorna.Engine;
using static VUdozid.MInstanceItem;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>Lists the members of one object while the game runs, and lets developers change the simple ones.</summary>
public sealed class MInstanceWindow : MWindow
{
    private const float RowHeight = 28, ListTop = 26;
    private const int MaxTextLength = 900;   // about what fits into the window

    private readonly MClipingVerticalScrollView _list = new(RowHeight, grayColor);
    private readonly MInstanceSection _entries = new(""), _components = new("Components"), _children = new("Children");
    private readonly MInstanceSection _fields = new("Fields"), _properties = new("Properties");
    /// <summary>
    /// Assigned by ShowWindow right after the component is added. Title, Tag and the drawing read
    /// it without a null check, so windows must be made there.
    /// </summary>
    private MInstanceItem _item = null!;
    private List<InstanceMemberContainerItemData> _members = [];
    /// <summary>
    /// What _members was built for. It starts as null, which equals no pair, so the first pass
    /// always lists.
    /// </summary>
    private (Type Type, BindingFlags Flags)? _listedFor;

    protected override float Height => 460;
    protected override string? Tag => IsClass ? "static" : null;
    protected override string Title => (_item.name == "" ? "" : $"<color=orange>[ {_item.name} ]</color> ") + TypeName;

    private bool IsClass => _item.CurrentObjectType == ObjectType.CLASS;
    /// <summary>
    /// FullName of a closed generic type carries assembly-qualified arguments; NameOf turns a list
    /// of int into List&lt;Int32&gt;.
    /// </summary>
    private string? TypeName => _item.CurrentType is { IsGenericType: true } generic ? MValue.NameOf(generic) : _item.CurrentType?.FullName;

    public static MInstanceWindow ShowWindow(MInstanceItem item)
    {
        var window = new GameObject("[VUdozid InstanceWindow]").Add<MInstanceWindow>();
        window.GameObject.Persist();
        window._item = item;
        // Each selection gets a window of its own, so this one keeps its item.
        item.Selected += inner => ShowWindow(inner).OpenBelow(window);
        item.Destroyed += () => window._list.scrollPosition = 0;   // a handle may hold another object later
        item.Update();
        return window;
    }

    protected override void OnGUIContent(Vector2 size)
    {
        _item.Update();
        DrawToggles(size.X);
        var place = new Rect(0, ListTop, size.X, size.Y - ListTop);
        // The order matters: a string has a type too, and without the earlier case its members
        // would be listed instead of its text. A text of 1000 characters is cut to 900, and
        // Math.Min keeps a shorter one from overrunning the range.
        if (_item.isDestroyed) Gui.Label(place, "<color=orange>Missing Instance : [Destroyed]</color>", NoneBox);
        else if (_item.CurrentInstance is string text) Gui.Label(place, text[..Math.Min(text.Length, MaxTextLength)], NameLabel);
        else if (_item.CurrentType is not { } type) Gui.Label(place, "null", NoneBox);
        else
        {
            _list.itemList = [.. EntryRows(), .. MemberRows(type)];
            _list.OnGUI(place);
        }
    }

    private void DrawToggles(float width)
    {
        // The toggles write straight into the item's style, and they are drawn before the rows, so
        // MemberRows already follows a changed visibleDeclareOnly in the same pass.
        var style = _item.instanceWindowStyle;
        style.visiblePublic = Gui.Toggle(new(0, 0, 25, 20), style.visiblePublic, publicFieldIcon, RoundBoxLeftStyle, "Public");
        style.visiblePrivate = Gui.Toggle(new(26, 0, 25, 20), style.visiblePrivate, privateFieldIcon, RoundBoxMiddleStyle, "Private");
        style.visibleDeclareOnly = Gui.Toggle(new(52, 0, 25, 20), style.visibleDeclareOnly, "D", RoundBoxRightStyle);
        string fields = (style.visiblePublic, style.visiblePrivate) switch
        {
            (true, true) => "Public and private fields",
            (true, false) => "Public fields",
            (false, true) => "Private fields",
            _ => "No fields",
        };
        string inherited = style.visibleDeclareOnly ? "without" : "with";
        Gui.Label(new(82, 0, width - 82, 20), $"{fields}, {inherited} inherited members", LogLevelStyle);
    }

    private IEnumerable<IMClipingScrollViewItem> EntryRows()
    {
        if (_item.CurrentInstance is ICollection collection) _entries.Title = $"Count : {collection.Count}";
        // Both the kind and the interface have to match, so a HashSet, which is neither IList nor
        // IDictionary, gets no entry rows. Paging is lazy: with 120 elements the last page skips
        // 100 and creates items for indexes 100 to 119 only. Components aren't paged, children
        // are.
        return (_item.CurrentObjectType, _item.CurrentInstance) switch
        {
            (ObjectType.ARRAY or ObjectType.LIST, IList list) =>
                _entries.WithPage(Enumerable.Range(0, list.Count), list.Count, index => Entry(CreateWithIndex(list, index))),
            (ObjectType.DICTIONARY, IDictionary map) =>
                _entries.WithPage(map.Keys.Cast<object>(), map.Count, key => Entry(CreateWithKey(map, key))),
            (ObjectType.ENGINE_OBJECT, GameObject owner) =>
            [
                .. _components.With(owner.GetAll<Component>().Select(component => Part(component, component.GetType().Name))),
                .. _children.WithPage(owner.Transform.Children, owner.Transform.ChildCount, Child),
            ],
            _ => [],
        };

        MInstanceEntryRow Entry(MInstanceItem entry) => new(_item, entry, $"[{entry.alias}]");
        MInstanceEntryRow Part(object part, string name) => new(_item, CreateWithInstance(part), name);
        MInstanceEntryRow Child(Transform child) => Part(child.GameObject, child.GameObject.Name);
    }

    private IEnumerable<IMClipingScrollViewItem> MemberRows(Type type)
    {
        // DeclaredOnly drops inherited members. FlattenHierarchy adds the public and protected
        // static ones of base classes; reflection never returns a base class's private members
        // through a derived type.
        var flags = BindingFlags.Public | BindingFlags.NonPublic | (IsClass ? BindingFlags.Static : BindingFlags.Instance)
            | (_item.instanceWindowStyle.visibleDeclareOnly ? BindingFlags.DeclaredOnly : BindingFlags.FlattenHierarchy);
        if (_listedFor != (type, flags)) ListMembers(type, flags);
        // Visibility is asked on every pass, without listing again. A lookup gives an empty
        // sequence for a missing kind, so both headings stay even when they have no rows.
        var shown = _members.Where(member => member.UpdateVisibility()).ToLookup(member => member.memberType);
        return [.. _fields.With(shown[MemberTypes.Field]), .. _properties.With(shown[MemberTypes.Property])];
    }

    private void ListMembers(Type type, BindingFlags flags)
    {
        // Backing fields would only repeat their properties.
        var fields = type.GetFields(flags).Where(one => !one.Name.StartsWith('<'));
        // A value is read without arguments, which rules out indexers and properties that have no
        // getter.
        var properties = type.GetProperties(flags).Where(one => one.CanRead && one.GetIndexParameters().Length == 0);
        _members = [.. fields.Concat<MemberInfo>(properties).Select(info => new InstanceMemberContainerItemData(_item, info))];
        _listedFor = (type, flags);
    }
}
