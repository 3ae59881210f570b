using Vorna.Engine;

namespace Vorna;

/// <summary>What the rows of <see cref="DFriendsPopup"/> share.</summary>
public abstract class DFriendsListItem : DListBoxItem, IListItemViewData<DFriendsListItemDescription>
{
    [Wired] private ServedPicture _picture = null!;
    [Wired] protected DUITextController _name = null!;
    protected DFriendsListItemDescription _desc = null!;

    public virtual void SetData(DFriendsListItemDescription desc) => _desc = desc;

    /// <summary>A picture that arrives after the row has been recycled is dropped.</summary>
    protected void LoadFriendPicture(string? url) => _picture.Show(url);
}
