namespace Vorna.Engine;

/// <summary>Dispatches one kind of pointer event.</summary>
internal sealed class PointerRoute<T>(PointerKind kind, Action<T, PointerEvent> call) where T : class
{
    /// <summary>The nearest object, from this one upwards, that has a handler.</summary>
    public GameObject? Find(GameObject? from)
    {
        for (var at = from.Alive()?.Transform; at != null; at = at.Parent)
            foreach (var component in at.GameObject.Components)
                if (Handles(component)) return at.GameObject;
        return null;
    }

    /// <summary>To every handler on the object.</summary>
    public void Send(GameObject? target, PointerEvent e)
    {
        if (target.Alive() == null) return;
        var components = target!.Components;
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!Handles(component)) continue;
            try { call((T)(object)component, e); }
            catch (Exception error) { Log.Exception(error); }
        }
    }

    private bool Handles(Component component) =>
        component is T && component.IsActive && (component is not PointerListener listener || listener.HasListener(kind));
}
