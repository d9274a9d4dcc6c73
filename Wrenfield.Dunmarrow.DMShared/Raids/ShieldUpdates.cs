/*
 * Reacts to shield messages in the update context and writes the end times of the village's shield
 * and guard to the meta context, replacing earlier ones.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    """
        GrantVillageShieldSystem
        """
)]
public sealed partial class VillageShieldUpdateFeature : Feature;

sealed class GrantVillageShieldSystem(UpdateContext updates, MetaContext meta)
    : EntityReactiveSystem<UpdateEntity, UpdateContext>(updates)
{
    protected override IMatcher<UpdateEntity> Matcher => UpdateMatcher.ShieldGrantedMessageUpdate;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(UpdateEntity update)
    {
        // Despite its name, the guard's field holds how long it lasts after the shield.
        var granted = update.ShieldGrantedMessageUpdate;
        meta.ReplaceVillageShield(granted.shieldEndUtcSeconds);
        // The guard starts when the shield ends: a shield end of 1000 and a guard of 300 give
        // 1300.
        meta.ReplaceVillageGuard(granted.shieldEndUtcSeconds + granted.villageGuardEndUtcSeconds);
    }
}
