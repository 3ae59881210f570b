/*
 * Applies the local tables, then checks that each listed character's resource id leads to a
 * skeleton data asset.
 */
using Vorna;
using Vorna.Tests;

namespace VORNA.Test;

public sealed class PellimarTest : EngineTest
{
    [Fact]
    public void TestOverrideSkeletonAssetForBinary()
    {
        LocalTables.Apply();
        var toys = GameData.CharacterDescriptorManager.Values();
        Assert.All(toys, toy => Assert.NotNull(DSpineUtil.GetCharacterSkeletonDataAsset(toy.ResourceId)));
    }
}
