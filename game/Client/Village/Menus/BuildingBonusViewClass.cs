/*
 * Works out one figure of a building and fills the views for it. SetBuildingBonus names the bonus,
 * then asks ValueOf for the present and the next level, and GetMax for the best value along the
 * upgrade chain. Income figures are reduced to the good with the highest amount by
 * GetHighestIncome. Values come from the balance data, and several pass through BonusesService, so
 * they can differ from the plain numbers of the template.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Type is "None" and value 0 when an income has no positive amount.
/// </summary>
public readonly record struct HighestIncome(string type, float value);

/// <summary>One figure of a building: now, at the next level, and at its best.</summary>
[SceneData]
public sealed class BuildingBonusViewClass
{
    // A building may yield equal amounts of several goods. The first of them in this list then names its income.
    static readonly CostType[] incomeOrder =
    [
        CostType.CurrencyGem,
        CostType.CurrencyGold,
        CostType.ResourceAmmo,
        CostType.ResourceFood,
        CostType.ResourceMetal,
        CostType.ResourceStone,
        CostType.ResourceWire,
        CostType.ResourceWood,
        CostType.ResourceWeaponParts,
    ];

    public BoolViews show = new();
    public FloatViews current = new();
    public FloatViews next = new();
    /// <summary>
    /// Next less current, rounded down to two decimals.
    /// </summary>
    public FloatViews difference = new();
    /// <summary>
    /// The best value from the given level onwards; earlier levels are not looked at.
    /// </summary>
    public FloatViews max = new();
    public StringViews type = new();
    public BoolViews isPercent = new();

    static IBonusesService Bonuses => Singletons.BonusesService;

    public static HighestIncome GetHighestIncome(Income income)
    {
        // MaxBy keeps the first of equal candidates, so 5 food and 5 wood are named as food.
        var good = incomeOrder.Select(Goods.Of).MaxBy(candidate => income.AmountOf(candidate));
        return income.AmountOf(good) is > 0 and var amount ? new(Goods.NameOf(good), amount) : new("None", 0);
    }

    public void Clear() => Views.Clear(show, current, next, difference, max, type, isPercent);

    public void SetBuildingBonus(
        TemplateId buildingTemplateId,
        BuildingBonusType bonusType,
        BuildingBalanceValues balanceValues,
        TemplateId nextBuildingTemplateId = default,
        BuildingBalanceValues? nextBalanceValues = null
    )
    {
        show.Value = bonusType != BuildingBonusType.None;
        // Production figures carry the good in their name, so each good can have its own label. A
        // building that yields nothing gives "ProductionNone".
        type.Value = bonusType
            is BuildingBonusType.Production
                or BuildingBonusType.ProductionCapacity
                or BuildingBonusType.ProductionDaily
            ? $"{bonusType}{GetHighestIncome(HarvestOf(balanceValues.meta).Income).type}"
            : bonusType.ToString();
        // ValueOf has no case for None and would throw, so the method must end here.
        if (!show.Value)
            return;

        isPercent.Value =
            bonusType
                is BuildingBonusType.Range
                    or BuildingBonusType.Defense
                    or BuildingBonusType.Recovery
                    or BuildingBonusType.EffectSlowdown
                    or BuildingBonusType.EffectDamageModifier;
        current.Value = ValueOf(bonusType, balanceValues, buildingTemplateId);
        // Without a next level, next repeats current and the difference becomes 0.
        next.Value = nextBalanceValues is null
            ? current.Value
            : ValueOf(bonusType, nextBalanceValues, nextBuildingTemplateId);

        // The difference is taken between decimals. With floats, 1.35 less 1.3 would be cut down to 0.04.
        difference.Value = (float)
            Math.Round((decimal)next.Value - (decimal)current.Value, 2, MidpointRounding.ToNegativeInfinity);
        max.Value = GetMax(bonusType, balanceValues, buildingTemplateId);
    }

    static float GetMax(BuildingBonusType bonusType, BuildingBalanceValues level, TemplateId template)
    {
        var best = 0f;
        // Follows upgradeTemplateId until it is empty or leads to a template already seen, which
        // keeps a circular chain from looping for ever. Values of 100, 150 and 120 give 150, so
        // the last level needn't be the best.
        for (HashSet<TemplateId> seen = [template]; ; level = Meta.Balance.GetBuilding(template))
        {
            // Level and template must describe the same building, because Recovery is looked up by
            // template. The loop loads the new level only after the template has moved on.
            best = Math.Max(best, ValueOf(bonusType, level, template));
            template = new(level.meta.upgradeTemplateId);
            if (template.IsEmpty() || !seen.Add(template))
                return best;
        }
    }

    static float ValueOf(BuildingBonusType bonusType, BuildingBalanceValues building, TemplateId template)
    {
        var (meta, misc) = (building.meta, Meta.Balance.GetMisc());
        var effect = Effect(meta.triggerableEffect.effectId);
        // The delayed effect is reached through the first one. If the building has no effect, both
        // are null and the damage and radius figures fall back to 0.
        var delayed = Effect(effect?.delayedDamageEffectTemplateId ?? default);
        // Factors become percentages: a slowdown factor of 0.7 gives 30, a damage multiplier of
        // 1.5 gives 50, and a recovery modifier of 0.8 after bonuses gives 20. Tick damage is
        // turned into damage per second, so 3 damage at an interval of half a second's ticks gives
        // 6. Capacity is stacks times the highest plain income: 4 stacks of 50 hold 200. A gear
        // slot counts as unlocked unless it demands a higher level of this very building class.
        return bonusType switch
        {
            BuildingBonusType.Health => Bonuses.GetBuildingMaxHealthAppliedWithBonus(Meta, building),
            BuildingBonusType.Range => Bonuses.GetBuildingRangeAppliedWithBonus(Meta, building),
            BuildingBonusType.Defense => Bonuses.GetBuildingDefenseAppliedWithBonus(Meta, building),
            BuildingBonusType.AmmoStorage => meta.storage.ammo,
            BuildingBonusType.FoodStorage => meta.storage.food,
            BuildingBonusType.ResourceStorage => meta.storage.wood,
            BuildingBonusType.Flashlight => building.session.survivorSpots is [var spot, ..]
                ? spot.attackRange.angle
                : 0,
            BuildingBonusType.Production => ProductionPerHour(meta),
            BuildingBonusType.ProductionDaily => ProductionPerHour(meta) * 24,
            BuildingBonusType.ProductionCapacity => meta.maxHarvestStacks * GetHighestIncome(meta.harvestIncome).value,
            BuildingBonusType.EffectRadius => effect?.areaOfEffectRadius * 10 ?? 0,
            BuildingBonusType.EffectDamage => effect?.initialDamage ?? 0,
            BuildingBonusType.EffectDelayDamage => delayed?.initialDamage ?? 0,
            BuildingBonusType.EffectDelayRadius => delayed?.areaOfEffectRadius * 10 ?? 0,
            BuildingBonusType.EffectTickDamage => effect is { tickInterval: > 0 }
                ? effect.tickDamage * DunmarrowSimulation.TicksPerSecond / effect.tickInterval
                : 0,
            BuildingBonusType.EffectSlowdown => 100 - (effect?.slowDownMovementFactor ?? 0) * 100,
            BuildingBonusType.EffectDamageModifier => effect?.weaknessModificators?.damageTypeModificators
                is [{ dmgMultiplier: not 0 and var factor }, ..]
                ? (factor - 1) * 100
                : 0,
            BuildingBonusType.Recovery => Array.Find(
                misc.sickbayRecoveryBonus.sickbayBuildingLevelRecoveryBonus,
                level => level.buildingTemplateId == template
            )
                is { } sickbay
                ? (1 - Bonuses.ApplyBonus(Meta, sickbay.recoveryModifier, AllBonusTypes.BonusRecoverySickbay)) * 100
                : 0,
            BuildingBonusType.MissionSlot => meta.level + 2,
            BuildingBonusType.SurvivorSlot => meta.level + 4,
            BuildingBonusType.GearUpgradeLevel => meta.level + 1,
            BuildingBonusType.GearSlotsUnlocked => misc.consumableSlots.slots.Count(slot =>
                slot.slotRequirement is var needed
                && (
                    needed.requirement != RequirementTypes.BuildingClassLevel
                    || needed.buildingClass != meta.buildingClass
                    || needed.buildingLevel <= meta.level
                )
            ),
            BuildingBonusType.UnitStorage => meta.unitStorage,
            _ => throw new ArgumentOutOfRangeException(nameof(bonusType), bonusType, "There is no such bonus."),
        };
    }

    /// <summary>
    /// An empty id means that there is no effect, and is answered without a lookup.
    /// </summary>
    static EffectBalanceValues? Effect(TemplateId id) => id.IsEmpty() ? null : Meta.Balance.TryGetEffect(id);

    /// <summary>
    /// Income and seconds are chosen as a pair, so that a realtime income is never divided by the
    /// other kind's duration.
    /// </summary>
    static (Income Income, int Seconds) HarvestOf(BuildingBalanceValues.Meta meta) =>
        meta.IsRealtimeHarvestable
            ? (meta.realtimeHarvestIncome, meta.realtimeHarvestingDurationSeconds)
            : (meta.harvestIncome, meta.isHarvestableAfterSeconds);

    /// <summary>
    /// An income of 20 every 1800 seconds gives 40 per hour, and so 960 for ProductionDaily.
    /// Bonuses are applied before the highest good is picked. A duration of zero or less gives 0
    /// and avoids the division.
    /// </summary>
    static float ProductionPerHour(BuildingBalanceValues.Meta meta) =>
        HarvestOf(meta) is (var income, > 0 and var seconds)
            ? 3600f / seconds * GetHighestIncome(Bonuses.ApplyProductionBonuses(Meta, income)).value
            : 0;
}
