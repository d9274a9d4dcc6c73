/*
 * Turns queries for things in the game into the UI ids of their controls, and then points the
 * player to them. ResolveEntityQueriesSystem looks for each open query's thing and puts the answer
 * on a new entity with EntityQueryFound, which holds the query's id. That component sets off the
 * other two systems: one makes click hands, the other drag hands, focus and slider hands, as the
 * marks on the query ask. What they make is linked to the query by a dependency.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Finds the controls that the guidance asks for by name, and gives them their hands and locks.</summary>
[Children(typeof(ResolveEntityQueriesSystem), typeof(CreateTutorialHandSystem), typeof(FollowEntityQueryFoundSystem))]
public sealed partial class EntityQueryFeature : Feature;

/// <summary>A query whose thing isn't there yet stays open, and is asked again in the next frame.</summary>
public sealed class ResolveEntityQueriesSystem(DioramaContexts contexts) : IExecuteSystem
{
    /// <summary>
    /// A query that is marked for destruction leaves this group, so nothing more is looked up for
    /// it.
    /// </summary>
    readonly IGroup<ButtonEntity> queries = contexts.Button.GetGroup(
        ButtonMatcher.AllOf(ButtonMatcher.EntityQuery).NoneOf(ButtonMatcher.Destroy)
    );
    readonly IGroup<ButtonEntity> controls = contexts.Button.GetGroup(ButtonMatcher.InteractableUI);
    readonly CoreContext core = contexts.Contexts.core;
    readonly MetaContext meta = contexts.Contexts.meta;

    public void Execute()
    {
        foreach (var query in queries)
        {
            // The first check keeps it to one answer for each query, and spares the search once
            // there is one. A null from Find leaves the query as it is for the next run.
            if (
                contexts.Button.TryGetEntityWithEntityQueryFound(query.id) is not null
                || Find(query.EntityQuery.Query) is not { } control
            )
                continue;

            // The answer goes on an entity of its own, so the group that is being walked doesn't
            // change.
            var found = contexts.Button.CreateEntity();
            found.AddEntityQueryFound(query.id, control);
            found.AddDependency(query.id);
        }
    }

    /// <summary>
    /// The type of the query decides what its key must be, and a key that doesn't fit makes the
    /// cast throw instead of giving null. Apart from QueryType.None, which looks up a control by
    /// the query's id, it is enough that the entity exists: its id is wrapped without a look at
    /// whether a control is there.
    /// </summary>
    IInteractableUIId? Find(UIQuery query)
    {
        var id = query.entityQuery;
        // Some kinds take two sorts of key. A MissionId means that one mission, while another key
        // is compared with the template ids and the first match wins. A weapon takes two steps:
        // its entity in the meta context gives the id by which the bar item is found.
        return query.queryType switch
        {
            QueryType.None => contexts.Button.FindControl(query.id)?.InteractableUI.ID,
            QueryType.Building => Of(core.TryGetEntityWithBuildingTemplate((BuildingId)id!)),
            QueryType.PartOfBuilding => Of(core.GetEntitiesWithPartOfBuilding((BuildingId)id!).FirstOrDefault()),
            QueryType.BuildingPrototype => Of(
                core.GetGroup(CoreMatcher.BuildingPrototype)
                    .FirstOrDefault(site => IsBuilding(site.BuildingPrototype.BuildingTemplateId))
            ),
            QueryType.BuildingShopItem => Of(
                contexts
                    .UI.GetGroup(UIMatcher.BuildingShopItem)
                    .FirstOrDefault(card => IsBuilding(card.BuildingShopItem.TemplateId))
            ),
            QueryType.ShopMenuCategory => Of(
                contexts.UI.TryGetEntityWithShopMenuCategoryItem((ShopMenuCategoryItemType)id!)
            ),
            QueryType.Survivor => Of(core.TryGetEntityWithSurvivor((SurvivorId)id!)),
            QueryType.MetaSurvivor => Of(meta.TryGetEntityWithSurvivorTemplate((TemplateId)id!)),
            QueryType.Mission => Of(
                id is MissionId mission
                    ? core.TryGetEntityWithMission(mission)
                    : core.GetGroup(CoreMatcher.Mission)
                        .FirstOrDefault(other => other.Mission.MissionTemplateId.Equals(id))
            ),
            QueryType.Night => Of(meta.TryGetEntityWithDayTemplateId((TemplateId)id!)),
            QueryType.WeaponBarItem => Of(
                meta.TryGetEntityWithWeapon((WeaponId)id!) is { } weapon
                    ? contexts.UI.TryGetEntityWithSurvivorDetailsWeaponBarItemTarget(weapon.id)
                    : null
            ),
            QueryType.Quest => Of(
                id is QuestId quest
                    ? meta.TryGetEntityWithQuest(quest)
                    : meta.TryGetEntityWithQuestTemplateId((TemplateId)id!)
            ),
            _ => null,
        };

        // A BuildingClass fits any template of that class, and any other key has to equal the
        // template id itself.
        bool IsBuilding(TemplateId template) =>
            id is BuildingClass kind
                ? meta.Balance.GetBuilding(template).meta.buildingClass == kind
                : template.Equals(id);

        // Null passes through, so that a missing thing leaves the query open.
        IInteractableUIId? Of<TId>(IdEntity<TId>? thing)
            where TId : struct, IEntityId<TId> =>
            thing is null ? null : new EntityInteractableUIId<TId>(query.id, thing.id);
    }
}

/// <summary>
/// Makes the hands for controls that have been found. A query can be marked for a hand before or after that.
/// </summary>
public sealed class CreateTutorialHandSystem(ButtonContext buttons, UIContext ui)
    : ChangeSystem(
        buttons.CreateCollector(ButtonMatcher.EntityQueryFound.Added(), ButtonMatcher.TutorialHandQuery.Added())
    )
{
    readonly IGroup<ButtonEntity> queries = buttons.GetGroup(
        ButtonMatcher.AllOf(ButtonMatcher.TutorialHandQuery).NoneOf(ButtonMatcher.Destroy)
    );
    readonly IGroup<UIEntity> hands = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.TutorialClickHand, UIMatcher.ButtonDependency)
    );

    protected override void ExecuteOnce()
    {
        // Goes over all marked queries and not just the changed ones, because either the mark or
        // the answer may come last. If a query is marked first and found later, the first run
        // skips it and the second makes its hand.
        foreach (var query in queries)
        {
            if (
                buttons.TryGetEntityWithEntityQueryFound(query.id) is not { } found
                || hands.Any(hand => hand.ButtonDependency.ParentEntityId == query.id)
            )
                continue;

            var hand = ui.CreateEntity();
            hand.AddTutorialClickHand(found.EntityQueryFound.UIId);
            // The hand is a UI entity and the query a button entity, hence this kind of link. The
            // check above also relies on it to avoid a second hand.
            hand.AddButtonDependency(query.id);
        }
    }
}

/// <summary>
/// Acts on each answer by the marks that its query bears. Only EntityQueryFound is matched, so the
/// marks have to be on the query by the time its answer is handled.
/// </summary>
public sealed class FollowEntityQueryFoundSystem(ButtonContext buttons, UIContext ui)
    : EntityReactiveSystem<ButtonEntity, ButtonContext>(buttons)
{
    protected override IMatcher<ButtonEntity> Matcher => ButtonMatcher.EntityQueryFound;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(ButtonEntity found)
    {
        var query = context.GetEntityWithId(found.EntityQueryFound.QueryId);
        var control = found.EntityQueryFound.UIId;
        // A drag needs both ends. If the other one hasn't been found, nothing is made now, and it
        // is left to that query's own answer. So each of the two queries needs a mark that names
        // the other, or the hand would depend on which is found last.
        if (query.HasTutorialDragHandFromQuery && FoundFor(query.TutorialDragHandFromQuery.ToDragQueryId) is { } end)
            CreateDragHand(control, end);
        else if (
            query.HasTutorialDragHandToQuery && FoundFor(query.TutorialDragHandToQuery.FromDragQueryId) is { } start
        )
            CreateDragHand(start, control);
        if (query.IsUIFocusQuery)
        {
            var focus = context.CreateEntity();
            focus.AddUIFocus(control);
            focus.AddDependency(query.id);
        }
        if (query.HasSliderDragHandQuery)
        {
            // The step before may have led to the same slider, and its hand goes only at the end of the frame.
            context.TryGetEntityWithSliderDragHand(control)?.RemoveSliderDragHand();
            var slide = context.CreateEntity();
            slide.AddSliderDragHand(control, query.SliderDragHandQuery.StartGoal, query.SliderDragHandQuery.EndGoal);
            slide.AddDependency(query.id);
        }

        // Both ends of the drag can be found in one frame. The hand is made with the first of them, and not again with
        // the second.
        void CreateDragHand(IInteractableUIId from, IInteractableUIId to)
        {
            // A hand that is already marked for destruction doesn't count, so a new one can be
            // made for the same two ends while the old one is still there.
            if (
                ui.GetGroup(UIMatcher.FromToAnimateIds)
                    .Any(hand =>
                        !hand.IsDestroy
                        && Equals(hand.FromToAnimateIds.FromEntityId, from)
                        && Equals(hand.FromToAnimateIds.ToEntityId, to)
                    )
            )
                return;

            var hand = ui.CreateEntity();
            hand.AddFromToAnimateIds(from, to);
            hand.IsTutorialDragHandTarget = true;
            // The hand is tied to the query being handled, be it the start or the end of the drag.
            hand.AddButtonDependency(query.id);
        }
    }

    IInteractableUIId? FoundFor(ButtonEntityId query) =>
        context.TryGetEntityWithEntityQueryFound(query)?.EntityQueryFound.UIId;
}
