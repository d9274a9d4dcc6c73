/*
 * Carries the data shown when buildings are built, upgraded, rushed, harvested or cleared away.
 * What a screen shows is kept apart from the component that stands for the screen itself. For a
 * ruin both belong to the context, while the rush and upgrade screens hold the id of an info
 * entity.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI, GenerateStateListener]
public sealed class CollectableResourceInfoComponent : IComponent { public RewardObjectType Type; public int Amount; public Vector2 WorldPosition; }
[UI, ContextComponent] public sealed class DestroyRuinInfoComponent : IComponent { public BuildingId BuildingId; public TemplateId TemplateId; }
[UI, ContextComponent] public sealed class DestroyRuinUIComponent : IComponent;
/// <summary>
/// Both durations are in whole seconds. Keeping the initial one beside the calculated one shows the
/// effect of the calculation: 600 and 450 mean 150 seconds less.
/// </summary>
[UI, GenerateStateListener]
public sealed class DurationForBuildingInfoComponent : IComponent { public int InitialDurationSeconds; public int CalculatedDurationSeconds; }
[UI, GenerateStateListener] public sealed class GatherResourcesInfoComponent : IComponent { public BuildingId BuildingId; public TemplateId TemplateId; }
[UI, ContextComponent] public sealed class IncomeForBuildingInfoComponent : IComponent { public Income Value; }
[UI, ContextComponent] public sealed class RushBuildingInfoComponent : IComponent { public BuildingId BuildingId; public TemplateId TemplateId; }
[UI, ContextComponent, GenerateStateListener] public sealed class RushBuildingUIComponent : IComponent { public UIEntityId RushBuildingInfoEntityId; }

/// <summary>
/// The three ids stand for different remedies: a storage to upgrade, one to build, and an extension
/// already under way. No flag tells which of them apply, so this has to be read from the ids.
/// </summary>
[UI, ContextComponent, GenerateStateListener]
public sealed class StorageLimitExceededComponent : IComponent
{
    public CoreEntityId LowestRankUpgradableStorageEntityId;
    public TemplateId BuildableStorageId;
    public CoreEntityId InProgressStorageExtension;
}

[UI, ContextComponent] public sealed class InitialUnitSpawnComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class UnitTrainingUnlockedComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class UnitUpgradeUnlockedComponent : IComponent;

/// <summary>
/// OptionalBuildingId may be left at its default, as its name says. TemplateId is what identifies
/// the building to be made.
/// </summary>
[UI, GenerateStateListener]
public sealed class UpgradeBuildingInfoComponent : IComponent
{
    public TemplateId TemplateId;
    public bool IsInstantBuilding;
    public BuildingId OptionalBuildingId;
}

/// <summary>
/// This holds an id and not the data, so the entity with the upgrade info has to exist for as long
/// as this component is set.
/// </summary>
[UI, ContextComponent, GenerateStateListener] public sealed class UpgradeBuildingUIComponent : IComponent { public UIEntityId UpgradeBuildingInfoEntityId; }
