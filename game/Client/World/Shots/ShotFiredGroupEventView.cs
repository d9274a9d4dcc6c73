/*
 * Passes newly fired shots on to ComponentAdded, while Filter and GetAssetPath settle which of
 * them get a view and from which asset. The removal of the component is ignored, so a shot counts
 * as a moment and not as a state.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ShotFiredGroupEventView
    : CoreEntityGroupEventView<ShotFiredViewBehaviour>,
        IShotFiredGroupEventListener
{
    public void ShotFiredAdded(CoreEntityId entityId, ShotFiredComponent component) => ComponentAdded(entityId);

    public void ShotFiredRemoved(CoreEntityId entityId, ShotFiredComponent component) { }

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.ShotFired;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceShotFiredGroupEventListener(this);

    /// <summary>
    /// The component checks come first because GetAssetPath reads the weapon unchecked.
    /// </summary>
    protected override bool Filter(CoreEntity entity) =>
        entity is { HasShotFired: true, HasWeapon: true, HasTransform: true } && !GetAssetPath(entity).IsEmpty;

    protected override AssetPath GetAssetPath(CoreEntity entity) =>
        ProjectileLooks.Path(ProjectileLooks.Of(entity.Weapon.ProjectileInfo.projectileTemplateId)?.shotFiredResource);
}
