/*
 * Carries the arguments for buying, building, upgrading, repairing, harvesting and clearing
 * village buildings, as components without logic. Purchases come in a timed form and an instant
 * one, and longer jobs are split into a start or confirm command and a finish command. Where
 * timing matters, the game time travels inside the command, so a handler can work with the
 * sender's moment. A building is named by CoreEntityId in some commands and by BuildingId in
 * others, and the two are not interchangeable.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command] public sealed class CancelBuildingPurchaseCommandComponent : IComponent { public CoreEntityId EntityId; }

/// <summary>
/// Timed purchase: start time and duration result go together, and a survivor is assigned to the
/// work.
/// </summary>
[Command, GenerateGroupEventListener]
public sealed class ConfirmBuildingPurchaseCommandComponent : IComponent
{
    public CoreEntityId EntityId;
    public SurvivorId AssignedSurvivorId;
    public GameTime BuildStartTime;
    public BuildDurationResult BuildDurationResult;
}

/// <summary>
/// The instant form has no survivor and no duration, just one build time.
/// </summary>
[Command, GenerateGroupEventListener]
public sealed class ConfirmInstantBuildingPurchaseCommandComponent : IComponent { public CoreEntityId EntityId; public GameTime BuildGameTime; }

[Command, GenerateGroupEventListener]
public sealed class FinishInstantBuildingCommandComponent : IComponent
{
    /// <summary>
    /// Finishing carries both the entity and the BuildingId, while the confirm command above names
    /// just the entity.
    /// </summary>
    public CoreEntityId EntityId;
    public GameTime FinishTime;
    public BuildingId BuildingId;
    public Costs FinishCosts;
    public TemplateId TemplateId;
}

/// <summary>
/// Position is a Vector2, whereas the finished instant placement further down reports an Int2 grid
/// position.
/// </summary>
[Command] public sealed class StartBuildingPurchaseCommandComponent : IComponent { public TemplateId BuildingTemplateId; public Vector2 Position; }
[Command]
public sealed class ConfirmRushBuildingCommandComponent : IComponent { public CoreEntityId EntityId; public GameTime FinishTime; public Costs RushCosts; }

[Command, GenerateGroupEventListener]
public sealed class ConfirmBuildingUpgradeCommandComponent : IComponent
{
    /// <summary>
    /// Upgrades are confirmed by BuildingId but finished by CoreEntityId, so one has to be matched
    /// to the other in between.
    /// </summary>
    public BuildingId BuildingId;
    public SurvivorId AssignedSurvivorId;
    public GameTime UpgradeStartTime;
}

[Command, GenerateGroupEventListener]
public sealed class ConfirmInstantBuildingUpgradeCommandComponent : IComponent { public BuildingId BuildingId; public GameTime UpgradeStartTime; }

[Command, GenerateGroupEventListener]
public sealed class FinishBuildingUpgradeCommandComponent : IComponent
{
    public CoreEntityId EntityId;
    public GameTime UpgradeFinishTime;
    /// <summary>
    /// False unless set, so a sender finishing by rush has to say so.
    /// </summary>
    public bool IsRushBuilding;
}

[Command] public sealed class PayAheadCommandComponent : IComponent { public Costs Value; }

[Command] public sealed class BuyResourcesCommandComponent : IComponent { public CurrencyConfig CurrencyCost; public Income Income; }
/// <summary>
/// Goes by template, while the repair and upgrade requests below go by BuildingId.
/// </summary>
[Command, GenerateGroupEventListener]
public sealed class RequestResourcesForBuildingCommandComponent : IComponent { public TemplateId BuildingTemplateId; public SurvivorId AssignedSurvivorId; }
[Command, GenerateGroupEventListener]
public sealed class RequestResourcesForBuildingRepairCommandComponent : IComponent { public BuildingId BuildingId; public SurvivorId AssignedSurvivorId; }
[Command, GenerateGroupEventListener]
public sealed class RequestResourcesForBuildingUpgradeCommandComponent : IComponent { public BuildingId BuildingId; public SurvivorId AssignedSurvivorId; }
[Command] public sealed class ChangeBuildingCommandComponent : IComponent { public BuildingId BuildingId; public TemplateId NewBuildingTemplateId; }

[Command, GenerateGroupEventListener]
public sealed class FinishConstructionCommandComponent : IComponent
{
    public CoreEntityId EntityId;
    public GameTime ConstructionFinishTime;
    public bool IsRushBuilding;
}

[Command, GenerateGroupEventListener]
public sealed class DestroyRuinCommandComponent : IComponent { public BuildingId BuildingId; public GameTime DestroyGameTime; }

[Command, GenerateGroupEventListener]
public sealed class FinishGatherResourceCommandComponent : IComponent
{
    public CoreEntityId EntityId;
    public GameTime FinishGatherGameTime;
    public bool IsRushBuilding;
}

[Command, GenerateGroupEventListener]
public sealed class StartGatherResourceCommandComponent : IComponent
{
    public SurvivorId SurvivorId;
    public BuildingId BuildingId;
    public GameTime StartGatherGameTime;
}

[Command, GenerateGroupEventListener]
public sealed class ConfirmRealTimeHarvestCommandComponent : IComponent { public BuildingId BuildingId; public GameTime GameTime; }
/// <summary>
/// One harvest time covers the whole batch; HarvestDetails gives the income per building and is
/// null until set.
/// </summary>
[Command]
public sealed class HarvestBuildingCommandComponent : IComponent { public GameTime HarvestGameTime; public Dictionary<BuildingId, Income> HarvestDetails; }

/// <summary>
/// Reports a placement with its position and time; PlaceInstantBuildingPurchaseComponent below
/// holds the template alone.
/// </summary>
[Command, GenerateGroupEventListener]
public sealed class FinishPlaceInstantBuildingPurchaseComponent : IComponent
{
    public TemplateId TemplateId;
    public GameTime BuildTime;
    public Int2 GridPosition;
}

[Command] public sealed class PlaceInstantBuildingPurchaseComponent : IComponent { public TemplateId TemplateId; }
[Command] public sealed class RepairVillageCommandComponent : IComponent;
[Command] public sealed class ResetBuildingHealthCommandComponent : IComponent;
