/*
 * Fits a panel to the safe area through its anchors, comparing the area in every frame but laying
 * the panel out only when it has changed.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps a panel within the screen's safe area.</summary>
public sealed class SafeAreaController : Component
{
    [Wired] public RectTransform? panel;
    private Rect _lastSafeArea;

    protected override void OnFrame()
    {
        var area = Screen.SafeArea;
        // The area is stored only once there is a panel, so a panel assigned later is still laid
        // out.
        if (panel == null || area == _lastSafeArea) return;
        _lastSafeArea = area;
        (panel.AnchoredPosition, panel.SizeDelta) = (Vector2.Zero, Vector2.Zero);
        var size = new Vector2(Screen.Width, Screen.Height);
        // Anchors are fractions of the screen: on a height of 2000, an area from 100 to 1900 gives
        // 0.05 and 0.95.
        panel.AnchorMin = new Vector2(area.X, area.Y) / size;
        panel.AnchorMax = new Vector2(area.Right, area.Top) / size;
    }
}
