/*
 * Records maps, the villages on them, their countdowns, winners and rewards. Relations are stored
 * as MetaEntityId fields on the dependent entity, and the index kind shows how many there can be:
 * a primary index allows one entity per key, a plain index a group. Nothing here clears a
 * reference when its target goes away.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta] public sealed class ActiveVillageOfMapComponent : IComponent { [EntityIndex] public MetaEntityId MapEntityId; }
[Meta] public sealed class CurrentMapComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId PlayerEntityId; public MetaEntityId MapEntityId; }
[Meta] public sealed class LastSeenMapConfigComponent : IComponent { public MapConfig Value; }
[Meta] public sealed class MapConfigComponent : IComponent { public MapConfig Value; }

[Meta, GenerateStateListener]
public sealed class MapCountdownComponent : IComponent
{
    /// <summary>
    /// Primary, so a map has at most one countdown. Start and end are absolute UTC seconds, which
    /// lets the remaining time be worked out at any moment without a ticking value.
    /// </summary>
    [PrimaryEntityIndex, GenerateTargetListener] public MetaEntityId MapEntityId;
    public long StartUtcSeconds;
    public long EndUtcSeconds;
}

[Meta, GenerateStateListener]
public sealed class MapCountdownOwnerComponent : IComponent { [EntityIndex] public MetaEntityId PlayerEntityId; public MetaEntityId VillageEntityId; }
[Meta, GenerateStateListener, GenerateEventListener] public sealed class MapIdComponent : IComponent { [PrimaryEntityIndex] public MapId Value; }
[Meta, GenerateStateListener] public sealed class MapRewardsClaimedComponent : IComponent;
[Meta, GenerateStateListener] public sealed class MapRewardsComponent : IComponent { public string[] RewardLootIds; }
[Meta, GenerateStateListener]
public sealed class MapWinnerComponent : IComponent { [EntityIndex] public MetaEntityId PlayerEntityId; public MetaEntityId VillageEntityId; }
/// <summary>
/// Primary on the player, so there is one such entity per player; PastMapOfPlayerComponent uses a
/// plain index because a player can have many past maps.
/// </summary>
[Meta, GenerateStateListener]
public sealed class MostCurrentMapOfPlayerComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId PlayerEntityId; public MetaEntityId MapEntityId; }
[Meta] public sealed class PartOfMapComponent : IComponent { [EntityIndex] public MetaEntityId MapEntityId; }

[Meta, GenerateStateListener, GenerateEventListener]
public sealed class PastMapOfPlayerComponent : IComponent
{
    [EntityIndex] public MetaEntityId PlayerEntityId;
    public MetaEntityId MapEntityId;
    public int YearNumber;
}

[Meta] public sealed class PerishedVillageOfMapComponent : IComponent { [EntityIndex] public MetaEntityId MapEntityId; }
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class VillageOfMapComponent : IComponent { [EntityIndex] public MetaEntityId MapEntityId; public int MapSpotIndex; }
/// <summary>
/// Goes from a map to its single winner entity, whereas MapWinnerComponent is indexed by player and
/// can return several wins.
/// </summary>
[Meta, GenerateStateListener] public sealed class WinnerOfMapComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId MapEntityId; }
