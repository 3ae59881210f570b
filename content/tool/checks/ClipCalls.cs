/*
 * Compares, for one object, the events in the clips of its animators and clip players with the
 * methods of its components, in both directions. It yields a message for each clip event that no
 * component has a method for, and one for each method marked as awaited that no clip raises.
 */
using System.Reflection;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>Checks the events that an object's clips raise against those that its components handle and wait for.</summary>
static class ClipCalls
{
    public static IEnumerable<string> Errors(GameObject thing)
    {
        var clips = thing.GetAll<Animator>().SelectMany(animator => animator.Controller?.Clips ?? [])
            .Concat(thing.GetAll<ClipPlayer>().SelectMany(player => player.Clips)).Distinct().ToList();
        // Without clips there is nothing to compare, so an object whose component waits for a call
        // gets no message here either.
        if (clips.Count == 0) yield break;
        var components = thing.GetAll<Component>();
        foreach (var clip in clips)
            foreach (string operation in clip.Events.Select(e => e.Operation).Distinct())
                if (!components.Exists(component => Operations.Method(component.GetType(), operation) != null))
                    yield return $"the clip '{clip.Name}' calls '{operation}', which no component of {thing.Name} has";
        foreach (var component in components)
            foreach (var method in component.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                if (method.GetCustomAttribute<ByNameAttribute>() is { IsAwaited: true }
                    && !clips.Exists(clip => clip.Events.Any(e => e.Operation == method.Name)))
                    yield return $"no clip of {thing.Name} calls '{method.Name}', for which {component.GetType().Name} waits";
    }
}
