namespace Vorna;

// A mark at the side of the row points to the nearest other home whose toy still has a wish.
public sealed partial class DLobbyBackground
{
    public void OnClickLeftQuestMark() => JumpToWish(1);
    public void OnClickRightQuestMark() => JumpToWish(-1);

    private void JumpToWish(int direction)
    {
        if (GetQuestMarkCount(direction) is > 0 and var pages) MoveDioramaPage(direction, pages);
    }

    private void RefreshQuestMarkDirection()
    {
        var (left, right) = (GetQuestMarkCount(1), GetQuestMarkCount(-1));
        _lobbyUI.SetQuestMarkActive(left < right, right > 0 && right <= left);
    }

    /// <summary>The number of pages to the next open wish in this direction, wrapping around; 0 when there is none.</summary>
    private int GetQuestMarkCount(int direction)
    {
        var row = DioramaViews.OrderBy(view => -direction * view.X).ToList();
        int center = row.IndexOf(CenterDioramaView()!);
        for (int pages = 1; pages < row.Count; pages++)
            if (row[(center + pages) % row.Count].HasOpenWish) return pages;
        return 0;
    }
}
