namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(AngryFeature))]
public sealed partial class ZombieAIFeature : Feature;

[Children(typeof(ZombieCanGetAngryOnHitSystem))]
public sealed partial class AngryFeature : Feature;

/// <summary>Each hit may make a zombie angry: it stops for a moment, and is faster from then on.</summary>
sealed class ZombieCanGetAngryOnHitSystem(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IRandomNumberService random,
    IWalkSpeedStatService walkSpeeds
) : LandedDamageSystem(core)
{
    protected override void Execute(List<CoreEntity> damages)
    {
        // Each hit draws a random number, so the order is part of the rules: zombie by zombie, the oldest first.
        damages.Sort(
            static (a, b) =>
                (a.Damage.TargetEntityId.value, a.id.value).CompareTo((b.Damage.TargetEntityId.value, b.id.value))
        );
        base.Execute(damages);
    }

    protected override void OnHit(CoreEntity zombie, CoreEntity damage)
    {
        if (zombie is not { IsZombie: true, IsDead: false, IsAngry: false })
            return;

        var anger = meta.Balance.GetAngry();
        if (!random.Roll(anger.getAngryOnHitPossibility))
            return;

        zombie.IsAngry = true;
        var pause = Core.CreateEntity();
        Core.DestroyAfter(pause, anger.angryModewalkSpeedDelayInTicks);
        walkSpeeds.CreateStatModifier(stats, zombie, StatModifierType.Set, 0).AddCoreDependency(pause.id);
        walkSpeeds.CreateStatModifier(stats, zombie, StatModifierType.BaseMultiply, anger.angryModeWalkspeedMultiplier);
    }
}
