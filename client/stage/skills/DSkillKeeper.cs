using System.Numerics;

namespace Vorna;

/// <summary>Decides how long a skill stays in play. One that stays fires again after each swipe.</summary>
public abstract class DSkillKeeper
{
    public bool IsExpire { get; protected set; }

    /// <summary>Whether the board shows that the skill is active; it then fires without its cut-in.</summary>
    public bool IsPlayDirection { get; protected set; }

    public virtual void PlayDirection(DInGameUIManager? hudManager, DSkillDescriptor skillRow) { }
    public virtual void StopDirection() { }
    public virtual void Update(float deltaTime) { }

    /// <summary>Called after each swipe.</summary>
    public virtual void Decrease() { }

    public void Reset() => IsExpire = IsPlayDirection = false;
}

/// <summary>The skill fires once.</summary>
public sealed class DSkillKeeper_Instant : DSkillKeeper;

/// <summary>The skill stays for some seconds from its first firing on.</summary>
public sealed class DSkillKeeper_Time(float value) : DSkillKeeper
{
    private const int UnderBlocks = -20;

    private readonly HeldEffects _effects = new();
    private float _time = value;

    public float Value { get; } = value;

    public void ResetValue() => _time = Value;

    public override void Update(float deltaTime)
    {
        if (IsExpire) return;
        _time -= deltaTime;
        if (_time > 0) return;
        IsExpire = true;
        ResetValue();
    }

    public override void PlayDirection(DInGameUIManager? hudManager, DSkillDescriptor skillRow)
    {
        _effects.Add(DSkill.PlayEffect(skillRow.SkillEffectDescriptor.Field, Vector3.Zero, UnderBlocks));
        IsPlayDirection = true;
    }

    public override void StopDirection()
    {
        _effects.ReturnAll();
        IsPlayDirection = false;
    }
}

/// <summary>The skill fires <see cref="Value"/> times: at once, and after each of the next swipes.</summary>
public sealed class DSkillKeeper_Move : DSkillKeeper
{
    private int _move;

    public int Value { get; }

    public DSkillKeeper_Move(float value) => _move = Value = (int)MathF.Round(value, MidpointRounding.ToEven);

    public void ResetValue() => _move = Value;

    public override void Decrease()
    {
        if (IsExpire || --_move > 0) return;
        IsExpire = true;
        ResetValue();
    }
}
