using Vorna.Engine;

namespace Vorna;

/// <summary>The whole scene of a stage, played without a server: for tests, the gallery and measurements.</summary>
public static class LocalGameScene
{
    private static readonly (int Id, Enum_BlockColor Color)[] Characters =
        [(5, Enum_BlockColor.Yellow), (1, Enum_BlockColor.Blue), (4, Enum_BlockColor.Green), (8, Enum_BlockColor.Orange)];

    /// <summary>Loads it in the next frame. When it has come into view, the stage begins and <paramref name="begun"/> is called.</summary>
    /// <param name="begun">What else shall happen then.</param>
    /// <param name="plays">Whether the stage begins as usual; otherwise <paramref name="begun"/> does everything.</param>
    public static void Load(Action<DInGameController>? begun = null, bool plays = true)
    {
        LocalTables.Apply();
        DSoundPlayer.Initialize();
        var data = DDataManager.Instance;
        data.ResetInGameData();
        var inGame = data.InGameData;
        for (int i = 0; i < Characters.Length; i++)
        {
            var row = data.GameData.CharacterDescriptorManager.Get(Characters[i].Id);
            var character = new DInGameCharacterInfo
            {
                Id = row.Id,
                SlotId = i,
                IsEquipped = i == 0,
                BlockScore = 100,
                CharacterDescriptor = row,
                MaxSp = row.SkillList[0].MaxSp,
                ColorDescriptor = data.GameData.BlockDescriptorManager.GetBlockColor(Characters[i].Color)
            };
            if (i == 0) inGame.EquippedCharacterInfo = character;
            else inGame.NPCInfoList.Add(character);
        }
        inGame.ShuffleAndFillRotationQueue([inGame.EquippedCharacterInfo!, .. inGame.NPCInfoList], Enum_BlockColor.None);
        SceneController.Instance.PrevSceneName = null;   // so that the scene prepares itself
        DApplicationVorna.Instance.InGameConfigure = new Configure(begun, plays);
        Scenes.Load(VornaSceneName.Game);
    }

    /// <summary>Begins at once, with a board as <see cref="BoardText"/> writes it.</summary>
    public static void LoadBoard(string picture) => Load(stage =>
    {
        stage.InGameUI!.StartDirection.PlayImmediately();
        BoardText.Read(stage.BoardManager, picture);
    }, plays: false);

    private sealed class Configure(Action<DInGameController>? begun, bool plays) : DInGameConfigure
    {
        public override void StartStage()
        {
            SceneController.Instance.PrevSceneName = VornaSceneName.Loading;
            UseFullRules();
            var ui = _inGameController.InGameUI!;
            DSoundPlayer.FirstDustySound = false;
            _inGameController.GameManager.StartDirector = ui.StartDirection.Play;
            ui.StartDirection.DoUnlockUserInputComplete = () => ui.SetActivePauseButton(true);
            _inGameController.GameManager.GameOver = _inGameController.SetState<DInGameState_GameOver>;
            if (plays) _inGameController.GameManager.StartGame();
            begun?.Invoke(_inGameController);
        }

        public override void ClearStage() { }
    }
}
