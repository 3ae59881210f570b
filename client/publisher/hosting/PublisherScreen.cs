using System.Numerics;
using Vorna.Engine;
using Vorna.StandIn;

namespace Vorna;

/// <summary>
/// Shows a page of the SDK's stand-in, where a real SDK would show its own screen. It is drawn above the game and ignores the game's
/// input locks, since the game locks everything while it waits for the answer.
/// </summary>
public sealed class PublisherScreen : Component
{
    private const float Top = 112, IconHeight = 112, Gap = 16, RowHeight = 104, Foot = 120, TallestText = 420;

    // The second click of a double click must not land on the page that the first one has opened.
    private const double OpeningSeconds = 0.25;

    private static readonly List<PublisherScreen> Shown = [];

    [Wired] private RectTransform _frame = null!;
    [Wired] private Image _icon = null!;
    [Wired] private DUITextController _title = null!, _text = null!, _note = null!;
    [Wired] private Button _close = null!, _mainSample = null!, _rowSample = null!;

    private TaskCompletionSource<int?> _choice = null!;
    private double _shownAt;

    private double Age => Clock.RealTime - _shownAt;

    /// <summary>Returns the index of the choice, or null if the page was closed. Can be called on any thread.</summary>
    public static Task<int?> Show(PublisherPage page)
    {
        var choice = new TaskCompletionSource<int?>();
        MainThread.Post(() =>
        {
            var made = Resources.Load<GameObject>("Prefabs/UI/PublisherScreen")!.Instantiate();
            made.Persist();
            made.Get<PublisherScreen>()!.Fill(page, choice);
        });
        return choice.Task;
    }

    public static bool CloseIfOpen()
    {
        if (Shown is not [.., var top]) return false;
        top.Choose(null);
        return true;
    }

    protected override void OnFrame()
    {
        float left = 1 - (float)Math.Min(Age / OpeningSeconds, 1);
        _frame.LocalScale = Vector3.One * (1 - 0.2f * left * left * (2.7f * left - 1.7f));   // with a small overshoot
    }

    protected override void OnDestroyed()
    {
        Shown.Remove(this);
        _choice.TrySetResult(null);
    }

    private void Fill(PublisherPage page, TaskCompletionSource<int?> choice)
    {
        (_choice, _shownAt) = (choice, Clock.RealTime);
        GameObject.Get<Canvas>()!.Order += Shown.Count;
        Shown.Add(this);
        (_title.Text, _text.Text, _note.Text) = (page.Title, page.Text, page.Note);
        _close.OnClickAddListener(() => Choose(null), ignoreLocks: true);

        float y = Top;
        _icon.GameObject.SetActive(page.Kind is PageKind.Accounts or PageKind.Purchase);
        if (_icon.GameObject.ActiveSelf)
        {
            _icon.Sprite = Resources.Load<Sprite>(page.Kind == PageKind.Purchase ? "ui/large/gift" : "ui/large/friends");
            Place(_icon, IconHeight, ref y);
        }
        if (page.Text != "") Place(_text, Math.Min(_text.PreferredHeight + Gap, TallestText), ref y);
        var sample = page.Kind is PageKind.Purchase or PageKind.Terms ? _mainSample : _rowSample;
        foreach (var (index, label) in page.Choices.Index())
        {
            var button = sample.GameObject.Instantiate(_frame);
            button.Name = $"Choice{index}";
            button.SetActive(true);
            button.GetBelow<DUITextController>()!.Text = label;
            button.Get<Button>()!.OnClickAddListener(() => Choose(index), ignoreLocks: true);
            ((RectTransform)button.Transform).AnchoredPosition = new(0, -y);
            y += RowHeight;
        }
        _frame.Height = y + Foot;
        OnFrame();
    }

    private static void Place(Component part, float height, ref float y)
    {
        var rect = (RectTransform)part.Transform;
        (rect.Height, rect.AnchoredPosition) = (height, new(0, -y));
        y += height + Gap;
    }

    private void Choose(int? choice)
    {
        if (Age < OpeningSeconds || !_choice.TrySetResult(choice)) return;
        DSoundPlayer.PlayUICommonSound(choice == null ? DCommonSoundType.Cancel : DCommonSoundType.OK);
        GameObject.Destroy();
    }
}
