namespace Vorna;

/// <summary>A table or a group of related tables. The derived interfaces indicate where the rows come from.</summary>
public interface IDescriptorManager : IDisposable
{
    void Load(IServerMessage message);
    void Link(DGameData gameData);
}

/// <summary>Read once from the built-in resources, so it is available from the first frame.</summary>
public interface ISystemDescriptorManager : IDescriptorManager
{
    void Load(DGameData gameData);
}

/// <summary>Read once from the downloaded table bundle.</summary>
public interface IBundleDescriptorManager : IDescriptorManager
{
    void Load(DGameData gameData);
}

/// <summary>Sent by the game server, which replaces the whole table each time.</summary>
public interface IReceivedDescriptorManager : IDescriptorManager;
