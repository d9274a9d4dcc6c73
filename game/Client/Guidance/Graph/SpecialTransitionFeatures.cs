/*
 * Keeps the drag of marked steps on the most skilled survivor who is available, one system by
 * build speed and the other by intelligence. Each runs when its group of survivors changes or a
 * marked step appears, picks one survivor with BestBy and passes him to Update for every marked
 * step. With nobody available, the steps lose their transition until somebody is.
 */
namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Drags begin at the survivor who is best for the work and free.</summary>
[Children(
    typeof(UpdateBestBuildStatSurvivorTransitionSystem),
    typeof(UpdateBestIntelligenceStatSurvivorTransitionSystem)
)]
public sealed partial class SpecialTransitionFeatures : Feature;

public abstract class BestSurvivorTransitionSystem(DioramaContexts contexts)
    : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    /// <summary>
    /// MaxBy keeps the first of equals, so after Reverse the last in group order wins: with skills
    /// 3, 5 and 5, the third survivor is chosen. Returns null if nobody is available. The status is
    /// read unchecked, so callers must pass only survivors that have one.
    /// </summary>
    protected CoreEntity? BestBy(IEnumerable<CoreEntity> survivors, Func<CoreEntity, float> skill) =>
        survivors
            .Where(survivor => survivor.SurvivorStatus.Value == SurvivorStatusType.Available)
            .Reverse()
            .MaxBy(skill);

    protected static void Update(
        UIStateEntity step,
        CoreEntity? survivor,
        (UIStateEntityId From, UIStateEntityId To, string Card, UIQuery Slot, UIQuery Dragged) template
    )
    {
        // With nobody to drag, the step loses both its drag and its transition. Each is checked
        // first, as an earlier run may have removed them already.
        if (survivor is null)
        {
            if (step.HasTransitionDragAction)
                step.RemoveTransitionDragAction();
            if (step.HasTransition)
                step.RemoveTransition();
            return;
        }

        var card = new UIQuery(
            template.Card,
            QueryType.Survivor,
            survivor.Survivor.SurvivorId,
            IdentifierType.SurvivorId
        );
        // The card holds the survivor's id, so an equal card means the same survivor is still
        // best. The step is then left untouched, and nothing that watches it is stirred for no
        // reason.
        if (step.HasTransitionDragAction && step.TransitionDragAction.QueryFromDrag == card)
            return;
        step.ReplaceTransition(template.From, template.To);
        step.ReplaceTransitionDragAction(card, template.Slot, template.Dragged);
    }
}

public sealed class UpdateBestBuildStatSurvivorTransitionSystem(DioramaContexts contexts)
    : BestSurvivorTransitionSystem(contexts)
{
    static readonly IMatcher<CoreEntity> Builders = CoreMatcher.AllOf(
        CoreMatcher.Survivor,
        CoreMatcher.BuildSpeed,
        CoreMatcher.SurvivorStatus
    );

    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.Contexts.core.CreateCollector(Builders.AddedOrRemoved()),
            contexts.UIState.CreateCollector(UIStateMatcher.BestBuildStatSurvivorTransition.Added()),
        ];

    protected override void ExecuteOnce()
    {
        var best = BestBy(contexts.Contexts.core.GetGroup(Builders), survivor => survivor.BuildSpeed.Value);
        foreach (var step in contexts.UIState.GetGroup(UIStateMatcher.BestBuildStatSurvivorTransition))
        {
            // Update never removes this component, so the ends and queries kept in it can restore
            // the transition when somebody is free again.
            var way = step.BestBuildStatSurvivorTransition;
            Update(step, best, (way.From, way.To, way.FromQueryId, way.ToQuery, way.ItemQuery));
        }
    }
}

public sealed class UpdateBestIntelligenceStatSurvivorTransitionSystem(DioramaContexts contexts)
    : BestSurvivorTransitionSystem(contexts)
{
    static readonly IMatcher<CoreEntity> Scouts = CoreMatcher
        .AllOf(CoreMatcher.Survivor, CoreMatcher.ActiveSurvivor, CoreMatcher.SurvivorStatus)
        .NoneOf(CoreMatcher.StrangerSurvivor);

    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.Contexts.core.CreateCollector(Scouts.AddedOrRemoved()),
            contexts.UIState.CreateCollector(UIStateMatcher.BestIntelligenceStatSurvivorTransition.Added()),
        ];

    protected override void ExecuteOnce()
    {
        var meta = contexts.Contexts.meta;
        // The stat lies on the meta account. A survivor without an account or stat counts as 0 but
        // stays in the choice, so he can still be picked if nobody available has more.
        var best = BestBy(contexts.Contexts.core.GetGroup(Scouts), survivor =>
            meta.AccountOf(survivor) is { HasSurvivorIntelligenceStat: true } account
                ? account.SurvivorIntelligenceStat.Value
                : 0
        );
        foreach (var step in contexts.UIState.GetGroup(UIStateMatcher.BestIntelligenceStatSurvivorTransition))
        {
            var way = step.BestIntelligenceStatSurvivorTransition;
            Update(step, best, (way.From, way.To, way.FromQueryId, way.ToQuery, way.ItemQuery));
        }
    }
}
