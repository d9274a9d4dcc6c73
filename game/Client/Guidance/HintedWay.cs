namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Lets the hands lead to what a hint suggests. Nothing is locked meanwhile, not even in a lesson: it is advice, and
/// ends when the player turns to something else.
/// </summary>
static class HintedWay
{
    public static void Show(DioramaContexts contexts, TemplateId building, TemplateId trainee)
    {
        if (TryFindGoal(contexts, building, trainee) is not { } goal)
            return;

        // A lesson, or a way that the player has asked for, leads over the advice, and then goes on.
        contexts.Contexts.meta.ActiveTutorialQuestEntity?.ReplaceQuestTargetTransition(goal.id);
        contexts.UIState.ReplaceTargetTransition(goal, newIsForcedTransition: false);
        contexts.UIState.TryUnsetHintedTransition();
        contexts.UIState.SetHintedTransition(goal);
    }

    /// <summary>Returns the last step of the way to an improvement.</summary>
    public static UIStateEntity? TryFindGoal(DioramaContexts contexts, Improvement improvement)
    {
        var (states, template) = (contexts.UIState, improvement.Template);
        return improvement.Kind switch
        {
            ImprovementKind.Building => TryFindBuilding(contexts, template),
            ImprovementKind.Toolbox => LastStep(StateGroupType.BuyVillageWorker, _ => true),
            ImprovementKind.Training => LastStep(StateGroupType.SurvivorUpgrade, key =>
                key is TemplateId id && id == template
            ),
            ImprovementKind.WeaponUpgrade => LastStep(StateGroupType.UpgradeWeapon, key =>
                key is UpgradableWeapon weapon && weapon.Owner == template
            ),
            _ => LastStep(StateGroupType.EquipWeapon, key =>
                key is SelectWeaponDependency choice && choice.SurvivorTemplateId == template
            ),
        };

        UIStateEntity? LastStep(StateGroupType group, Func<object, bool> isMeant) =>
            states
                .GetEntitiesWithStateGroup(group)
                .FirstOrDefault(step =>
                    step is { IsDestroy: false, HasTransitionStateChange: true } && isMeant(step.StateGroup.GroupObject)
                );
    }

    /// <summary>Returns the last step of the way to what is suggested: a building, or else somebody's training.</summary>
    public static UIStateEntity? TryFindGoal(DioramaContexts contexts, TemplateId building, TemplateId trainee) =>
        !building.IsEmpty() ? TryFindBuilding(contexts, building)
        : trainee.IsEmpty() ? null
        : TryFindGoal(contexts, new(ImprovementKind.Training, trainee, Costs.Empty));

    /// <summary>Whether the hands lead to what a hint has suggested.</summary>
    public static bool IsShown(UIStateContext states) =>
        states.HintedTransitionEntity is { HasTargetTransition: true, TargetTransition.IsForcedTransition: false };

    /// <summary>Returns the last step of the way to a new building or to the next level of one.</summary>
    public static UIStateEntity? TryFindBuilding(DioramaContexts contexts, TemplateId building)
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
