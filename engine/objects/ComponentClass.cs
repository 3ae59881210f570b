/*
 * Examines a component type by reflection once and keeps the result, so that later work on its
 * instances needs no further lookups. HookList reads Hooks to decide whether a component is listed
 * and Order to sort it. Copier calls Make for the components of a whole tree first and Copy only
 * afterwards, when the copies that references are redirected to exist.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Vorna.Engine;

[Flags]
internal enum Hooks { None = 0, FixedStep = 1, Frame = 2, Animate = 4, LateFrame = 8, DrawOver = 16, Paused = 32, Quit = 64 }

/// <summary>Cached reflection data for a component class.</summary>
public sealed class ComponentClass
{
    private static readonly ConcurrentDictionary<Type, ComponentClass> Known = [];

    internal readonly Hooks Hooks;
    internal readonly int Order;

    /// <summary>Public fields and wired members, base classes first.</summary>
    public IReadOnlyList<WiredMember> Members { get; }

    internal readonly bool IsDrawn, IsScope;
    private readonly Type _type;
    /// <summary>
    /// Built by the first Copy call, so types that are never copied do not pay for it.
    /// </summary>
    private Action<object, object>? _copy;

    private ComponentClass(Type type)
    {
        _type = type;
        Hooks = Overridden(type, "OnFixedStep", Hooks.FixedStep) | Overridden(type, "OnFrame", Hooks.Frame)
            | Overridden(type, "OnAnimate", Hooks.Animate) | Overridden(type, "OnLateFrame", Hooks.LateFrame)
            | Overridden(type, "OnDrawOver", Hooks.DrawOver) | Overridden(type, "OnPaused", Hooks.Paused)
            | Overridden(type, "OnQuit", Hooks.Quit);
        Order = type.GetCustomAttribute<FrameOrderAttribute>()?.Order ?? 0;
        Members = WiredMember.Of(type);
        IsDrawn = typeof(IDrawn).IsAssignableFrom(type);
        IsScope = typeof(IDrawScope).IsAssignableFrom(type);
    }

    /// <summary>
    /// Racing threads may each build an instance, but GetOrAdd stores one and returns that one to
    /// all.
    /// </summary>
    public static ComponentClass Of(Type type) => Known.GetOrAdd(type, made => new ComponentClass(made));

    internal Component Make() => (Component)Activator.CreateInstance(_type, nonPublic: true)!;

    /// <summary>Copies all wired members, redirecting references inside the copied tree to the copy.</summary>
    internal void Copy(Component from, Component to) => (_copy ??= MemberCopy.Of(_type))(from, to);

    /// <summary>
    /// A method still declared by Component yields None, so a class that overrides only OnFrame and
    /// OnQuit ends up with 2 | 64 = 66.
    /// </summary>
    private static Hooks Overridden(Type type, string method, Hooks hook) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType == typeof(Component) ? Hooks.None : hook;
}
