using System.Numerics;
using Vorna;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>An error with its stack, over the game.</summary>
public sealed class MLogPopup : GuiPanel
{
    private const float FrameHeight = 40, Indent = 15;

    private MLogData _data = null!;
    private Vector2 _scroll;

    public static MLogPopup Show(MLogData data)
    {
        var popup = new GameObject("[VUdozid LogPopup]").Add<MLogPopup>();
        popup._data = data;
        return popup;
    }

    protected override void OnGUI()
    {
        var window = WindowPlace(600);
        Gui.ModalWindow(window, "Error Popup", () =>
        {
            if (CloseButton(window)) GameObject.Destroy();
            var table = Debug.logCategory ?? new();
            Legend(30, "Category : ", table.categoryItemList.Select(item => (item.name, table.GetCategoryColor(item.name))));
            Legend(54, "LogLevel : ", [("Info", infoColor), ("Error", errorColor), ("Warn", warnColor)]);
            int count = _data.stackDataList.Count;
            _scroll = Gui.ScrollView(new(8, 82, 584, 350), _scroll, new(584 + Indent * count, FrameHeight * count), DataBoxColor, Frames);
            Gui.Label(new(8, 440, 510, 150), _data.Text, NameLabel with { TextColor = errorColor });
            if (Gui.Button(new(522, 440, 70, 28), "copy")) Device.CopyToClipboard(_data.Text);
        });
    }

    private static void Legend(float y, string title, IEnumerable<(string Name, Color Color)> swatches)
    {
        Gui.Label(new(8, y, 100, 20), title);
        foreach (var (i, (name, color)) in swatches.Index()) Gui.Label(new(110 + i * 84, y, 80, 20), name, Tag(color));
    }

    private void Frames(Vector2 position)
    {
        foreach (var (i, frame) in _data.stackDataList.Index())
        {
            var place = new Rect(Indent * i, FrameHeight * i, 584, FrameHeight - 2);
            Gui.Box(place, i == 0 ? SelectedGreenBoxColor : lightGrayColor);
            Gui.Label(place with { Height = 22 }, frame.fullMethodName);
            if (frame.line > 0) Gui.Label(place with { Y = place.Y + 20, Height = 18 }, $"{frame.filePath}:{frame.line}", LogLevelStyle);
        }
    }
}
