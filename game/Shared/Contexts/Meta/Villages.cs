/*
 * Describes villages and their sub-villages as Meta data: ids, owner, configuration, requirements
 * and the public facts shown about a village. Most lookups go through indexed ids, and an owner is
 * found by its entity id.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta] public sealed class MaxRoamingUnitsComponent : IComponent { public int Value; }
/// <summary>
/// Index and VillageMappingId are two separate primary keys, so either one alone must identify a
/// sub-village.
/// </summary>
[Meta, ComponentName("SubVillage"), GenerateStateListener, GenerateEventListener]
public sealed class MetaSubVillageComponent : IComponent { [PrimaryEntityIndex] public int Index; [PrimaryEntityIndex] public string VillageMappingId; }
[Meta, GenerateStateListener] public sealed class SubVillageIdComponent : IComponent { [PrimaryEntityIndex] public VillageId Value; }
[Meta, GenerateStateListener] public sealed class SubVillageRequirementComponent : IComponent { public Requirement Value; }
[Meta] public sealed class SubVillageTemplateIdComponent : IComponent { public TemplateId Value; }
[Meta, GenerateStateListener] public sealed class UnitUnlocksComponent : IComponent { public UnlockUnit[] Values; }

/// <summary>
/// Mirrors the four fields of PublicVillageInfo so that the last seen state can be compared with
/// the present one. A field added there is needed here too if it is to count as a change.
/// </summary>
[Meta]
public sealed class LastSeenPublicVillageInfoComponent : IComponent
{
    public int DayNumber;
    public bool IsPerished;
    public int MainBuildingLevel;
    public int LastWonNightUtcSeconds;
}

[Meta, GenerateStateListener]
public sealed class PublicVillageInfoComponent : IComponent
{
    public int DayNumber;
    public bool IsPerished;
    public int MainBuildingLevel;
    public int LastWonNightUtcSeconds;
}

[Meta] public sealed class StorySetupComponent : IComponent { public TemplateId TemplateId; public StoryType StoryType; }

[Meta]
public sealed class VillageConfigComponent : IComponent
{
    /// <summary>
    /// Null once Clear has run, although the type is not nullable, so read it only while the
    /// component is on an entity.
    /// </summary>
    public VillageConfig Value;

    /// <summary>A removed component goes back to its pool, where it would keep the whole record alive.</summary>
    public void Clear() => Value = null!;
}

[Meta, GenerateStateListener] public sealed class VillageIdComponent : IComponent { [PrimaryEntityIndex] public VillageId Value; }
[Meta, GenerateStateListener] public sealed class VillageOwnedByPlayerComponent : IComponent { [EntityIndex] public MetaEntityId PlayerEntityId; }
[Meta] public sealed class VillagePerishedComponent : IComponent;
[Meta, GenerateStateListener] public sealed class LoadedPlayerLikedVillageComponent : IComponent;
