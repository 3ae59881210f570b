using System.Text.RegularExpressions;
using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>
/// One thing of the game or the engine, shown alone. A class in this program that derives from this one is a page: it is in
/// the menu, and <c>./run gallery NAME</c> opens it.
/// </summary>
public abstract partial class Page
{
    /// <summary>The class's name in small letters, without "Page": "drawing-order" for DrawingOrderPage.</summary>
    public string Name => Words().Replace(GetType().Name.Replace("Page", ""), "-$1").ToLowerInvariant();

    /// <summary>What one sees here, in a few words.</summary>
    public abstract string About { get; }

    /// <summary>Makes everything. The scene is empty but for the main camera and this canvas, 640 wide and 1136 or more high.</summary>
    public abstract void Show(RectTransform ground);

    [GeneratedRegex("(?<!^)([A-Z])")]
    private static partial Regex Words();
}
