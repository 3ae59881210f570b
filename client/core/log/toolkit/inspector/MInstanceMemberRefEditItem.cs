using System.Globalization;
using System.Numerics;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>Edits a string, integer, float or bool through its getter and setter. Any other type is only shown.</summary>
public sealed class MInstanceMemberRefEditItem<T>(Func<T?> getter, Action<T?> setter, string name) : MInstanceMemberEditItem
{
    private const float LabelWidth = 118, ButtonHeight = 28;

    private readonly string _genericTypeStr = typeof(T).FullName!;
    private string? _changeValueStr;
    private object? _changeValue;
    private bool _isChangeable, _isMissing;

    /// <summary>When the getter or setter throws, the editor shows that the object is missing.</summary>
    public T? Value
    {
        get
        {
            try { return getter(); }
            catch (Exception) { _isMissing = true; }
            return default;
        }
        set
        {
            try { setter(value); }
            catch (Exception) { _isMissing = true; }
        }
    }

    public override bool convertValue(string valueStr, out object? value)
    {
        var culture = CultureInfo.InvariantCulture;
        value = _genericTypeStr switch
        {
            "System.String" => valueStr,
            "System.Int32" when int.TryParse(valueStr, culture, out int whole) => whole,
            "System.Single" when float.TryParse(valueStr, NumberStyles.Float, culture, out float number) => number,
            "System.Boolean" when bool.TryParse(valueStr, out bool flag) => flag,
            _ => null,
        };
        return value != null;
    }

    public override void OnGUI(Vector2 size)
    {
        string current = _isMissing ? "" : Vorna.Debug.Text(Value);
        if (_isMissing)
        {
            Gui.Label(new(0, 0, size.X, size.Y), "<color=orange>Missing Object</color>", NoneBox);
            return;
        }
        var heading = LogLevelStyle.On(SelectedGreenColor) with { TextColor = Color.Black };
        Gui.Label(new(0, 0, size.X, 16), "Member Name : " + name, heading);
        Gui.Label(new(0, 17, size.X, 16), "Member Type : " + _genericTypeStr, heading);
        Gui.Label(new(0, 40, size.X, 24), "Current Value : " + current, LogLabelStyle);
        DrawField(new(0, 68, size.X, 26), current);
        DrawButtons(new(0, size.Y - ButtonHeight, size.X / 2, ButtonHeight));
    }

    private void DrawField(Rect row, string current)
    {
        Gui.Label(row with { Width = LabelWidth }, "Edit Value       : ", LogLabelStyle);
        var place = row with { X = LabelWidth, Width = row.Width - LabelWidth };
        string text = Gui.TextField(place, "Value", _changeValueStr ?? current, style: Box.On(deepGrayColor));
        if (_changeValueStr == null) Gui.Focus("Value");
        else if (text != _changeValueStr) _isChangeable = convertValue(text, out _changeValue);
        _changeValueStr = text;
    }

    private void DrawButtons(Rect left)
    {
        var style = MControls.ButtonOn(lightstGrayColor);
        if (Gui.Button(left, "Change", style, _isChangeable) || (_isChangeable && Input.IsTyped(Key.Enter)))
        {
            Value = (T?)_changeValue;
            if (!_isMissing) CloseAction?.Invoke();
        }
        if (Gui.Button(left with { X = left.Right }, "Cancel", style)) CloseAction?.Invoke();
    }
}
