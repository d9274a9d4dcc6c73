/*
 * Holds the UI state for map leaderboards, visits to other villages and the emoji reactions shown
 * there. A leaderboard is one entity per map, and its entries are separate entities that point
 * back to it by id. Reactions are entities keyed by index, with the current index and the total
 * count kept on single entities.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI, GenerateEventListener] public sealed class MapLeaderboardComponent : IComponent { [PrimaryEntityIndex] public MapId MapId; }

[UI, GenerateStateListener, GenerateEventListener]
public sealed class MapLeaderboardEntryComponent : IComponent
{
    /// <summary>
    /// A shared key: looking up the leaderboard's id returns the set of its entries, so an entry
    /// needs the right id to be found.
    /// </summary>
    [EntityIndex] public UIEntityId LeaderboardEntityId;
    public int Rank;
    /// <summary>
    /// Kept with Rank and DiffType so a change can be shown: from 5 to 3 is a difference of 2.
    /// Replace the three together.
    /// </summary>
    public int LastRank;
    public DiffType DiffType;
    public MetaEntityId VillageEntityId;
    public TemplateId SelectedPlayerPortrait;
}

[UI, ContextComponent] public sealed class OpenWorldMapWhenGetMapInfoResponseIsReceivedComponent : IComponent { public MapId MapId; }

[UI, ContextComponent, GenerateStateListener]
public sealed class StrangerPlayerInfoOnVisitComponent : IComponent
{
    public string DisplayName;
    public int Level;
    public TemplateId PortraitTemplateId;
    public float Trophies;
    public bool IsVip;
}

[UI, ContextComponent, GenerateStateListener] public sealed class StrangerVillageUIComponent : IComponent;
/// <summary>
/// Same field as OpenWorldMapWhenGetMapInfoResponseIsReceivedComponent; the component type alone
/// tells whether the map is to be opened or switched.
/// </summary>
[UI, ContextComponent] public sealed class SwitchWorldMapWhenGetMapInfoResponseIsReceivedComponent : IComponent { public MapId MapId; }
[UI, GenerateEventListener] public sealed class DisplayVillageReactionComponent : IComponent;
/// <summary>
/// Has three states: absent, present with false and present with true. Checking for presence is not
/// enough.
/// </summary>
[UI, ContextComponent, GenerateStateListener] public sealed class SetVisibilityForVillageReactionsComponent : IComponent { public bool Value; }

[UI, GenerateStateListener]
public sealed class VillageReactionComponent : IComponent
{
    public PlayerId PlayerId;
    public TemplateId EmojiTemplateId;
    /// <summary>
    /// Unique among reactions, so an index must be released before another reaction can take it.
    /// </summary>
    [PrimaryEntityIndex] public int Index;
}

[UI, ContextComponent, GenerateStateListener] public sealed class VillageReactionCurrentlyDisplayedComponent : IComponent;
[UI, Unique] public sealed class VillageReactionsCurrentIndexComponent : IComponent { public int Value; }
[UI, ContextComponent, GenerateStateListener] public sealed class VillageReactionsModeComponent : IComponent;
[UI, GenerateStateListener] public sealed class VillageReactionsSlotIndexComponent : IComponent { [PrimaryEntityIndex] public int Value; }
[UI, Unique] public sealed class VillageReactionsTotalCountComponent : IComponent { public int Value; }
[UI] public sealed class DestroyOnVisitVillageComponent : IComponent;
[UI] public sealed class VisitStrangerVillageComponent : IComponent;
[UI, ContextComponent]
public sealed class VisitVillageComponent : IComponent { public PlayerId PlayerId; public VillageId VillageId; public VillageType RequestVillageType; }
[UI] public sealed class VisitVillageConfigComponent : IComponent { public VillageId VillageId; }
[UI, ContextComponent, GenerateStateListener] public sealed class WorldmapUIComponent : IComponent { public MapId MapId; }
