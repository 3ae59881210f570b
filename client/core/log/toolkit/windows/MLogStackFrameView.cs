/*
 * Draws the stack frames of one record in a view that scrolls both ways. The base class handles
 * the scrolling and dragging and calls OnGUIScrollViewInside, which walks the frames from the top
 * and draws those in view. Whether a frame is open is stored in the frame itself, and both the
 * total height and the positions follow from it through HeightOf.
 */
using System.Numerics;
using M;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>The stack of a record, each caller further right. A click on a frame shows and hides the source around its line.</summary>
public sealed class MLogStackFrameView(MLogData data) : MDragableScrollView(FrameHeight + Gap, Box, grayColor)
{
    private const float FrameHeight = 38, Gap = 2, Indent = 15, ArrowWidth = 12, SourceHeight = 84, LetterWidth = 9;

    /// <summary>
    /// At least as wide as the view, so that short frames still fill it. Select passes the index as
    /// the depth that RightEdge expects.
    /// </summary>
    protected override Vector2 ContentSize =>
        new(data.stackDataList.Select(RightEdge).Append(ViewRect.Width).Max(), data.stackDataList.Sum(HeightOf));

    public override void GotoEndOfScroll() => scrollPosition = float.PositiveInfinity;

    /// <summary>
    /// Replaces only Y; X keeps the sideways position that the last pass stored.
    /// </summary>
    protected override void SetScrollViewPosition() => ViewPosition = ViewPosition with { Y = scrollPosition };

    protected override void OnGUIScrollViewInside()
    {
        float y = 0, right = ContentSize.X;
        foreach (var (depth, frame) in data.stackDataList.Index())
        {
            // All frames end at the same right edge and differ only in where they start: depth 2
            // begins at 30 and is 30 narrower.
            var place = new Rect(Indent * depth, y, right - Indent * depth, HeightOf(frame) - Gap);
            if (place.Top > scrollPosition && place.Y < scrollPosition + ViewRect.Height)
                Gui.Area(place, $"Frame{depth}", () => DrawFrame(frame, depth, place.Width));
            // Also counts the frames that weren't drawn, as the position of those below depends on
            // it.
            y += HeightOf(frame);
        }
    }

    // A generous guess at the width of its longest line, which avoids laying out frames that aren't in view.
    private static float RightEdge(MLogStackData frame, int depth)
    {
        string[] lines = [frame.fullMethodName, PlaceOf(frame), .. frame.isShowSourceCode ? frame.sourceCode.Split('\n') : []];
        // At depth 2 with a longest line of 50 letters: 30 + 24 + 450 = 504.
        return Indent * depth + 2 * ArrowWidth + LetterWidth * lines.Max(line => line.Length);
    }

    /// <summary>
    /// Includes the gap below: 40 when closed, 124 with its source.
    /// </summary>
    private float HeightOf(MLogStackData frame) => itemHeight + (frame.isShowSourceCode ? SourceHeight : 0);

    private void DrawFrame(MLogStackData frame, int depth, float width)
    {
        var style = StackFrameBoxStyle.On(depth == 0 ? SelectedGreenBoxColor : lightGrayColor);
        // A drag that ends on a frame must not toggle it. The base class updates isDrag after the
        // content is drawn, so it is still true here when the press is released. A frame without
        // usable source stays closed.
        if (Gui.Button(new(0, 0, width, FrameHeight), "", style, name: "Source") && !isDrag)
            frame.isShowSourceCode = !frame.isShowSourceCode && frame.isEnableSourceCode;

        // The first frame has no arrow, so its text starts further left.
        float left = depth == 0 ? 2 : ArrowWidth + 4;
        var arrow = frame.isShowSourceCode ? extendArrowOpen : extendArrowClose;
        if (depth > 0) Gui.Picture(new(4, 6, ArrowWidth, ArrowWidth), arrow, ButtonColor);
        Gui.Label(new(left, 1, width - left, 20), frame.fullMethodName, LogLabelStyle);
        Gui.Label(new(left, 20, width - left, 16), PlaceOf(frame), LogLevelStyle);
        if (!frame.isShowSourceCode) return;

        Gui.Box(new(0, FrameHeight, width, SourceHeight), deepGrayColor);
        Gui.Label(new(0, FrameHeight + 4, width, SourceHeight - 4), frame.sourceCode, LogLabelGrayStyle);
    }

    private static string PlaceOf(MLogStackData frame)
    {
        if (frame.line == 0) return "";
        string project = MUtilRuntime.ProjectFolder + Path.DirectorySeparatorChar;
        string file = frame.filePath.StartsWith(project, StringComparison.Ordinal) ? frame.filePath[project.Length..] : frame.filePath;
        return $"{file}:{frame.line}";
    }
}
