/*
 * Carries requests to start, cancel or rush unit training and upgrades, and to create trained
 * units. Several bring a game time along, so the moment is part of the request.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Cancelling gives an Index besides template and amount; the start command has none, so the index
/// must come from existing training state.
/// </summary>
[Command]
public sealed class CancelUnitTrainingCommandComponent : IComponent
{
    public TemplateId UnitTemplateId;
    public GameTime CurrentGameTime;
    public int Amount;
    public int Index;
}

[Command] public sealed class CreateTrainedUnitInstanceCommandComponent : IComponent { public TemplateId UnitTemplateId; public int Amount; }
[Command] public sealed class RushFinishUnitTrainingCommandComponent : IComponent { public GameTime EndTrainingGameTime; }

[Command]
public sealed class StartUnitTrainingCommandComponent : IComponent
{
    public TemplateId UnitTemplateId;
    public GameTime StartTrainingGameTime;
    public int Amount;
    public SubUnitTypes SubUnitType;
}

[Command] public sealed class RushUnitUpgradeCommandComponent : IComponent { public GameTime CurrentGameTime; }

[Command]
public sealed class StartUnitUpgradeCommandComponent : IComponent
{
    public TemplateId UnitTemplateId;
    public GameTime StartUpgradeGameTime;
    public SubUnitTypes SubUnitType;
}
