namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(DivaContinuesWalkingSystem))]
public sealed partial class DivaAIFeature : Feature;

/// <summary>
/// Without an audience a diva loses interest after each shot, and walks on. The shot must be on its way by then: one that
/// is still being prepared is lost with her target, and divas who follow each other would never strike at all.
/// </summary>
sealed class DivaContinuesWalkingSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : AddedSystem(core, CoreMatcher.Projectile)
{
    readonly AreaSearch search = new(grid);

    protected override void ExecuteOnEach(CoreEntity projectile)
    {
        if (
            Core.TryGetEntityWithId(projectile.Projectile.InstigatorEntityId)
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
