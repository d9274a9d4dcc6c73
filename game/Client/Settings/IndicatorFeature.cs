/*
 * Adds and removes badges as buildings, shop items and missions change. The systems hold no badge
 * state; they react to the core, UI and meta contexts and call the indicator service, which finds
 * a badge by its id. Building badges use the template id, and mission badges use the id built by
 * MissionIndicator. Removing a badge that does not exist does nothing, so the systems need not
 * check first.
 */
namespace Wrenfield.Dunmarrow.Diorama.Settings;

[Children(
    typeof(RemoveBuildingIndicatorOnPrototypeSystem),
    typeof(RemoveBuildingIndicatorOnNotBuildableSystem),
    typeof(AddMissionIndicatorSystem),
    typeof(IgnoreMissionIndicatorGroupSystem),
    typeof(RemoveMissionIndicatorOnPreparationSystem),
    typeof(RemoveMissionIndicatorOnRemovedSystem),
    typeof(SurvivorIndicatorFeature),
    typeof(QuestIndicatorFeature)
)]
public sealed partial class IndicatorFeature : Feature;

public static class MissionIndicator
{
    /// <summary>
    /// A mission id of 12 gives "MissionIndicator12". Adding, removing and comparing must all use
    /// this method, since badges are matched by the whole string.
    /// </summary>
    public static string IdOf(CoreEntity mission) => $"MissionIndicator{mission.Mission.MissionId.value}";
}

public sealed class RemoveBuildingIndicatorOnPrototypeSystem(CoreContext core, IIndicatorService indicators)
    : AddedSystem(core, CoreMatcher.BuildingPrototype)
{
    protected override void ExecuteOnEach(CoreEntity entity) =>
        indicators.RemoveIndicator(entity.BuildingPrototype.BuildingTemplateId.value);
}

public sealed class RemoveBuildingIndicatorOnNotBuildableSystem(UIContext ui, IIndicatorService indicators)
    : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    /// <summary>
    /// Selects shop items that lack Buildable, so a building that cannot be built does not keep its
    /// badge.
    /// </summary>
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.BuildingShopItem).NoneOf(UIMatcher.Buildable);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(UIEntity entity) =>
        indicators.RemoveIndicator(entity.BuildingShopItem.TemplateId.value);
}

public sealed class AddMissionIndicatorSystem(CoreContext core, IIndicatorService indicators)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Mission, CoreMatcher.NewMission))
{
    protected override void ExecuteOnEach(CoreEntity entity) =>
        indicators.AddIndicator(MissionIndicator.IdOf(entity), IndicatorType.Mission);
}

public sealed class IgnoreMissionIndicatorGroupSystem(UIContext ui, IIndicatorService indicators)
    : ChangeSystem(ui.CreateCollector(UIMatcher.MissionMenu.AddedOrRemoved()))
{
    /// <summary>
    /// Runs on closing as well as opening, so missions that turned up while the menu was open also
    /// leave the count.
    /// </summary>
    protected override void ExecuteOnce() => indicators.IgnoreAllIndicatorsInGroup(IndicatorType.Mission);
}

public sealed class RemoveMissionIndicatorOnPreparationSystem(
    UIContext ui,
    CoreContext core,
    IIndicatorService indicators
) : ChangeSystem(ui.CreateCollector(UIMatcher.MissionPreparationPopup.Added()))
{
    protected override void ExecuteOnce()
    {
        // The popup can be gone again by the time this runs. The pattern also rejects a null
        // entity and one without a mission.
        if (
            ui.HasMissionPreparationPopup
            && core.TryGetEntityWithId(ui.MissionPreparationPopup.missionEntityId) is { HasMission: true } mission
        )
            indicators.RemoveIndicator(MissionIndicator.IdOf(mission));
    }
}

public sealed class RemoveMissionIndicatorOnRemovedSystem(
    MetaContext meta,
    CoreContext core,
    PlayerSettingContext settings,
    IIndicatorService indicators
) : ChangeSystem(meta.CreateCollector(MetaMatcher.MissionSlot.Added()))
{
    protected override void ExecuteOnce()
    {
        // Ids of the missions that exist now. If only mission 1 is left while badges 1 and 2 are
        // stored, badge 2 is not in the set and is removed.
        var current = core.GetGroup(CoreMatcher.Mission).Select(MissionIndicator.IdOf).ToHashSet();
        foreach (var indicator in settings.GetEntitiesWithIndicator(IndicatorType.Mission))
        {
            if (!current.Contains(indicator.Indicator.IndicatorId))
                indicators.RemoveIndicator(indicator.Indicator.IndicatorId);
        }
    }
}
