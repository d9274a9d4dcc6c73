namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(DivaContinuesWalkingSystem))]
public sealed partial class DivaAIFeature : Feature;

/// <summary>Without an audience a diva loses interest after each shot, and walks on.</summary>
sealed class DivaContinuesWalkingSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : AddedSystem(core, CoreMatcher.DelayedShotFired)
{
    readonly AreaSearch search = new(grid);

    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        if (
            Core.TryGetEntityWithId(weapon.DelayedShotFired.InstigatorEntityId)
                is not { IsDiva: true, HasAggroTarget: true } diva
            || HasReasonToStay(diva)
        )
            return;

        diva.RemoveAggroTarget();
        if (diva.HasPathfindingTarget)
            diva.RemovePathfindingTarget();
    }

    bool HasReasonToStay(CoreEntity diva) =>
        Core.GetEntitiesWithAimTarget(diva.id).Count > 0
        || (diva.HasTarget && diva.Target.EntityId == Core.MainTargetEntity?.id)
        || search
            .Inside(diva.AttackRange.Shape, static near => near is { IsUnit: true, IsDead: false, IsDiva: false })
            .Count > 0;
}
