/*
 * Declares the data of moves between UI states. A transition names its two ends by entity id, and
 * further components carry the query of its action, its condition, its type or the change it
 * makes. There is no behaviour here, so whoever reads these components decides what they lead to.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// As a unique component it can sit on one entity of the context at a time.
/// </summary>
[UIState, Unique] public sealed class ActiveTransitionComponent : IComponent { public bool IsForcedTransition; }

/// <summary>
/// Unlike TransitionComponent, which has just the two ids, this also carries queries for the target
/// and its items.
/// </summary>
[UIState]
public sealed class BestBuildStatSurvivorTransitionComponent : IComponent
{
    public UIStateEntityId From;
    public UIStateEntityId To;
    public string FromQueryId;
    public UIQuery ToQuery;
    public UIQuery ItemQuery;
}

[UIState]
public sealed class BestIntelligenceStatSurvivorTransitionComponent : IComponent
{
    public UIStateEntityId From;
    public UIStateEntityId To;
    public string FromQueryId;
    public UIQuery ToQuery;
    public UIQuery ItemQuery;
}

[UIState, Unique] public sealed class ClickTutorialQuestTransitionComponent : IComponent;
[UIState, Unique] public sealed class TargetTransitionComponent : IComponent { public bool IsForcedTransition; }
/// <summary>
/// The query says which control is meant, so no reference to a control is held here.
/// </summary>
[UIState] public sealed class TransitionClickActionComponent : IComponent { public UIQuery Query; }
[UIState] public sealed class TransitionComponent : IComponent { public UIStateEntityId From; public UIStateEntityId To; }
[UIState] public sealed class TransitionConditionComponent : IComponent { public ITransitionCondition Value; }
[UIState]
public sealed class TransitionDragActionComponent : IComponent { public UIQuery QueryFromDrag; public UIQuery QueryToDrag; public UIQuery QueryDragItem; }
[UIState] public sealed class TransitionGameFieldFocusActionComponent : IComponent { public EntityQuery FocusTargetQuery; }
[UIState] public sealed class TransitionScrollActionComponent : IComponent { public UIQuery Query; }
[UIState] public sealed class TransitionShopScrollToActionComponent : IComponent { public TemplateId TargetScrollToTemplateId; }
[UIState] public sealed class TransitionSliderActionComponent : IComponent { public UIQuery QuerySlider; public float StartGoal; public float EndGoal; }
/// <summary>
/// The sorted index on Priority lets changes be read in the order of their priority without sorting
/// them first.
/// </summary>
[UIState] public sealed class TransitionStateChangeComponent : IComponent { public ITransitionStateChange Value; [SortedEntityIndex] public int Priority; }
[UIState] public sealed class TransitionTypeComponent : IComponent { [EntityIndex] public TransitionType TransitionType; }

/// <summary>Closes a window that the player has opened himself. No hand asks for that, and it locks nothing.</summary>
[UIState] public sealed class WayBackComponent : IComponent;
