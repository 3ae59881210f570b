/*
 * Shows the puzzle board on a local stage, with its sounds and frame in place before the
 * controller gets its first state. Program sets Picture before the page opens.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class BoardPage : Page
{
    public override string About => "the puzzle board alone, to be swiped; --board FILE begins with a picture of one";

    /// <summary>The file with the board to begin with; none for a new one.</summary>
    public static string? Picture { get; set; }

    public override void Show(RectTransform ground)
    {
        var controller = LocalStage.Open();
        controller.GameObject.Add<SoundBank>().Table = Resources.Load<TextAsset>("Sounds/cues");
        Resources.Load<GameObject>("InGame/BoardFrame")!.Instantiate(controller.Transform);
        Kit.IconButton(ground, "quiet", "back", 16, 16, () => Pages.Open("menu"));
        // A board from a file goes straight to the idle state; the Init state is entered only when
        // no file was given.
        if (Picture is { } file)
        {
            BoardText.Read(controller.BoardManager, File.ReadAllText(file));
            controller.SetState<DInGameState_Idle>();
        }
        else controller.SetState<DInGameState_Init>();
        controller.FactorManager.ConditionSystem.BeginDummy();
    }
}
