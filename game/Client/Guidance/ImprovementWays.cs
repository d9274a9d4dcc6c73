/*
 * Turns an improvement into the guidance step that would carry it out, by searching the UI states
 * for the group and key that belong to its kind. TryFind serves all kinds and hands buildings to
 * TryFindBuilding, which first has to tell an upgrade from a purchase. Both return null when no
 * such step exists at the moment, so callers must be ready for that.
 */
namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Finds the last step of the way to what makes a village stronger.</summary>
static class ImprovementWays
{
    public static UIStateEntity? TryFind(DioramaContexts contexts, Improvement improvement)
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

        // Only a step with a state change alters the game when taken, which marks it as the last
        // one. Keys are plain objects of a type that differs by group, so each test checks the
        // type before it compares.
        UIStateEntity? LastStep(StateGroupType group, Func<object, bool> isMeant) =>
            states
                .GetEntitiesWithStateGroup(group)
                .FirstOrDefault(step =>
                    step is { IsDestroy: false, HasTransitionStateChange: true } && isMeant(step.StateGroup.GroupObject)
                );
    }

    /// <summary>Returns the last step of the way to a new building or to the next level of one.</summary>
    public static UIStateEntity? TryFindBuilding(DioramaContexts contexts, TemplateId building)
    {
        var (core, meta, states) = (contexts.Contexts.core, contexts.Contexts.meta, contexts.UIState);
        // If a standing building upgrades into the wanted template, the way is its upgrade;
        // otherwise it is the shop. With a level 1 house whose next template is level 2, asking
        // for level 2 finds that house. One already being upgraded doesn't match.
        var upgraded = core.GetGroup(Improvements.UpgradableBuildings)
            .FirstOrDefault(own =>
                meta.Balance.GetBuilding(own.BuildingTemplate.TemplateId).meta.upgradeTemplateId == building.value
            );
        // The keys differ: a shop item is found by the wanted template, an upgrade by the id of
        // the building that stands now.
        var steps = upgraded is null
            ? states.GetEntitiesWithStateGroupQuery(StateGroupType.BuildingShopItem, building)
            : states.GetEntitiesWithStateGroupQuery(
                StateGroupType.UpgradeBuilding,
                upgraded.BuildingTemplate.BuildingId
            );
        return steps.FirstOrDefault(step => step.HasTransitionStateChange);
    }
}
