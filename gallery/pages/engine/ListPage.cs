/*
 * Scrolls through 1,000 rows with just enough row objects to cover the view. Show makes a content
 * rectangle as tall as the whole list and gives it to both a ScrollView and a Recycler. In each
 * late frame Recycler works out from the content's position which indices are needed and passes
 * them to its Row objects, which move and refill themselves. Because a Row serves many indices,
 * what must outlast scrolling is kept by index in the static set Sent.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class ListPage : Page
{
    private const int Rows = 1000, Height = 128, Gap = 8, Spare = 1;

    public override string About => "1,000 rows that spring back at their ends";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "A long list");
        var sheet = Kit.Picture(ground, "panels/sheet", RectTransform.Filling(8, 16, 8, 128));
        var view = Kit.Box(sheet.Transform, "View", RectTransform.Filling(20, 28, 20, 20));
        view.Add<Mask>().Radius = 24;
        view.Add<Image>().Color = Color.Clear;
        var content = new RectTransform
        {
            AnchorMin = new(0, 1),
            AnchorMax = new(1, 1),
            Pivot = new(0.5f, 1),
            SizeDelta = new(0, Rows * (Height + Gap) - Gap),
        };
        Kit.Box(view.Transform, "Rows", content);
        view.Add<ScrollView>().Content = content;
        view.Add<Recycler>().Content = content;
    }

    /// <summary>Keeps only the visible rows, and moves each row that scrolls out to the other end.</summary>
    private sealed class Recycler : Component
    {
        private readonly List<Row> _rows = [];
        private int _first = -1;

        /// <summary>
        /// Must be set before the first late frame, which reads it.
        /// </summary>
        public RectTransform Content = null!;

        protected override void OnLateFrame()
        {
            // A view can touch two rows more than the whole ones that fit, and Spare adds one at
            // either end: a height of 960 gives 7 + 2 + 2 = 11.
            int shown = (int)(((RectTransform)Transform).Height / (Height + Gap)) + 2 + 2 * Spare;
            while (_rows.Count < shown) _rows.Add(new Row(Content));
            // The clamp holds the range inside the list while it springs past an end. Rows must
            // not be less than shown, as Math.Clamp throws when the upper bound is below the
            // lower.
            int first = Math.Clamp((int)(Content.AnchoredPosition.Y / (Height + Gap)) - Spare, 0, Rows - shown);
            if (first == _first) return;
            _first = first;
            // The remainder ties an index to the same object while it stays in range. With 11
            // rows, moving from 9..19 to 10..20 changes one object: 20 % 11 = 9, the one that
            // showed index 9.
            for (int i = first; i < first + shown; i++) _rows[i % _rows.Count].Show(i);
        }
    }

    private sealed class Row
    {
        private static readonly string[] Names = ["Mina", "Teo", "Aroon", "Sora", "Jules", "Noor", "Ivo", "Lian"];
        private readonly RectTransform _rect;
        private static readonly string[] Colors = ["Pink", "Blue", "Yellow", "Green", "Orange", "Red", "Purple"];
        private readonly Image _portrait;
        private readonly Label _rank, _name, _score;
        private readonly Button _heart;
        /// <summary>
        /// Static, so sent hearts stay marked when the page is built anew.
        /// </summary>
        private static readonly HashSet<int> Sent = [];
        private int _index = -1;

        public Row(RectTransform content)
        {
            _rect = new RectTransform { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = new(0, Height) };
            var row = Kit.Picture(content, "panels/row", _rect).Transform;
            _rank = Kit.Text(row, "", Kit.At(4, 34, 96, 56), 34);
            _portrait = Kit.Picture(row, "parts/portrait_Pink", Kit.At(100, 16, 96, 96));
            _portrait.TakesTouches = false;
            _name = Kit.Text(row, "", Kit.At(212, 20, 260, 40), 30, TextAlignment.Left);
            _score = Kit.Text(row, "", Kit.At(212, 60, 260, 48), 40, TextAlignment.Left, Color.Parse("#8A5BC8"));
            // Reads _index at the time of the press, so the heart goes to the entry the row shows
            // then.
            _heart = Kit.IconButton(row, "second", "heart", 464, 16, () =>
            {
                Sent.Add(_index);
                _heart!.Interactable = false;
            });
        }

        public void Show(int index)
        {
            // Skips the rows whose entry has not changed; the initial -1 lets the first call
            // through.
            if (index == _index) return;
            _index = index;
            // Rows hang from the top of the content, so index 3 sits at -3 * 136 = -408.
            _rect.AnchoredPosition = new(0, -index * (Height + Gap));
            _rank.Text = $"{index + 1}";
            _portrait.Sprite = Kit.Art($"parts/portrait_{Colors[index % Colors.Length]}");
            _name.Text = Names[index % Names.Length];
            // Falls steadily with the rank, from 137,000 for the first row to 137 for the last.
            _score.Text = $"{(Rows - index) * 137:N0}";
            _heart.Interactable = !Sent.Contains(index);
        }
    }
}
