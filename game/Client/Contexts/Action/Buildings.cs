/*
 * Declares the action components for buildings, ruins, resources and loot. Each is plain data on
 * an action entity, and the attributes mark which ones are also sent as messages or commands or
 * are tied to a button. Many form small families, such as start, confirm and cancel, whose members
 * differ in what they must carry.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleCommandAction(generateFilter: true), ActionButton] public sealed class CollectAllBuildingsActionComponent : IComponent;
/// <summary>
/// Three collect actions differ in reach: all buildings take no data, one building takes its id,
/// and a class of buildings takes its BuildingClass.
/// </summary>
[Action, SimpleCommandAction(generateFilter: true), ActionButton] public sealed class CollectBuildingActionComponent : IComponent { public BuildingId TargetBuildingId; }
[Action, SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class CollectBuildingsClassActionComponent : IComponent { public BuildingClass TargetBuildingClass; }
/// <summary>
/// Marked as both message and command, with the fields inherited from the message's arguments.
/// </summary>
[Action, SimpleMessageAction(generateFilter: false), SimpleCommandAction(generateFilter: false)]
public sealed class HarvestBuildingMessageActionComponent : HarvestBuildingMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class RepairVillageMessageActionComponent : RepairVillageMessageArgs, IComponent;
[Action, ActionButton] public sealed class ResetBaseEditorBuildingsActionComponent : IComponent;
[Action, ActionButton] public sealed class SaveBaseEditorBuildingsActionComponent : IComponent;
[Action] public sealed class CloseBaseEditorMenuActionComponent : IComponent { public string ConfirmationId; }
[Action] public sealed class CancelDestroyRuinActionComponent : IComponent;
[Action] public sealed class CancelGatherResourcesActionComponent : IComponent { public UIEntityId GatherResourcesEntityId; }
/// <summary>
/// Cancel and confirm point at the UI entity of the upgrade info, whereas
/// UpgradeBuildingActionComponent points at the building's core entity. The two id types are not
/// interchangeable.
/// </summary>
[Action] public sealed class CancelUpgradeBuildingActionComponent : IComponent { public UIEntityId UpgradeBuildingInfoEntityId; }
[Action] public sealed class ConfirmDestroyRuinActionComponent : IComponent;
[Action] public sealed class ConfirmUpgradeBuildingActionComponent : IComponent { public UIEntityId UpgradeBuildingInfoEntityId; }
[Action] public sealed class DestroyAllCollectablesActionComponent : IComponent;
/// <summary>
/// Only this one names the ruin; the confirm and cancel components carry no id.
/// </summary>
[Action] public sealed class DestroyRuinActionComponent : IComponent { public CoreEntityId RuinEntityId; }
[Action] public sealed class FinishBuildingActionComponent : IComponent { public int Amount; public float Height; public Vector2 WorldPosition; }
/// <summary>
/// This and the next have the same shape but differ in which finish time they carry, that of an
/// upgrade or that of a construction.
/// </summary>
[Action] public sealed class FinishBuildingUpgradeActionComponent : IComponent { public CoreEntityId EntityId; public GameTime UpgradeFinishTime; }
[Action] public sealed class FinishConstructionActionComponent : IComponent { public CoreEntityId EntityId; public GameTime ConstructionFinishTime; }
[Action] public sealed class FinishGatherResourceActionComponent : IComponent { public CoreEntityId CoreEntityId; }
[Action] public sealed class GatherResourceActionComponent : IComponent { public CoreEntityId CoreEntityId; }
[Action] public sealed class HarvestBuildingActionComponent : IComponent { public CoreEntityId BuildingEntityId; }
/// <summary>
/// Holds the same data as HarvestBuildingActionComponent, so the type alone tells the two apart.
/// </summary>
[Action] public sealed class HarvestRealTimeBuildingActionComponent : IComponent { public CoreEntityId BuildingEntityId; }
[Action] public sealed class CollectAllLootDropActionComponent : IComponent;
/// <summary>
/// A single drop is marked as a command and needs its entity id; collecting all drops has neither.
/// </summary>
[Action, SimpleCommandAction(generateFilter: false)] public sealed class CollectLootDropActionComponent : IComponent { public CoreEntityId LootDropEntityId; }
[Action] public sealed class CancelRushBuildingActionComponent : IComponent;
[Action] public sealed class ConfirmRushBuildingActionComponent : IComponent;
/// <summary>
/// As with ruins, the target is named here and not in the confirm or cancel component.
/// </summary>
[Action] public sealed class RushBuildingActionComponent : IComponent { public CoreEntityId CoreEntityId; }
[Action] public sealed class UpgradeBuildingActionComponent : IComponent { public CoreEntityId CoreEntityId; }
