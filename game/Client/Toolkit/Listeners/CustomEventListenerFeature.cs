/*
 * Watches eight combinations of components in the core, UI and meta contexts and reports the
 * entities that have the full combination. Each system hands its matcher to EventListenerSystem,
 * which collects entities that enter or leave the group and then calls Tell for each registered
 * listener. Tell forwards the ids, except for the health bars, where it filters first. A listener
 * gets the whole current set and not the change, once per run however many entities changed.
 * Registering brings no call, so a new listener that needs the starting state must read it itself.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// Event listeners over a combination of components, which no marker can describe.

[Children(
    typeof(SelectedBuildingAddedOrRemovedEventListenerSystem),
    typeof(SelectedGatherableResourceAddedEventListenerSystem),
    typeof(HealthBarWithNotFullHealthAddedOrRemovedEventListenerSystem),
    typeof(ActiveCurrencyShopItemInfoAddedOrRemovedEventListenerSystem),
    typeof(ActiveMercenaryInfoAddedOrRemovedEventListenerSystem),
    typeof(ActiveLeaderboardItemAddedOrRemovedEventListenerSystem),
    typeof(NightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListenerSystem),
    typeof(ActiveNightCurrencyShopItemInfoAddedOrRemovedEventListenerSystem)
)]
public sealed partial class CustomEventListenerFeature : Feature;

public interface ISelectedBuildingAddedOrRemovedEventListener : IListener
{
    /// <summary>
    /// Gets the ids selected now: when one of three buildings is deselected, the remaining two
    /// arrive, and an empty collection when the last one goes.
    /// </summary>
    void SelectedBuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds);
}

/// <summary>
/// Losing either BuildingTemplate or Selected takes an entity out of the group, so both count as a
/// removal.
/// </summary>
public sealed class SelectedBuildingAddedOrRemovedEventListenerSystem(
    CoreContext context,
    IListenerProvider listenerProvider
)
    : EventListenerSystem<CoreEntity, CoreEntityId, ISelectedBuildingAddedOrRemovedEventListener>(
        context,
        listenerProvider,
        CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.Selected)
    )
{
    protected override void Tell(
        ISelectedBuildingAddedOrRemovedEventListener listener,
        ICollection<CoreEntityId> ids
    ) => listener.SelectedBuildingAddedOrRemoved(ids);
}

public interface ISelectedGatherableResourceAddedOrRemovedEventListener : IListener
{
    /// <summary>
    /// The collection is a live view of the group, so copy it to compare with a later call.
    /// </summary>
    void SelectedGatherableResourceAddedOrRemoved(ICollection<CoreEntityId> entityIds);
}

/// <summary>
/// Reacts to removals as well as additions, since the base collects both.
/// </summary>
public sealed class SelectedGatherableResourceAddedEventListenerSystem(
    CoreContext context,
    IListenerProvider listenerProvider
)
    : EventListenerSystem<CoreEntity, CoreEntityId, ISelectedGatherableResourceAddedOrRemovedEventListener>(
        context,
        listenerProvider,
        CoreMatcher.AllOf(CoreMatcher.GatherableResource, CoreMatcher.Selected)
    )
{
    protected override void Tell(
        ISelectedGatherableResourceAddedOrRemovedEventListener listener,
        ICollection<CoreEntityId> ids
    ) => listener.SelectedGatherableResourceAddedOrRemoved(ids);
}

public interface IHealthBarWithNotFullHealthAddedOrRemovedEventListener : IListener
{
    /// <summary>The list is filled anew for each call: copy what you keep.</summary>
    void HealthBarWithNotFullHealthAddedOrRemoved(ICollection<CoreEntityId> entityIds);
}

/// <summary>
/// The matcher tests which components are present, not their values, so the group holds bars at
/// full health too and Tell filters them out. Health and MaxHealth are both required because Tell
/// reads both from each entity.
/// </summary>
public sealed class HealthBarWithNotFullHealthAddedOrRemovedEventListenerSystem(
    CoreContext context,
    IListenerProvider listenerProvider
)
    : EventListenerSystem<CoreEntity, CoreEntityId, IHealthBarWithNotFullHealthAddedOrRemovedEventListener>(
        context,
        listenerProvider,
        CoreMatcher.AllOf(CoreMatcher.HealthBar, CoreMatcher.Health, CoreMatcher.MaxHealth)
    )
{
    /// <summary>
    /// One buffer serves all calls, which spares a new list per listener but makes its content
    /// valid only until the next Tell.
    /// </summary>
    readonly List<CoreEntityId> damaged = [];

    protected override void Tell(
        IHealthBarWithNotFullHealthAddedOrRemovedEventListener listener,
        ICollection<CoreEntityId> ids
    )
    {
        // Refilled for each listener from Group. The ids are left aside because they include
        // undamaged entities.
        damaged.Clear();
        foreach (var entity in Group)
        {
            // 30 of 40 is below 1 and is listed; 40 of 40 gives 1 and is not, nor is health above
            // the maximum.
            if (entity.Health.Value / entity.MaxHealth.Value < 1)
                damaged.Add(entity.id);
        }
        // Called after the loop, so a listener that changes the group does not disturb this
        // enumeration. An empty list is sent too, which tells that no bar is below full health any
        // more.
        listener.HealthBarWithNotFullHealthAddedOrRemoved(damaged);
    }
}

public interface IActiveCurrencyShopItemInfoAddedOrRemovedEventListener : IListener
{
    void ActiveCurrencyShopItemInfoAddedOrRemoved(ICollection<UIEntityId> entityIds);
}

public sealed class ActiveCurrencyShopItemInfoAddedOrRemovedEventListenerSystem(
    UIContext context,
    IListenerProvider listenerProvider
)
    : EventListenerSystem<UIEntity, UIEntityId, IActiveCurrencyShopItemInfoAddedOrRemovedEventListener>(
        context,
        listenerProvider,
        UIMatcher.AllOf(UIMatcher.CurrencyShopItemInfo, UIMatcher.CurrencyShopItemInfoActive)
    )
{
    protected override void Tell(
        IActiveCurrencyShopItemInfoAddedOrRemovedEventListener listener,
        ICollection<UIEntityId> ids
    ) => listener.ActiveCurrencyShopItemInfoAddedOrRemoved(ids);
}

public interface IActiveMercenaryInfoAddedOrRemovedEventListener : IListener
{
    void ActiveMercenaryInfoAddedOrRemoved(ICollection<UIEntityId> entityIds);
}

/// <summary>
/// The info component alone is not enough: an entity without MercenaryInfoActive is not reported.
/// </summary>
public sealed class ActiveMercenaryInfoAddedOrRemovedEventListenerSystem(
    UIContext context,
    IListenerProvider listenerProvider
)
    : EventListenerSystem<UIEntity, UIEntityId, IActiveMercenaryInfoAddedOrRemovedEventListener>(
        context,
        listenerProvider,
        UIMatcher.AllOf(UIMatcher.MercenaryInfo, UIMatcher.MercenaryInfoActive)
    )
{
    protected override void Tell(
        IActiveMercenaryInfoAddedOrRemovedEventListener listener,
        ICollection<UIEntityId> ids
    ) => listener.ActiveMercenaryInfoAddedOrRemoved(ids);
}

public interface IActiveLeaderboardItemAddedOrRemovedEventListener : IListener
{
    /// <summary>
    /// The ids belong to the meta context, unlike the UI ids of the shop and mercenary listeners.
    /// </summary>
    void ActiveLeaderboardItemAddedOrRemoved(ICollection<MetaEntityId> entityIds);
}

public sealed class ActiveLeaderboardItemAddedOrRemovedEventListenerSystem(
    MetaContext context,
    IListenerProvider listenerProvider
)
    : EventListenerSystem<MetaEntity, MetaEntityId, IActiveLeaderboardItemAddedOrRemovedEventListener>(
        context,
        listenerProvider,
        MetaMatcher.AllOf(MetaMatcher.LeaderboardItem, MetaMatcher.LeaderboardItemActive)
    )
{
    protected override void Tell(
        IActiveLeaderboardItemAddedOrRemovedEventListener listener,
        ICollection<MetaEntityId> ids
    ) => listener.ActiveLeaderboardItemAddedOrRemoved(ids);
}

public interface INightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListener : IListener
{
    void NightPreparationAssignableAssignedSurvivorInfoAddedOrRemoved(ICollection<UIEntityId> entityIds);
}

/// <summary>
/// The two components may arrive in either order; the entity enters the group with the second one.
/// </summary>
public sealed class NightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListenerSystem(
    UIContext context,
    IListenerProvider listenerProvider
)
    : EventListenerSystem<
        UIEntity,
        UIEntityId,
        INightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListener
    >(context, listenerProvider, UIMatcher.AllOf(UIMatcher.AssignedSurvivorInfo, UIMatcher.NightPreparationAssignable))
{
    protected override void Tell(
        INightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListener listener,
        ICollection<UIEntityId> ids
    ) => listener.NightPreparationAssignableAssignedSurvivorInfoAddedOrRemoved(ids);
}

public interface IActiveNightCurrencyShopItemInfoAddedOrRemovedEventListener : IListener
{
    void ActiveNightCurrencyShopItemInfoAddedOrRemoved(ICollection<UIEntityId> entityIds);
}

/// <summary>
/// Shares CurrencyShopItemInfo with the system for CurrencyShopItemInfoActive but has its own flag,
/// so an item that carries both flags is reported to both kinds of listener.
/// </summary>
public sealed class ActiveNightCurrencyShopItemInfoAddedOrRemovedEventListenerSystem(
    UIContext context,
    IListenerProvider listenerProvider
)
    : EventListenerSystem<UIEntity, UIEntityId, IActiveNightCurrencyShopItemInfoAddedOrRemovedEventListener>(
        context,
        listenerProvider,
        UIMatcher.AllOf(UIMatcher.CurrencyShopItemInfo, UIMatcher.CurrencyShopItemInfoActiveInNight)
    )
{
    protected override void Tell(
        IActiveNightCurrencyShopItemInfoAddedOrRemovedEventListener listener,
        ICollection<UIEntityId> ids
    ) => listener.ActiveNightCurrencyShopItemInfoAddedOrRemoved(ids);
}
