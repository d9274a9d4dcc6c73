/*
 * Holds the rules that apply through the whole first night rather than in a single step: buildings
 * keep a least health, grenades stay ready and in stock, spots are locked, and loot is removed.
 * The rules on health, cooldown and stock react to each change of a value and write a corrected
 * one back, which can wake them again; their conditions no longer hold after the correction, so
 * this comes to rest. Some rules ask for IsTutorial, those for grenades ask for day 0.
 */
namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

/// <summary>Nothing can fall in this night, so it can't be lost.</summary>
public sealed class ClampBuildingHealthSystem(CoreContext core, TutorialContext tutorial)
    : AddedSystem(core, CoreMatcher.Health)
{
    const float LeastShare = 0.3f;

    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // With a maximum of 200, a drop to 45 is lifted to 60. A building without a maximum is
        // left out, as there is nothing to take the share of.
        if (
            tutorial.IsTutorial
            && entity is { IsBuilding: true, HasMaxHealth: true }
            && entity.Health.Value < entity.MaxHealth.Value * LeastShare
        )
            entity.ReplaceHealth(entity.MaxHealth.Value * LeastShare);
    }
}

/// <summary>The grenades of the lesson cost nothing: they are ready at once, never run out and aren't missed later.</summary>
public sealed class ReduceCooldownOfGrenadesOnFirstDaySystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.CurrentCooldown))
{
    protected override void ExecuteOnEach(CoreEntity consumable)
    {
        if (Core.IsLessonGrenade(consumable) && consumable.CurrentCooldown.Value > 0)
            consumable.ReplaceCurrentCooldown(0);
    }
}

/// <summary>
/// Notes the stock of each consumable when the tutorial starts. ClampGrenadesAmountOnFirstDaySystem
/// needs the note for grenades and does nothing without it.
/// </summary>
public sealed class SetTutorialStartConsumableSystem(CoreContext core, TutorialContext tutorial)
    : EntityReactiveSystem<TutorialEntity, TutorialContext>(tutorial)
{
    readonly IGroup<CoreEntity> stocks = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.ConsumableAmount)
    );

    protected override IMatcher<TutorialEntity> Matcher => TutorialMatcher.Initialize;

    protected override void ExecuteOnEach(TutorialEntity request)
    {
        foreach (var stock in stocks)
            context
                .CreateEntity()
                .AddTutorialStartConsumableAmount(stock.Consumable.ConsumableType, stock.ConsumableAmount.Value);
    }
}

public sealed class ClampGrenadesAmountOnFirstDaySystem(CoreContext core, TutorialContext tutorial)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.ConsumableAmount))
{
    protected override void ExecuteOnEach(CoreEntity consumable)
    {
        // Any difference is undone, up or down: with 3 noted at the start, a throw that leaves 2
        // is set back to 3.
        if (
            Core.IsLessonGrenade(consumable)
            && tutorial.TryGetEntityWithTutorialStartConsumableAmount(ConsumableClass.Grenade)
                is { TutorialStartConsumableAmount.Amount: var amount }
            && consumable.ConsumableAmount.Value != amount
        )
            consumable.ReplaceConsumableAmount(amount);
    }
}

static class LessonGrenades
{
    /// <summary>
    /// Without a date there is no lesson, so Date isn't read before it exists.
    /// </summary>
    public static bool IsLessonGrenade(this CoreContext core, CoreEntity consumable) =>
        consumable.Consumable.ConsumableType == ConsumableClass.Grenade && core is { HasDate: true, Date.Day: 0 };
}

public sealed class DisableGrenadesGettingRemovedAfterNightSystem(StatisticsContext statistics)
    : EntityReactiveSystem<StatisticsEntity, StatisticsContext>(statistics)
{
    protected override IMatcher<StatisticsEntity> Matcher => StatisticsMatcher.UsedConsumableDuringNight;
    protected override bool UseMatcherFilter => true;

    /// <summary>
    /// Applies to each type of consumable, not to grenades alone.
    /// </summary>
    protected override void ExecuteOnEach(StatisticsEntity used) => used.IsDestroy = true;
}

public sealed class LockSurvivorSpotsSystem(CoreContext core, TutorialContext tutorial, UIContext ui)
    : EntityReactiveSystem<TutorialEntity, TutorialContext>(tutorial)
{
    readonly IGroup<CoreEntity> spots = core.GetGroup(CoreMatcher.SurvivorSpot);

    protected override IMatcher<TutorialEntity> Matcher => TutorialMatcher.Tutorial;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(TutorialEntity running)
    {
        ui.IsInSurvivorMovementMode = false;
        // Both lookups throw if the house or the spot is missing, so the village must stand before
        // the tutorial is flagged as running.
        CoreEntity[] open = [core.HouseSpot(FirstNightVillage.EastSpot), core.HouseSpot(FirstNightVillage.SouthSpot)];
        // Closes the spots of other buildings too. The tower's spot is opened again by
        // DragSurvivorToTowerTutorialHandSystem.
        foreach (var spot in spots)
            spot.IsSurvivorCanMoveInSpot = open.Contains(spot);
    }
}

/// <summary>
/// Opens all spots at the end, whichever step the night was left in.
/// </summary>
public sealed class UnlockSurvivorSpotsSystem(CoreContext core) : ITearDownSystem
{
    public void TearDown()
    {
        foreach (var spot in core.GetGroup(CoreMatcher.SurvivorSpot))
            spot.IsSurvivorCanMoveInSpot = true;
    }
}

public sealed class DisableLootDropInTutorialNightSystem(CoreContext core, TutorialContext tutorial)
    : AddedSystem(core, CoreMatcher.LootDrop)
{
    protected override void ExecuteOnEach(CoreEntity loot) => loot.IsDestroy |= tutorial.IsTutorial;
}
