namespace Vorna;

/// <summary>
/// Owns the game's data: the tables, the player, the current stage and the options. Each is created on first use, and kept only if its
/// initialisation succeeds.
/// </summary>
public sealed class DDataManager : DSingleton<DDataManager>
{
    private DGameData? _gameData;
    private DUserData? _userData;
    private DInGameData? _inGameData;
    private DOptionData? _optionData;

    public DGameData GameData
    {
        get
        {
            if (_gameData == null)
            {
                var made = new DGameData();
                made.Initialize();
                _gameData = made;
            }
            return _gameData;
        }
    }

    public DUserData UserData
    {
        get
        {
            if (_userData == null)
            {
                var made = new DUserData();
                made.Initialize(GameData);
                _userData = made;
            }
            return _userData;
        }
    }

    /// <summary>Keeps the settings that the tables hold at its first use, until <see cref="ResetInGameData"/>.</summary>
    public DInGameData InGameData
    {
        get
        {
            if (_inGameData == null)
            {
                var made = new DInGameData();
                made.Initialize(GameData, UserData);
                _inGameData = made;
            }
            return _inGameData;
        }
    }

    public DOptionData OptionData
    {
        get
        {
            if (_optionData == null)
            {
                var made = new DOptionData();
                made.Initialize();
                _optionData = made;
            }
            return _optionData;
        }
    }

    public void ResetInGameData() => _inGameData = null;

    public void Dispose()
    {
        _gameData?.Dispose();
        _userData?.Dispose();
        _inGameData?.Dispose();
        _optionData?.Dispose();
    }

    protected override void OnCreated() => GameObject.Persist();

    protected override void OnPaused(bool paused)
    {
        if (paused) _optionData?.SaveData();
    }

    protected override void OnQuit() => Dispose();
}
