using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A stage with nothing but its board, made without a server: for tests, the gallery and measurements.</summary>
public static class LocalStage
{
    /// <summary>The board's position on the 640 x 1136 screen.</summary>
    public static readonly Vector3 Place = new(0, -0.3685f, 0);

    /// <summary>The board can be laid out at once. Swipes are taken when <c>LockUserInput</c> is false, some frames later.</summary>
    /// <param name="colours">The colours of the toys that take part, the player's first.</param>
    public static DInGameController Open(params Enum_BlockColor[] colours)
    {
        if (colours.Length == 0) colours = [Enum_BlockColor.Red, Enum_BlockColor.Yellow, Enum_BlockColor.Green, Enum_BlockColor.Blue];
        LocalTables.Apply();
        var data = DDataManager.Instance;
        data.ResetInGameData();
        for (int i = 0; i < colours.Length; i++)
        {
            var info = new DInGameCharacterInfo
            {
                Id = i + 1,
                BlockScore = 100,
                IsEquipped = i == 0,
                ColorDescriptor = data.GameData.BlockDescriptorManager.GetBlockColor(colours[i]),
            };
            if (i == 0) data.InGameData.EquippedCharacterInfo = info;
            else data.InGameData.NPCInfoList.Add(info);
        }
        foreach (string template in (string[])["AssetManager", "Factors"]) Resources.Load<GameObject>("InGame/" + template)!.Instantiate();

        var controller = new GameObject("InGameController").Add<DInGameController>();
        controller.Transform.LocalPosition = Place;
        controller.StartRoutine(Prepare(controller));
        controller.BoardManager.MaintainToyMachine = board => board.MaintainDusty();
        controller.BoardManager.NextBlockColorGenerator = game => game.GetRandomColor();
        controller.GameObject.Add<FeverClock>().Fever = controller.FactorManager.FeverSystem;
        return controller;
    }

    // The first stage in a process loads more, and so takes more frames.
    private static IEnumerator<Wait> Prepare(DInGameController controller)
    {
        yield return Wait.For(controller.Initialize());
        controller.LockUserInput = false;
    }

    /// <summary>Ends fevers, which the fever gauge does in a full stage.</summary>
    private sealed class FeverClock : Component
    {
        public DFeverSystem Fever = null!;
        private float _seconds;

        protected override void OnFrame()
        {
            if (Fever.FeverState.Value != DFeverSystem.eFeverState.Fever) _seconds = 0;
            else if ((_seconds += Clock.Delta) >= InGameData.FeverTime) Fever.FinishFeverTime();
        }
    }
}
