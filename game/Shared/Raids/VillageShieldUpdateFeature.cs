namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(typeof(GrantVillageShieldSystem))]
public sealed partial class VillageShieldUpdateFeature : Feature;

sealed class GrantVillageShieldSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(updates, UpdateMatcher.ShieldGrantedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        // Despite its name, the guard's field holds how long it lasts after the shield.
        var granted = update.ShieldGrantedMessageUpdate;
        meta.ReplaceVillageShield(granted.shieldEndUtcSeconds);
        meta.ReplaceVillageGuard(granted.shieldEndUtcSeconds + granted.villageGuardEndUtcSeconds);
    }
}
