/*
 * Runs the last bonus from the opening text to the finish callback, playing its parts one after
 * another. Init comes first, as it fills the roulette; SetSelectedColor then fixes the stop, and
 * PlayDirection starts the routine. The skill part calls back into PlayColorSelectAnim, and the
 * parts read their delays from the fields here.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Plays the last bonus, which scores what is left on the board after the time is up.</summary>
public sealed class DInGameLastBonusUIManager : Component, IInGameUIComponent
{
    public const string COLOR_SELECT_ANIMATION_CLIP_NAME = "in_ui_Lastbonus";

    [Wired] private GameObject _lastBonusTextObject = null!, _colorSelectObject = null!;
    [Wired] private Animator _lastBonusTextAnimator = null!, _colorSelectAnimator = null!;
    [Wired] private DInGameLastBonusColorSelect _colorSelect = null!;

    public float StartDelay = 1, UnitDuration = 0.1f, ColorSelectFinishDelay, CharacterSkillFinishDelay = 1,
        BubbleBlockFinishDelay = 1, SkillBlockFinishDelay = 1;

    public void Init(DInGameController controller)
    {
        _lastBonusTextObject.SetActive(true);
        _colorSelectObject.SetActive(true);
        _lastBonusTextAnimator.Play("Idle");
        _colorSelectAnimator.Play("Idle");
        _colorSelect.Init(controller.GameManager);
        SetActiveBackground(false);
    }

    /// <summary>Chooses where the roulette will stop.</summary>
    public void SetSelectedColor(DGameManager gameManager, Enum_BlockColor selectedColor)
    {
        // The number of events in the clip is taken as the number of steps, so adding or removing
        // a step moves the start and keeps the stop. First throws if the controller has no clip of
        // this name.
        var clip = _colorSelectAnimator.Controller!.Clips.First(clip => clip.Name == COLOR_SELECT_ANIMATION_CLIP_NAME);
        _colorSelect.SetSelectedColor(selectedColor, clip.Events.Count);
    }

    public void PlayDirection(List<DInGameLastBonusComponent> components, Action? finish)
    {
        // The step count is cleared once per run, so the roulette can be played once in it; 12
        // steps left from an earlier run would put a ring of 5 off by 2.
        _colorSelect.ResetFactor();
        StartRoutine(DoPlayDirection(components, finish));
    }

    private IEnumerator<Wait> DoPlayDirection(List<DInGameLastBonusComponent> components, Action? finish)
    {
        yield return Wait.Seconds(StartDelay);
        SetActiveBackground(true);
        if (components.Count > 0) DSoundPlayer.PlaySound("SFX_UI_Ingame_LastBonus");
        yield return Wait.For(PlayLastBonusTextAnim());
        foreach (var component in components)
            // checked now, because an earlier part may have removed its blocks
            if (component.IsValid()) yield return Wait.For(component.Play());
        // Needed when no part was valid, as the parts otherwise hide it themselves.
        SetActiveBackground(false);
        finish?.Invoke();
    }

    public IEnumerator<Wait> PlayLastBonusTextAnim()
    {
        _lastBonusTextAnimator.Rebind();
        yield return Wait.For(DAnimatorUtil.PlayAndWaitForAnim(_lastBonusTextAnimator, "Play", resetLocalPosition: true));
        _lastBonusTextAnimator.Play("Idle");
    }

    public IEnumerator<Wait> PlayColorSelectAnim()
    {
        DSoundPlayer.PlaySound("SFX_UI_Ingame_LastBonus_CharacterSelect");
        _colorSelectAnimator.Rebind();
        _colorSelect.PlayGlowEffect();
        yield return Wait.For(DAnimatorUtil.PlayAndWaitForAnim(_colorSelectAnimator, "Play", resetLocalPosition: true));
        // Gives back the glow rented above; if the routine is cut short, OnDestroyed of the
        // roulette does it.
        _colorSelect.Dispose();
        _colorSelectAnimator.Play("Idle");
    }

    /// <summary>Shows or hides the dim.</summary>
    public void SetActiveBackground(bool active)
    {
        if (Get<Image>() is { } background) background.Enabled = active;
    }
}
