using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// All that the night has brought: one card for each good and one for each other thing. People stand apart from them.
/// </summary>
public sealed class NightLootUI : UIListenerBaseBehaviour, IStartDayInfoContextStateListener
{
    public Template item = null!;
    public Transform parent = null!;
    public BoolViews hasLootViews = new();

    public Template person = null!;
    public Transform people = null!;
    public BoolViews hasPeopleViews = new();

    /// <summary>Whether some of the loot lies in a case, which can be opened.</summary>
    public BoolViews hasCasesViews = new();

    /// <summary>The part of the loot for which the stores had no room.</summary>
    public IncomeViews lostViews = new();
    public BoolViews hasLostViews = new();

    /// <summary>What everybody at home eats before the day begins.</summary>
    public IncomeViews mealViews = new();
    public BoolViews hasMealViews = new();

    readonly PooledValueItems<RewardBag> cards = new();
    readonly PooledValueItems<RewardBag> portraits = new();

    public static List<RewardBag> ListLoot(FinishNightResponse result)
    {
        var picks = (result.rewardLoots ?? []).Where(loot => !loot.adReward).Select(loot => loot.bag);
        return RewardItems.Combine(RewardItems.BagsOf(result.rewardIncome).Concat(picks));
    }

    /// <summary>The part of the loot for which the stores have no room.</summary>
    public static Income FindLost(IEnumerable<RewardBag> loot, ResourceConfig stored, ResourceConfig storage)
    {
        var wanted = loot.Where(bag => bag.itemId.group == RewardBagItemGroup.Resource)
            .Aggregate(stored, (sum, bag) => sum + RewardRules.IncomeOf(bag).resource);
        return WalletRules.NotNegative(new(wanted - storage));
    }

    public void StartDayInfoChanged(FinishNightResponse newValue)
    {
        var loot = ListLoot(newValue);
        var found = loot.ToLookup(bag => bag.itemId.group == RewardBagItemGroup.Survivor);
        cards.Show([.. found[false]], PooledTemplates.PathOf(item), parent);
        hasLootViews.Value = found[false].Any();
        portraits.Show([.. found[true]], PooledTemplates.PathOf(person), people);
        hasPeopleViews.Value = found[true].Any();
        hasCasesViews.Value = newValue.rewardLoots?.Any(IsInCase) == true;

        var meal = new Income(Core.GetBreakfast());
        (mealViews.Value, hasMealViews.Value) = (meal, meal.IsResources);

        // Breakfast comes before anything is put into the stores.
        var lost =
            Core.HasWin && UI.HasStoresAtNightEnd && Core.HasMaxVillageStorageIncome
                ? FindLost(loot, UI.StoresAtNightEnd.Value, (Core.MaxVillageStorageIncome.Value + meal).resource)
                : Income.Empty;
        (lostViews.Value, hasLostViews.Value) = (lost, lost.IsResources);
    }

    public void StartDayInfoRemoved() { }

    public override void CleanUp()
    {
        cards.Clear();
        portraits.Clear();
    }

    protected override void Initialize(IListenerHandle listener) => listener.AddStartDayInfoContextStateListener(this);

    static bool IsInCase(RewardLoot loot) =>
        !Singletons.RewardService.IsBuyPopupRewardData(new() { id = loot.id, rewardBags = [loot.bag] });
}
