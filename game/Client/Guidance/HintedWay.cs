namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Lets the hands lead to the building that a hint suggests. Nothing is locked meanwhile: it is advice, and ends when the
/// player turns to something else.
/// </summary>
static class HintedWay
{
    public static void Show(DioramaContexts contexts, TemplateId building)
    {
        var (core, meta, states) = (contexts.Contexts.core, contexts.Contexts.meta, contexts.UIState);
        if (meta.ActiveTutorialQuestEntity is { IsGuideQuest: false })
            return;

        meta.ActiveTutorialQuestEntity?.IsGuideQuest = false;
        meta.ActiveTutorialQuestEntity?.IsActiveTutorialQuest = false;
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
        // What stands at once needs no builder, so its way ends at the card in the shop.
        var isInstant = upgraded is null && meta.Balance.GetBuilding(building).meta.buildDurationSeconds == 0;
        if (
            steps.FirstOrDefault(step =>
                isInstant ? step.HasTransitionShopScrollToAction : step.HasTransitionStateChange
            ) is
            { } goal
        )
            states.ReplaceTargetTransition(goal, newIsForcedTransition: false);
    }

    /// <summary>Whether the hands lead where no quest asks them to.</summary>
    public static bool IsShown(MetaContext meta, UIStateContext states) =>
        meta.ActiveTutorialQuestEntity is null
        && states is { TargetTransitionEntity: not null, ClickTutorialQuestTransitionEntity: null };
}
