/*
 * Works out how much ammo and food the player's survivors use. Two systems flag the consumers, and
 * two more add up what the flagged survivors need. The flags are listed first so that the sums see
 * them up to date. Sums are written only for the player's own village while it isn't being
 * destroyed.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(UpdateAmmoConsumerSystem),
    typeof(UpdateFoodConsumerSystem),
    typeof(CalculateAmmoConsumptionSystem),
    typeof(CalculateFoodConsumptionSystem)
)]
public sealed partial class VillageConsumerFeature : Feature;

/// <summary>
/// The matcher serves as both trigger and test: a survivor who stops matching is visited too, and
/// loses the flag.
/// </summary>
sealed class UpdateAmmoConsumerSystem(CoreContext core)
    : ChangedSystem(core, CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AvailableForNight))
{
    protected override void ExecuteOnEach(CoreEntity survivor) => survivor.IsAmmoConsumer = Matcher.Matches(survivor);
}

/// <summary>
/// A survivor on a mission isn't counted, and becomes a consumer again on return if still active.
/// </summary>
sealed class UpdateFoodConsumerSystem(CoreContext core)
    : ChangedSystem(core, CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor).NoneOf(CoreMatcher.OnMission))
{
    protected override void ExecuteOnEach(CoreEntity survivor) => survivor.IsFoodConsumer = Matcher.Matches(survivor);
}

/// <summary>
/// Equipping or taking off a weapon changes no consumer flag, so it needs a trigger of its own
/// here.
/// </summary>
sealed class CalculateAmmoConsumptionSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.Village.Added(),
            CoreMatcher.AmmoConsumer.AddedOrRemoved(),
            CoreMatcher.AllOf(CoreMatcher.SurvivorWeapon, CoreMatcher.EquippedBy).AddedOrRemoved()
        )
    )
{
    readonly IGroup<CoreEntity> consumers = core.GetGroup(CoreMatcher.AmmoConsumer);

    protected override void ExecuteOnce()
    {
        if (core.VillageEntity is not { IsStrangerVillage: false, IsDestroy: false } village)
            return;

        var sum = 0;
        foreach (var survivor in consumers)
            sum += core.AmmoPerNightOf(meta, survivor);
        // Writing the value first ensures that its entity exists when the next line ties it to the
        // village. A sum of 0 is written too, which clears an older value.
        core.ReplaceAmmoConsumption(sum);
        core.AmmoConsumptionEntity!.ReplaceDependency(village.id);
    }
}

/// <summary>
/// The food stat lives in the meta context, so a change there must start a recount even when no
/// flag changes.
/// </summary>
sealed class CalculateFoodConsumptionSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Village.Added(), CoreMatcher.FoodConsumer.AddedOrRemoved()),
        meta.CreateCollector(MetaMatcher.SurvivorFoodStat)
    )
{
    readonly IGroup<CoreEntity> consumers = core.GetGroup(CoreMatcher.FoodConsumer);

    protected override void ExecuteOnce()
    {
        if (core.VillageEntity is not { IsStrangerVillage: false, IsDestroy: false } village)
            return;

        var sum = 0;
        foreach (var survivor in consumers)
        {
            // Survivors without an account or a food stat add nothing: stats of 2 and 3 and one
            // missing give 5.
            if (meta.AccountOf(survivor) is { HasSurvivorFoodStat: true } account)
                sum += account.SurvivorFoodStat.Value;
        }
        core.ReplaceFoodConsumption(sum);
        core.FoodConsumptionEntity!.ReplaceDependency(village.id);
    }
}
