using Vorna.Engine;

namespace Vorna;

/// <summary>The toy that has played cheers, with others that live with it.</summary>
public sealed class CheeringToys : Component
{
    /// <summary>The first place is for the one that has played.</summary>
    [Wired] private List<SkeletonGraphic> _places = [];

    /// <summary>Without a reason to cheer they only stand by.</summary>
    public void Show(bool isCheering)
    {
        var info = DDataManager.Instance.UserData.RPCharacterInfo.CurrentValue;
        var toys = info.characterList.OrderByDescending(toy => toy == info.equippedCharacter).ToList();
        for (int i = 0; i < _places.Count; i++)
        {
            _places[i].GameObject.SetActive(i < toys.Count);
            if (i < toys.Count) DUIUtil.SetCharacterSpine(_places[i], toys[i].id, isCheering ? "cheer_0" : "idle_0");
        }
    }
}
