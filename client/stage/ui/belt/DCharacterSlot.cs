/*
 * Puts an animated toy into a slot and ties its speed to the fever state. Initialize stores the
 * fever system and the character, then InitializeThumbnail builds the toy under a holder of its
 * own. The NPC variant accepts a missing character, switches its object on and faces the other
 * way.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>A character shown around the board. It animates faster during fever.</summary>
public class DCharacterSlot : Component
{
    private const int SortingOrder = 60;
    // Converts a toy from world units to UI units.
    private static readonly Vector3 HolderScale = new(0.3f), FigureScale = new(100, 100, 1), Lift = new(0, 10, 0);

    private DFeverSystem _feverSystem = null!;
    private GameObject? _spineHolder;

    public DInGameCharacterInfo? Info { get; private set; }

    public virtual void Initialize(DFeverSystem feverSystem, DInGameCharacterInfo info)
    {
        (_feverSystem, Info) = (feverSystem, info);
        // A character without a descriptor is still stored in Info, but no toy is built.
        if (info.CharacterDescriptor is { } character) InitializeThumbnail(character.ResourceId, character.InGameAni1);
    }

    /// <summary>
    /// Needs the fever system for the subscription at its end, so Initialize has to come first.
    /// </summary>
    public void InitializeThumbnail(string resourceId, string animationName)
    {
        // The old toy goes with its holder, so a second call replaces it instead of adding
        // another.
        _spineHolder?.Destroy();
        _spineHolder = new GameObject("SpineHolder", Transform);
        _spineHolder.Transform.LocalScale = HolderScale;
        // Without skeleton data the slot keeps an empty holder.
        if (DSpineUtil.GetCharacterSkeletonDataAsset(resourceId) is not { } data) return;
        var figure = DSpineUtil.CreateSpineObjectBySkeletonAsset(_spineHolder.Transform, data, data.Name);
        var entry = figure.SetAnimation(animationName, true);
        figure.SetFlipX(true, applyOnlySkin: false);
        figure.SetSortingOrder(SortingOrder);
        // Together with the holder's 0.3 this makes a factor of 30 in X and Y: a toy 2 units wide
        // becomes 60 wide within the slot.
        figure.Transform.LocalScale = FigureScale;
        _spineHolder.Transform.LocalPosition += Lift;
        if (entry != null)
            _feverSystem.FeverState.Subscribe(state =>
                entry.TimeScale = state == DFeverSystem.eFeverState.Fever ? DInGameDefine.FEVER_CHARACTER_ANIM_SPEED : 1);
    }

    public virtual void SetFlipX(SkeletonGraphic graphic)
    {
        // A graphic whose skeleton isn't there is left alone.
        if (graphic.Skeleton is { } skeleton) skeleton.FlipX = false;
    }
}

/// <summary>A character other than the player's own. Without one, the slot keeps its template's state.</summary>
public sealed class DCharacterSlot_Npc : DCharacterSlot
{
    public override void Initialize(DFeverSystem feverSystem, DInGameCharacterInfo? info)
    {
        // Returns before the base call, so Info stays unset and nothing is switched on.
        if (info == null) return;
        base.Initialize(feverSystem, info);
        if (!GameObject.ActiveInHierarchy) GameObject.SetActive(true);
    }

    public override void SetFlipX(SkeletonGraphic graphic)
    {
        if (graphic.Skeleton is { } skeleton) skeleton.FlipX = true;
    }
}
