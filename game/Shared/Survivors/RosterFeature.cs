/*
 * Keeps whatever depends on a survivor's level in step with it. On the account entity these are
 * the experience limit, the upgrade costs and the upgradable flag, and on the survivor in the
 * village they are health and the delays of the defend AI. Nothing here is called directly: the
 * systems react to component changes, and one can set off another, as when a new MaxExperience
 * makes the upgradable flag be judged again. Level values come from GetLevelOf, where null stands
 * for a level with no further step.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(SurvivorStatsFeature),
    typeof(AddMaxExperienceToSurvivorOnLevelChangedSystem),
    typeof(AddUpgradeCostsToSurvivorOnLevelChangedSystem),
    typeof(AddRushUpgradeCostsToSurvivorOnLevelChangedSystem),
    typeof(SetSurvivorHealthOnSurvivorLevelChangedSystem),
    typeof(SetSurvivorAutoDefendAIMoveDelayValuesOnLevelChangedSystem),
    typeof(UpdateIsBetterWeaponAvailableSystem)
)]
public sealed partial class SurvivorFeature : Feature;

[Children(typeof(ChangeUpgradableOnExperienceChangedSystem))]
public sealed partial class LevelFeature : Feature;

sealed class AddMaxExperienceToSurvivorOnLevelChangedSystem(MetaContext meta) : MetaAddedSystem(meta, Roster.Levelled)
{
    protected override void ExecuteOnEach(MetaEntity account)
    {
        // Null means that the balance has no entry for leaving this level. Then only the flag
        // below is set.
        var level = Meta.GetLevelOf(account);
        if (level is not null)
            account.ReplaceMaxExperience(level.expNeededForLevelUp);
        account.IsMaxLevel = level is null;
    }
}

sealed class AddUpgradeCostsToSurvivorOnLevelChangedSystem(MetaContext meta, IBonusesService bonuses)
    : ChangeSystem(meta.CreateCollector(Roster.Levelled.Added(), MetaMatcher.BonusDetails.AddedOrRemoved()))
{
    /// <summary>
    /// Holds all levelled accounts, not just the changed ones, because a change in the bonus
    /// details alters the price for each of them.
    /// </summary>
    readonly IGroup<MetaEntity> accounts = meta.GetGroup(Roster.Levelled);

    protected override void ExecuteOnce()
    {
        foreach (var account in accounts)
        {
            // An account without a next level is passed over, and an UpgradeCost it already has
            // stays. LevelUpSurvivorCommandSystem therefore looks up the level again before it
            // takes payment.
            if (meta.GetLevelOf(account) is { } level)
                account.ReplaceUpgradeCost(
                    bonuses.ApplyBonusToCosts(meta, level.costs, AllBonusTypes.SurvivorUpgradeCostReduction)
                );
        }
    }
}

/// <summary>
/// Experience is part of the matcher, so an account gets no rush price before it has experience.
/// </summary>
sealed class AddRushUpgradeCostsToSurvivorOnLevelChangedSystem(MetaContext meta, ICurrenciesAndResourcesService wallet)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.Level, MetaMatcher.Experience))
{
    protected override void ExecuteOnEach(MetaEntity account) =>
        account.ReplaceRushUpgradeCost(
            wallet.GetRequiredCostForRushLevelUpSurvivor(account.SurvivorTemplate.TemplateId, Meta)
        );
}

sealed class SetSurvivorHealthOnSurvivorLevelChangedSystem(MetaContext meta, CoreContext core)
    : MetaAddedSystem(meta, Roster.Levelled)
{
    protected override void ExecuteOnEach(MetaEntity account)
    {
        // An account without a survivor in the village is skipped. CreateVillageSurvivor sets the
        // health when that entity is made.
        if (core.TryGetEntityWithActiveSurvivor(account.id) is { } survivor)
            SurvivorFactory.SetFullHealth(
                survivor,
                Meta.Balance.GetSurvivor(account.SurvivorTemplate.TemplateId),
                account.Level.Value
            );
    }
}

sealed class SetSurvivorAutoDefendAIMoveDelayValuesOnLevelChangedSystem(Contexts all)
    : SurvivorPairSystem(
        all,
        MetaMatcher.AllOf(MetaMatcher.Level).AnyOf(MetaMatcher.SurvivorTemplate, MetaMatcher.StrangerSurvivorTemplate)
    )
{
    protected override void ExecuteOnEach(MetaEntity account, CoreEntity survivor)
    {
        var misc = contexts.meta.Balance.GetMisc();
        var values = account.HasStrangerSurvivorTemplate ? misc.raidAutoDefendAI : misc.autoDefendAIBalanceValues;
        // Takes the first row that reaches the survivor's level, so the rows must ascend. With
        // rows for 5, 10 and 20, level 7 gets the row for 10. Level 21 finds none, and both
        // modifiers fall back to 1.
        var scale = values.defendAIScaleValues?.FirstOrDefault(row => row.playerLevel >= account.Level.Value);
        var switchFactor = scale?.positionSwitchDelayModifier ?? 1;
        survivor.ReplaceDefendAIIdlePositionSwitchMoveDelayModifier(switchFactor);
        survivor.ReplaceMoveOutOfBadlyDamagedBuildingDelayModifier(scale?.fleeBadlyDamagedBuildingDelyModifier ?? 1);
        survivor.ReplaceTotalDefendAIIdlePositionSwitchMoveDelay(values.basePositionSwitchDelay);
        // The cast cuts off the fraction: a factor of 1.5 on a base delay of 5 gives 7.
        survivor.ReplaceDefendAIIdlePositionSwitchMoveDelay((int)(switchFactor * values.basePositionSwitchDelay));
        survivor.ReplaceTotalMoveOutOfBadlyDamagedBuildingDelay(values.baseFleeBadlyDamagedBuildingDelay);
    }
}

sealed class UpdateIsBetterWeaponAvailableSystem(MetaContext meta)
    : ChangeSystem(
        meta.CreateCollector(
            MetaMatcher.SurvivorTemplate.Added(),
            MetaMatcher.EquippedBy.AddedOrRemoved(),
            MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.MetaPowerRating).AddedOrRemoved()
        )
    )
{
    protected override void ExecuteOnce() => WeaponEquipService.UpdateBetterWeaponHints(meta);
}

sealed class ChangeUpgradableOnExperienceChangedSystem(MetaContext meta)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher =>
        MetaMatcher.AllOf(MetaMatcher.Experience, MetaMatcher.MaxExperience);
    /// <summary>
    /// Removal counts too, so that an account which loses either component has its flag cleared.
    /// </summary>
    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    /// <summary>
    /// Lets through entities that no longer match, since their flag must be reset, but not disabled
    /// ones.
    /// </summary>
    protected override bool Filter(MetaEntity entity) => entity.isEnabled;

    /// <summary>
    /// The match is tested first because the values can only be compared when both components
    /// exist. Reaching the limit is enough: 100 of 100 is upgradable, 99 isn't.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity entity) =>
        entity.IsUpgradable = CachedMatcher.Matches(entity) && entity.Experience.Value >= entity.MaxExperience.Value;
}

file static class Roster
{
    public static readonly IMatcher<MetaEntity> Levelled = MetaMatcher.AllOf(
        MetaMatcher.Level,
        MetaMatcher.SurvivorTemplate
    );

    /// <summary>
    /// Needs an account that matches Levelled, as both components are read unchecked.
    /// </summary>
    public static SurvivorLevelValues? GetLevelOf(this MetaContext meta, MetaEntity account) =>
        meta.Balance.TryGetSurvivorLevel(account.SurvivorTemplate.TemplateId, account.Level.Value);
}
