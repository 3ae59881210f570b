using Vorna.Engine;

namespace Vorna;

/// <summary>The products of one shop, two in a row and in the server's order.</summary>
public abstract class DShopListBox : DListBoxUI<DShopListItem, DShopListItemDescription>
{
    public const int LIST_COLUMN_COUNT = 2;

    protected void Show(IEnumerable<ShopProduct> products, DShopPopup shopPopup)
    {
        Initialize();
        foreach (var row in products.Chunk(LIST_COLUMN_COUNT)) AddItem(new DShopListItemDescription(row, shopPopup));
        RefreshList();
    }
}

public sealed class DShopListItemDescription(ShopProduct[] products, DShopPopup shopPopup) : DListBoxItemDescription
{
    public ShopProduct[] Products => products;
    public DShopPopup ShopPopup => shopPopup;
}

public sealed class DShopListItem : DListBoxItem, IListItemViewData<DShopListItemDescription>
{
    public void SetData(DShopListItemDescription description)
    {
        foreach (var (i, slot) in GetAllBelow<DShopListProductSlot>(inactive: true).Index())
            slot.InitSlot(description.Products.ElementAtOrDefault(i), description.ShopPopup);
    }
}
