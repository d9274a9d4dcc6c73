/*
 * Makes a hit view when a projectile hit is added, choosing the asset by the projectile's template
 * through ProjectileLooks. Removal of the component does nothing here.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ProjectileHitGroupEventView
    : CoreEntityGroupEventView<ProjectileHitViewBehaviour>,
        IProjectileHitGroupEventListener
{
    public void ProjectileHitAdded(CoreEntityId entityId, ProjectileHitComponent component) => ComponentAdded(entityId);

    public void ProjectileHitRemoved(CoreEntityId entityId, ProjectileHitComponent component) { }

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.ProjectileHit;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceProjectileHitGroupEventListener(this);

    /// <summary>
    /// The transform is required because ProjectileHitViewBehaviour reads the hit entity's
    /// position. HasProjectileHit is checked before GetAssetPath, which reads that component
    /// unconditionally.
    /// </summary>
    protected override bool Filter(CoreEntity entity) =>
        entity is { HasProjectileHit: true, HasTransform: true } && !GetAssetPath(entity).IsEmpty;

    protected override AssetPath GetAssetPath(CoreEntity entity) =>
        ProjectileLooks.Path(ProjectileLooks.Of(entity.ProjectileHit.ProjectileTemplateId)?.projectileHitResource);
}
