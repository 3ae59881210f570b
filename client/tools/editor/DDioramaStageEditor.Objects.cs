using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

// Creating, moving and deleting objects and effects, and the markers on them and their bones.
public sealed partial class DDioramaStageEditor
{
    [Wired] private GameObject _boneIndicatorTemplate = null!, _selectedIndicatorTemplate = null!;

    private readonly Dictionary<string, DBoneIndicatorWidget> _boneIconsDic = [];
    private readonly Dictionary<DDioramaEnvObject, DSelectedIndicatorWidget> _selectedIndicatorDict = [];
    private DObjectPool<DBoneIndicatorWidget> _boneIconPool = null!;
    private DObjectPool<DSelectedIndicatorWidget> _selectedIndicatorPool = null!;

    /// <summary>By the ids of their rows; a row whose asset is missing is left out.</summary>
    public Dictionary<int, SkeletonData> SpineEnvObjAssetDict { get; } = [];
    /// <inheritdoc cref="SpineEnvObjAssetDict"/>
    public Dictionary<int, DEffectEmitter> EffectEnvObjAssetDict { get; } = [];

    /// <summary>Includes objects that are hidden at the edit level.</summary>
    public List<DDioramaEnvObject> PlacedEnvObjects => Stage?.GetAllBelow<DDioramaEnvObject>(inactive: true) ?? [];

    public static DDioramaDescriptorManager Tables => DDioramaStage.GameData.DioramaDescriptorManager;

    private void PrepareObjects()
    {
        _boneIconPool = new(_boneIndicatorTemplate, null);
        _selectedIndicatorPool = new(_selectedIndicatorTemplate, null);
        foreach (var row in Tables.GetSpineEnvObjectDatas())
        {
            var skeleton = DSpineUtil.GetSkeletonDataAssetReNewal(EDAssetBundle.DioramaEnvobjAsset, row.ResourceID, row.DioramaResourceID);
            if (skeleton != null) SpineEnvObjAssetDict[row.Id] = skeleton;
        }
        foreach (var row in Tables.GetEffectEnvObjectDatas().Where(row => row.ResourceID != ""))
            if (ResourceSystem.GetDioramaEffect(row.ResourceID, row.Series) is { } found) EffectEnvObjAssetDict[row.Id] = found;
    }

    /// <summary>The new object belongs to the stage, but is not on a node yet.</summary>
    public DDioramaEnvObject CreateSpineEnvObject(int envObjectId)
    {
        var row = Tables.GetSpineEnvObjectData(envObjectId);
        var model = DSpineUtil.CreateSpineObjectBySkeletonAsset(null, SpineEnvObjAssetDict[envObjectId], row.ResourceID);
        return Adopt(model.GameObject.Add<DDioramaSpineEnvObject>(), row);
    }

    /// <inheritdoc cref="CreateSpineEnvObject"/>
    public DDioramaEnvObject CreateEffectEnvObject(int effectId)
    {
        var effect = EffectEnvObjAssetDict[effectId].GameObject.Instantiate();
        return Adopt(effect.Add<DDioramaEffectEnvObject>(), Tables.GetEffectEnvObjectData(effectId));
    }

    private DDioramaEnvObject Adopt(DDioramaEnvObject made, DDioramaObjectDescriptor row)
    {
        made.Initialize(Stage!, row, false);
        DGridViewer.DrawOverCells(made.GameObject);
        return made;
    }

    public List<DDioramaEnvObject> FollowersOf(DDioramaEnvObject parent) => PlacedEnvObjects.FindAll(other => other.Parent == parent);

    public void AttachObjectTo(DNode targetNode, DDioramaEnvObject envObj)
    {
        envObj.AttachTo(targetNode, false);
        SortFollowers(envObj);
        _objectPropertiesPanel.FillInfo(envObj);
    }

    public void AttachObjectToBone(DDioramaEnvObject envObj, SkeletonRenderer carrier, Bone bone)
    {
        envObj.AttachToBone(carrier, bone, false, false, false);
        SortFollowers(envObj);
        _objectPropertiesPanel.FillInfo(envObj);
        ShowStatus($"{envObj.Data.ResourceID} follows the bone {bone.Name}.");
    }

    // Objects attached to bones are drawn in the order of their parent's node.
    private void SortFollowers(DDioramaEnvObject parent)
    {
        foreach (var follower in FollowersOf(parent).Where(follower => follower.TargetBone != null))
            follower.AttachTo(parent.TargetNode!, false);
    }

    /// <summary>Objects that followed its bones go back onto their nodes, since a stage file could not name those bones.</summary>
    public void DestroyObject(DDioramaEnvObject envObj)
    {
        foreach (var follower in FollowersOf(envObj))
        {
            follower.DetachFromBone();
            follower.Parent = null;
            follower.AttachTo(follower.TargetNode!, false);
        }
        _objectPropertiesPanel.SetActiveInfoView(false);   // it may list this object's bones
        ReleaseSelectedObject(envObj);
        envObj.GameObject.DestroyNow();
        ShowEditLevel();
    }

    /// <summary>After the grid has changed: every object goes to the node with its column and row, or to that of its bone.</summary>
    public void AlignEnvObjects()
    {
        foreach (var thing in PlacedEnvObjects.OrderBy(thing => thing.TargetBone != null)) thing.AttachTo(NodeNow(thing), false);
    }

    private DNode NodeNow(DDioramaEnvObject thing) => thing.TargetBone is { } bone
        ? thing.Parent?.TargetNode ?? Stage!.GetNodeByBone(bone)!
        : Stage!.Grid.FindNode(IndexOf(thing.TargetNode))!;

    public void EnableGridFollower(bool flag) => PlacedEnvObjects.ForEach(thing => thing.GridFollwer?.Enabled = flag);

    public void AddBoneIcon(Transform targetTrans, Bone targetBone) =>
        _boneIconsDic[targetBone.Name] = PutMark(_boneIconPool, targetTrans, new Vector3(targetBone.World.Translation, 0));

    public void SetBoneIconColor(string boneName, Color color) => _boneIconsDic.GetValueOrDefault(boneName)?.SetColor(color);
    public void RestoreBoneIconColor(string boneName) => _boneIconsDic.GetValueOrDefault(boneName)?.RestoreColor();

    public void ClearBoneIcon()
    {
        foreach (var icon in _boneIconsDic.Values) _boneIconPool.Return(icon);
        _boneIconsDic.Clear();
    }

    /// <summary>Marks where the object is now; it has one mark at most.</summary>
    public void IndicateSelectedObject(DDioramaEnvObject obj)
    {
        if (_selectedIndicatorDict.TryGetValue(obj, out var mark)) mark.Transform.LocalPosition = obj.Transform.LocalPosition;
        else _selectedIndicatorDict[obj] = PutMark(_selectedIndicatorPool, Stage!.Transform, obj.Transform.LocalPosition);
    }

    public void ReleaseSelectedObject(DDioramaEnvObject obj)
    {
        if (_selectedIndicatorDict.Remove(obj, out var mark)) _selectedIndicatorPool.Return(mark);
    }

    public void ClearSelectedIndicator()
    {
        foreach (var marked in _selectedIndicatorDict.Keys.ToArray()) ReleaseSelectedObject(marked);
    }

    private static T PutMark<T>(DObjectPool<T> pool, Transform parent, Vector3 place) where T : Component
    {
        var mark = pool.Rent();
        mark.Transform.SetParent(parent, keepWorld: false);
        mark.Transform.LocalPosition = place;
        DGridViewer.DrawOverCells(mark.GameObject);
        return mark;
    }

    private void DropMarks()
    {
        ClearBoneIcon();
        ClearSelectedIndicator();
        _boneIconPool.Clear();
        _selectedIndicatorPool.Clear();
    }
}
