/*
 * Goes through the rows of the home table and gathers mistakes in one list, which Run throws
 * together at the end. For each home, CheckBehavior parses the behaviour tree, and CheckStage
 * tests the start node of each step, the land dresses and the placed objects. Run fills the object
 * and effect rows before its loop, because AssetOf searches them. Bone names are looked up in
 * built bundles, so those must exist before Run is called.
 */
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>
/// Checks each row of the home table as the game will load it: its behaviour, its stage text and everything they refer to.
/// </summary>
sealed class HomeCheck(ContentSource source, IReadOnlyList<AssetPlan> plans, BundlePublisher shelf)
{
    private const string Tables = "tables/bundle/", Homes = Tables + "DioramaTable.json";
    private const int EffectType = 2;

    // Only the members of the tables and stage texts that this check needs.
    private sealed record Table(Row[] dataList);
    private sealed record Row(int Id, string ResId, string Series, string Behavior, string DioramaResourceID, int MaxLevel);
    private sealed record Stage(Land landData, Dress[]? replaceAttachmets, Placed[]? cellObjDatas, Placed[]? landBoneAttachedObjDatas);
    private sealed record Land(Node gridSize, AtStep[]? nodeDatasByLevel, AtStep[]? startNodeIndexes);
    private sealed record AtStep(int level, Node nodeIndex, bool walkable);
    private sealed record Node(int X, int Y);
    private sealed record Dress(string atlasAssetName);
    private sealed record Placed(int objId, int objType, string? attachedBoneName, Node nodeIndex, Placed[]? childObjDatas);

    private readonly List<Exception> _errors = [];
    private Row[] _things = [], _effects = [];

    /// <summary>
    /// Throws one exception with all errors. The client's classes must be loaded, because behaviour trees name their tasks.
    /// </summary>
    public void Run()
    {
        if (!source.Has(Homes)) return;
        _things = source.ReadJson<Table>(Tables + "DioramaEnvObjectTable.json").dataList;
        _effects = source.ReadJson<Table>(Tables + "DioramaEffectTable.json").dataList;
        foreach (var home in source.ReadJson<Table>(Homes).dataList)
        {
            CheckBehavior(home);
            if (Find(home.ResId, home.ResId + "_stage") is { } stage) CheckStage(home, stage.Inputs[0]);
            else Report(Homes, $"{home.ResId} has no stage text");
        }
        if (_errors.Count > 0) throw new AggregateException(_errors);
    }

    private void CheckBehavior(Row home)
    {
        // The tree reader also gets this function, to fetch trees by name. A tree in the home's
        // own bundle wins over a common one of the same name.
        string? Text(string name) =>
            (Find(home.ResId, name) ?? Find("DioramaCommonBehavior", name)) is { } tree ? source.Text(tree.Inputs[0]) : null;
        try { new BehaviorTreeReader(Text).Read(home.Behavior, Text(home.Behavior) ?? ""); }
        catch (FormatException error) { Report(Homes, $"the behaviour of {home.ResId}: {error.Message}"); }
    }

    private void CheckStage(Row home, string file)
    {
        var stage = source.ReadJson<Stage>(file);
        // Later tests compare positions with the grid's size, so a stage without a grid ends the
        // run with an exception instead of adding to the list.
        if (stage.landData is not { gridSize: { X: > 0, Y: > 0 } size } land)
            throw source.Error(file, 1, "its land has no grid");
        for (int step = 1; step <= home.MaxLevel; step++)
        {
            // The start node needs an entry for exactly this step; with several, the last one
            // counts.
            var start = land.startNodeIndexes?.LastOrDefault(entry => entry.level == step)?.nodeIndex;
            // Node entries, unlike start entries, stay in force until a higher level replaces
            // them. If the start node has entries at levels 1 and 4, step 3 uses the one of level
            // 1 and step 4 the one of level 4. Node is a record, so the comparison is by
            // coordinates.
            var flag = land.nodeDatasByLevel?.OrderBy(entry => entry.level)
                .LastOrDefault(entry => entry.level <= step && entry.nodeIndex == start);
            if (flag is not { walkable: true }) Report(file, $"at step {step} the toy has no walkable node to start on");
        }
        foreach (var dress in stage.replaceAttachmets ?? [])
            if (Find(HomeStep.LandDresses, dress.atlasAssetName) == null) Report(file, $"there is no land '{dress.atlasAssetName}'");
        foreach (var placed in stage.cellObjDatas ?? []) Check(placed, null);
        // These objects hang from the default land's skeleton. Objects in cells have no carrier,
        // so a bone name on one of them is reported.
        foreach (var placed in stage.landBoneAttachedObjDatas ?? []) Check(placed, Find("DioramaLandData", "Default_medium_SkeletonData"));

        void Check(Placed placed, AssetPlan? carrier)
        {
            var asset = AssetOf(placed);
            if (asset == null) Report(file, $"object {placed.objId} has no row, or its row names nothing");
            // Coordinates count from zero: on a grid 5 wide, X may be 0 to 4. A missing position
            // is reported too.
            if (placed.nodeIndex is not { X: >= 0, Y: >= 0 } node || node.X >= size.X || node.Y >= size.Y)
                Report(file, $"object {placed.objId} is outside the grid");
            if (placed.attachedBoneName is { Length: > 0 } bone && !HasBone(carrier, bone))
                Report(file, $"there is no bone '{bone}' for object {placed.objId}");
            // A child's bone is sought in the skeleton of the object that holds it, not in the
            // land's.
            foreach (var child in placed.childObjDatas ?? []) Check(child, asset);
        }
    }

    /// <summary>
    /// Effects and things have separate tables, so the object's type decides which one its id is
    /// looked up in. The result is null both for an unknown id and for a row whose asset has no
    /// plan.
    /// </summary>
    private AssetPlan? AssetOf(Placed placed)
    {
        bool isEffect = placed.objType == EffectType;
        if (Array.Find(isEffect ? _effects : _things, row => row.Id == placed.objId) is not { } row)
            return null;
        if (isEffect) return Find("dio_eff_" + row.Series, row.ResId);
        return Find(string.IsNullOrEmpty(row.DioramaResourceID) ? "DioramaEnvobjAsset" : row.DioramaResourceID,
            row.ResId + SkeletonReader.Data);
    }

    /// <summary>
    /// A missing carrier, a bundle that doesn't open and an asset that isn't a skeleton all count
    /// as not having the bone.
    /// </summary>
    private bool HasBone(AssetPlan? skeleton, string name) =>
        skeleton != null && Bundle.Open(shelf.FileOf(skeleton.Bundle))?.Load(skeleton.Path) is SkeletonData data
        && data.Bones.Any(bone => bone.Name == name);

    /// <summary>
    /// Bundle names match in any case, asset names only exactly.
    /// </summary>
    private AssetPlan? Find(string bundle, string name) =>
        plans.FirstOrDefault(plan => plan.Bundle.Equals(bundle, StringComparison.OrdinalIgnoreCase) && plan.Name == name);

    private void Report(string file, string message) => _errors.Add(source.Error(file, 1, message));
}
