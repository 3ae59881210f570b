/*
 * Shows 1,000 made-up friends through a few reused rows, and adds more when the list is pulled
 * past its end. Player holds an entry's data, Row displays one entry at a time, and PlayerList
 * ties the two to the game's list box. Show builds the scroll view and a sample row, wires them
 * into the list, and only then initialises it and adds players. Whatever must survive the reuse of
 * a row belongs in Player.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>An example of a list: the description of an entry, the row that shows it, and the list box.</summary>
public sealed class LongListPage : Page
{
    private static readonly string[] Names = ["Mina", "Teo", "Aroon", "Sora", "Jules", "하늘", "さくら", "小明", "มะลิ"];
    private static readonly string[] Colours = ["Pink", "Blue", "Green", "Orange", "Red", "Purple", "Yellow"];

    public override string About => "1,000 players with a handful of rows; pull it beyond the end for more";

    private sealed class Player : DListBoxItemDescription
    {
        public string Name = "";
        public int Rank, Score;
        /// <summary>
        /// Kept with the entry, so a heart that was sent stays sent when the player scrolls out of
        /// view and returns in another row.
        /// </summary>
        public bool HasHeart = true;
    }

    private sealed class Row : DListBoxItem, IListItemViewData<Player>
    {
        [Wired] public Image Portrait = null!, Medal = null!;
        [Wired] public Label Rank = null!, Score = null!;
        [Wired] public DUITextController Name = null!;
        [Wired] public Button Heart = null!;
        /// <summary>
        /// Unset until the first SetData, which has to come before the heart can be pressed.
        /// </summary>
        private Player _player = null!;

        // Rows are reused for other players, so the button looks up the current one.
        protected override void OnCreated() => Heart.OnClickAddListener(() =>
        {
            _player.HasHeart = false;
            SetData(_player);
        });

        /// <summary>
        /// Sets everything that depends on the player, even when there is nothing to show, because
        /// a reused row still carries the previous player's values.
        /// </summary>
        public void SetData(Player player)
        {
            _player = player;
            Name.Text = player.Name;
            Score.Text = DStringUtil.CommaNumberText(player.Score);
            // Ranks 1 to 3 show a medal in place of the number; from 4 on the number appears and
            // no medal art is looked up.
            Rank.Text = player.Rank > 3 ? $"{player.Rank}" : "";
            Medal.Sprite = player.Rank > 3 ? null : Kit.Art($"icons/medal-{player.Rank}");
            Medal.Enabled = player.Rank <= 3;
            // The remainder keeps the index within the seven colours: rank 1 gives Blue, rank 7
            // wraps to Pink.
            Portrait.Sprite = Kit.Art("parts/portrait_" + Colours[player.Rank % Colours.Length]);
            Heart.Interactable = player.HasHeart;
        }
    }

    private sealed class PlayerList : DListBoxUI<Row, Player>
    {
        /// <summary>
        /// Fills the base class's fields from code. Show calls it before Initialize.
        /// </summary>
        public void Wire(ScrollView view, Row sample) => (_scrollRect, _template, _listDirection) = (view, sample, ListDirection.Vertical);
    }

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Friends");
        var sheet = Kit.Picture(ground, "panels/sheet", Kit.At(8, 128, 624, 864));
        var viewport = Kit.Box(sheet.Transform, "Viewport", Kit.At(20, 20, 584, 816));
        viewport.Add<Mask>().Radius = 24;
        viewport.Add<Image>().Color = Color.Clear;
        var content = Kit.Box(viewport.Transform, "Content", new RectTransform { SizeDelta = default });
        var view = viewport.Add<ScrollView>();
        view.Content = (RectTransform)content.Transform;

        var list = sheet.GameObject.Add<PlayerList>();
        list.Wire(view, MakeRow(sheet.Transform));
        list.Initialize();
        AddPlayers(list, 1000);
        list.SetListAddLimiteValues(0, 0, DListBoxUI<Row, Player>.NOT_LIMITED_END_INDEX);
        // A pull past the end appends 20 players, then reports to the list that the addition is
        // complete.
        list.SetProcessDownListAdd(() =>
        {
            AddPlayers(list, 20);
            list.OnCompleteListAdd();
        }, 2);
        Kit.Button(ground, "main", "To the top", Kit.At(32, 1008, 280, 112), () => list.MoveToApproach(0, 80, null));
        Kit.Button(ground, "second", "Next page", Kit.At(328, 1008, 280, 112), () => list.MoveToPage(list.GetNextPage(), true));
    }

    private static void AddPlayers(PlayerList list, int count)
    {
        for (int i = 0; i < count; i++)
        {
            // Taken from the list and not from i, so a later batch continues the ranking: after
            // 1,000 players the next is 1001. This needs AddItem to raise ItemCount at once.
            int rank = list.ItemCount + 1;
            // Steps of 7 through nine names give nine neighbours different names: rank 1 gets
            // index 7, rank 2 index 5. The whole-number division makes scores fall with rank, from
            // 52,978 for rank 1 to 4,422 for rank 1,000.
            list.AddItem(new Player { Rank = rank, Name = Names[rank * 7 % Names.Length], Score = 4_821_000 / (rank + 90) });
        }
    }

    /// <summary>
    /// Builds the row that serves as the list's template. Its texts and pictures are placeholders
    /// that SetData replaces.
    /// </summary>
    private static Row MakeRow(Transform parent)
    {
        var box = Kit.Box(parent, "Sample", Kit.At(0, 0, 576, 136));
        // The box is inactive before Row is added, since Row.OnCreated uses Heart, which is
        // assigned only at the end of this method.
        box.SetActive(false);
        Kit.Picture(box.Transform, "panels/row", RectTransform.Filling(0, 8, 0, 0));
        var row = box.Add<Row>();
        row.Medal = Kit.Picture(box.Transform, "icons/medal-1", Kit.At(8, 28, 72, 72));
        row.Rank = Kit.Text(box.Transform, "4", Kit.At(4, 28, 80, 72), 38);
        row.Rank.Fits = true;
        row.Portrait = Kit.Picture(box.Transform, "parts/portrait_Pink", Kit.At(88, 16, 96, 96));
        row.Name = Kit.Box(box.Transform, "Name", Kit.At(204, 18, 240, 44)).Add<DUITextController>();
        (row.Name.Size, row.Name.Alignment, row.Name.Fits) = (30, TextAlignment.Left, true);
        row.Score = Kit.Text(box.Transform, "0", Kit.At(204, 60, 240, 52), 40, TextAlignment.Left, Color.Parse("#8A5BC8"));
        row.Heart = Kit.IconButton(box.Transform, "second", "heart", 464, 16);
        return row;
    }
}
