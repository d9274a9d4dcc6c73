/*
 * Routes component changes to listeners that are registered under the id of a related entity, not
 * of the one that holds the component. For each kind a Systems class builds a notifier and wraps
 * it in a replay system. TargetOf leads from a changed entity to the id its listeners are
 * registered under, and SourcesOf leads back from such an id to the entities that point at it, so
 * a change to one usually needs the matching change to the other. Added and Removed call the
 * listener with the id of the holder, not of the target.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// Target listeners whose target lies in another context, or needs a look-up or a second condition.

[Children(
    typeof(MapLeaderboardEntryTargetListenerSystems),
    typeof(UnperishedVillageOwnedByPlayerTargetListenerSystems),
    typeof(SurvivorBeingDraggedInfoTargetListenerSystems),
    typeof(RotateBuildingCommandTargetListenerSystems)
)]
public sealed partial class CustomTargetListenerFeature : Feature;

/// <summary>Listeners of this kind are registered for a village.</summary>
public interface IMapLeaderboardEntryTargetListener : IIdListener
{
    /// <summary>
    /// entityId is the UI entity that holds the entry; the village is the id the listener was
    /// registered with.
    /// </summary>
    void MapLeaderboardEntryAdded(UIEntityId entityId, MapLeaderboardEntryComponent component);
    void MapLeaderboardEntryRemoved(UIEntityId entityId, MapLeaderboardEntryComponent component);
}

public sealed class MapLeaderboardEntryTargetListenerSystems(UIContext ui, IListenerProvider listenerProvider)
    : ImmediateListenerSystems(new NotifyMapLeaderboardEntryTargetListenerSystem(new(ui, listenerProvider)));

public sealed class NotifyMapLeaderboardEntryTargetListenerSystem(MapLeaderboardEntryTargetListenerSystem notifier)
    : ListenerReplaySystem(notifier);

public sealed class MapLeaderboardEntryTargetListenerSystem(UIContext ui, IListenerProvider listenerProvider)
    : TargetNotifier<UIEntity, MetaEntityId, IMapLeaderboardEntryTargetListener>(
        ui,
        listenerProvider,
        UIMatcher.MapLeaderboardEntry
    )
{
    /// <summary>
    /// Reads the component it is given and not the entity, which may have lost it by the time of a
    /// removal.
    /// </summary>
    protected override MetaEntityId? TargetOf(UIEntity entity, IComponent component) =>
        ((MapLeaderboardEntryComponent)component).VillageEntityId;

    /// <summary>
    /// The look-up yields one entry at most, so the answer is a list of one or, for a village
    /// without an entry, an empty one.
    /// </summary>
    protected override IEnumerable<UIEntity> SourcesOf(MetaEntityId target) =>
        ui.TryGetEntityWithMapLeaderboardEntry(target) is { } entry ? [entry] : [];

    protected override void Added(IMapLeaderboardEntryTargetListener listener, UIEntity entity, IComponent component) =>
        listener.MapLeaderboardEntryAdded(entity.id, (MapLeaderboardEntryComponent)component);

    protected override void Removed(
        IMapLeaderboardEntryTargetListener listener,
        UIEntity entity,
        IComponent component
    ) => listener.MapLeaderboardEntryRemoved(entity.id, (MapLeaderboardEntryComponent)component);
}

/// <summary>Listeners of this kind are registered for a player.</summary>
public interface IUnperishedVillageOwnedByPlayerTargetListener : IIdListener
{
    /// <summary>
    /// The id is the village's. A village enters the group when it gets an owner, and also when
    /// VillagePerished is taken off an owned one.
    /// </summary>
    void UnperishedVillageOwnedByPlayerAdded(MetaEntityId entityId);
    /// <summary>
    /// A village leaves the group when it perishes as well as when it loses its owner.
    /// </summary>
    void UnperishedVillageOwnedByPlayerRemoved(MetaEntityId entityId);
}

public sealed class UnperishedVillageOwnedByPlayerTargetListenerSystems(
    MetaContext meta,
    IListenerProvider listenerProvider
) : ImmediateListenerSystems(new NotifyUnperishedVillageOwnedByPlayerTargetListenerSystem(new(meta, listenerProvider)));

public sealed class NotifyUnperishedVillageOwnedByPlayerTargetListenerSystem(
    UnperishedVillageOwnedByPlayerTargetListenerSystem notifier
) : ListenerReplaySystem(notifier);

public sealed class UnperishedVillageOwnedByPlayerTargetListenerSystem(
    MetaContext meta,
    IListenerProvider listenerProvider
)
    : TargetNotifier<MetaEntity, MetaEntityId, IUnperishedVillageOwnedByPlayerTargetListener>(
        meta,
        listenerProvider,
        MetaMatcher.AllOf(MetaMatcher.VillageOwnedByPlayer).NoneOf(MetaMatcher.VillagePerished)
    )
{
    /// <summary>
    /// Two components move a village in or out of this group. If VillageOwnedByPlayer is taken off,
    /// the passed component still names the player. If VillagePerished is put on, the cast gives
    /// null and the owner is read from the entity, which still has it. A village of player 3 that
    /// perishes thus leads to 3 by the second way.
    /// </summary>
    protected override MetaEntityId? TargetOf(MetaEntity entity, IComponent component) =>
        (component as VillageOwnedByPlayerComponent ?? entity.VillageOwnedByPlayer).PlayerEntityId;

    /// <summary>
    /// A player can own several villages, so this may return more than one.
    /// </summary>
    protected override IEnumerable<MetaEntity> SourcesOf(MetaEntityId target) =>
        meta.GetEntitiesWithVillageOwnedByPlayer(target);

    protected override void Added(
        IUnperishedVillageOwnedByPlayerTargetListener listener,
        MetaEntity entity,
        IComponent component
    ) => listener.UnperishedVillageOwnedByPlayerAdded(entity.id);

    protected override void Removed(
        IUnperishedVillageOwnedByPlayerTargetListener listener,
        MetaEntity entity,
        IComponent component
    ) => listener.UnperishedVillageOwnedByPlayerRemoved(entity.id);
}

/// <summary>Listeners of this kind are registered for a survivor.</summary>
public interface ISurvivorBeingDraggedInfoTargetListener : IIdListener
{
    void SurvivorBeingDraggedInfoAdded(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component);
    void SurvivorBeingDraggedInfoRemoved(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component);
}

public sealed class SurvivorBeingDraggedInfoTargetListenerSystems(
    UIContext ui,
    CoreContext core,
    IListenerProvider listenerProvider
) : ImmediateListenerSystems(new NotifySurvivorBeingDraggedInfoTargetListenerSystem(new(ui, core, listenerProvider)));

public sealed class NotifySurvivorBeingDraggedInfoTargetListenerSystem(
    SurvivorBeingDraggedInfoTargetListenerSystem notifier
) : ListenerReplaySystem(notifier);

public sealed class SurvivorBeingDraggedInfoTargetListenerSystem(
    UIContext ui,
    CoreContext core,
    IListenerProvider listenerProvider
)
    : TargetNotifier<UIEntity, CoreEntityId, ISurvivorBeingDraggedInfoTargetListener>(
        ui,
        listenerProvider,
        UIMatcher.SurvivorBeingDraggedInfo
    )
{
    /// <summary>
    /// The component knows the survivor by SurvivorId, while listeners are registered by core
    /// entity id, so the core context translates. Null if no core entity has that survivor.
    /// </summary>
    protected override CoreEntityId? TargetOf(UIEntity entity, IComponent component) =>
        core.TryGetEntityWithSurvivor(((SurvivorBeingDraggedInfoComponent)component).SurvivorId)?.id;

    /// <summary>
    /// Goes the reverse way: entity id, SurvivorId, drag info. HasSurvivor is tested before
    /// Survivor is read. A missing entity, one without a survivor, or a survivor that is not being
    /// dragged gives an empty list.
    /// </summary>
    protected override IEnumerable<UIEntity> SourcesOf(CoreEntityId target) =>
        core.TryGetEntityWithId(target) is { HasSurvivor: true } survivor
        && ui.TryGetEntityWithSurvivorBeingDraggedInfo(survivor.Survivor.SurvivorId) is { } drag
            ? [drag]
            : [];

    protected override void Added(
        ISurvivorBeingDraggedInfoTargetListener listener,
        UIEntity entity,
        IComponent component
    ) => listener.SurvivorBeingDraggedInfoAdded(entity.id, (SurvivorBeingDraggedInfoComponent)component);

    protected override void Removed(
        ISurvivorBeingDraggedInfoTargetListener listener,
        UIEntity entity,
        IComponent component
    ) => listener.SurvivorBeingDraggedInfoRemoved(entity.id, (SurvivorBeingDraggedInfoComponent)component);
}

/// <summary>Listeners of this kind are registered for a building.</summary>
public interface IRotateBuildingCommandTargetListener : IIdListener
{
    /// <summary>
    /// entityId is the command's, in the command context; the building is the id used to register.
    /// </summary>
    void RotateBuildingCommandAdded(CommandEntityId entityId);
    void RotateBuildingCommandRemoved(CommandEntityId entityId);
}

public sealed class RotateBuildingCommandTargetListenerSystems(
    CommandContext commands,
    CoreContext core,
    IListenerProvider listenerProvider
)
    : ImmediateListenerSystems(
        new NotifyRotateBuildingCommandTargetListenerSystem(new(commands, core, listenerProvider))
    );

public sealed class NotifyRotateBuildingCommandTargetListenerSystem(RotateBuildingCommandTargetListenerSystem notifier)
    : ListenerReplaySystem(notifier);

public sealed class RotateBuildingCommandTargetListenerSystem(
    CommandContext commands,
    CoreContext core,
    IListenerProvider listenerProvider
)
    : TargetNotifier<CommandEntity, CoreEntityId, IRotateBuildingCommandTargetListener>(
        commands,
        listenerProvider,
        CommandMatcher.RotateBuildingCommand
    )
{
    /// <summary>
    /// BuildingEntityId is already the target's id. The look-up adds a check that the entity exists
    /// in the core context, and gives null if it does not.
    /// </summary>
    protected override CoreEntityId? TargetOf(CommandEntity entity, IComponent component) =>
        core.TryGetEntityWithId(((RotateBuildingCommandComponent)component).BuildingEntityId)?.id;

    /// <summary>
    /// Several rotate commands may name the same building, so more than one can come back. A target
    /// that is gone or not a building gives none.
    /// </summary>
    protected override IEnumerable<CommandEntity> SourcesOf(CoreEntityId target) =>
        core.TryGetEntityWithId(target) is { IsBuilding: true }
            ? commands.GetEntitiesWithRotateBuildingCommand(target)
            : [];

    protected override void Added(
        IRotateBuildingCommandTargetListener listener,
        CommandEntity entity,
        IComponent component
    ) => listener.RotateBuildingCommandAdded(entity.id);

    protected override void Removed(
        IRotateBuildingCommandTargetListener listener,
        CommandEntity entity,
        IComponent component
    ) => listener.RotateBuildingCommandRemoved(entity.id);
}
