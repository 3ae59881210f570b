/*
 * Places an object of a home and keeps its position, sorting and looks in line with its property.
 * Initialize must run first, since placing needs the stage's grid and the model that BindModel
 * sets. AttachTo puts the object on a node and AttachToBone on a bone; both sort it through
 * SortAt, and a bone takes precedence over the grid follower. After DetachFromBone, AttachTo is
 * what switches an existing grid follower back on.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

/// <summary>
/// Something in a home, on a node or on a bone. All are direct children of the stage, also those with a parent object, so that each
/// shows from its own step on.
/// </summary>
public abstract class DDioramaEnvObject : Component, ISpineBoneAttachable
{
    private DDioramaStage _stage = null!;
    private bool _pauseUpdate;

    public DDioramaObjectDescriptor Data { get; private set; } = null!;
    public DDioramaEnvObject? Parent { get; set; }
    /// <summary>The plan's own record, not a copy.</summary>
    public DioramaEnvObjectProperty? Property { get; set; }
    /// <summary>The node that it stands on, or is sorted by while it follows a bone.</summary>
    public DNode? TargetNode { get; private set; }
    public Bone? TargetBone { get; private set; }
    public DGridFollower? GridFollwer { get; private set; }
    public BoneFollower? BoneFollower { get; private set; }

    /// <summary>
    /// Without a property the plain defaults hold: no offset, scale 1, level and order 0.
    /// </summary>
    public Vector2 Offset => DDioramaStageData.ConvertVector2DoubleDataToVector2(Property?.Offset ?? default);
    public float Scale => (float)(Property?.Scale ?? 1);
    public bool Flip => Property?.Flip ?? false;
    public int Level => Property?.Level ?? 0;
    public string Tag => Property?.Tag ?? "";
    public int Order => Property?.Order ?? 0;
    public bool Interactable => Property?.Interactable ?? false;
    public int ExtraIndex => Property?.ExtraIndex ?? 0;

    public bool PauseUpdate
    {
        get => _pauseUpdate;
        set
        {
            _pauseUpdate = value;
            SetPauseComponent(value);
        }
    }

    public void Initialize(DDioramaStage stage, DDioramaObjectDescriptor data, bool startAnimation)
    {
        (_stage, Data) = (stage, data);
        Transform.SetParent(stage.Transform, keepWorld: false);
        // The model has to be bound before RegistAnimation can play anything on it.
        BindModel();
        if (startAnimation) RegistAnimation();
    }

    public virtual void AttachTo(DNode node, bool attachGridFollower)
    {
        SortAt(node);
        if (attachGridFollower) GridFollwer = GameObject.GetOrAdd<DGridFollower>();
        // A follower made earlier is kept, so calls that pass false still update its target and
        // offset.
        if (GridFollwer != null)
        {
            GridFollwer.SetTarget(_stage.Grid, node);
            (GridFollwer.OffsetPostion, GridFollwer.Enabled) = (Offset, TargetBone == null);
        }
        // Set at once, so that an object without a grid follower gets its place too.
        Transform.LocalPosition = new Vector3(_stage.Grid.GetWorldPosition(node) + Offset, 0);
    }

    public virtual BoneFollower AttachToBone(SkeletonRenderer renderer, Bone bone,
        bool followBoneRot, bool followSkelFlip, bool followLocalScale)
    {
        // The grid follower writes the position in each frame and would pull the object off the
        // bone.
        GridFollwer?.Enabled = false;
        BoneFollower = DSpineUtil.AttachToBone(GameObject, renderer, bone, followBoneRot, followSkelFlip, followLocalScale);
        (TargetBone, Parent) = (bone, renderer.Get<DDioramaEnvObject>());
        // On another object's bone it sorts by that object's node; when the renderer belongs to no
        // such object, Parent is null and the stage looks up the node.
        SortAt(Parent?.TargetNode ?? _stage.GetNodeByBone(bone)!);
        FollowAtOffset();
        return BoneFollower;
    }

    public void DetachFromBone()
    {
        // Position, TargetNode and Parent stay as they are until the object is attached again.
        BoneFollower?.Enabled = false;
        TargetBone = null;
    }

    /// <summary>Brings size, place, order and side up to date after the property has changed.</summary>
    public virtual void ApplyProperty()
    {
        SetScale(Scale);
        // TargetNode is also set on a bone, so the bone is tested first; AttachTo would write the
        // node's position instead.
        if (TargetNode != null && TargetBone != null)
        {
            SortAt(TargetNode);
            FollowAtOffset();
        }
        else if (TargetNode != null) AttachTo(TargetNode, false);
        SetFlipX(Flip);
    }

    /// <summary>Whether it can be touched.</summary>
    public void SetActiveBounds(bool flag)
    {
        foreach (var collider in GetAllBelow<BoxCollider>(inactive: true)) collider.Enabled = flag;
    }

    public virtual void SetScale(float scale) => Transform.LocalScale = new Vector3(scale, scale, 1);

    protected abstract void BindModel();
    public abstract void SetSortingOrder(int order);
    public abstract int GetSortingOrder();
    public abstract void SetSortingLayer(string layerName);
    public abstract void SetFlipX(bool flip);
    public abstract void SetStep(int step, bool startAnimation);

    // These do nothing for an object without a skeleton.
    public virtual void RegistAnimation() { }
    public virtual TrackEntry? SetAnimation(string animName, bool loop, int trackIndex) => null;
    public virtual TrackEntry? AddAnimation(string animName, bool loop, int trackIndex, float delay) => null;
    public virtual void ClearTrack(int trackIndex) { }
    public virtual void SyncAnimation(float trackTime) { }
    public virtual void SetVertexColor(Color color) { }
    protected virtual void SetPauseComponent(bool pause) { }

    private void SortAt(DNode node)
    {
        TargetNode = node;
        // On a 9 by 9 grid, node (2, 3) gives 180 + 540 + 1 = 721, and an Order of 5 makes it 726.
        SetSortingOrder(_stage.Grid.GetOrderForGrid(node) + Order);
    }

    private void FollowAtOffset()
    {
        // AttachToBone has to have set the follower before this runs.
        BoneFollower!.Offset = Offset;
        BoneFollower.Apply();
    }
}
