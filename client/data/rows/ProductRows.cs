/*
 * Declares the rows of the coin, heart, ruby and booster product tables, which share naming and
 * price fields through ProductDataBase, and of the shop table, which does not. How the reward is
 * stored differs by product, so it has to be read from the concrete row type and not through the
 * base.
 */
namespace Vorna;

public abstract class ProductDataBase
{
    public int Index, Id;
    public string IconName = "", ItemName = "", ItemDesc = "", EventFlag = "", PriceType = "";
    public int Price, PriceOrigin;

    public sealed class RewardRow
    {
        public int RewardId, RewardAmount;
    }
}

public sealed class CoinProductData : TextTable<CoinProductData.CoinProduct>
{
    public sealed class CoinProduct : ProductDataBase
    {
        public int RewardId, RewardAmount;
        public List<RewardRow> BonusRewardList = [], ExtraRewardList = [];
    }
}

public sealed class HeartProductData : TextTable<HeartProductData.HeartProduct>
{
    public sealed class HeartProduct : ProductDataBase
    {
        public int RewardId, RewardAmount;
        public List<RewardRow> BonusRewardList = [], ExtraRewardList = [];
    }
}

public sealed class RubyProductData : TextTable<RubyProductData.RubyProduct>
{
    public sealed class RubyProduct : ProductDataBase
    {
        /// <summary>
        /// A ruby product can have several base rewards, each with its own bonus list, where coin
        /// and heart products have one reward and one bonus list per row.
        /// </summary>
        public List<BaseReward> RewardList = [];
        public List<RewardRow> ExtraRewardList = [];
        public string ios_code = "", Aos_code = "";
    }

    public sealed class BaseReward
    {
        /// <summary>
        /// Created with the row, so it is never null unless a loader sets it so; an unfilled one
        /// has id 0 and amount 0.
        /// </summary>
        public ProductDataBase.RewardRow Reward = new();
        public List<ProductDataBase.RewardRow> BonusRewardList = [];
    }
}

public sealed class BoosterProductData : TextTable<BoosterProductData.BoosterProduct>
{
    public sealed class BoosterProduct : ProductDataBase
    {
        /// <summary>
        /// There is no amount beside it, unlike in the coin and heart rows.
        /// </summary>
        public int RewardId;
    }
}

public sealed class ShopData : TextTable<ShopData.Shop>
{
    public sealed class Shop
    {
        /// <summary>
        /// Not a ProductDataBase: the row has no price or name itself and only carries a ProductID.
        /// </summary>
        public int Index, Id;
        public string ShopType = "";
        public int Set, ProductID;
    }
}
