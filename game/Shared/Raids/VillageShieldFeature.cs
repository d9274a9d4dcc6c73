/*
 * Turns the stored ends of shield and guard into spans of real time. The shield's span begins when
 * its component is set, and the guard's begins where the shield ends.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(UpdateVillageShieldSystem), typeof(UpdateVillageGuardSystem))]
public sealed partial class VillageShieldFeature : Feature;

sealed class UpdateVillageShieldSystem(MetaContext meta, IUtcTimeService clock)
    : MetaAddedSystem(meta, MetaMatcher.VillageShield)
{
    protected override void ExecuteOnEach(MetaEntity shield) =>
        shield.ReplaceStartEndRealTime(clock.NowInSeconds, shield.VillageShield.ShieldEndUtcSeconds);
}

sealed class UpdateVillageGuardSystem(MetaContext meta) : MetaAddedSystem(meta, MetaMatcher.VillageGuard)
{
    protected override void ExecuteOnEach(MetaEntity guard)
    {
        // With a shield until 1000 and a guard until 1600, the guard's span is 1000 to 1600.
        if (Meta.HasVillageShield)
            guard.ReplaceStartEndRealTime(
                Meta.VillageShield.ShieldEndUtcSeconds,
                guard.VillageGuard.GuardEndUtcSeconds
            );
    }
}
