/*
 * Keeps the state of consumables in order as the simulation changes: it limits amounts to their
 * maximum, opens slots, resets cooldowns when combat appears and decides whether consumables can
 * be bought during a lesson.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(ClampConsumableAtMaxSystem),
    typeof(ConsumableSlotsFeature),
    typeof(ClearConsumableCooldownsOnNightSystem),
    typeof(DisableConsumablePurchasableInTutorialSystem)
)]
public sealed partial class ConsumablesFeature : Feature;

sealed class ClampConsumableAtMaxSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.ConsumableAmount, CoreMatcher.ConsumableMaxAmount))
{
    protected override void ExecuteOnEach(CoreEntity consumable)
    {
        var amount = ConsumableRules.LimitAmount(
            consumable.ConsumableAmount.Value,
            consumable.ConsumableMaxAmount.Value
        );
        // Writing only a changed amount matters because this system listens to that very
        // component, and a needless write could set it off again.
        if (amount != consumable.ConsumableAmount.Value)
            consumable.ReplaceConsumableAmount(amount);
    }
}

sealed class ClearConsumableCooldownsOnNightSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Combat)
{
    /// <summary>
    /// Cooldowns are written as a pair when a consumable is spawned, so having a total marks those
    /// that need a reset. They are set to 0 and not removed, which is enough for the spawn check,
    /// as it blocks on values above 0.
    /// </summary>
    readonly IGroup<CoreEntity> used = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.TotalCooldown)
    );

    protected override void ExecuteOnEach(CoreEntity combat)
    {
        foreach (var consumable in used)
        {
            consumable.ReplaceCurrentCooldown(0);
            consumable.ReplaceTotalCooldown(0);
        }
    }
}

sealed class DisableConsumablePurchasableInTutorialSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.Purchasable)),
        core.CreateCollector(CoreMatcher.Night.AddedOrRemoved()),
        meta.CreateCollector(MetaMatcher.ActiveTutorialQuest.AddedOrRemoved())
    )
{
    // Whoever ignores his lessons has soon thrown his grenades, and these are the last nights that he can win without.
    const int NightsWithoutSale = 2;

    /// <summary>
    /// Matches every consumable, whether on sale or not. A group that also asked for Purchasable
    /// would lose those taken off sale, and they could not be put back.
    /// </summary>
    readonly IGroup<CoreEntity> consumables = core.GetGroup(CoreMatcher.Consumable);

    /// <summary>
    /// Runs again when a consumable becomes purchasable, a night comes or goes, or the active quest
    /// changes, so a flag set elsewhere is corrected. During a lesson, night index 0 or 1 closes
    /// the sale and 2 opens it. With no night entity the sale is closed too, since null passes the
    /// "is not" test.
    /// </summary>
    protected override void ExecuteOnce()
    {
        // A player who has asked for the way into a night isn't in a lesson.
        var hasLesson =
            meta.ActiveTutorialQuestEntity is { IsGuideQuest: false }
            && core.NightEntity is not { Night.NightIndex: >= NightsWithoutSale };
        foreach (var consumable in consumables)
            consumable.IsPurchasable = !hasLesson;
    }
}
