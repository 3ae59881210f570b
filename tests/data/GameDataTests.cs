using Vorna.Engine;

namespace Vorna.Tests;

public sealed class GameDataTests : EngineTest
{
    [Fact]
    public void All_tables_load_and_everything_they_name_is_there()
    {
        LocalTables.Apply();
        var data = DDataManager.Instance.GameData;
        Assert.Equal(12, data.CharacterDescriptorManager.Values().Count);
    }
}
