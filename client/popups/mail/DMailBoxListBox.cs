using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The mail of one tab, the newest first.</summary>
public sealed class DMailBoxListBox : DListBoxUI<DMailBoxListItem, DMailBoxListItemDescription>
{
    [Wired] private Label _noMessage = null!;

    /// <summary>Shows while the server has no mail for this tab.</summary>
    public Label NoMessage => _noMessage;

    /// <summary>Leaves out what has expired. The scroll position is kept.</summary>
    public void InitList(List<FriendMail> mailList, DMailBoxPopup mailBoxPopup) =>
        Fill(mailList.ConvertAll(mail => new DMailBoxListItemDescription(mail, mailBoxPopup)));

    /// <inheritdoc cref="InitList(List{FriendMail}, DMailBoxPopup)"/>
    public void InitList(List<GiftMail> mailList, DMailBoxPopup mailBoxPopup) =>
        Fill(mailList.ConvertAll(mail => new DMailBoxListItemDescription(mail, mailBoxPopup)));

    private void Fill(List<DMailBoxListItemDescription> mailList)
    {
        var scrolled = ContentsTrans.AnchoredPosition;
        Initialize();
        foreach (var mail in mailList.Where(mail => mail.GetRemianTime() >= 0).OrderByDescending(mail => mail.MailId)) AddItem(mail);
        ReCalcContentsSize();
        float end = Math.Max(0, ContentsTrans.Height - ViewPortSizeFactor);
        ContentsTrans.AnchoredPosition = scrolled with { Y = Math.Clamp(scrolled.Y, 0, end) };
        RefreshList();
        _noMessage.GameObject.SetActive(mailList.Count == 0);
    }
}
