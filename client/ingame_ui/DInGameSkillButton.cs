using Vorna.Engine;

namespace Vorna;

/// <summary>The button that casts the skill of the player's character.</summary>
public sealed class DInGameSkillButton : Component
{
    public bool IsReady => false;

    public void IncreaseSkillGauge(int points) { }
}
