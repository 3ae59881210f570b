using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public enum DioramaTouchType { NONE, CHARACTER, OBJ }

// Touches, pausing, and operations that apply to the land, its objects and the toy together.
public sealed partial class DDioramaStage : IPointerDown
{
    /// <summary>The bounds of a finished home on the largest land, from the land's shadow to the flag on the tallest tower.</summary>
    private static readonly Rect LargestHome = new(-3.25f, -0.25f, 6.5f, 6.5f);

    private bool _pauseUpdate;

    public Action<PointerEvent>? OnTouch { get; set; }

    /// <summary>A paused home stays visible and later resumes where it stopped.</summary>
    public bool PauseUpdate
    {
        get => _pauseUpdate;
        set
        {
            _pauseUpdate = value;
            SetPauseComponents(value);
        }
    }

    private void SetPauseComponents(bool pause)
    {
        LandObject.SkeletonRenderer!.Paused = pause;
        foreach (var thing in EnvObjects) thing.PauseUpdate = pause;
        CharacterCtrl?.PauseUpdate = pause;
    }

    /// <summary>The layer mask for a camera that draws a home into a texture.</summary>
    public static int GetRenderTexureLayerMask()
    {
        string[] layers = ["SPINE_TEXTURE", "Default", "TransparentFX"];
        Layers.Define(layers);
        return (int)Layers.Mask(layers);
    }

    /// <summary>Scales and moves the home so that at its last step it fills a frame in its parent's space, whatever its grade.</summary>
    public void FitInto(Rect frame)
    {
        float scale = MathF.Min(frame.Width / LargestHome.Width, frame.Height / LargestHome.Height);
        Transform.LocalScale = new Vector3(new Vector2(scale / AppliedLandScale), 1);
        Transform.LocalPosition = new Vector3(frame.Center - LargestHome.Center * scale, Transform.LocalPosition.Z);
    }

    /// <summary>The same for the square view of its parent camera.</summary>
    public void FitInto(Camera camera) => FitInto(Rect.Around(Vector2.Zero, new Vector2(2 * camera.Size)));

    protected override void OnFrame()
    {
        if (_pauseUpdate || Grid == null) return;
        var (topLeft, bottomRight) = GridCorners();
        Grid.ChangeGridAnchor(topLeft, bottomRight);
    }

    public void OnPointerDown(PointerEvent e)
    {
        OnTouch?.Invoke(e);
        SendTouchEventToCharacter(e.WorldPosition);
    }

    /// <summary>Touches the toy if the point is on it, or else the front object. False if the point misses this home.</summary>
    public bool SendTouchEventToCharacter(Vector3 worldPos)
    {
        var hit = BoxCollider.At(worldPos.AsVector2()).FindAll(collider => collider.GetAbove<DDioramaStage>() == this);
        if (CharacterCtrl == null) return hit.Count > 0;
        if (hit.Exists(collider => collider.Transform.Parent == CharacterCtrl.Transform))
        {
            CharacterCtrl.SetLatestTouch(DioramaTouchType.CHARACTER);
            DSoundPlayer.PlaySound("SFX_UI_Btn_Character");
        }
        else if (hit.Select(collider => collider.GetAbove<DDioramaSpineEnvObject>()).FirstOrDefault(thing => thing != null) is { } touched)
        {
            touched.ReceiveEvent();
            CharacterCtrl.SetLatestTouch(DioramaTouchType.OBJ);
            DSoundPlayer.PlaySound("SFX_UI_Btn_Special");
        }
        return hit.Count > 0;
    }

    /// <summary>The land always loops on track 0, and plays "inter_0" for any interaction. Returns the land's entry.</summary>
    public TrackEntry? SetAnimation(string animName, bool loop, int trackIndex, bool affectAll)
    {
        bool usesFallback = !LandObject.HasAnimation(animName) && animName.Contains("inter", StringComparison.Ordinal);
        string onLand = usesFallback ? InteractionAnimation : animName;
        var entry = LandObject.HasAnimation(onLand) ? LandObject.SetAnimation(onLand, true) : null;
        if (affectAll) EnvObjects.ForEach(thing => thing.SetAnimation(animName, loop, trackIndex));
        return entry;
    }

    public void SyncAnimations(float trackTime)
    {
        LandObject.SpineAnimationState!.Current(0)?.Time = trackTime;
        foreach (var thing in EnvObjects) thing.SyncAnimation(trackTime);
    }

    public void StopAnimation(bool affectAll)
    {
        LandObject.ClearTrack(0);
        if (affectAll) EnvObjects.ForEach(thing => thing.ClearTrack(0));
    }

    public void SetAnimationTimeScale(float timeScale, int trackIndex)
    {
        foreach (var model in EnvObjects.OfType<DDioramaSpineEnvObject>().Select(thing => thing.Model).Append(LandObject))
            model.SpineAnimationState!.Current(trackIndex)?.TimeScale = timeScale;
    }

    public void DoAppearNewEnvObject(float duration, Action? finish) => StartRoutine(PlayAppearNewEnvObject(duration, finish));

    /// <summary>Fades in what the current step has added. A fade that is stopped counts as finished.</summary>
    public IEnumerator<Wait> PlayAppearNewEnvObject(float duration, Action? finish)
    {
        var fades = EnvObjects.OfType<DDioramaSpineEnvObject>().Where(thing => thing.GameObject.ActiveInHierarchy)
            .Select(thing => thing.DoAppearNewSlots(duration, null)).ToList();
        foreach (var fade in fades) yield return Wait.For(fade);
        finish?.Invoke();
    }

    // Agreed names that nothing uses at present.
    public void SetSortingLayer(string layerName)
    {
        LandObject.SetSortingLayer(layerName);
        foreach (var thing in EnvObjects) thing.SetSortingLayer(layerName);
        CharacterCtrl?.Model.SetSortingLayer(layerName);
        CharacterCtrl?.Shadow?.SortingLayer = layerName;
    }

    public void SetVertexColor(Color color)
    {
        LandObject.SetVertexColor(color);
        foreach (var thing in EnvObjects) thing.SetVertexColor(color);
        CharacterCtrl?.Model.SetVertexColor(color);
    }
}
