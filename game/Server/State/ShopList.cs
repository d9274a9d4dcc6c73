namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What the shop lists beside its own goods. Every few levels the player gets a longer list.</summary>
static class ShopList
{
    const int LevelsPerTier = 3;

    extension(PlayerScope scope)
    {
        /// <summary>The goods that the player can buy. Without a store nothing is sold for money.</summary>
        public CurrencyShopItemConfig[] ItemsOnSale() =>
            [
                .. ItemsOf(scope, scope.State.Account.Peek.level.level)
                    .Where(item => scope.Server.Settings.HasStore || item.shopItemType != CurrencyShopItemType.IAPGood),
            ];

        /// <summary>Tells a player who has just gained levels what the shop sells now.</summary>
        public void TellWhatIsOnSale(int oldLevel)
        {
            if (!IdsOf(scope, oldLevel).SequenceEqual(IdsOf(scope, scope.Player.level.level)))
                scope.Push(new StoreUpdateMessage { shopItems = scope.ItemsOnSale() });
        }
    }

    static IEnumerable<TemplateId> IdsOf(PlayerScope scope, int level) =>
        ItemsOf(scope, level).Select(item => item.templateId);

    static CurrencyShopItemConfig[] ItemsOf(PlayerScope scope, int level) =>
        scope
            .Balance.GetDocument<CurrencyShopSetupBalanceData>(
                FixedIds.CurrencyShopTiers[Math.Min(level / LevelsPerTier, FixedIds.CurrencyShopTiers.Count - 1)]
            )
            .balanceValues.shopItems;
}
