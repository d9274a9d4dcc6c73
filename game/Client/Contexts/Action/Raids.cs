/*
 * Declares raid actions, from looking for a match to spawning units and ending the raid.
 * FindMatchMessageActionComponent carries the message payload, while TryFindMatchActionComponent
 * is a separate request holding just a flag.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(generateFilter: false), ActionButton] public sealed class CanBeAttackedMessageActionComponent : CanBeAttackedMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true)] public sealed class FindMatchMessageActionComponent : FindMatchMessageArgs, IComponent;
[Action] public sealed class OpenRaidMenuActionComponent : IComponent;
[Action] public sealed class EndRaidActionComponent : IComponent;
[Action] public sealed class SpawnRaidUnitActionComponent : IComponent { public Vector2 Position; }
/// <summary>
/// Reroll is false unless set, so a plain search needs no extra data.
/// </summary>
[Action] public sealed class TryFindMatchActionComponent : IComponent { public bool Reroll; }
[Action] public sealed class ToggleFogOfWarActionComponent : IComponent { public bool Value; }
