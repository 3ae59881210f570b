using Vorna.Engine;

namespace Vorna;

/// <summary>The toys whose homes are built with one colour of stones, as tiles.</summary>
public sealed class DDioramaInvenListBox : DTileListBoxUI<DDioramaInvenListItem, DDioramaInvenListItemDescription>
{
    [Wired] private Label _dioramaInvenTitle = null!;

    private DPopupBase? _ownPopup;

    public void SetInvenTitleCount(int count) => _dioramaInvenTitle.Text =
        StringDescriptor.GetString("Manage_DioramaStepUp_Desc_DioramaList", count);

    public void ClosePopup() => _ownPopup.Alive()?.Close();

    // Agreed names that nothing uses at present.
    public void SetParentPopup(DPopupBase popup) => _ownPopup = popup;
}
