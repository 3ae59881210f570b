namespace Vorna.Content;

/// <summary>A character of the typeface: its strokes, their outline, and how much room it takes.</summary>
class Glyph
{
    public string Name = "";
    public List<Stroke> Strokes = [];
    public Dictionary<string, double> Options = [];
    public bool Tall;                                  // as high as capitals and digits
    public Outline Outline = new([]);
    public Glyph BaseLetter;                                  // the letter whose spacing it shares
    public double Shift, Width;                        // the left bearing and the advance
    public Point ProportionalOffset;                                // the extra shift and width of a proportional digit
    public Glyph() => BaseLetter = this;
    public int Code => Name.StartsWith("U+") ? Convert.ToInt32(Name[2..], 16) : Name.Length == 1 ? Name[0] : -1;
    public double Option(string name, double other) => Options.TryGetValue(name, out double value) ? value : other;
}
