/*
 * Shows one loot case of the shop, with its reward, price, rarity, picks and tier. Each part of
 * the entry has its own listener and is copied to its field as it arrives, in whatever order. Only
 * the case's template id needs more work: it leads to the crate, then to the reward, and so to the
 * picture. Buying is left to the base class, which gets the LootCase type.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ShopLootCaseUI()
    : PurchasableShopItemUI(ConfirmPurchaseItemType.LootCase),
        IShopLootCaseStateListener,
        IShopLootCasePicksStateListener,
        IShopLootCaseRarityStateListener,
        IShopLootCaseCostsStateListener,
        IShopLootCaseTierStateListener
{
    /// <summary>The template id of the reward in the crate.</summary>
    public StringViews templateIdViews = new();
    public StringViews shopLootCrateIdViews = new();
    public CostsViews costsViews = new();
    public StringViews rarityViews = new();
    public IntViews picksViews = new();
    public IntViews tierViews = new();
    public StringViews pictureViews = new();

    /// <summary>
    /// Follows two balance lookups, from crate id to reward id and from reward id to reward. If
    /// LookOf gives "abc", the picture is "figure/loot/abc".
    /// </summary>
    public void ShopLootCaseChanged(TemplateId newTemplateId)
    {
        shopLootCrateIdViews.Value = newTemplateId.value;
        var reward = Meta.Balance.GetShopLootCrate(newTemplateId).rewardTemplateId;
        templateIdViews.Value = reward.value;
        pictureViews.Value = $"figure/loot/{RewardItems.LookOf(Meta.Balance.GetReward(reward))}";
    }

    /// <summary>
    /// Does nothing, so the last case stays visible until CleanUp; picks, rarity and costs behave
    /// alike.
    /// </summary>
    public void ShopLootCaseRemoved() { }

    public void ShopLootCasePicksChanged(int newValue) => picksViews.Value = newValue;

    public void ShopLootCasePicksRemoved() { }

    public void ShopLootCaseRarityChanged(RarityType newValue) => rarityViews.Value = newValue.ToString();

    public void ShopLootCaseRarityRemoved() { }

    public void ShopLootCaseCostsChanged(Costs newValue) => costsViews.Value = newValue;

    public void ShopLootCaseCostsRemoved() { }

    public void ShopLootCaseTierChanged(int newValue) => tierViews.Value = newValue;

    /// <summary>
    /// Unlike the other parts, the tier is cleared at once, so an entry that loses its tier doesn't
    /// go on showing it.
    /// </summary>
    public void ShopLootCaseTierRemoved() => tierViews.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddShopLootCaseStateListener(identifier, this);
        listener.AddShopLootCasePicksStateListener(identifier, this);
        listener.AddShopLootCaseRarityStateListener(identifier, this);
        listener.AddShopLootCaseCostsStateListener(identifier, this);
        listener.AddShopLootCaseTierStateListener(identifier, this);
    }

    /// <summary>
    /// The only place where values other than the tier are cleared, so a new field has to be added
    /// here too.
    /// </summary>
    protected override void CleanUp() =>
        Views.Clear(
            templateIdViews,
            shopLootCrateIdViews,
            costsViews,
            rarityViews,
            picksViews,
            tierViews,
            pictureViews
        );
}
