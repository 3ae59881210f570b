/*
 * Shows a normal block as one sprite, with a badge and a number once its step is above 1. Sprite
 * and step are both read afresh from the property, so after a change there the matching Set method
 * has to be called.
 */
using System.Globalization;
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The face of a colour, and from step 2 on a number.</summary>
public sealed class DNormalBlockModel : DBlockAnimatorModel
{
    [Wired] private SpriteRenderer _sprite = null!;
    [Wired] private Label stepLayer = null!;
    /// <summary>What the number stands on.</summary>
    [Wired] private SpriteRenderer _stepBadge = null!;

    public Animator StepAnimator { get; private set; } = null!;

    public override void Initialize(DBoardManager boardManager, DBlockProperty property)
    {
        base.Initialize(boardManager, property);
        // Looked up on the first Initialize only, and kept when the same model is initialised
        // again.
        StepAnimator ??= stepLayer.Get<Animator>()!;
    }

    public override void SetSprite()
    {
        string pattern = _property.IsPromotion ? _property.PowerUpResourceId : _property.ResourceId;
        DSpriteUtil.SetSprite(_sprite, EDAssetBundle.Sprite_InGame_Block_Normal_Default, DBlockUtil.SpriteName(pattern, _property.Color));
        (Transform.LocalPosition, Transform.LocalScale) = (new(0, -0.06f, 0), Vector3.One);
        // The step is refreshed along with the sprite, so SetSprite alone brings the whole face up
        // to date.
        SetStep();
    }

    public override void SetStep()
    {
        // At step 1 the badge is switched off and the label keeps its old text.
        _stepBadge.GameObject.SetActive(_property.Step > 1);
        if (_property.Step > 1) stepLayer.Text = _property.Step.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The colour is part of the sprite's name, so a new colour means a new sprite. The overload
    /// below only tints the sprite and leaves badge and number alone.
    /// </summary>
    public override void SetColor() => SetSprite();
    public override void SetColor(Color color) => _sprite.Color = color;

    public override void SetSortingOrder(int order) => _sprite.Order = _stepBadge.Order = stepLayer.Order = order;

    public void PlayStepAnimation(string stateName, Action? finish = null) => Play(StepAnimator, stateName, finish);
}
