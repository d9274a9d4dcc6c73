/*
 * Attaches costs to UI entities: the full costs, what remains of them, the difference, and flags
 * for whether they can be paid.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI] public sealed class ConfirmActionUIComponent : IComponent { public ActionEntityId ActionEntityId; }
[UI, GenerateStateListener] public sealed class RemainingBuyCostsComponent : IComponent { public Costs RemainingBuyCosts; }
[UI, GenerateStateListener] public sealed class UIAffordableComponent : IComponent;
/// <summary>
/// This flag is independent of UIAffordableComponent. An entity can carry either without the other,
/// so a change in costs or stock has to update both.
/// </summary>
[UI, GenerateStateListener] public sealed class UIAffordableUsingResourcesComponent : IComponent;
[UI, GenerateStateListener] public sealed class UICostsComponent : IComponent { public Costs Costs; }
[UI, GenerateStateListener] public sealed class UIRemainingCostsComponent : IComponent { public Costs RemainingCosts; }
[UI, GenerateStateListener] public sealed class UIRemainingCostsDifferenceComponent : IComponent { public Costs CostsDifference; }
