using System.Globalization;
using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// Presses and keys by frame, for runs without a hand. Each line: the frame, then <c>press X Y</c>, <c>drag X Y</c>,
/// <c>release X Y</c>, <c>tap X Y</c>, <c>swipe X Y X2 Y2</c>, <c>key NAME</c>, <c>wheel TURNS</c> or <c>type TEXT</c>.
/// Places are in the 640 wide picture with y down, as in a captured picture. A # starts a remark.
/// </summary>
public sealed class InputScript
{
    private readonly List<(long Frame, Action Act)> _acts = [];

    public static InputScript Read(string file)
    {
        var script = new InputScript();
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            string[] words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try { script.Add(long.Parse(words[0], CultureInfo.InvariantCulture), words[1], words[2..]); }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException or OverflowException)
            {
                throw new FormatException($"{file}:{number}: '{line.Trim()}' is no step of an input script.");
            }
        }
        return script;
    }

    private void Add(long frame, string act, string[] words)
    {
        float Number(int i) => float.Parse(words[i], CultureInfo.InvariantCulture);
        Vector2 Place(int i)
        {
            float x = Number(i), y = Number(i + 1);
            return new Vector2(x, y);
        }
        void At(long when, Action action) => _acts.Add((when, action));
        static Vector2 Up(Vector2 place) => new(place.X, Screen.Height - place.Y);

        switch (act)
        {
            case "press": { var p = Place(0); At(frame, () => Input.Press(Up(p))); break; }
            case "drag": { var p = Place(0); At(frame, () => Input.Move(Up(p))); break; }
            case "release": { var p = Place(0); At(frame, () => Input.Release(Up(p))); break; }
            case "tap":
            {
                var p = Place(0);
                At(frame, () => Input.Press(Up(p)));
                At(frame + 3, () => Input.Release(Up(p)));
                break;
            }
            case "swipe":
            {
                Vector2 from = Place(0), to = Place(2);
                At(frame, () => Input.Press(Up(from)));
                for (int i = 1; i <= 4; i++)
                {
                    var p = Vector2.Lerp(from, to, i / 4f);
                    At(frame + i, () => Input.Move(Up(p)));
                }
                At(frame + 6, () => Input.Release(Up(to)));
                break;
            }
            case "key":
            {
                var key = Enum.Parse<Key>(words[0]);
                At(frame, () => Input.KeyDown(key));
                At(frame + 2, () => Input.KeyUp(key));
                break;
            }
            case "wheel": { float turns = Number(0); At(frame, () => Input.Scroll(turns)); break; }
            case "type": { string text = string.Join(' ', words); At(frame, () => Input.Type(text)); break; }
            default: throw new FormatException();
        }
    }

    /// <summary>Does what stands at this frame.</summary>
    public void Play(long frame)
    {
        foreach (var (when, act) in _acts)
            if (when == frame) act();
    }
}
