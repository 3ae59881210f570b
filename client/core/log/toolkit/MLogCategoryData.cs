using Vorna;
using Vorna.Engine;

namespace VUdozid;

/// <summary>How the developers' windows show each category.</summary>
public sealed class MLogCategoryData
{
    public List<LogCategoryItem> categoryItemList = [];

    public static MLogCategoryData CreateDefault() => new()
    {
        categoryItemList =
        [
            new() { name = nameof(LogCategory.Default), isDefault = true },
            new() { name = nameof(LogCategory.Debug), color = LogColor.From(VUdozidSkinManager.warnColor) },
            new() { name = nameof(LogCategory.InGame), color = LogColor.From(VUdozidSkinManager.SelectedGreenColor) },
        ],
    };

    /// <summary>Grey for the default category, and for one that the table lacks.</summary>
    public Color GetCategoryColor(string name) =>
        name != nameof(LogCategory.Default) && categoryItemList.Find(item => item.name == name) is { color: var color }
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

/// <summary>A colour as the setting document writes it.</summary>
public sealed class LogColor
{
    public float r = 1, g = 1, b = 1, a = 1;

    public static LogColor From(Color color) => new() { r = color.R, g = color.G, b = color.B, a = color.A };
}
