/*
 * Plays the steps of the last bonus in list order and then calls finish. PlayDirection only starts
 * the routine, so the caller learns of the end through finish, which also comes when no step was
 * valid.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Cashes in what is left on the board.</summary>
public sealed class DInGameLastBonusUIManager : Component
{
    public void SetSelectedColor(DGameManager gameManager, Enum_BlockColor selectedColor) { }
    public void PlayDirection(List<DInGameLastBonusComponent> components, Action finish) => StartRoutine(DoPlayDirection(components, finish));

    private static IEnumerator<Wait> DoPlayDirection(List<DInGameLastBonusComponent> components, Action finish)
    {
        // Each step is checked when its turn comes, so it sees the board as the earlier steps left
        // it.
        foreach (var component in components)
            if (component.IsValid()) yield return Wait.For(component.Play());
        finish();
    }
}
