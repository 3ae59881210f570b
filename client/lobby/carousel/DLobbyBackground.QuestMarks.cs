namespace Vorna;

// A mark at the side of the row points to the nearest other home whose toy still has a wish.
public sealed partial class DLobbyBackground
{
    public void OnClickLeftQuestMark() => JumpToWish(1);
    public void OnClickRightQuestMark() => JumpToWish(-1);

    private void JumpToWish(int direction)
    {
        if (PagesToWish(direction) is > 0 and var pages) MoveDioramaPage(direction, pages);
    }

    private void RefreshQuestMarkDirection()
    {
        var (left, right) = (PagesToWish(1), PagesToWish(-1));
        _lobbyUI.SetQuestMarkActive(left < right, right > 0 && right <= left);
    }

    /// <summary>How far a move in this direction must go, around the ends if need be; 0 when there is no such home.</summary>
    private int PagesToWish(int direction)
    {
        var row = DioramaViews.OrderBy(view => -direction * view.X).ToList();
        int center = row.IndexOf(CenterDioramaView()!);
        for (int pages = 1; pages < row.Count; pages++)
            if (row[(center + pages) % row.Count].HasOpenWish) return pages;
        return 0;
    }
}
