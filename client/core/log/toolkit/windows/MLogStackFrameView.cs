using System.Numerics;
using M;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>The stack of a record, each caller further right. A click on a frame shows and hides the source around its line.</summary>
public sealed class MLogStackFrameView(MLogData data) : MDragableScrollView(FrameHeight + Gap, Box, grayColor)
{
    private const float FrameHeight = 38, Gap = 2, Indent = 15, ArrowWidth = 12, SourceHeight = 84, SourceWidth = 1000;

    protected override Vector2 ContentSize => new(
        FrameWidth + Indent * Math.Max(0, data.stackDataList.Count - 1), data.stackDataList.Sum(HeightOf));

    private float FrameWidth => data.stackDataList.Exists(frame => frame.isShowSourceCode) ? SourceWidth : ViewRect.Width;

    public override void GotoEndOfScroll() => scrollPosition = float.PositiveInfinity;

    protected override void SetScrollViewPosition() => ViewPosition = ViewPosition with { Y = scrollPosition };

    protected override void OnGUIScrollViewInside()
    {
        float y = 0;
        foreach (var (depth, frame) in data.stackDataList.Index())
        {
            var place = new Rect(Indent * depth, y, ContentSize.X - Indent * depth, HeightOf(frame) - Gap);
            if (place.Top > scrollPosition && place.Y < scrollPosition + ViewRect.Height)
                Gui.Area(place, $"Frame{depth}", () => DrawFrame(frame, depth, place.Width));
            y += HeightOf(frame);
        }
    }

    private float HeightOf(MLogStackData frame) => itemHeight + (frame.isShowSourceCode ? SourceHeight : 0);

    private void DrawFrame(MLogStackData frame, int depth, float width)
    {
        var style = StackFrameBoxStyle.On(depth == 0 ? SelectedGreenBoxColor : lightGrayColor);
        if (Gui.Button(new(0, 0, width, FrameHeight), "", style, name: "Source") && !isDrag)
            frame.isShowSourceCode = !frame.isShowSourceCode && frame.isEnableSourceCode;

        float left = depth == 0 ? 2 : ArrowWidth + 4;
        var arrow = frame.isShowSourceCode ? extendArrowOpen : extendArrowClose;
        if (depth > 0) Gui.Picture(new(4, 6, ArrowWidth, ArrowWidth), arrow, ButtonColor);
        Gui.Label(new(left, 1, width - left, 20), frame.fullMethodName, LogLabelStyle);
        if (frame.line > 0) Gui.Label(new(left, 20, width - left, 16), $"{ShortPath(frame.filePath)}:{frame.line}", LogLevelStyle);
        if (!frame.isShowSourceCode) return;

        Gui.Box(new(0, FrameHeight, width, SourceHeight), deepGrayColor);
        Gui.Label(new(0, FrameHeight + 4, width, SourceHeight - 4), frame.sourceCode, LogLabelGrayStyle);
    }

    private static string ShortPath(string path)
    {
        string project = MUtilRuntime.ProjectFolder + Path.DirectorySeparatorChar;
        return path.StartsWith(project, StringComparison.Ordinal) ? path[project.Length..] : path;
    }
}
