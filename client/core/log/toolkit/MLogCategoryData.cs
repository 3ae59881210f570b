using Vorna.Engine;

namespace VUdozid;

/// <summary>How the developers' windows show each category.</summary>
public sealed class MLogCategoryData
{
    public List<LogCategoryItem> categoryItemList = [];

    /// <summary>Grey for the default category, and for one that the table lacks.</summary>
    public Color GetCategoryColor(string name) =>
        name != nameof(Vorna.LogCategory.Default) && categoryItemList.Find(item => item.name == name) is { color: var color }
            ? new(color.r, color.g, color.b, color.a)
            : VUdozidSkinManager.darkWhiteColor;
}

public sealed class LogCategoryItem
{
    public string name = "";
    public LogColor color = new();
    public int index;
    public bool isEnable, isDefault, isOverlap;
}

public sealed class LogColor
{
    public float r = 1, g = 1, b = 1, a = 1;
}
