/*
 * Shows a view for each entity with a DelayedProjectileHit whose projectile has a look for it. The
 * listener hands over the changed ids, and Filter leaves out those for which GetAssetPath finds an
 * empty path.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DelayedProjectileHitGroupStateView
    : CoreEntityGroupStateView<DelayedProjectileHitViewBehaviour>,
        IDelayedProjectileHitEventListener
{
    public void DelayedProjectileHitAddedOrRemoved(ICollection<CoreEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceDelayedProjectileHitEventListener(this);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.DelayedProjectileHit;

    protected override bool Filter(CoreEntityId entity) => !GetAssetPath(entity).IsEmpty;

    /// <summary>
    /// A missing entity or component, a template without looks and a look without this resource all
    /// pass null to Path.
    /// </summary>
    protected override AssetPath GetAssetPath(CoreEntityId entity) =>
        ProjectileLooks.Path(
            GetEntity(entity) is { HasDelayedProjectileHit: true } hit
                ? ProjectileLooks
                    .Of(hit.DelayedProjectileHit.ProjectileInfo.projectileTemplateId)
                    ?.delayedProjectileHitResource
                : null
        );
}
