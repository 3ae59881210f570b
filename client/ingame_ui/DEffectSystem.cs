/*
 * Pools effect emitters by effect name. RentRenewal takes a free one or instantiates the cached
 * template, then raises its rental number and resets its placing; PlayEffectRenewal also starts
 * it. Return puts it back under this object, called by the emitter when it has run out or by the
 * renter. A renter must keep the Rental number together with the emitter, since the same emitter
 * may be lent again later.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Lends effects and takes them back.</summary>
public sealed class DEffectSystem : DSingleton<DEffectSystem>
{
    private readonly Dictionary<string, Stack<DEffectEmitter>> _free = [];
    private readonly Dictionary<string, GameObject?> _templates = [];

    /// <summary>Placed, but neither active nor playing; none when there is no such effect.</summary>
    public DEffectEmitter? RentRenewal(EDAssetBundle kind, string effectName, Vector3 position, int sortingOrder, string bundleName = "")
    {
        // A failed load is stored as null too, so a missing effect is looked for only once.
        if (!_templates.TryGetValue(effectName, out var template))
            _templates.Add(effectName, template = Bundle.Open(ContentFolder.File("server", "Android", "AssetBundles", kind.ToString().ToLowerInvariant()))?.Load<GameObject>(effectName));
        if (template == null) return null;
        if (!_free.TryGetValue(effectName, out var free)) _free.Add(effectName, free = new());
        DEffectEmitter? emitter = null;
        while (emitter == null && free.TryPop(out var known)) emitter = known.Alive();
        if (emitter == null)
        {
            var made = template.Instantiate(Transform);
            // Return finds the free stack by this name, so the object must not be renamed.
            made.Name = effectName;
            emitter = made.GetOrAdd<DEffectEmitter>();
            made.SetActive(false);
        }
        emitter.Rental++;
        emitter.IsRented = true;
        emitter.Transform.SetParent(null, keepWorld: false);
        (emitter.Transform.Position, emitter.Transform.LocalRotation, emitter.Transform.LocalScale) = (position, Quaternion.Identity, Vector3.One);
        emitter.SetSortingOrder(sortingOrder);
        return emitter;
    }

    public DEffectEmitter? PlayEffectRenewal(EDAssetBundle kind, string effectName, Vector3 position, bool loop, Action? complete, int sortingOrder, string bundleName = "")
    {
        if (string.IsNullOrEmpty(effectName) || RentRenewal(kind, effectName, position, sortingOrder, bundleName) is not { } emitter) return null;
        emitter.PlayEffectEmitter(loop, complete);
        return emitter;
    }

    /// <summary>Ends a rental; one that has ended by itself meanwhile is none of the caller's business any more.</summary>
    public void Return(DEffectEmitter? emitter, int rental)
    {
        // If rental 4 has ended and the emitter is out again as 5, a late Return with 4 does
        // nothing. IsRented stops a second Return with the same number from pushing the emitter
        // twice.
        if (emitter.Alive() == null || !emitter!.IsRented || emitter.Rental != rental) return;
        emitter.IsRented = false;
        emitter.GameObject.SetActive(false);
        emitter.Transform.SetParent(Transform, keepWorld: false);
        _free[emitter.GameObject.Name].Push(emitter);
    }
}
