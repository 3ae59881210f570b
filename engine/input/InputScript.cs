using System.Globalization;
using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// Scripted input for automated runs. Each line is a frame number followed by <c>press X Y</c>, <c>drag X Y</c>, <c>release X Y</c>,
/// <c>tap X Y</c>, <c>swipe X Y X2 Y2</c>, <c>key NAME</c>, <c>hold NAME</c> and <c>let NAME</c> (key down and up), <c>wheel TURNS</c>,
/// <c>type TEXT</c>, <c>mark WORD</c> (prints the word and the frame) or <c>quit</c>. Positions are as in a 640 wide capture, with y
/// down. An object's name can replace a position and means its centre; "Popup/Ok" is the first Ok anywhere below Popup. <c>when
/// NAME</c> waits until that object can be pressed, and later frame numbers count from there. <c>whenever NAME</c> taps the object
/// every time it can be pressed, which suits popups that may or may not appear. # starts a comment.
/// </summary>
public sealed class InputScript
{
    private const int TimeoutFrames = 60 * 60;

    /// <summary>The actions after a <c>when</c> line, with frames relative to that moment.</summary>
    private sealed record Section(string? Awaited, string Place)
    {
        public readonly List<(long Frame, Action Act)> Acts = [];
    }

    private readonly List<Section> _sections = [new(null, "")];
    private readonly List<string> _unexpected = [];
    private int _current;
    private long _start, _since;
    private Vector2? _held;

    public static InputScript Read(string file)
    {
        var script = new InputScript();
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            string[] words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (words[0] == "when" && words.Length > 1)
            {
                script._sections.Add(new(string.Join(' ', words[1..]), $"{file}:{number}"));
                continue;
            }
            if (words[0] == "whenever" && words.Length > 1)
            {
                script._unexpected.Add(string.Join(' ', words[1..]));
                continue;
            }
            try { script.Add(long.Parse(words[0], CultureInfo.InvariantCulture), words[1], words[2..]); }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException or OverflowException)
            {
                throw new FormatException($"{file}:{number}: '{line.Trim()}' is not an input script step.");
            }
        }
        return script;
    }

    private void Add(long frame, string act, string[] words)
    {
        float Number(int i) => float.Parse(words[i], CultureInfo.InvariantCulture);
        Func<Vector2> Place(int i)
        {
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out float x))
            {
                string name = string.Join(' ', words[i..]);
                return () => Named(name) is { } target
                    ? MiddleOf(target)
                    : throw new InvalidOperationException($"'{name}' isn't there to be pressed.");
            }
            float y = Number(i + 1);
            return () => new Vector2(x, Screen.Height - y);
        }
        void At(long when, Action action) => _sections[^1].Acts.Add((when, action));
        void Call<T>(long when, Action<T> action, T argument) => At(when, () => action(argument));
        void Point(long when, Func<Vector2> place, Action<Vector2> action) => At(when, () => action(place()));

        switch (act)
        {
            case "press": Point(frame, Place(0), at => Input.Press(at)); break;
            case "drag": Point(frame, Place(0), at => Input.Move(at)); break;
            case "release": Point(frame, Place(0), at => Input.Release(at)); break;
            case "tap":
                var place = Place(0);
                Point(frame, place, at => Input.Press(at));
                Point(frame + 3, place, at => Input.Release(at));
                break;
            case "swipe":
                {
                    Func<Vector2> from = Place(0), to = Place(2);
                    At(frame, () => Input.Press(from()));
                    for (int i = 1; i <= 4; i++)
                    {
                        float part = i / 4f;
                        At(frame + i, () => Input.Move(Vector2.Lerp(from(), to(), part)));
                    }
                    At(frame + 6, () => Input.Release(to()));
                    break;
                }
            case "key":
                {
                    var key = Enum.Parse<Key>(words[0]);
                    At(frame, () => Input.KeyDown(key));
                    At(frame + 2, () => Input.KeyUp(key));
                    break;
                }
            case "hold": Call(frame, Input.KeyDown, Enum.Parse<Key>(words[0])); break;
            case "let": Call(frame, Input.KeyUp, Enum.Parse<Key>(words[0])); break;
            case "wheel": Call(frame, Input.Scroll, Number(0)); break;
            case "type": Call(frame, Input.Type, string.Join(' ', words)); break;
            case "mark": Call(frame, word => Console.WriteLine($"mark {word} {_start + frame}"), words[0]); break;
            case "quit": At(frame, Loop.Quit); break;
            default: throw new FormatException();
        }
    }

    /// <summary>Runs the actions scheduled for this frame.</summary>
    public void Play(long frame)
    {
        if (frame % 30 == 0) TapUnexpected();
        else if (frame % 30 == 3 && _held is { } held)
        {
            Input.Release(held);
            _held = null;
        }
        while (_current + 1 < _sections.Count
            && frame > _start + _sections[_current].Acts.Select(act => act.Frame).DefaultIfEmpty(-1).Max())
        {
            var next = _sections[_current + 1];
            if (Named(next.Awaited!) is { } target && CanPress(target))
            {
                (_current, _start, _since) = (_current + 1, frame, frame);
                continue;
            }
            if (frame - _since < TimeoutFrames) return;
            Log.Error($"{next.Place}: '{next.Awaited}' could not be pressed for {TimeoutFrames / 60} s.");
            Loop.Quit();
            return;
        }
        foreach (var (when, act) in _sections[_current].Acts)
            if (_start + when == frame) act();
        _since = frame;
    }

    private void TapUnexpected()
    {
        if (_unexpected.Select(Named).OfType<GameObject>().FirstOrDefault(CanPress) is not { } target)
            return;
        _held = MiddleOf(target);
        Input.Press(_held.Value);
    }

    private static Vector2 MiddleOf(GameObject target)
    {
        var middle = target.Transform is RectTransform { Rect: var rect } ? new Vector3(rect.Center, 0) : Vector3.Zero;
        return Canvas.WorldToScreen(target.Transform, target.Transform.LocalToWorld(middle));
    }

    private static bool CanPress(GameObject target)
    {
        bool can = false;
        Picture.Touched(MiddleOf(target), (element, reacts) =>
        {
            for (var at = element.Transform; at != null && !can; at = at.Parent) can = reacts && at == target.Transform;
            return true;
        });
        return can;
    }

    private static GameObject? Named(string name)
    {
        string[] names = name.Split('/');
        return Scenes.All.SelectMany(scene => scene.RootObjects).Select(root => Below(root, names)).FirstOrDefault(found => found != null);
    }

    private static GameObject? Below(GameObject at, ReadOnlySpan<string> names)
    {
        if (!at.ActiveInHierarchy) return null;
        if (at.Name == names[0])
        {
            if (names.Length == 1) return at;
            names = names[1..];
        }
        foreach (var child in at.Transform.Children)
            if (Below(child.GameObject, names) is { } found) return found;
        return null;
    }
}
