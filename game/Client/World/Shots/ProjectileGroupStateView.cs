/*
 * Picks which projectile entities get a flight view and which asset it is made from. The asset
 * path goes from the entity's template id through its balance values to the projectileResource;
 * Filter uses the same path and leaves out entities for which it is empty.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

static class ProjectileLooks
{
    /// <summary>
    /// An empty id gives null without asking the provider, and Path accepts that null.
    /// </summary>
    public static ProjectileBalanceValues.View? Of(TemplateId projectile) =>
        projectile.IsEmpty() ? null : Singletons.BalanceValuesProvider.GetProjectile(projectile).view;

    public static AssetPath Path(MouldProperty? look) => AssetPath.FromPath(look?.assetPath ?? "");
}

public sealed class ProjectileGroupStateView
    : CoreEntityGroupStateView<ProjectileViewBehaviour>,
        IProjectileEventListener
{
    public void ProjectileAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceProjectileEventListener(this);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Projectile;

    protected override bool Filter(CoreEntityId entity) => !GetAssetPath(entity).IsEmpty;

    protected override AssetPath GetAssetPath(CoreEntityId entity) =>
        ProjectileLooks.Path(
            GetEntity(entity) is { HasProjectile: true } shot
                ? ProjectileLooks.Of(shot.Projectile.ProjectileInfo.projectileTemplateId)?.projectileResource
                : null
        );
}
