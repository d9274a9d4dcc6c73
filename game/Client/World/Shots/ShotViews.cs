/*
 * Chooses and fills the views for the stages of a shot: fired, in flight, waiting to hit, and hit.
 * A group view for each stage matches entities by component and takes its asset path from the
 * projectile's balance values through ProjectileLooks; an empty path filters the entity out. The
 * flight and the delayed hit are states, so both additions and removals are passed on, while
 * firing and hitting are events, of which only the addition counts. The two event behaviours work
 * out their end points in Initialize and hand them to Show in their shared base class, whose
 * CleanUp gives back the listener handle.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Input;

namespace Wrenfield.Dunmarrow.Diorama;

static class ProjectileLooks
{
    /// <summary>
    /// An empty template ID gives null without a lookup, and so may a projectile that has no view.
    /// Callers therefore reach the single looks with ?. and pass the result to Path, which accepts
    /// null.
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

    /// <summary>
    /// The path alone decides here, because GetAssetPath does its own check of the entity and its
    /// component.
    /// </summary>
    protected override bool Filter(CoreEntityId entity) => !GetAssetPath(entity).IsEmpty;

    /// <summary>
    /// Looks the entity up by ID, so it may be gone or have lost its projectile by now. The pattern
    /// turns both cases into a null look instead of a failed read.
    /// </summary>
    protected override AssetPath GetAssetPath(CoreEntityId entity) =>
        ProjectileLooks.Path(
            GetEntity(entity) is { HasProjectile: true } shot
                ? ProjectileLooks.Of(shot.Projectile.ProjectileInfo.projectileTemplateId)?.projectileResource
                : null
        );
}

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
    /// Guards against a missing entity or component as the projectile's view does, but reads the
    /// look for the delayed hit.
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

public sealed class ShotFiredGroupEventView
    : CoreEntityGroupEventView<ShotFiredViewBehaviour>,
        IShotFiredGroupEventListener
{
    public void ShotFiredAdded(CoreEntityId entityId, ShotFiredComponent component) => ComponentAdded(entityId);

    /// <summary>
    /// Nothing is undone here, as the flash belongs to the moment of firing and not to the
    /// component's lifetime.
    /// </summary>
    public void ShotFiredRemoved(CoreEntityId entityId, ShotFiredComponent component) { }

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.ShotFired;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceShotFiredGroupEventListener(this);

    /// <summary>
    /// GetAssetPath reads the weapon without a check, so HasWeapon has to be tested before it. The
    /// transform is required because the behaviour reads its position unchecked.
    /// </summary>
    protected override bool Filter(CoreEntity entity) =>
        entity is { HasShotFired: true, HasWeapon: true, HasTransform: true } && !GetAssetPath(entity).IsEmpty;

    protected override AssetPath GetAssetPath(CoreEntity entity) =>
        ProjectileLooks.Path(ProjectileLooks.Of(entity.Weapon.ProjectileInfo.projectileTemplateId)?.shotFiredResource);
}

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
    /// The hit carries its own template ID, so no weapon is needed, unlike for a fired shot.
    /// </summary>
    protected override bool Filter(CoreEntity entity) =>
        entity is { HasProjectileHit: true, HasTransform: true } && !GetAssetPath(entity).IsEmpty;

    protected override AssetPath GetAssetPath(CoreEntity entity) =>
        ProjectileLooks.Path(ProjectileLooks.Of(entity.ProjectileHit.ProjectileTemplateId)?.projectileHitResource);
}

/// <summary>The flash at one end of a shot.</summary>
public abstract class ShotEventViewBehaviour : CoreEntityEventView, ISimulationTimeScaleContextStateListener
{
    public Vector3Views positionViews = new();
    public FloatViews simulationTimeScaleViews = new();
    public Vector2Views projectileDirectionViews = new();

    /// <summary>
    /// Held from Show until CleanUp; both get it by reference.
    /// </summary>
    IListenerHandle? listener;

    public void SimulationTimeScaleChanged(float newValue) => simulationTimeScaleViews.Value = newValue;

    public void SimulationTimeScaleRemoved() => simulationTimeScaleViews.Value = 0;

    /// <summary>Finds an entity on the board; null if it is gone or has no place.</summary>
    protected static CoreEntity? Placed(CoreEntityId id) =>
        DioramaContexts.SharedInstance.Contexts.core.TryGetEntityWithId(id) is { HasTransform: true } entity
            ? entity
            : null;

    /// <summary>
    /// Both entities must have a transform, since their positions are read unchecked. The groups'
    /// filters ensure it for the first and Placed for the second.
    /// </summary>
    protected void Show(CoreEntity from, CoreEntity to, Vector2 at, float height)
    {
        // Height goes into the third coordinate with its sign turned, so a height of 2 becomes -2.
        positionViews.Value = new(at.Convert(), -height);
        // The direction is not normalised: from (1, 2) to (4, 6) it is (3, 4), with length 5. It
        // is zero when both entities are the same.
        projectileDirectionViews.Value = (to.Transform.Value.Position - from.Transform.Value.Position).Convert();
        ListenerHandles.Take(ref listener).AddSimulationTimeScaleContextStateListener(this);
    }

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        positionViews.Clear();
    }
}

public sealed class ShotFiredViewBehaviour : ShotEventViewBehaviour
{
    /// <summary>
    /// Built once, with one name for each weapon type; a type called Bow would give sfx_shot_bow.
    /// Two enum names with the same value would make ToDictionary throw on the repeated key.
    /// </summary>
    static readonly Dictionary<WeaponType, string> sounds = Enum.GetValues<WeaponType>()
        .ToDictionary(type => type, type => $"sfx_shot_{type.ToString().ToLowerInvariant()}");

    /// <summary>Whether the shooter's skill was at work.</summary>
    public BoolViews isSkilledViews = new();

    protected override void Initialize(CoreEntity entity)
    {
        Show(
            entity,
            Placed(entity.ShotFired.TargetEntityId) ?? entity,
            entity.Transform.Value.Position,
            entity.HasHeight ? entity.Height.Value : 0
        );
        // An instigator that is gone or has no place counts as unskilled.
        isSkilledViews.Value = Placed(entity.ShotFired.InstigatorEntityId) is { IsSurvivorSkillActive: true };
        // The var pattern only names the string and always matches; Audio.Has decides whether
        // anything is played.
        if (sounds[entity.Weapon.WeaponType] is var sound && Audio.Has(sound))
            Audio.PlayAt(sound, Transform.Position);
    }
}

public sealed class ProjectileHitViewBehaviour : ShotEventViewBehaviour
{
    protected override void Initialize(CoreEntity entity)
    {
        var target = Placed(entity.ProjectileHit.TargetEntityId) ?? entity;
        var place = target.Transform.Value.Position;

        // A building is struck on the wall that faces the attacker.
        if (target.HasGridSize)
        {
            // Clamping to the footprint gives its nearest point to the attacker. For a building at
            // (10, 10) with size (4, 2) and an attacker at (5, 10), x is held to 8..12 and y to
            // 9..11, which gives (8, 10).
            var half = target.GridSize.Value.ToVector2() / 2;
            place = Vector2.Clamp(entity.Transform.Value.Position, place - half, place + half);
        }
        // Only the place moves to the wall; the direction still runs to the target's own position.
        Show(entity, target, place, target.HasProjectileHitHeight ? target.ProjectileHitHeight.Value : 0);
    }
}
