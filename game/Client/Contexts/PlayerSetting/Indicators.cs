/*
 * Keeps indicators as entities that are looked up by id or by type, and two context-wide counts
 * for new quests and new survivors.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[PlayerSetting, GenerateEventListener] public sealed class IgnoreIndicatorInGroupComponent : IComponent;
/// <summary>
/// An IndicatorId is a primary key and may belong to one entity only, while several indicators can
/// share an IndicatorType.
/// </summary>
[PlayerSetting, GenerateEventListener]
public sealed class IndicatorComponent : IComponent { [PrimaryEntityIndex] public string IndicatorId; [EntityIndex] public IndicatorType IndicatorType; }
[PlayerSetting, ContextComponent, GenerateStateListener] public sealed class NewQuestIndicatorComponent : IComponent { public int Count; }
[PlayerSetting, ContextComponent, GenerateStateListener] public sealed class NewSurvivorIndicatorComponent : IComponent { public int Count; }
