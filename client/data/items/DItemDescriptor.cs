using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Something that the player can own or spend, other than a character.</summary>
public sealed class DItemDescriptor(int id, GameItem row) : Descriptor<int>(id)
{
    public int ItemId => Id;
    public VORNA_ENUM_ItemCategory ItemCategory { get; } = row.itemCategory;
    public VORNA_ENUM_Item ItemType { get; } = row.itemType;
    public string ItemIcon { get; } = row.itemIcon;
    /// <summary>The text key of the name.</summary>
    public string ItemName { get; } = row.itemName;
    /// <summary>The icon beside prices that are paid in it.</summary>
    public string ItemPaymenetIcon { get; } = row.itemPaymentIcon;
    public string ItemDescription { get; } = row.itemDescription;
    /// <summary>An element's block colour, or the experience that a ticket gives.</summary>
    public int ItemParam { get; } = row.itemParam;
    public int CharacterId { get; } = row.characterId;
    public int BuffId { get; } = row.buffId;

    /// <summary>Except for the look-up by id, the getters return the first matching row or null.</summary>
    public sealed class Manager : DescriptorManager<int, DItemDescriptor>, IReceivedDescriptorManager
    {
        private static readonly Dictionary<VORNA_ENUM_ProductPrice, VORNA_ENUM_Item> PriceTypeMap = new()
        {
            [VORNA_ENUM_ProductPrice.RUBY] = VORNA_ENUM_Item.RUBY,
            [VORNA_ENUM_ProductPrice.COIN] = VORNA_ENUM_Item.COIN,
            [VORNA_ENUM_ProductPrice.PREMIUM_GACHA_TICKET] = VORNA_ENUM_Item.PREMIUM_GACHA_TICKET
        };

        public override void Load(IServerMessage message) => Fill(((GameItemInfo)message).itemDict, (id, row) => new(id, row));
        public override void Link(DGameData gameData) => LinkRows(gameData);

        public DItemDescriptor? Get(VORNA_ENUM_Item itemType)
        {
            foreach (var row in Values()) if (row.ItemType == itemType) return row;
            return null;
        }

        public DItemDescriptor? Get(VORNA_ENUM_Item itemType, int characterId)
        {
            foreach (var row in Values()) if (row.ItemType == itemType && row.CharacterId == characterId) return row;
            return null;
        }

        public DItemDescriptor? Get(VORNA_ENUM_ItemCategory itemCategory, int buffId)
        {
            foreach (var row in Values()) if (row.ItemCategory == itemCategory && row.BuffId == buffId) return row;
            return null;
        }

        /// <summary>The currency of a price; null for real money.</summary>
        public DItemDescriptor? Get(VORNA_ENUM_ProductPrice priceType) =>
            PriceTypeMap.TryGetValue(priceType, out var item) ? Get(item) : null;

        public DItemDescriptor? Get(Reward reward) => reward.rewardType == VORNA_ENUM_Reward.ITEM ? Find(reward.idValue) : null;

        /// <summary>The currency that an error says is insufficient or over its limit.</summary>
        public DItemDescriptor? Get(VORNA_ENUM_ErrCode errorCode) => errorCode switch
        {
            VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_HEART or VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_HEART => Get(VORNA_ENUM_Item.HEART),
            VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_RUBY or VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_RUBY => Get(VORNA_ENUM_Item.RUBY),
            VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_COIN or VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_COIN => Get(VORNA_ENUM_Item.COIN),
            _ => null
        };

        /// <summary>The element of a block colour.</summary>
        public DItemDescriptor? GetElement(int colorId)
        {
            foreach (var row in Values()) if (row.ItemCategory == VORNA_ENUM_ItemCategory.ELEMENT && row.ItemParam == colorId) return row;
            return null;
        }

        // Agreed names that nothing uses at present.
        public bool Has(VORNA_ENUM_Item itemType, int characterId) => Get(itemType, characterId) != null;
    }
}
