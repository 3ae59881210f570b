using System.Collections.Concurrent;
using System.Text;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>
/// Builds the content folder from the sources: one archive of built-in resources, and the files for the content server. Built assets
/// are cached, so only what has changed is rebuilt.
/// </summary>
class Builder(ContentSource source, string output, BuildOptions options)
{
    /// <summary>One step per kind of source; each lists the assets that come from it.</summary>
    private static readonly Func<ContentSource, BuildOptions, IEnumerable<AssetPlan>>[] Steps =
    [
        FontStep.Plan, SoundStep.Plan, PictureStep.Plan, PortraitStep.Plan, TextStep.Plan, FileStep.Plan,
    ];

    /// <summary>The steps that make atlases. They run a second time for high-resolution displays.</summary>
    private static readonly Func<ContentSource, BuildOptions, IEnumerable<AssetPlan>>[] DrawingSteps =
    [
        AtlasStep.Plan, ToyStep.Plan, SkeletonStep.Plan, HomeStep.Plan,
    ];

    private string Cache => Path.Combine(output, "cache");

    /// <summary>Builds what has changed and returns the number of assets built.</summary>
    public int Run()
    {
        Directory.CreateDirectory(Cache);
        var finished = new AssetCache(options.Finished ?? Path.Combine(Cache, "assets"));
        using var alone = WaitForOthers();
        string stamp = Stamp(), stampFile = Path.Combine(Cache, "stamp");
        if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp && File.Exists(Path.Combine(output, ContentFolder.BuiltIn)))
            return 0;
        File.Delete(stampFile);

        var highResolutionPlans = Task.Run(HighResolutionPlans);
        var plans = Steps.Concat(DrawingSteps).SelectMany(step => step(source, options)).ToList();
        CheckNames(plans);
        var names = Names(plans);
        TableNames.Check(source, names);
        List<AssetPlan> all = [.. plans, .. highResolutionPlans.GetAwaiter().GetResult()];
        int made = 0;
        var mistakes = new ConcurrentBag<Exception>();
        var begun = new ConcurrentDictionary<string, bool>();   // two bundles may hold the same asset
        var keys = new string[all.Count];
        Parallel.For(0, all.Count, i =>
        {
            try
            {
                all[i].Check?.Invoke();
                string key = keys[i] = all[i].Key(source);
                if (!begun.TryAdd(key, true) || finished.Has(key)) return;
                finished.Add(key, all[i].Make());
                Interlocked.Increment(ref made);
            }
            catch (Exception e) { mistakes.Add(e); }
        });
        if (!mistakes.IsEmpty) throw new AggregateException(mistakes);

        var bundles = all.Zip(keys).GroupBy(pair => pair.First.Bundle).ToDictionary(group => group.Key,
            group => group.Select(pair => (pair.First.Kind, pair.First.Path, Key: pair.Second)).ToList());
        var publisher = new BundlePublisher(output, Cache, finished);
        if (bundles.Remove(PictureStep.Folder, out var pictures)) publisher.WriteLoose(PictureStep.Folder, pictures);
        publisher.Write(bundles);
        if (options.Client != null)
        {
            Parallel.Invoke(new TemplateCheck(source, plans, publisher, options.Client).Run,
                () => new CodeNames(source, plans, names).Check(Path.GetFullPath(source.FullPath("../client"))));
            new HomeCheck(source, plans, publisher).Run();
        }
        finished.DeleteUnused();
        File.WriteAllText(stampFile, stamp);
        return made;
    }

    private List<AssetPlan> HighResolutionPlans() =>
    [
        .. from step in DrawingSteps
           from plan in step(source, options with { Scale = 2 * options.Scale })
           where plan.Kind == "atlas"
           select plan with { Bundle = plan.Bundle + Bundle.HighResolutionSuffix },
    ];

    /// <summary>Two builds may run at once, as when the game and the tests are built together; the second waits for the first.</summary>
    private FileStream WaitForOthers()
    {
        for (int tries = 0; ; tries++)
            try { return new FileStream(Path.Combine(Cache, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (tries < 3000) { Thread.Sleep(100); }
    }

    /// <summary>
    /// Changes whenever a file, the tool or an option does. Looks at times and lengths only, so that a build without changes is quick.
    /// </summary>
    private string Stamp()
    {
        var stamp = new StringBuilder($"{typeof(Builder).Module.ModuleVersionId} {options}\n");
        foreach (string file in source.Files)
        {
            var info = new FileInfo(source.FullPath(file));
            stamp.Append(file).Append(' ').Append(info.Length).Append(' ').Append(info.LastWriteTimeUtc.Ticks).Append('\n');
        }
        if (options.Client is { } client) stamp.Append(new FileInfo(client).LastWriteTimeUtc.Ticks);
        return stamp.ToString();
    }

    /// <summary>The names of all assets, sprites and cues.</summary>
    private HashSet<string> Names(List<AssetPlan> plans) =>
    [
        .. SpriteList.Read(source).Atlases.SelectMany(atlas => atlas.Sprites).Select(sprite => sprite.Name),
        .. ToyStep.Thumbnails(source), .. CueTable.Names(source), .. plans.Select(plan => plan.Name),
    ];

    /// <summary>
    /// Checks that names are unique: the game finds a bundle's assets by name alone, whatever their kind, and built-in resources by
    /// path.
    /// </summary>
    private static void CheckNames(List<AssetPlan> plans)
    {
        var known = new Dictionary<string, AssetPlan>(StringComparer.OrdinalIgnoreCase);
        foreach (var plan in plans)
            if (!known.TryAdd(plan.Bundle + ":" + (plan.Bundle == ContentFolder.BuiltIn ? plan.Path : plan.Name), plan))
                throw new InvalidDataException($"the bundle '{plan.Bundle}' would hold two assets with the name '{plan.Name}'");
    }
}

/// <summary>
/// The pixels per drawing unit, the client assembly whose components templates may name, and the asset cache folder (by default beside
/// the output).
/// </summary>
record BuildOptions(float Scale, string? Client, string? Finished);
