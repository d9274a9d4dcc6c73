namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(true), SimpleCommandAction(true), ActionButton]
public sealed class CancelUnitTrainingMessageActionComponent : CancelUnitTrainingMessageArgs, IComponent;
[Action, SimpleMessageAction(true), SimpleCommandAction(true), ActionButton]
public sealed class RushFinishUnitTrainingMessageActionComponent : RushFinishUnitTrainingMessageArgs, IComponent;
[Action, SimpleMessageAction(true), SimpleCommandAction(true), ActionButton]
public sealed class RushUnitUpgradeMessageActionComponent : RushUnitUpgradeMessageArgs, IComponent;
[Action, SimpleMessageAction(true), SimpleCommandAction(true), ActionButton]
public sealed class StartUnitTrainingMessageActionComponent : StartUnitTrainingMessageArgs, IComponent;
[Action, SimpleMessageAction(true), SimpleCommandAction(true), ActionButton]
public sealed class StartUnitUpgradeMessageActionComponent : StartUnitUpgradeMessageArgs, IComponent;
