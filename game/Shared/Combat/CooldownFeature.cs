/*
 * Counts cooldowns down by one per tick and removes the component once its value falls below one,
 * so a missing CurrentCooldown marks a cooldown that has run out. A third system draws a random
 * total cooldown for a weapon that has a range and isn't marked DelayedShotFired.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(TickGroupCooldownSystem),
    typeof(RemoveExpiredCooldownsSystem),
    typeof(UpdateTotalCooldownStatWithRandomValueOnDelayedShotFiredRemovedSystem)
)]
public sealed partial class CooldownFeature : Feature;

sealed class TickGroupCooldownSystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.CurrentCooldown)
{
    protected override void ExecuteOnEach(CoreEntity entity) =>
        entity.ReplaceCurrentCooldown(entity.CurrentCooldown.Value - 1);
}

sealed class RemoveExpiredCooldownsSystem(CoreContext core) : AddedSystem(core, CoreMatcher.CurrentCooldown)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // A cooldown of 3 is replaced by 2, 1 and then 0, and is removed at 0.
        if (entity.CurrentCooldown.Value < 1)
            entity.RemoveCurrentCooldown();
    }
}

sealed class UpdateTotalCooldownStatWithRandomValueOnDelayedShotFiredRemovedSystem(
    CoreContext core,
    StatContext stats,
    IRandomNumberService random
) : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.PerShotTotalCooldownRange).NoneOf(CoreMatcher.DelayedShotFired))
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        var range = weapon.PerShotTotalCooldownRange;
        // A weapon that has no total cooldown stat is skipped.
        stats
            .TryGetEntityWithTotalCooldownStat(weapon.id)
            ?.ReplaceStatBase(random.GetRandomInteger(range.Min, range.Max));
    }
}
