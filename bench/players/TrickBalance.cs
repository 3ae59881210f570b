namespace Vorna.Bench;

/// <summary>
/// Compares the toys' tricks by having one kind of player play with each. <c>./run bench players tricks 200 1 hint</c> plays 200 stages
/// per toy with the first of a trick's three rows. Toy ids may follow; 0 never uses the trick.
/// </summary>
static class TrickBalance
{
    public static void Run(int stages, int row, string kind, int[] toys)
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        var player = StagePlayer.All.Single(player => player.Name == kind);
        var table = Console.Out;
        Console.SetOut(TextWriter.Null);   // silences the game's log
        try
        {
            table.WriteLine(
                $"{"toy",3} {"mean",8} {"10 %",8} {"median",8} {"90 %",8} {"casts",6} {"coins",6} {"last bonus, mean and 99 %",26}");
            foreach (int toy in toys.Length > 0 ? toys : Enumerable.Range(0, 13))
            {
                var played = Players.Play(player, Path.Combine(folder, $"{toy}"), 1, stages, toy > 0, party =>
                    AssignTrick(party, Math.Max(1, toy), row));
                double Score(double part) => Players.Percentile(played, part, stage => stage.Score);
                table.WriteLine($"{toy,3} {played.Average(stage => stage.Score),8:0} {Score(0.1),8} {Score(0.5),8} {Score(0.9),8} "
                    + $"{played.Average(stage => stage.Casts),6:0.0} {played.Average(stage => stage.Coins),6:0} "
                    + $"{played.Average(stage => stage.LastBonus),17:0} {Players.Percentile(played, 0.99, stage => stage.LastBonus),8}");
            }
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    // Keeps the party that the server chose, but gives the player's toy the trick and block score of the toy under test.
    private static void AssignTrick(DInGameData party, int toy, int row)
    {
        var own = party.EquippedCharacterInfo!;
        var lender = GameData.CharacterDescriptorManager.Get(toy);
        party.EquippedCharacterInfo = new()
        {
            Id = own.Id,
            IsOwned = true,
            IsEquipped = true,
            ColorDescriptor = own.ColorDescriptor,
            CharacterDescriptor = own.CharacterDescriptor,
            BlockScore = lender.BlockScore,
            SkillDescriptor = lender.SkillList[row - 1].SkillDescriptor,
            MaxSp = lender.SkillList[row - 1].MaxSp
        };
    }
}
