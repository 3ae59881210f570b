namespace Vorna;

/// <summary>
/// Owns what the game knows: the tables, the player, the stage being played and the player's options. Each is made when it is first asked
/// for, and kept only once it is complete.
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
