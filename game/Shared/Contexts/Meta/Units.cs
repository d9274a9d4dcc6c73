/*
 * Stores trained units, the training and upgrade queues, and what it costs to rush them. Queue
 * start times and current storage belong to the context, while amounts and costs sit on entities.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, ContextComponent] public sealed class RaidEnabledComponent : IComponent;
[Meta, GenerateStateListener] public sealed class RaidIdComponent : IComponent { [PrimaryEntityIndex] public RaidId Value; }
[Meta, ContextComponent, GenerateStateListener] public sealed class CurrentUnitStorageComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class TotalRemainingUnitTrainingSecondsComponent : IComponent { public int Value; }

/// <summary>
/// The primary index on UnitTemplateId ties one entity to one unit template, so further units of
/// that template belong in Amount and not in a second entity.
/// </summary>
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class TrainedUnitComponent : IComponent
{
    [PrimaryEntityIndex] public TemplateId UnitTemplateId;
    public int Amount;
    public SubUnitTypes SubUnitType;
    public int SupplyRating;
}

[Meta, GenerateStateListener] public sealed class UnitsTotalRushCostsComponent : IComponent { public Costs Value; }
[Meta, ContextComponent, GenerateAnyStateListener] public sealed class UnitTrainingQueueComponent : IComponent { public GameTime ProductionStartGameTime; }
[Meta, GenerateStateListener] public sealed class UnitBeingUpgradedComponent : IComponent;
[Meta, ContextComponent, GenerateAnyStateListener] public sealed class UnitUpgradeQueueComponent : IComponent { public GameTime UpgradeStartGameTime; }
[Meta, GenerateStateListener] public sealed class UnitUpgradeQueueTotalRushCostsComponent : IComponent { public Costs Value; }
