/*
 * Keeps a bar for each entity whose health is below its maximum. The matcher names the candidates,
 * Filter decides which of them get a bar, and GetAssetPath picks the mould for it. The listener's
 * event hands the affected ids to the base class through ComponentAddedOrRemoved.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A bar over everything that is hurt.</summary>
public sealed class HealthBarsUI
    : CoreEntityGroupStateView<HealthBarUI>,
        IHealthBarWithNotFullHealthAddedOrRemovedEventListener
{
    public string buildingAssetPath = "Moulds/DunmarrowEngineMoulds/PoolResources/UI/HealthBarBuildingUI.mould";

    public HealthBarsUI() => objectUiAssetId = "Moulds/DunmarrowEngineMoulds/PoolResources/UI/HealthBarUI.mould";

    public void HealthBarWithNotFullHealthAddedOrRemoved(ICollection<CoreEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() =>
        CoreMatcher.AllOf(CoreMatcher.HealthBar, CoreMatcher.Health, CoreMatcher.MaxHealth);

    /// <summary>
    /// The matcher only asks for components, so the values are compared here: 39 of 40 passes, 40
    /// of 40 doesn't. A missing entity fails too.
    /// </summary>
    protected override bool Filter(CoreEntityId entity) =>
        GetEntity(entity) is { HasHealthBar: true, HasHealth: true, HasMaxHealth: true } hurt
        && hurt.Health.Value < hurt.MaxHealth.Value;

    protected override AssetPath GetAssetPath(CoreEntityId entity) =>
        GetEntity(entity)!.IsBuilding ? AssetPath.FromPath(buildingAssetPath) : base.GetAssetPath(entity);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<IHealthBarWithNotFullHealthAddedOrRemovedEventListener>(this);
}
