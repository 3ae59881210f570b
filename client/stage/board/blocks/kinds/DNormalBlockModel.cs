/*
 * Shows a normal block with two animators: the inherited one for the body and StepAnimator, found
 * on the step label, for the number. Initialize has to run before PlayStepAnimation because it
 * fetches that second animator. SetSprite also refreshes the number, so a change of picture and a
 * change of step cannot drift apart.
 */
using System.Globalization;
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The sprite of a colour, with a number from step 2 on.</summary>
public sealed class DNormalBlockModel : DBlockAnimatorModel
{
    /// <summary>
    /// The delay per turn, in seconds: turn 5 waits 0.11, and turn 0 is not delayed.
    /// </summary>
    private const float SecondsBetween = 0.022f;

    [Wired] private SpriteRenderer _sprite = null!;
    [Wired] private Label stepLayer = null!;
    /// <summary>The background of the number.</summary>
    [Wired] private SpriteRenderer _stepBadge = null!;

    public Animator StepAnimator { get; private set; } = null!;

    public override void Initialize(DBoardManager boardManager, DBlockProperty property)
    {
        base.Initialize(boardManager, property);
        // Looked up once; a later Initialize keeps the animator already found.
        StepAnimator ??= stepLayer.Get<Animator>()!;
    }

    public override void SetSprite()
    {
        string pattern = _property.IsPromotion ? _property.PowerUpResourceId : _property.ResourceId;
        DSpriteUtil.SetSprite(_sprite, EDAssetBundle.Sprite_InGame_Block_Normal_Default, DBlockUtil.SpriteName(pattern, _property.Color));
        Transform.LocalPosition = new Vector3(0, -0.06f, 0);
        SetStep();
    }

    /// <summary>Staggers the appearance of blocks that spawn together.</summary>
    public void AppearInTurn(int turn)
    {
        if (turn > 0) StartRoutine(Hide(turn * SecondsBetween));
    }

    private IEnumerator<Wait> Hide(float seconds)
    {
        var body = Animator.GameObject;
        body.SetActive(false);
        // The finally block shows the body again even if the routine is disposed during the wait;
        // the appear animation below plays after a completed wait.
        try { yield return Wait.Seconds(seconds); }
        finally { body.SetActive(true); }
        PlayAnimation(DNormalBlockActor.STATE_APPEAR_NAME, () => PlayAnimation(DNormalBlockActor.STATE_IDLE_NAME));
    }

    public override void SetStep()
    {
        _stepBadge.GameObject.SetActive(_property.Step > 1);
        if (_property.Step > 1) stepLayer.Text = _property.Step.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The colour is part of the sprite's name, so a new colour needs a new sprite. The overload
    /// below just tints the present one.
    /// </summary>
    public override void SetColor() => SetSprite();
    public override void SetColor(Color color) => _sprite.Color = color;

    public override void SetSortingOrder(int order) => _sprite.Order = _stepBadge.Order = stepLayer.Order = order;

    public void PlayStepAnimation(string stateName, Action? finish = null) => Play(StepAnimator, stateName, finish);
}
