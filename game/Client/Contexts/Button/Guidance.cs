/*
 * Describes what the player is guided to: UI elements in focus, hands that drag sliders and hands
 * for tutorials. A target is either named directly by its IInteractableUIId or searched for with a
 * UIQuery, in which case EntityQueryFoundComponent ties the id of the query to the UI id found for
 * it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Button] public sealed class FocusGuideTriggeredComponent : IComponent { [PrimaryEntityIndex] public string GuideLocaText; }

/// <summary>
/// Has the same goals as SliderDragHandTargetComponent, but its primary index on the target allows
/// one drag hand for each slider.
/// </summary>
[Button]
public sealed class SliderDragHandComponent : IComponent
{
    [PrimaryEntityIndex] public IInteractableUIId TargetInteractableUIId;
    public float StartGoal;
    public float EndGoal;
}

[Button, GenerateStateListener] public sealed class SliderDragHandTargetComponent : IComponent { public float StartGoal; public float EndGoal; }
[Button] public sealed class EntityQueryComponent : IComponent { public UIQuery Query; }
/// <summary>
/// The primary index on QueryId allows one result for each query, so a query stands for a single UI
/// id at a time.
/// </summary>
[Button] public sealed class EntityQueryFoundComponent : IComponent { [PrimaryEntityIndex] public ButtonEntityId QueryId; public IInteractableUIId UIId; }
[Button] public sealed class SliderDragHandQueryComponent : IComponent { public float StartGoal; public float EndGoal; }
[Button] public sealed class TransitionFocusQueryComponent : IComponent { [EntityIndex] public UIStateEntityId TransitionEntityId; }
/// <summary>
/// A drag needs two queries, and each names the other: this one holds the id of the query for the
/// end, and TutorialDragHandToQueryComponent holds the id of the query for the start.
/// </summary>
[Button] public sealed class TutorialDragHandFromQueryComponent : IComponent { public ButtonEntityId ToDragQueryId; }
[Button] public sealed class TutorialDragHandToQueryComponent : IComponent { public ButtonEntityId FromDragQueryId; }
[Button] public sealed class TutorialHandQueryComponent : IComponent;
[Button] public sealed class UIFocusComponent : IComponent { [EntityIndex] public IInteractableUIId ID; }
[Button] public sealed class UIFocusQueryComponent : IComponent;
[Button, Unique] public sealed class ClickFindRaidMatchComponent : IComponent;
[Button, Unique] public sealed class ClickUnitShopComponent : IComponent;
