using System.Text.RegularExpressions;
using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>
/// Shows one feature of the game or the engine by itself. Every subclass appears in the menu, and <c>./run gallery NAME</c> opens it.
/// </summary>
public abstract partial class Page
{
    /// <summary>The class's name in lower case, without "Page": "drawing-order" for DrawingOrderPage.</summary>
    public string Name => Words().Replace(GetType().Name.Replace("Page", ""), "-$1").ToLowerInvariant();

    /// <summary>A short description for the menu.</summary>
    public abstract string About { get; }

    /// <summary>Builds the page. The scene holds only the main camera and this canvas, which is 640 wide and at least 1136 high.</summary>
    public abstract void Show(RectTransform ground);

    [GeneratedRegex("(?<!^)([A-Z])")]
    private static partial Regex Words();
}
