/*
 * Describes units at rest, in training and being upgraded, with template ids tying each entry to
 * its unit type.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core] public sealed class UnitTemplateComponent : IComponent { [EntityIndex] public TemplateId Value; }
/// <summary>
/// The non-primary index lets many units share one camp.
/// </summary>
[Core, GenerateStateListener] public sealed class StationedInArmyCampComponent : IComponent { [EntityIndex] public CoreEntityId Value; public bool IsNewSpawn; }

/// <summary>
/// The duration is per unit, so 5 units at 30 each take 150 in total.
/// </summary>
[Core, GenerateStateListener, GenerateEventListener]
public sealed class TrainingUnitComponent : IComponent
{
    public TemplateId UnitTemplateId;
    public int Amount;
    public int TrainingDurationPerUnit;
    public SubUnitTypes SubUnitType;
    public int SupplyRating;
    [EntityIndex] public int Index;
}

[Core, GenerateStateListener] public sealed class TrainingUnitTotalTrainingFinishedGameTimeComponent : IComponent { public GameTime Value; }
[Core] public sealed class UnitSupplyRatingComponent : IComponent { public int Value; }

/// <summary>
/// The current template is a primary key, so a unit type cannot have two upgrades under way at
/// once.
/// </summary>
[Core, GenerateStateListener, GenerateEventListener]
public sealed class UnitUpgradeComponent : IComponent
{
    [PrimaryEntityIndex] public TemplateId CurrentUnitTemplateId;
    public SubUnitTypes SubUnitType;
    public int UpgradeDurationSeconds;
    [EntityIndex] public int Index;
}
