using Vorna.Engine;

namespace Vorna;

/// <summary>What the rows of <see cref="DFriendsPopup"/> share.</summary>
public abstract class DFriendsListItem : DListBoxItem, IListItemViewData<DFriendsListItemDescription>
{
    [Wired] private ServedPicture _picture = null!;
    [Wired] protected DUITextController _name = null!;
    protected DFriendsListItemDescription _desc = null!;

    public virtual void SetData(DFriendsListItemDescription desc) => _desc = desc;

    /// <summary>Only players have a profile.</summary>
    public virtual void OnClickPicture() { }

    /// <summary>A picture that arrives after the row has been recycled is dropped. The key isn't used.</summary>
    public void LoadFriendPicture(string? url, string userKey) => _picture.Show(url);
}
