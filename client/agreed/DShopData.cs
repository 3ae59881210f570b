/*
 * Holds a shop's product ids and the product rows that Link sets. ProductDataList is empty before
 * linking and after linking null.
 */
using Vorna.Protocol;

namespace Vorna;

public sealed class DShopData(int id, VORNA_ENUM_Shop shopType, List<int> productIdList)
{
    public int Id { get; } = id;
    public VORNA_ENUM_Shop ShopType { get; } = shopType;
    public List<int> ProductIdList { get; } = productIdList;
    public List<DProductBase> ProductDataList { get; private set; } = [];

    public void Link(List<DProductBase>? productDataList) => ProductDataList = productDataList ?? [];
}
