namespace VUdozid;

/// <summary>How the developers' windows show each category.</summary>
public sealed class MLogCategoryData
{
    public List<LogCategoryItem> categoryItemList = [];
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
