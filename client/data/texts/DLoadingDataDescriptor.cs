namespace Vorna;

/// <summary>A tip for the loading screen.</summary>
public sealed class DLoadingDataDescriptor(int id, LoadingData.Loading row) : Descriptor<int>(id)
{
    /// <summary>The scene that is being loaded: "Lobby", "Game" or "Tutorial".</summary>
    public string SceneName { get; } = row.SceneName;
    public int TipType { get; } = row.TipType;
    public string TipDescKey { get; } = row.TipDescKey;
    public string TipResId { get; } = row.TipResId;

    public sealed class Manager : DescriptorManager<int, DLoadingDataDescriptor>, ISystemDescriptorManager
    {
        public override void Load(DGameData gameData) =>
            Fill(gameData.GetTableData<LoadingData>("LoadingTipTable"), row => new(row.Id, row));

        // Ignores the server's tips; only the built-in ones are shown.
        public override void Load(IServerMessage message) { }
        public override void Link(DGameData gameData) => LinkRows(gameData);

        public List<DLoadingDataDescriptor> GetBySceneName(string sceneName) => [.. Values().Where(row => row.SceneName == sceneName)];
    }
}
