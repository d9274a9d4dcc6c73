namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Lets the hands lead to what a hint suggests. Nothing is locked meanwhile: it is advice, and ends when the player turns
/// to something else.
/// </summary>
static class HintedWay
{
    public static void Show(DioramaContexts contexts, TemplateId building, TemplateId trainee)
    {
        // A way that the player has asked for leads over the advice, and then goes on. A lesson doesn't.
        var quest = contexts.Contexts.meta.ActiveTutorialQuestEntity;
        if (quest is { IsGuideQuest: false } || TryFindGoal(contexts, building, trainee) is not { } goal)
            return;

        quest?.ReplaceQuestTargetTransition(goal.id);
        contexts.UIState.ReplaceTargetTransition(goal, newIsForcedTransition: false);
    }

    /// <summary>Returns the last step of the way to what is suggested: a building, or else somebody's training.</summary>
    public static UIStateEntity? TryFindGoal(DioramaContexts contexts, TemplateId building, TemplateId trainee) =>
        !building.IsEmpty() ? TryFindBuilding(contexts, building)
        : trainee.IsEmpty() ? null
        : contexts
            .UIState.GetEntitiesWithStateGroupQuery(StateGroupType.SurvivorUpgrade, trainee)
            .FirstOrDefault(step => step.HasTransitionStateChange);

    /// <summary>Whether the hands lead where no quest asks them to.</summary>
    public static bool IsShown(MetaContext meta, UIStateContext states) =>
        meta.ActiveTutorialQuestEntity is null
        && states is { TargetTransitionEntity: not null, ClickTutorialQuestTransitionEntity: null };

    static UIStateEntity? TryFindBuilding(DioramaContexts contexts, TemplateId building)
    {
        var (core, meta, states) = (contexts.Contexts.core, contexts.Contexts.meta, contexts.UIState);
        var upgraded = core.GetGroup(
                CoreMatcher.AllOf(
                    CoreMatcher.PlayerBuildingGroup,
                    CoreMatcher.BuildingTemplate,
                    CoreMatcher.NextUpgrade
                )
            )
            .FirstOrDefault(own =>
                meta.Balance.GetBuilding(own.BuildingTemplate.TemplateId).meta.upgradeTemplateId == building.value
            );
        var steps = upgraded is null
            ? states.GetEntitiesWithStateGroupQuery(StateGroupType.BuildingShopItem, building)
            : states.GetEntitiesWithStateGroupQuery(
                StateGroupType.UpgradeBuilding,
                upgraded.BuildingTemplate.BuildingId
            );
        return steps.FirstOrDefault(step => step.HasTransitionStateChange);
    }
}
