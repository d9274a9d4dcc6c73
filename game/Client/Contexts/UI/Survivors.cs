/*
 * Holds the UI state for assigning, dragging, replacing and inspecting survivors. A drag is
 * described by a survivor id and a touch id, and its outcome by one of the dropped components,
 * depending on where the survivor lands. Other types refer to buildings, spots and survivors by id
 * instead of by reference, so a stored id has to be resolved again and may no longer have an
 * entity.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI] public sealed class AssignableSpotBonusInfoComponent : IComponent;

[UI]
public sealed class AssignedSurvivorBeingDraggedInfoComponent : IComponent
{
    /// <summary>
    /// The only key of this component: a survivor can be dragged from one assignment at a time,
    /// while TouchId is plain data and is not checked for duplicates.
    /// </summary>
    [PrimaryEntityIndex] public SurvivorId SurvivorId;
    public UIEntityId AssignableEntityId;
    public int TouchId;
}

/// <summary>
/// A shared key, so a lookup by SurvivorId returns a set of entities and not a single one.
/// </summary>
[UI, GenerateStateListener, GenerateEventListener]
public sealed class AssignedSurvivorInfoComponent : IComponent { [EntityIndex] public SurvivorId SurvivorId; }

[UI, GenerateStateListener]
public sealed class AssignNewSurvivorInfoComponent : IComponent
{
    public CoreEntityId BuildingEntityId;
    public PausableActivityType Type;
    /// <summary>
    /// A snapshot in seconds that does not count down; replace the component to show a later value.
    /// </summary>
    public long RemainingDurationSeconds;
}

/// <summary>
/// Nothing here checks the range, so whoever sets it must keep MinAmount at or below MaxAmount.
/// </summary>
[UI, GenerateStateListener, GenerateAnyStateListener]
public sealed class AssignSurvivorInfoComponent : IComponent { public int MinAmount; public int MaxAmount; }
[UI, ContextComponent] public sealed class AssignSurvivorPopUpComponent : IComponent;
/// <summary>
/// Stores the id of the entity that carries the assignment info, so that entity must outlive this
/// component.
/// </summary>
[UI, ContextComponent, GenerateStateListener] public sealed class AssignSurvivorUIComponent : IComponent { public UIEntityId AssignSurvivorInfoEntityId; }
[UI] public sealed class CanBuyStartSpotBonusComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class CostsForRushRecoverSurvivorInfoComponent : IComponent { public Costs RemainingCosts; }

[UI, GenerateStateListener, GenerateEventListener]
public sealed class DetailsPanelVillageSurvivorComponent : IComponent
{
    public CoreEntityId EntityId;
    public SurvivorId SurvivorId;
    public TemplateId TemplateId;
}

[UI, ContextComponent] public sealed class DraggedSurvivorSpotComponent : IComponent { public int SpotId; }
[UI, ContextComponent, GenerateStateListener] public sealed class HoveredSurvivorSpotComponent : IComponent { public CoreEntityId CoreEntityId; }
[UI, ContextComponent, GenerateStateListener] public sealed class InSurvivorMovementModeComponent : IComponent;
[UI, GenerateStateListener] public sealed class LockedAssignedSurvivorComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class ReplaceSurvivorCostsComponent : IComponent { public Costs Value; }
[UI, ContextComponent, GenerateStateListener] public sealed class ReplaceSurvivorPowerRatingComponent : IComponent { public float Value; }
[UI, ContextComponent, GenerateStateListener]
public sealed class RushRecoverSurvivorInfoComponent : IComponent { public TemplateId SurvivorTemplateId; public ActionEntityId DisabledActionEntityId; }
[UI] public sealed class StartSpotBonusCostsComponent : IComponent { public Costs SpotBonusCosts; }

[UI, GenerateGroupEventListener]
public sealed class SurvivorBeingDraggedInfoComponent : IComponent
{
    /// <summary>
    /// Both fields are primary keys, and each is unique by itself. With survivor A on touch 0,
    /// neither survivor A on touch 1 nor survivor B on touch 0 can be added. Remove this component
    /// when the drag ends, or the next drag with the same touch throws.
    /// </summary>
    [PrimaryEntityIndex] public SurvivorId SurvivorId;
    [PrimaryEntityIndex] public int TouchId;
}

[UI, GenerateAnyStateListener] public sealed class SurvivorDetailsItemComponent : IComponent;
[UI, GenerateStateListener] public sealed class SurvivorDetailsItemOrderComponent : IComponent { public int Value; }
[UI] public sealed class SurvivorDetailsSelectedSurvivorBeforeLeftComponent : IComponent { public MetaEntityId EntityId; }
[UI, ContextComponent, GenerateStateListener]
public sealed class SurvivorDetailsSortingTypeComponent : IComponent { public SurvivorDetailsSortingType SortingType; }
[UI, GenerateStateListener] public sealed class DetailsPanelAddSurvivorSlotComponent : IComponent;
[UI, GenerateStateListener] public sealed class DetailsPanelEmptySurvivorComponent : IComponent { public CoreEntityId EntityId; }
/// <summary>
/// Unique, so one details item at most can be the special selection; remove it from the old item
/// before marking another.
/// </summary>
[UI, Unique, GenerateAnyStateListener]
public sealed class SpecialSelectedSurvivorDetailsItemComponent : IComponent { public TemplateId TargetSurvivorTemplateId; }
[UI, ContextComponent] public sealed class SurvivorBarHiddenComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class SurvivorPanelActiveComponent : IComponent;
/// <summary>
/// Unity treats a destroyed RectTransform as equal to null although the C# reference is not, so
/// check it with == and not with the ?. operator.
/// </summary>
[UI] public sealed class SurvivorPanelZoneComponent : IComponent { public RectTransform Value; public SurvivorId SurvivorId; }
[UI] public sealed class SurvivorDroppedActionComponent : IComponent { public SurvivorId SurvivorId; }

[UI]
public sealed class SurvivorDroppedOnAssignableInfoComponent : IComponent
{
    public SurvivorId AssignedSurvivorId;
    public UIEntityId AssignableEntityId;
    public int TouchId;
}

/// <summary>
/// Both ids are SurvivorId values: the first belongs to the panel that was hit and the second to
/// the survivor that was dropped, and the compiler cannot catch a swap.
/// </summary>
[UI] public sealed class SurvivorDroppedOnPanelInfoComponent : IComponent { public SurvivorId PanelSurvivorId; public SurvivorId DraggedSurvivorId; }
[UI] public sealed class SurvivorStartSpotBonusInfoComponent : IComponent { public TemplateId TemplateId; }
[UI, ContextComponent] public sealed class SurvivorStartUIInfoComponent : IComponent;

[UI, GenerateStateListener, GenerateAnyStateListener]
public sealed class NewSurvivorInfoComponent : IComponent
{
    public MetaEntityId PlayerSurvivorEntityId;
    public CoreEntityId VillageSurvivorEntityId;
    public bool IsNew;
    /// <summary>
    /// The level from before the change, kept because it can no longer be read from the survivor
    /// once that has been updated.
    /// </summary>
    public LevelConfig OldLevel;
    public float NewExperience;
}

/// <summary>
/// Carries the same five fields as NewSurvivorInfoComponent but generates no listeners, so data can
/// be copied across field by field. Keep both in step when a field changes.
/// </summary>
[UI]
public sealed class SurvivorUnlockComponent : IComponent
{
    public MetaEntityId PlayerSurvivorEntityId;
    public CoreEntityId VillageSurvivorEntityId;
    public bool IsNew;
    public LevelConfig OldLevel;
    public float NewExperience;
}
