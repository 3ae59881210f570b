namespace Vorna;

/// <summary>The products of one shop, two in a row and in the server's order.</summary>
public abstract class DShopListBox : DListBoxUI<DShopListItem, DShopListItemDescription>
{
    public const int LIST_COLUMN_COUNT = 2;

    /// <summary>Does nothing for rubies, whose list also needs the store's prices.</summary>
    public virtual void InitList<T>(int shopID, List<T> productList, DShopPopup shopPopup) { }

    protected void FillRows<TRow, TProduct>(IEnumerable<TProduct> products, Action<TRow, TProduct> addProduct)
        where TRow : DShopListItemDescription, new()
    {
        Initialize();
        foreach (var pair in products.Chunk(LIST_COLUMN_COUNT))
        {
            var row = new TRow();
            foreach (var product in pair) addProduct(row, product);
            AddItem(row);
        }
        RefreshList();
    }
}

public abstract class DShopListItemDescription : DListBoxItemDescription
{
    public int ShopID { get; protected set; }
    public DShopPopup ShopPopup { get; protected set; } = null!;
}

/// <summary>The one or two products of a row.</summary>
public class DShopListItemDescription<TProduct> : DShopListItemDescription
{
    public List<TProduct> Products { get; } = [];

    public void AddProduct(int shopID, TProduct product, DShopPopup shopPopup)
    {
        (ShopID, ShopPopup) = (shopID, shopPopup);
        Products.Add(product);
    }
}

public abstract class DShopListItem : DListBoxItem, IListItemViewData<DShopListItemDescription>
{
    public abstract void SetData(DShopListItemDescription description);

    /// <summary>Gives each slot its product. A slot that is left over is shown empty.</summary>
    protected static void FillSlots<TSlot, TProduct>(List<TSlot> slots, List<TProduct> products, Action<TSlot, TProduct> initSlot)
        where TSlot : DShopListProductSlot
    {
        foreach (var (i, slot) in slots.Index())
        {
            slot.SetActive(i < products.Count);
            if (i < products.Count) initSlot(slot, products[i]);
        }
    }
}
