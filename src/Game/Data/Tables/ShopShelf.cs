namespace Tamberlow.Data;

/// <summary>The shop's products as they stand on the shelf now.</summary>
public static class ShopShelf
{
    extension(VoGdPurchasableItem product)
    {
        /// <inheritdoc cref="VoGdPurchasableItem.CountBought"/>
        public int countPurchased
        {
            get => product.CountBought(Clock.UtcNow);
            set => product.NoteBought(value, Clock.UtcNow);
        }

        public DateTime nextPurchableDate => VoGdPurchasableItem.NextPurchase(product.limit_type, Clock.UtcNow);
        public bool IsSoldOut => product.limit_num > 0 && product.countPurchased >= product.limit_num;
        public int Left => Math.Max(0, product.limit_num - product.countPurchased);
    }

    /// <summary>The store lists what it sells. What costs the game's own currencies needs no store.</summary>
    public static void OnGamebaseProductListUpdate(this DaoGdShop shop)
    {
        const int PaidInGold = 9, PaidInP2E = 11, PaidInEventCoin = 13;
        foreach (var product in shop.GetAllData())
        {
            var sold = GamebaseManager.Instance.GetProduct(product.productid);
            product.price_en = sold?.Price ?? product.price_en;
            product.gbAvailable = sold?.IsActive ?? product.type is PaidInGold or PaidInP2E or PaidInEventCoin;
        }
    }

    /// <summary>The server lists what can be bought, and how often the player has bought it.</summary>
    public static void OnServerProductListUpdate(this DaoGdShop shop, Dictionary<string, int> bought)
    {
        foreach (var product in shop.GetAllData())
        {
            product.sAvailable = bought.ContainsKey(product.productid);
            product.countPurchased = bought.GetValueOrDefault(product.productid);
        }
    }
}
