/*
 * Shows sample texts in five languages and, below them, a label for each loaded text style. The
 * upper sheet pairs Hello with Long row by row; the lower panel starts with a plain label and ends
 * with a title that holds an inline icon. That icon is looked up through Label.Icons, which Show
 * sets before it makes any label with a sprite tag.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class TextsPage : Page
{
    /// <summary>
    /// The zero-width spaces in the Thai texts mark where a line may break, since Thai puts no
    /// spaces between words.
    /// </summary>
    private static readonly string[] Hello =
    [
        "Play with toys! 12,400", "장난감과 놀아요! 12,400", "おもちゃで遊ぼう！ 12,400", "一起玩玩具吧！ 12,400", "มา\u200Bเล่น\u200Bของเล่น\u200Bกัน! 12,400",
    ];

    /// <summary>
    /// Must follow the order of Hello and have no fewer entries, as one index reads both.
    /// </summary>
    private static readonly string[] Long =
    [
        "All five hearts are used up. <color=#F25C54>Fill them</color> and <b>play on</b>?",
        "하트 다섯 개를 모두 썼어요. <color=#F25C54>하트를 채우고</color> <b>계속 놀까요?</b>",
        "ハートを五つとも使いました。<color=#F25C54>補充して</color>、<b>もっと遊びますか？</b>",
        "五顆愛心都用完了。要<color=#F25C54>補滿愛心</color>，<b>繼續玩嗎？</b>",
        "ใช้\u200Bหัวใจ\u200Bครบ\u200Bห้า\u200Bดวง\u200Bแล้ว "
        + "<color=#F25C54>เติม\u200Bหัวใจ</color>\u200Bแล้ว<b>เล่น\u200Bต่อ\u200Bไหม?</b>",
    ];

    public override string About => "five languages, fourteen styles, tags";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Texts");
        Label.Icons = name => Kit.Art("icons/" + name);
        var sheet = Kit.Picture(ground, "panels/sheet", Kit.At(16, 128, 608, 496)).Transform;
        for (int i = 0; i < Hello.Length; i++)
        {
            Kit.Text(sheet, Hello[i], Kit.At(24, 20 + 92 * i, 272, 84), 30).Fits = true;
            var text = Kit.Text(sheet, Long[i], Kit.At(312, 20 + 92 * i, 272, 84), 22, TextAlignment.Left);
            (text.Wraps, text.Fits) = (true, true);
        }

        // From here on ground is the lower panel, and positions count from its corner.
        ground = (RectTransform)Kit.Picture(ground, "panels/popup_Purple", Kit.At(8, 632, 624, 496)).Transform;
        var styles = Resources.LoadAll<TextStyle>("Fonts");
        // One round more than there are styles: round 0 is the unstyled label, and round i uses
        // style i - 1.
        for (int i = 0; i <= styles.Length; i++)
        {
            string name = i == 0 ? "BASIC" : Bundle.NameOf(styles[i - 1]);
            // Two columns, filled row by row: i = 3 lands at x = 32 + 284 = 316 and y = 104 + 52 =
            // 156.
            var text =
                Kit.Text(ground, name.Replace("OUTLINE_", "").Replace('_', ' '), Kit.At(32 + i % 2 * 284, 104 + i / 2 * 52, 276, 48), 34);
            text.Fits = true;
            if (i > 0) text.ApplyStyle(styles[i - 1]);
        }
        Kit.Text(ground, "Fourteen styles <sprite name=\"heart\"> 5", Kit.At(32, 12, 560, 68), 44, color: Color.White);
    }
}
