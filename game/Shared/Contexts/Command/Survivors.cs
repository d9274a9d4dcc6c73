/*
 * Carries survivor requests as plain data in the Command context: assigning, adding, levelling,
 * moving, replacing and removing survivors, and buying a mercenary. No type here has logic, so a
 * request is the component type plus the values in its fields. The four assign components share
 * one shape, a building, a survivor and a game time, and differ in the work the survivor is put
 * to. Survivors are named by SurvivorId, by entity id or by template, so the field type tells
 * which lookup a reader needs.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Names the activity by value in PausableActivityType, where the three assign components below fix
/// it by their type.
/// </summary>
[Command, GenerateGroupEventListener]
public sealed class AssignNewSurvivorCommandComponent : IComponent
{
    public BuildingId BuildingId;
    public SurvivorId SurvivorId;
    public GameTime ContinueGameTime;
    public PausableActivityType PausableActivityType;
}

[Command]
public sealed class AssignNewSurvivorToConstructionCommandComponent : IComponent
{
    public BuildingId ConstructionId;
    public SurvivorId SurvivorId;
    public GameTime ContinueConstructionGameTime;
}

[Command]
public sealed class AssignNewSurvivorToGatherResourceCommandComponent : IComponent
{
    public BuildingId GatherResourceId;
    public SurvivorId SurvivorId;
    public GameTime ContinueGatherResourceGameTime;
}

/// <summary>
/// UpgradeId is a BuildingId, so the upgrade is identified by its building and has no id of its
/// own.
/// </summary>
[Command]
public sealed class AssignNewSurvivorToUpgradeCommandComponent : IComponent
{
    public BuildingId UpgradeId;
    public SurvivorId SurvivorId;
    public GameTime ContinueUpgradeGameTime;
}

[Command, GenerateGroupEventListener] public sealed class BuyMercenaryCommandComponent : IComponent { public TemplateId MercenaryTemplateId; }

[Command]
public sealed class RushRecoverSurvivorCommandComponent : IComponent
{
    public GameTime RecoverTime;
    public Costs RemainingCosts;
    public TemplateId SurvivorTemplateId;
}

[Command]
public sealed class AddSurvivorCommandComponent : IComponent
{
    public TemplateId SurvivorTemplateId;
    public IntStatValues SurvivorStats;
    public LevelConfig SurvivorLevel;
    public bool IsStartSelectionSurvivor;
    public bool IsNew;
    public WeaponId DefaultWeaponId;
}

/// <summary>
/// Refers to the survivor through two ids of different types, one for Meta and one for Core;
/// neither can stand in for the other.
/// </summary>
[Command]
public sealed class NewSurvivorCommandComponent : IComponent
{
    public MetaEntityId PlayerSurvivorEntityId;
    public CoreEntityId VillageSurvivorEntityId;
    /// <summary>
    /// The level before the change. No new level travels with it, so a reader that needs one must
    /// get it elsewhere.
    /// </summary>
    public LevelConfig OldLevel;
    public float NewExperience;
    public bool IsNew;
}

[Command] public sealed class NewSurvivorIdCommandComponent : IComponent { public SurvivorId SurvivorId; }
[Command] public sealed class DestroySurvivorCommandComponent : IComponent { public CoreEntityId EntityId; }

[Command]
public sealed class LevelUpSurvivorCommandComponent : IComponent
{
    public TemplateId SurvivorTemplateId;
    public bool IsRushLevelUpSurvivor;
    public bool BuyResource;
}

[Command, GenerateGroupEventListener] public sealed class RemoveSurvivorCommandComponent : IComponent { public CoreEntityId EntityId; }
/// <summary>
/// Survivor is a list in spite of its singular name, and is null in a new instance until set.
/// </summary>
[Command] public sealed class ReplaceSurvivorCommandComponent : IComponent { public List<ReplaceSurvivorConfig> Survivor; }
[Command]
public sealed class SetSurvivorExperienceForUnlockedSurvivorCommandComponent : IComponent { public TemplateId SurvivorTemplateId; public LevelConfig Level; }
[Command]
public sealed class SwapSurvivorToBeRemovedCommandComponent : IComponent { public CoreEntityId FromSurvivorEntityId; public CoreEntityId ToSurvivorEntityId; }
[Command] public sealed class LeaveSurvivorSpotCommandComponent : IComponent { public SurvivorId SurvivorId; public SurvivorSpotId SpotId; }
[Command]
public sealed class MoveToSurvivorSpotCommandComponent : IComponent { public SurvivorId SurvivorId; public SurvivorSpotId SpotId; public int MoveDelay; }

/// <summary>
/// Names two spots, not two survivors, so the occupants must be looked up. HasMoveDelay is a yes or
/// no, while MoveToSurvivorSpotCommandComponent carries the delay itself.
/// </summary>
[Command, GenerateGroupEventListener]
public sealed class SwapSurvivorsCommandComponent : IComponent
{
    public SurvivorSpotId SurvivorSpotFromId;
    public SurvivorSpotId SurvivorSpotToId;
    public bool HasMoveDelay;
}

[Command] public sealed class SurvivorSkillCommandComponent : IComponent { public CoreEntityId EntityId; }
