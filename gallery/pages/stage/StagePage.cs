using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>
/// A moment of a stage, in the real scene with made-up characters. Backspace returns to the menu. Words after the page's name choose a
/// language and the side of the skill button: <c>./run gallery stage-fever ja right</c>.
/// </summary>
public abstract class StageMomentPage : Page
{
    public sealed override void Show(RectTransform ground)
    {
        if (Find.First<SoundBank>() == null)
        {
            var sounds = new GameObject("Sounds");
            sounds.Add<SoundBank>().Table = Resources.Load<TextAsset>("Sounds/cues");
            sounds.Persist();
        }
        OptionData.LanguageType = GamePopupPage.AskedLanguage;
        if (GamePopupPage.Words.Contains("right")) DOptionData.SkillButtonSide = Enum_Direction.Right;
        LocalGameScene.Load(Begin, PlaysStage, Player.Toy, Player.Strength);
        Prepare();
    }

    private void Begin(DInGameController controller)
    {
        controller.GameObject.Add<BackToMenu>();
        controller.StartRoutine(Play(controller));
    }

    /// <summary>Adds to the stage's data before the scene is loaded.</summary>
    protected virtual void Prepare() { }

    protected virtual bool PlaysStage => true;

    /// <summary>The player's own toy, and which row of its trick it has.</summary>
    protected virtual (int Toy, int Strength) Player => (5, 0);

    protected abstract IEnumerator<Wait> Play(DInGameController controller);

    private sealed class BackToMenu : Component
    {
        protected override void OnFrame()
        {
            if (Input.IsPressed(Key.Backspace)) Pages.Open("menu");
        }
    }
}

public sealed class StagePage : StageMomentPage
{
    public override string About => "a whole stage, to be played without a server";

    protected override IEnumerator<Wait> Play(DInGameController controller) { yield break; }
}
