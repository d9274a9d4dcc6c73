/*
 * Holds the state of a base editor. Layouts are dictionaries from BuildingId to BuildingState, one
 * component for the changed layout and one for the saved. Collected buildings are shown as items
 * of a bar, which are entities found by their index, marked as collected or empty and described by
 * an info component.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A Dictionary is a reference type. If this component and SavedBuildingStateComponent were given
/// the same instance, an edit would change the saved layout as well.
/// </summary>
[UI, GenerateAnyStateListener]
public sealed class ChangedBaseEditorBuildingStateComponent : IComponent { public Dictionary<BuildingId, BuildingState> BuildingPositions; }
[UI, GenerateEventListener] public sealed class CollectedBuildingBarIndexComponent : IComponent { [PrimaryEntityIndex] public int Index; }
[UI, GenerateStateListener, GenerateEventListener] public sealed class CollectedBuildingBarItemComponent : IComponent;

[UI, GenerateStateListener]
public sealed class CollectedBuildingBarItemInfoComponent : IComponent
{
    /// <summary>
    /// This is not a primary index, so items with the same template but different levels, say 3 and
    /// 5, can exist side by side.
    /// </summary>
    [EntityIndex] public TemplateId BuildingTemplateId;
    public bool IsConstruction;
    public bool IsBeingUpgraded;
    public int BuildingCount;
    public int BuildingLevel;
}

[UI] public sealed class CollectedBuildingTargetsComponent : IComponent { public List<CoreEntityId> TargetIds; }
[UI, GenerateStateListener, GenerateEventListener] public sealed class EmptyBuildingBarItemComponent : IComponent;
[UI, ContextComponent] public sealed class IgnoreBuildingChangedMessagesComponent : IComponent;
[UI] public sealed class SavedBuildingStateComponent : IComponent { public Dictionary<BuildingId, BuildingState> BuildingPositions; }
