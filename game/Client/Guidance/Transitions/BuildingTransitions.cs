/*
 * Turns shop cards and buildings on the board into steps between UI states, each step with the
 * control to press. A system gives its base a group type and a matcher, KeyOf and Serves tell what
 * the steps belong to and which entities get them, and Create fills the StepSet. The step that
 * brings the result about also carries the change of the game state. Gathering, upgrading and
 * rushing a gather begin at the selected state of the building, the one that
 * CreateSelectBuildingTransitionsSystem leads to, and make no steps while it doesn't exist.
 */
using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Makes the steps from a card of the shop, over the building's place and its builder, to the site.
/// </summary>
public sealed class CreateBuildingShopItemTransitionsSystem(DioramaContexts contexts)
    : CreateTransitionsSystem<UIEntity>(
        contexts,
        StateGroupType.BuildingShopItem,
        contexts.UI,
        UIMatcher.BuildingShopItem
    )
{
    protected override object KeyOf(UIEntity card) => card.BuildingShopItem.TemplateId;

    /// <summary>
    /// Only decorations are left out; a card without any subcategory is served.
    /// </summary>
    protected override bool Serves(UIEntity card) =>
        card is not { HasShopMenuSubCategory: true, ShopMenuSubCategory.Type: ShopMenuSubCategory.Decoration };

    protected override void Create(UIEntity card, StepSet set)
    {
        var template = card.BuildingShopItem.TemplateId;
        // All three states are bound to the template, so the steps of two different cards don't
        // run into one another.
        var place = set.State(UIStateType.ChooseConstructionPosition, QueryType.BuildingPrototype, template);
        var assigned = set.State(UIStateType.AssignedBuilder, QueryType.PurchaseBuildingInfo, template);
        var assign = set.State(UIStateType.AssignBuilder, QueryType.PurchaseBuildingInfo, template);

        var pick = set.Step(States.Screen(UIStateType.ShopMenuHousing), place);
        pick.Click(
            "BuildMenuItemUI.BuildMenuItemRotate.Card_Active.button",
            QueryType.BuildingShopItem,
            template,
            IdentifierType.TemplateId
        );
        pick.AddTransitionShopScrollToAction(template);
        var building = Meta.Balance.GetBuilding(template);
        // Confirming the place leads to the same state as assigning a builder does. Which of the
        // two steps brings the construction about is settled below, by the balance values of the
        // building.
        var confirm = set.Step(place, assigned)
            .Click(StepExtensions.ConfirmPlace, QueryType.BuildingPrototype, template, IdentifierType.TemplateId);
        var begin = set.AssignBuilder(assign, assigned);
        // What stands at once needs no builder, so the way to it ends here.
        (BuildRules.IsInstant(building) ? confirm : begin).Changes(
            new TransitionGameStateAddConstruction(building.meta.buildingClass)
        );
    }
}

/// <summary>
/// Keys steps by the id of the single building, not by its kind, so two buildings of one class have
/// steps of their own. Further collectors can be handed on for systems that must react to more than
/// the matcher.
/// </summary>
public abstract class BuildingTransitionsSystem(
    DioramaContexts contexts,
    StateGroupType group,
    IMatcher<CoreEntity> matcher,
    params ICollector[] more
) : CreateTransitionsSystem<CoreEntity>(contexts, group, contexts.Contexts.core, matcher, more)
{
    /// <summary>A building that is taken away loses its template first, and leaves the group later.</summary>
    protected override bool Serves(CoreEntity building) => building.HasBuildingTemplate;

    /// <summary>
    /// Reads the template, and so relies on the condition that Serves checks.
    /// </summary>
    protected override object KeyOf(CoreEntity building) => building.BuildingTemplate.BuildingId;

    /// <summary>
    /// Only looks for the state and doesn't make it, unlike StepSet.State. The type and query must
    /// stay the same as those CreateSelectBuildingTransitionsSystem uses, or nothing is found and
    /// the callers make no steps.
    /// </summary>
    protected UIStateEntity? SelectedStateOf(CoreEntity building) =>
        States.TryGetEntityWithStateAndActiveStateQuery(
            UIStateType.SelectedBuilding,
            new(QueryType.Building, building.BuildingTemplate.BuildingId)
        );
}

/// <summary>
/// Makes the step for work that waits on the board to be accepted with one press. Work is paused when its builder was hurt,
/// and can't be accepted before somebody else has taken it over, even if its time was up.
/// </summary>
public abstract class FinishedWorkTransitionsSystem(
    DioramaContexts contexts,
    StateGroupType group,
    IMatcher<CoreEntity> matcher,
    string control,
    Func<CoreEntity, ITransitionStateChange> change
) : BuildingTransitionsSystem(contexts, group, matcher, Time(contexts))
{
    /// <summary>
    /// True while game time is frozen, as it is during a dynamic hint.
    /// </summary>
    protected override bool IsWaiting => Core.IsFreezeTime;

    protected override void Create(CoreEntity building, StepSet set)
    {
        var hud = States.Screen(UIStateType.HUDDay);
        var id = building.BuildingTemplate.BuildingId;
        // The step starts and ends on the day's screen, because the press opens nothing. What it
        // achieves shows only in the change.
        set.Step(hud, hud).ClickBuilding(control, id).LookAt(id).Changes(change(building));
    }
}

/// <summary>
/// A site under repair is left out even when its construction is finished. The change names the
/// class of the building, just as the one for starting a construction does, so the two can be
/// matched by kind.
/// </summary>
public sealed class CreateFinishConstructionTransitionsSystem(DioramaContexts contexts)
    : FinishedWorkTransitionsSystem(
        contexts,
        StateGroupType.FinishConstruction,
        CoreMatcher
            .AllOf(CoreMatcher.Construction, CoreMatcher.ConstructionFinished)
            .NoneOf(CoreMatcher.ConstructionPaused, CoreMatcher.Repair),
        "ConstructionUI.SurvivorSpotBone.Button_Layout.OkButton.button",
        building => new TransitionGameStateFinishConstruction(building.BuildingTemplate.BuildingClass)
    );

/// <summary>
/// Here the change names the one building by its id, since an upgrade belongs to that building and
/// not to its class.
/// </summary>
public sealed class CreateFinishUpgradeTransitionsSystem(DioramaContexts contexts)
    : FinishedWorkTransitionsSystem(
        contexts,
        StateGroupType.FinishUpgrade,
        CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.UpgradeFinished).NoneOf(CoreMatcher.UpgradePaused),
        "BuildingUpgradeUI.SurvivorSpotBone.Button_Layout.OkButton.button",
        building => new TransitionGameStateFinishUpgrade(building.BuildingTemplate.BuildingId)
    );

/// <summary>
/// The change carries no building, so the harvest of one gathering place counts like that of
/// another.
/// </summary>
public sealed class CreateFinishGatherTransitionsSystem(DioramaContexts contexts)
    : FinishedWorkTransitionsSystem(
        contexts,
        StateGroupType.FinishGather,
        CoreMatcher
            .AllOf(CoreMatcher.Building, CoreMatcher.GatherResourceFinished)
            .NoneOf(CoreMatcher.GatherResourcePaused),
        "GatherResourceUI.SurvivorSpotBone.Button_Layout.OkButton.button",
        _ => new TransitionGameStateFinishGatherBuilding()
    );

/// <summary>
/// Shares its conditions with CreateHarvestWithoutRoomTransitionsSystem except for
/// MaxIncomeCapReached, which this one forbids and that one demands. A ripe building therefore
/// falls under one of the two groups, and moves to the other when the cap is reached or there is
/// room again.
/// </summary>
public sealed class CreateHarvestBuildingTransitionsSystem(DioramaContexts contexts)
    : FinishedWorkTransitionsSystem(
        contexts,
        StateGroupType.HarvestBuilding,
        CoreMatcher
            .AllOf(CoreMatcher.Harvestable, CoreMatcher.Building, CoreMatcher.GrowingFinished)
            .NoneOf(CoreMatcher.MaxIncomeCapReached),
        Control,
        _ => new TransitionGameStateHarvestBuilding()
    )
{
    /// <summary>
    /// Both harvest systems press this button; only their groups differ.
    /// </summary>
    public const string Control = "HarvestableUI.UI_Object_Offset.UI_Object_Bone.SpotHarvestButton.button";
}

/// <summary>
/// Makes the same step for a harvest that the stores have no room for. Nobody is led to it, only to what makes room.
/// </summary>
public sealed class CreateHarvestWithoutRoomTransitionsSystem(DioramaContexts contexts)
    : FinishedWorkTransitionsSystem(
        contexts,
        StateGroupType.HarvestWithoutRoom,
        CoreMatcher.AllOf(
            CoreMatcher.Harvestable,
            CoreMatcher.Building,
            CoreMatcher.GrowingFinished,
            CoreMatcher.MaxIncomeCapReached
        ),
        CreateHarvestBuildingTransitionsSystem.Control,
        _ => new TransitionGameStateHarvestBuilding()
    );

/// <summary>
/// Either of the two selectable components will do; a building needn't have both.
/// </summary>
public sealed class CreateSelectBuildingTransitionsSystem(DioramaContexts contexts)
    : BuildingTransitionsSystem(
        contexts,
        StateGroupType.SelectableBuilding,
        CoreMatcher.AllOf(CoreMatcher.Building).AnyOf(CoreMatcher.Selectable, CoreMatcher.SelectableAtDay)
    )
{
    protected override void Create(CoreEntity building, StepSet set)
    {
        var id = building.BuildingTemplate.BuildingId;
        var selected = set.State(UIStateType.SelectedBuilding, QueryType.Building, id);
        // Selecting alters nothing in the game, so the step carries no change. Its value lies in
        // the state it leads to, from which the steps for gathering and upgrading go on.
        set.Step(States.Screen(UIStateType.HUDDay), selected).ClickBuilding("SimpleBuilding", id).LookAt(id);
    }
}

/// <summary>
/// Once gathering has begun the building no longer matches, and CreateRushGatherTransitionsSystem
/// or CreateFinishGatherTransitionsSystem takes over.
/// </summary>
public sealed class CreateGatherBuildingTransitionsSystem(DioramaContexts contexts)
    : BuildingTransitionsSystem(
        contexts,
        StateGroupType.GatherBuilding,
        CoreMatcher
            .AllOf(CoreMatcher.Building, CoreMatcher.GatherableResource, CoreMatcher.GatherableRequirementFulfilled)
            .NoneOf(CoreMatcher.BeingGathered)
    )
{
    protected override void Create(CoreEntity building, StepSet set)
    {
        // The way to the selected state is made by another system. Without that state these steps
        // would have no beginning.
        if (SelectedStateOf(building) is not { } selected)
            return;

        var id = building.BuildingTemplate.BuildingId;
        var assigned = set.State(UIStateType.AssignedBuilder, QueryType.Building, id);
        var assign = set.State(UIStateType.AssignBuilder, QueryType.Building, id);
        set.Step(selected, assign).Click("GatherableResourceUI.SurvivorSpotBone.GatherWoodButton.button");
        // Work starts when the builder is assigned and not when the button is pressed, so the
        // change sits on this last step.
        set.AssignBuilder(assign, assigned).Changes(new TransitionGameStateStartGatherBuilding());
    }
}

/// <summary>
/// Needs a further level to go to, and leaves out a building whose upgrade is already under way.
/// </summary>
public sealed class CreateUpgradeBuildingTransitionsSystem(DioramaContexts contexts)
    : BuildingTransitionsSystem(
        contexts,
        StateGroupType.UpgradeBuilding,
        CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.NextUpgrade).NoneOf(CoreMatcher.Upgrade)
    )
{
    protected override void Create(CoreEntity building, StepSet set)
    {
        if (SelectedStateOf(building) is not { } selected)
            return;

        var id = building.BuildingTemplate.BuildingId;
        var menu = set.State(UIStateType.UpgradeBuildingMenu, QueryType.Building, id);
        var assigned = set.State(UIStateType.AssignedBuilder, QueryType.Building, id);
        var assign = set.State(UIStateType.AssignBuilder, QueryType.Building, id);
        set.Step(selected, menu).Click("BuildingUI.UI_Object_Offset.UI_Object_Bone.UpgradeButton.button");
        // Leads straight to the assigned state, as an instant upgrade needs no builder.
        var confirm = set.Step(menu, assigned).Click("BuildingUpgrade_PopUp.Panel_Resize.Button_Build.button");
        var begin = set.AssignBuilder(assign, assigned);
        // What counts is the building it will become, not the one that stands. If the next level
        // is instant, confirming in the menu carries the change; otherwise assigning the builder
        // does. The change itself names the building by its present id.
        var next = Meta.Balance.GetBuilding(building.NextUpgrade.NextBuildingTemplateId);
        (BuildRules.IsInstant(next) ? confirm : begin).Changes(new TransitionGameStateStartUpgrade(id));
    }
}

/// <summary>Makes the steps for work that gems can finish, from the card of the survivor who does it.</summary>
public abstract class RushBuildingTransitionsSystem(
    DioramaContexts contexts,
    StateGroupType group,
    IMatcher<CoreEntity> matcher,
    Func<CoreEntity, ITransitionStateChange> change
) : BuildingTransitionsSystem(contexts, group, matcher, Time(contexts))
{
    /// <summary>
    /// Frozen game time counts as waiting here too, as for finished work.
    /// </summary>
    protected override bool IsWaiting => Core.IsFreezeTime;

    protected override void Create(CoreEntity building, StepSet set) => CreateRush(building, set);

    /// <summary>
    /// Makes the way from the survivor bar into the menu and from there back to the day's screen.
    /// The menu's state is returned so that a subclass can add another way into it.
    /// </summary>
    protected UIStateEntity CreateRush(CoreEntity building, StepSet set)
    {
        var menu = set.State(UIStateType.RushBuildingMenu, QueryType.Building, building.BuildingTemplate.BuildingId);
        // Reads the assigned survivor without a check, so each matcher given to this class has to
        // demand AssignedSurvivor.
        set.Step(States.Screen(UIStateType.HUDDaySurvivorBar), menu).ClickRush(building.AssignedSurvivor.SurvivorId);
        set.Step(menu, States.Screen(UIStateType.HUDDay))
            .Click("RushBuilding_PopUp.Panel_Resize.Button_Rush.button")
            .Changes(change(building));
        return menu;
    }
}

/// <summary>
/// Carries the same kind of change as accepting a finished construction by hand, so whatever looks
/// for that result can find it by either way.
/// </summary>
public sealed class CreateRushConstructionTransitionsSystem(DioramaContexts contexts)
    : RushBuildingTransitionsSystem(
        contexts,
        StateGroupType.RushConstruction,
        RunningWork.Construction,
        building => new TransitionGameStateFinishConstruction(building.BuildingTemplate.BuildingClass)
    );

public sealed class CreateRushUpgradeTransitionsSystem(DioramaContexts contexts)
    : RushBuildingTransitionsSystem(
        contexts,
        StateGroupType.RushUpgrade,
        RunningWork.Upgrade,
        building => new TransitionGameStateFinishUpgrade(building.BuildingTemplate.BuildingId)
    );

/// <summary>
/// Paused work is left out along with finished work, so the steps exist only while somebody is
/// gathering.
/// </summary>
public sealed class CreateRushGatherTransitionsSystem(DioramaContexts contexts)
    : RushBuildingTransitionsSystem(
        contexts,
        StateGroupType.RushGather,
        CoreMatcher
            .AllOf(CoreMatcher.BeingGathered, CoreMatcher.AssignedSurvivor, CoreMatcher.Building)
            .NoneOf(CoreMatcher.GatherResourceFinished, CoreMatcher.GatherResourcePaused),
        _ => new TransitionGameStateFinishGatherBuilding()
    )
{
    protected override void Create(CoreEntity building, StepSet set)
    {
        // Gives the menu a second entrance, from the selected building. CreateRush is called only
        // inside this condition, so without a selected state the way over the survivor's card
        // isn't made either.
        if (SelectedStateOf(building) is { } selected)
            set.Step(selected, CreateRush(building, set))
                .ClickBuilding(
                    "GatherableResourceUI.SurvivorSpotBone.RushBuildingButton.button",
                    building.BuildingTemplate.BuildingId
                );
    }
}

/// <summary>
/// Matchers for work that is still running. Finished work is excluded here and demanded by the
/// finishing systems, so a building is offered for rushing or for accepting, but not for both.
/// </summary>
static class RunningWork
{
    /// <summary>
    /// The survivor is demanded because the rush steps start from his card.
    /// </summary>
    public static readonly IMatcher<CoreEntity> Construction = CoreMatcher
        .AllOf(CoreMatcher.Construction, CoreMatcher.AssignedSurvivor)
        .NoneOf(CoreMatcher.ConstructionFinished, CoreMatcher.ConstructionPaused);

    public static readonly IMatcher<CoreEntity> Upgrade = CoreMatcher
        .AllOf(CoreMatcher.Building, CoreMatcher.Upgrade, CoreMatcher.AssignedSurvivor)
        .NoneOf(CoreMatcher.UpgradeFinished, CoreMatcher.UpgradePaused);

    /// <summary>
    /// Asks for no assigned survivor, unlike the two above, so a user of this matcher can't count
    /// on that component.
    /// </summary>
    public static readonly IMatcher<CoreEntity> Mission = CoreMatcher
        .AllOf(CoreMatcher.Mission, CoreMatcher.ActiveMission)
        .NoneOf(CoreMatcher.MissionFinished);
}
