/*
 * Keeps the player's progress through stories as data on Meta entities, with no logic of its own.
 * Entities are tied together by id rather than by reference: days and day packs name their story,
 * and parts of a day name their day pack. Empty components are flags whose presence is the whole
 * state.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, GenerateStateListener, View(1, false)] public sealed class CurrentDayComponent : IComponent;
/// <summary>
/// StoryEntityId is indexed and Index is not, so finding one day means fetching the story's days
/// and comparing Index.
/// </summary>
[Meta, GenerateStateListener, View(1, false)]
public sealed class DayOfStoryComponent : IComponent { [EntityIndex] public MetaEntityId StoryEntityId; public int Index; }
[Meta, GenerateStateListener, GenerateEventListener] public sealed class DayPackComponent : IComponent { public MetaEntityId StoryEntityId; public int Index; }
[Meta, GenerateStateListener, View(1, true)] public sealed class DayPlayerComponent : IComponent { [EntityIndex] public MetaEntityId PlayerEntityId; }
[Meta, GenerateStateListener, View(1, false)] public sealed class DayTemplateIdComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }
[Meta, GenerateStateListener, View(1, false)] public sealed class DayUnlockedComponent : IComponent;
[Meta, GenerateStateListener, View(1, false)] public sealed class MilestoneComponent : IComponent;
[Meta, GenerateAnyStateListener]
public sealed class PartOfDayPackComponent : IComponent { [EntityIndex] public MetaEntityId DayPackEntityId; public int Index; }
/// <summary>
/// Unique allows one holder at a time, so selecting another story means taking the flag off the
/// present one.
/// </summary>
[Meta, Unique, GenerateAnyStateListener] public sealed class SelectedStoryComponent : IComponent;
[Meta, GenerateStateListener, View(1, false)] public sealed class StarCountComponent : IComponent { public int Value; }
[Meta] public sealed class StoryTemplateIdComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }
[Meta, GenerateStateListener] public sealed class TotalStarCountComponent : IComponent { public int Current; public int Max; }
