using Vorna.Engine;

namespace Vorna;

/// <summary>The whole scene of a stage, played without a server: for tests, the gallery and measurements.</summary>
public static class LocalGameScene
{
    private static readonly int[] Party = [5, 1, 4, 8];

    /// <summary>Loads the scene in the next frame. The stage begins once the scene is visible.</summary>
    /// <param name="begun">Called when the stage begins.</param>
    /// <param name="plays">Whether the stage starts as usual; otherwise <paramref name="begun"/> must drive it.</param>
    /// <param name="toy">The id of the player's toy.</param>
    /// <param name="strength">The row of its trick, from 0 to 2.</param>
    public static void Load(Action<DInGameController>? begun = null, bool plays = true, int toy = 5, int strength = 0)
    {
        LocalTables.Apply();
        DSoundPlayer.Initialize();
        var data = DDataManager.Instance;
        data.ResetInGameData();
        var inGame = data.InGameData;
        var party = Party.Prepend(toy).Select(data.GameData.CharacterDescriptorManager.Get).DistinctBy(row => row.BlockColorList[0]);
        foreach (var (i, row) in party.Index())
        {
            var character = new DInGameCharacterInfo
            {
                Id = row.Id,
                SlotId = i,
                IsEquipped = i == 0,
                BlockScore = 100,
                CharacterDescriptor = row,
                SkillDescriptor = row.SkillList[strength].SkillDescriptor,
                MaxSp = row.SkillList[strength].MaxSp,
                ColorDescriptor = row.BlockColorList[0]
            };
            if (i == 0) inGame.EquippedCharacterInfo = character;
            else inGame.NPCInfoList.Add(character);
        }
        Open(new Configure(begun, plays));
    }

    /// <summary>Loads the scene for a stage whose toys are chosen, without the loading screen and so with what that does.</summary>
    public static void Open(DInGameConfigure stage)
    {
        InGameData.ShuffleAndFillRotationQueue([InGameData.EquippedCharacterInfo!, .. InGameData.NPCInfoList], Enum_BlockColor.None);
        SceneController.Instance.PrevSceneName = null;   // makes the scene load its own data
        App.InGameConfigure = stage;
        Scenes.Load(VornaSceneName.Game);
    }

    /// <summary>Begins at once, with a board in the format of <see cref="BoardText"/>.</summary>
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
            PrepareStage();
            if (plays) _inGameController.GameManager.StartGame();
            begun?.Invoke(_inGameController);
        }

        public override void ClearStage() { }
    }
}
