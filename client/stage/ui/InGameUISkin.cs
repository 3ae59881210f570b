namespace Vorna;

/// <summary>The skins of a stage's UI.</summary>
public enum InGameUISkin { Normal, Skill, Fever }

public static class InGameUISkins
{
    /// <summary>An action for each skin, made from one for all.</summary>
    public static Dictionary<InGameUISkin, Action> Each(Action<InGameUISkin> change) =>
        Enum.GetValues<InGameUISkin>().ToDictionary(skin => skin, skin => (Action)(() => change(skin)));
}
