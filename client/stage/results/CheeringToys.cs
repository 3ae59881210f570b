using Vorna.Engine;

namespace Vorna;

/// <summary>The toy that played the stage cheers, together with other toys.</summary>
public sealed class CheeringToys : Component
{
    /// <summary>The first slot is for the toy that played.</summary>
    [Wired] private List<SkeletonGraphic> _places = [];

    /// <summary>They idle unless <paramref name="isCheering"/> is set.</summary>
    public void Show(bool isCheering)
    {
        var info = User.RPCharacterInfo.CurrentValue;
        var toys = info.characterList.OrderByDescending(toy => toy == info.equippedCharacter).ToList();
        for (int i = 0; i < _places.Count; i++)
        {
            _places[i].GameObject.SetActive(i < toys.Count);
            if (i < toys.Count) DUIUtil.SetCharacterSpine(_places[i], toys[i].id, isCheering ? "cheer_0" : "idle_0");
        }
    }
}
