/*
 * Declares the requests to start, cancel and rush unit training and to start and rush upgrades.
 * All five types carry the same attributes, with generateFilter true for both message and command
 * handling, and add no fields of their own, so their data comes wholly from the args base classes.
 * A new unit request should match that attribute set unless it has reason to differ.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class CancelUnitTrainingMessageActionComponent : CancelUnitTrainingMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class RushFinishUnitTrainingMessageActionComponent : RushFinishUnitTrainingMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class RushUnitUpgradeMessageActionComponent : RushUnitUpgradeMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class StartUnitTrainingMessageActionComponent : StartUnitTrainingMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class StartUnitUpgradeMessageActionComponent : StartUnitUpgradeMessageArgs, IComponent;
