/*
 * Turns the stat points on a survivor's account entity into stat modifiers for the matching
 * survivor in the village. SurvivorPairSystem brings the two entities together, whichever of them
 * changed. StatEffectSystem then flags the stat's old holders for destruction, reads the points,
 * and has the factory make a holder for each balance row that yields one. The sealed systems
 * supply the stat type, the account component to watch and the component that marks the holders.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(CraftingStatEffectSystem),
    typeof(EyesightStatEffectSystem),
    typeof(IntelligenceStatEffectSystem),
    typeof(MoraleStatEffectSystem),
    typeof(SpeedStatEffectSystem),
    typeof(WeaponsStatEffectSystem),
    typeof(FoodStatEffectSystem)
)]
public sealed partial class SurvivorStatsFeature : Feature;

/// <summary>Runs when a village survivor appears, or when the watched part of its account entity changes.</summary>
abstract class SurvivorPairSystem(Contexts all, IMatcher<MetaEntity> watched)
    : MultiContextEntityIdRelativeReactiveSystems<MetaEntity, CoreEntity, Contexts>(all)
{
    protected override IContext<MetaEntity> ReferenceContext => contexts.meta;
    protected override IMatcher<MetaEntity> ReferenceMatcher => watched;
    protected override IContext<CoreEntity> TargetContext => contexts.core;
    protected override IMatcher<CoreEntity> TargetMatcher => CoreMatcher.ActiveSurvivor;

    /// <summary>
    /// Fills the out parameter inside the condition. A survivor without an account gives no pair,
    /// and neither does one whose account lacks the watched component.
    /// </summary>
    protected override bool TryGetReferenceEntityFor(CoreEntity survivor, out MetaEntity? account) =>
        (account = contexts.meta.AccountOf(survivor)) is not null && watched.Matches(account);

    /// <summary>
    /// The same test from the other side: the survivor is found by the account's id, and an account
    /// whose survivor isn't active in the village gives no pair.
    /// </summary>
    protected override bool TryGetTargetEntityFor(MetaEntity account, out CoreEntity? survivor) =>
        (survivor = contexts.core.TryGetEntityWithActiveSurvivor(account.id)) is not null && watched.Matches(account);
}

/// <summary>Makes the modifiers of one stat anew. Each belongs to a marked holder, and ends with it.</summary>
abstract class StatEffectSystem(
    Contexts all,
    SurvivorStatType stat,
    IMatcher<MetaEntity> points,
    ISurvivorStatEffectFactory factory,
    ISurvivorStatEffectsServicesProvider services
) : SurvivorPairSystem(all, points)
{
    /// <summary>
    /// Must look for the very component that Mark adds. Since each stat has its own, remaking one
    /// stat leaves the modifiers of the other stats alone.
    /// </summary>
    protected abstract EntitySet<CoreEntity> GetHolders(CoreEntityId survivor);

    protected abstract void Mark(CoreEntity holder, CoreEntityId survivor);

    protected override void ExecuteOnEach(MetaEntity account, CoreEntity survivor)
    {
        // Has to come before the loop. New holders get the same mark as the old ones, so clearing
        // afterwards would flag them too.
        ExecuteOnEachWithoutReference(survivor);
        // Read once, as the points are the same for every row. The factory gets them next to
        // row.value and works out the modifier from both.
        var amount = SurvivorRules.GetPoints(account.GetStats(), stat);
        // Each row is one effect of the stat. With three rows, of which the factory turns down
        // one, two holders get marked, and the next run flags those two before it makes new ones.
        foreach (var row in contexts.meta.Balance.TryGetSurvivorStatOfType(stat))
        {
            var holder = factory.TryCreateStatEffect(
                contexts.core,
                contexts.meta,
                contexts.stat,
                survivor,
                row.survivorStatEffectType,
                row.statModifierType,
                row.value,
                amount,
                services
            );
            // The factory may return null, and then there is nothing to mark. A holder left
            // unmarked could not be found by GetHolders, so its modifier would stay when the
            // points change and add to the new one.
            if (holder is not null)
                Mark(holder, survivor.id);
        }
    }

    /// <summary>
    /// Needs only the survivor, so it also serves where there is no account to read points from:
    /// the survivor loses this stat's modifiers and gets none back.
    /// </summary>
    protected override void ExecuteOnEachWithoutReference(CoreEntity survivor)
    {
        // Holders are only flagged here, not destroyed on the spot. On a survivor's first run the
        // set is empty and nothing happens.
        foreach (var holder in GetHolders(survivor.id))
            holder.IsDestroy = true;
    }
}

/// <summary>
/// The stat type, the matcher and the holder component must all name the same stat. The compiler
/// can't catch a mix-up, which would read one stat's points when another one changes.
/// </summary>
sealed class CraftingStatEffectSystem(
    Contexts all,
    ISurvivorStatEffectFactory factory,
    ISurvivorStatEffectsServicesProvider services
) : StatEffectSystem(all, SurvivorStatType.Crafting, MetaMatcher.SurvivorCraftingStat, factory, services)
{
    protected override EntitySet<CoreEntity> GetHolders(CoreEntityId survivor) =>
        contexts.core.GetEntitiesWithCraftingStatEffect(survivor);

    protected override void Mark(CoreEntity holder, CoreEntityId survivor) => holder.AddCraftingStatEffect(survivor);
}

sealed class EyesightStatEffectSystem(
    Contexts all,
    ISurvivorStatEffectFactory factory,
    ISurvivorStatEffectsServicesProvider services
) : StatEffectSystem(all, SurvivorStatType.Eyesight, MetaMatcher.SurvivorEyesightStat, factory, services)
{
    protected override EntitySet<CoreEntity> GetHolders(CoreEntityId survivor) =>
        contexts.core.GetEntitiesWithEyesightStatEffect(survivor);

    protected override void Mark(CoreEntity holder, CoreEntityId survivor) => holder.AddEyesightStatEffect(survivor);
}

sealed class IntelligenceStatEffectSystem(
    Contexts all,
    ISurvivorStatEffectFactory factory,
    ISurvivorStatEffectsServicesProvider services
) : StatEffectSystem(all, SurvivorStatType.Intelligence, MetaMatcher.SurvivorIntelligenceStat, factory, services)
{
    protected override EntitySet<CoreEntity> GetHolders(CoreEntityId survivor) =>
        contexts.core.GetEntitiesWithIntelligenceStatEffect(survivor);

    protected override void Mark(CoreEntity holder, CoreEntityId survivor) =>
        holder.AddIntelligenceStatEffect(survivor);
}

/// <summary>
/// When only an account's morale points change, this system alone has work to do: holders with
/// MoraleStatEffect are replaced, while those of the other stats stay as they are.
/// </summary>
sealed class MoraleStatEffectSystem(
    Contexts all,
    ISurvivorStatEffectFactory factory,
    ISurvivorStatEffectsServicesProvider services
) : StatEffectSystem(all, SurvivorStatType.Morale, MetaMatcher.SurvivorMoraleStat, factory, services)
{
    protected override EntitySet<CoreEntity> GetHolders(CoreEntityId survivor) =>
        contexts.core.GetEntitiesWithMoraleStatEffect(survivor);

    protected override void Mark(CoreEntity holder, CoreEntityId survivor) => holder.AddMoraleStatEffect(survivor);
}

sealed class SpeedStatEffectSystem(
    Contexts all,
    ISurvivorStatEffectFactory factory,
    ISurvivorStatEffectsServicesProvider services
) : StatEffectSystem(all, SurvivorStatType.Speed, MetaMatcher.SurvivorSpeedStat, factory, services)
{
    protected override EntitySet<CoreEntity> GetHolders(CoreEntityId survivor) =>
        contexts.core.GetEntitiesWithSpeedStatEffect(survivor);

    protected override void Mark(CoreEntity holder, CoreEntityId survivor) => holder.AddSpeedStatEffect(survivor);
}

sealed class WeaponsStatEffectSystem(
    Contexts all,
    ISurvivorStatEffectFactory factory,
    ISurvivorStatEffectsServicesProvider services
) : StatEffectSystem(all, SurvivorStatType.Weapons, MetaMatcher.SurvivorWeaponsStat, factory, services)
{
    protected override EntitySet<CoreEntity> GetHolders(CoreEntityId survivor) =>
        contexts.core.GetEntitiesWithWeaponsStatEffect(survivor);

    protected override void Mark(CoreEntity holder, CoreEntityId survivor) => holder.AddWeaponsStatEffect(survivor);
}

/// <summary>
/// Another stat takes a class like this, with its own account component and holder component, and
/// an entry in SurvivorStatsFeature.
/// </summary>
sealed class FoodStatEffectSystem(
    Contexts all,
    ISurvivorStatEffectFactory factory,
    ISurvivorStatEffectsServicesProvider services
) : StatEffectSystem(all, SurvivorStatType.Food, MetaMatcher.SurvivorFoodStat, factory, services)
{
    protected override EntitySet<CoreEntity> GetHolders(CoreEntityId survivor) =>
        contexts.core.GetEntitiesWithFoodStatEffect(survivor);

    protected override void Mark(CoreEntity holder, CoreEntityId survivor) => holder.AddFoodStatEffect(survivor);
}
