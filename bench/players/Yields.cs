/*
 * Measures what stages yield when the toys take turns. Run hands a Recorder to the server as an
 * extra feature and lets one newcomer play all the stages. At each lobby entry the Recorder resets
 * the player and equips the next toy; at each cleared stage it keeps the report and the answer.
 * After the last stage, Run prints a line for each of the Figures and for each measure in the
 * server's rules.
 */
using Vorna.Protocol;
using Vorna.Server;

namespace Vorna.Bench;

/// <summary>
/// Has one kind of player play with all toys in turn, and prints what the stages report of everything that the server counts:
/// <c>./run bench players yields 48 1 1 hint</c> for 48 stages with toys of level 1 and tricks of level 1.
/// </summary>
static class Yields
{
    private sealed record Stage(VORNA_REQ_ClearStage Report, VORNA_RES_ClearStage Result);

    /// <summary>On the server: equips the next toy before each stage, and keeps what the stage reports.</summary>
    private sealed class Recorder(int toyLevel, int trickLevel) : Feature
    {
        public List<Stage> Stages { get; } = [];
        /// <summary>
        /// Empty until the first lobby entry, as the rules are reached through a turn.
        /// </summary>
        public Measure[] Measures { get; private set; } = [];

        public override void OnLobbyEntry(Turn turn)
        {
            var player = turn.Player;
            // Gives the player the toys that are still missing, so that each one in the rules gets
            // its turn.
            foreach (int id in turn.Rules.Characters.Keys.Except(player.Toys.Select(toy => toy.Id)).ToArray())
                Toys.Add(turn, id);
            // Set anew at every entry, so experience from earlier stages does not shift the later
            // ones.
            foreach (var toy in player.Toys)
                (toy.Level, toy.LevelCap, toy.Exp, toy.SkillLevel) = (toyLevel, toyLevel, 0, trickLevel);
            (player.Level, player.Exp) = (1, 0);   // no level bonus
            // The count grows when a stage is cleared, which moves the turn on. With 12 toys and
            // 13 cleared stages, index 1 is next.
            player.EquippedToy = player.Toys[Stages.Count % player.Toys.Count].Id;
            Measures = turn.Rules.Measures;
        }

        public override void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer) =>
            Stages.Add(new(report, answer));
    }

    /// <summary>
    /// A figure gives a sequence because a stage may hold several values. Those of the other toys
    /// are counted toy by toy, so their mean is per toy and not per stage.
    /// </summary>
    private static readonly (string Name, Func<Stage, IEnumerable<int>> Of)[] Figures =
    [
        ("points", stage => [stage.Report.stageScore.totalScore]),
        ("longest combo", stage => [stage.Report.stageScore.maxCombo]),
        ("experience", stage => [stage.Result.stageStateResult.expReward.rewardAmount]),
        ("experience from blocks", stage => [stage.Report.stageState.gainBlockExp]),
        ("equipped toy's experience", stage => Gains(stage, isEquipped: true).Select(toy => toy.gainExp)),
        ("other toy's experience", stage => Gains(stage, isEquipped: false).Select(toy => toy.gainExp)),
        ("equipped toy's purity", stage => Gains(stage, isEquipped: true).Select(toy => toy.totalPurity)),
        ("other toy's purity", stage => Gains(stage, isEquipped: false).Select(toy => toy.totalPurity)),
        ("stones of all five", stage => [stage.Result.stageStateResult.rewardList.Sum(stones => stones.rewardAmount)]),
    ];

    public static void Run(int stages, int toyLevel, int trickLevel, string kind)
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        var recorder = new Recorder(toyLevel, trickLevel);
        var table = Console.Out;
        Console.SetOut(TextWriter.Null);   // the game's log
        try
        {
            // The seed is fixed at 1, so runs with different levels start from the same seeds.
            Players.Play(StagePlayer.All.Single(player => player.Name == kind), folder, 1, stages, feature: recorder);
        }
        finally { Directory.Delete(folder, recursive: true); }

        // The results are in the recorder's memory, so they can be printed after the folder is
        // gone.
        table.WriteLine($"{"",-32} {"mean",11} {"10 %",9} {"median",9} {"90 %",9} {"most",9}");
        foreach (var (name, of) in Figures)
            Print(table, name, recorder.Stages.SelectMany(of));
        foreach (var measure in recorder.Measures)
            Print(table, $"{measure.Kind}", recorder.Stages.Select(stage => Measures.Of(measure, stage.Report, stage.Result)));
    }

    /// <summary>
    /// Compares from left to right: whether the toy is the equipped one must equal isEquipped, so
    /// false selects the others.
    /// </summary>
    private static IEnumerable<VORNA_ST_StageCharacterState> Gains(Stage stage, bool isEquipped) =>
        stage.Report.stageCharacterStateList.Where(toy => toy.characterId == stage.Result.equippedCharacterId == isEquipped);

    private static void Print(TextWriter table, string name, IEnumerable<int> figures)
    {
        int[] sorted = [.. figures.Order()];
        // Of 48 figures, 0.1 picks index 4, 0.5 index 24 and 0.9 index 43. There must be at least
        // one figure, since neither the average nor the last element exists for none.
        int Part(double part) => sorted[(int)(part * sorted.Length)];
        table.WriteLine($"{name,-32} {sorted.Average(),11:0.0} {Part(0.1),9} {Part(0.5),9} {Part(0.9),9} {sorted[^1],9}");
    }
}
