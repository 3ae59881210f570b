/*
 * Gives skill tests a stage whose board is written and read as text. A test calls SetUpBoard,
 * casts a toy's trick or a table row, and then looks at Cells, Count or AssertBoard. A board is
 * seven rows of seven cells, and everything that compares boards splits them at white space.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna.Tests;

/// <summary>A whole stage with a stopped clock, with a green toy machine.</summary>
public abstract class SkillTest : StageTest
{
    protected const int Nubo = 1, Sarvi = 2, Wuli = 3, Zefi = 4, Rulo = 5, Mauno = 6, Fabi = 7, Tizo = 8, Yopi = 9, Iksi = 10, Ambo = 11,
        Lento = 12;

    // Colour selections.
    protected const int All = 1, NoColor = 2, Machine = 3, OneOther = 4, MachineAndTwo = 5, Own = 6, AnyOne = 7, Others = 8;

    /// <summary>
    /// A letter is a colour and a digit after it the block's step, with none for the first. G is a
    /// quarter of the machine, * a rainbow, !n skill block n and a dot an empty field.
    /// </summary>
    protected const string Usual = """
        b  .  .  .  .  .  y
        .  .  .  .  .  .  .
        .  .  .  y  .  .  .
        .  .  o  b2 .  .  g
        .  .  .  .  .  .  .
        G  G  .  .  .  .  .
        G  G  .  *  .  .  o
        """;

    protected DBoardManager Board => Stage.BoardManager;
    protected DSkillSystem Skills => Stage.SkillSystem;
    protected DSkillSceneSystem CutIns => Stage.SkillSceneSystem!;
    protected RandomPlayer Player => new(Stage, 0.05f);
    protected ICaster Toy => InGameData.EquippedCharacterInfo!;
    /// <summary>
    /// The board is written out anew at each read. Row r, column c is at 7r + c, so the b2 of the
    /// usual board is cell 24.
    /// </summary>
    protected string[] Cells => Split(BoardText.Write(Board));

    protected void SetUpBoard(int toy = Rulo, string board = Usual)
    {
        // The seed comes before Begin so that the start draws the same numbers each time. New
        // blocks are switched off before the picture is read, or swipes would add cells that no
        // test expects.
        Chance.Seed(1);
        Begin(toy);
        Factors.ResetConditionSystem();
        Board.IsValidCreateNextBlock = false;
        BoardText.Read(Board, board);
        Loop.Advance(2);
    }

    protected void Cast()
    {
        UI.SkillButton.OnClick();
        Player.WaitUntilIdle();
    }

    /// <summary>Makes this row the table's only skill, and casts it without a cut-in.</summary>
    protected void Cast(GameSkill row)
    {
        var tables = GameData;
        tables.SkillDescriptorManager.Load(new GameSkillInfo { skillDict = new() { [1] = row } });
        // Linking comes after loading, and the registered id has to be the key given above.
        tables.SkillDescriptorManager.Link(tables);
        Skills.RegisterSkill(1, Toy, false);
        Player.WaitUntilIdle();
    }

    /// <summary>
    /// Each call builds new objects, so a test may change its row freely. Tests of selections pass
    /// the colour selection in the values, while the target info stays at All.
    /// </summary>
    protected static GameSkill Row(string kind, params List<int> values) => new()
    {
        skillType = kind,
        rangeInfo = "Range_Board",
        keepSkill = new() { type = "INSTANT" },
        targetInfo = new() { type = "FIXED", blockType = "NORMAL", blockColorSelectionId = All, count = 1 },
        skillValues = values
    };

    protected int Count(string cell) => Cells.Count(one => one == cell);

    protected void AssertBoard(string picture) => Assert.Equal(string.Join(' ', Split(picture)), string.Join(' ', Cells));

    /// <summary>Counts the playing effects whose names contain this text.</summary>
    protected static int Playing(string name) =>
        Find.All<DEffectEmitter>().Count(effect => effect.IsActive && effect.GameObject.Name.Contains(name));

    /// <summary>
    /// A null separator splits at any white space, line breaks included, so alignment doesn't
    /// matter as long as cells don't touch.
    /// </summary>
    private static string[] Split(string picture) => picture.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
