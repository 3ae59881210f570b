/*
 * Sets up a playable board without the rest of the game: two background layers, a local stage with
 * sounds and a frame, and a score and combo display on top. The stage starts from Picture if there
 * is one. A small component refreshes the two texts each frame from the stage's factor manager.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class BoardPage : Page
{
    public override string About => "the puzzle board alone, to be swiped; --board FILE begins with a picture of one";

    /// <summary>The initial board as text; null for a random one.</summary>
    public static string? Picture { get; set; }

    public override void Show(RectTransform ground)
    {
        // the vertical position of each layer's centre
        foreach (var (layer, middle) in new[] { ("stage-normal-1-wall", -4), ("stage-normal-2-floor", 1260) })
        {
            var room = new GameObject("Room").Add<SpriteRenderer>();
            (room.Sprite, room.Order) = (Resources.Load<Sprite>("places/grounds/" + layer), -99);
            // Turns a distance from the top of the design into a world height above the centre: -4
            // gives half the design height plus 4, divided by the world scale.
            room.Transform.Position = new(0, (Screen.DesignHeight / 2 - middle) / Sprite.WorldScale, 0);
        }
        var stage = LocalStage.Open();
        stage.GameObject.Add<SoundBank>().Table = Resources.Load<TextAsset>("Sounds/cues");
        Resources.Load<GameObject>("InGame/BoardFrame")!.Instantiate(stage.Transform);
        // A board that was read from text goes straight to idle, because the initial state would
        // set up a board of its own.
        if (Picture != null)
        {
            BoardText.Read(stage.BoardManager, Picture);
            stage.SetState<DInGameState_Idle>();
        }
        else stage.SetState<DInGameState_Init>();
        stage.FactorManager.ConditionSystem.BeginDummy();

        Kit.IconButton(ground, "quiet", "back", 16, 16, () => Pages.Open("menu"));
        var told = Kit.Text(ground, "", Kit.At(128, 24, 384, 80), 56, color: Color.White);
        var combo = Kit.Text(ground, "", Kit.At(128, 112, 384, 56), 40, color: Color.Parse("#FFD166"));
        combo.OutlineWidth = 0.1f;
        stage.GameObject.Add<Scores>().Show = () =>
        {
            told.Text = DStringUtil.CommaNumberText(stage.FactorManager.GetCurrScore());
            // A combo of 0 leaves the text empty.
            combo.Text = stage.FactorManager.GetCurrCombo().Value is > 0 and var count ? $"Combo {count}" : "";
        };
    }

    /// <summary>
    /// Carries a callback into the frame loop, so that a page, which isn't a component, can update
    /// its texts.
    /// </summary>
    private sealed class Scores : Component
    {
        public Action? Show;

        protected override void OnFrame() => Show?.Invoke();
    }
}
