/*
 * Decides which states are active when a screen must be open and may also have to show the
 * particular building, mission, night or survivor that the state is about.
 * StateActiveSystem.Execute first reads IsShown once, then calls IsFor with the query of a state,
 * and only if IsShown was true. Subclasses depend on that order: their IsFor reads components,
 * groups or fields that IsShown has just checked or filled. TimeSkipActiveSystem stands apart,
 * since it compares a chosen time with the goals of slider transitions.
 */
namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Marks the states of one type while their screens are shown. It asks for that in every frame, which costs a few
/// comparisons, and a state that is made while its screen is open is right at once.
/// </summary>
public abstract class StateActiveSystem(DioramaContexts contexts, UIStateType type) : IExecuteSystem
{
    protected UIContext UI => contexts.UI;
    protected CoreContext Core => contexts.Contexts.core;
    protected MetaContext Meta => contexts.Contexts.meta;
    /// <summary>
    /// Reads the flag that ScreensActiveSystem writes, not the screen itself. That system is listed
    /// first in StateActiveFeatures; a reader that ran before it would see the answer of the
    /// previous frame.
    /// </summary>
    protected bool IsDayShown => contexts.UIState.Screen(UIStateType.HUDDay).IsActive;

    /// <summary>Whether the screen is shown. This is asked once for all states of the type.</summary>
    protected abstract bool IsShown { get; }

    public void Execute()
    {
        // Read exactly once and before the loop, because some overrides look up an entity here and
        // keep it for the IsFor calls below.
        var isShown = IsShown;
        foreach (var state in contexts.UIState.GetEntitiesWithState(type))
        {
            // The && keeps IsFor from running while the screen is hidden. A state without a query
            // passes the default one, which suits types that leave IsFor at its base result of
            // true.
            if (!state.IsDestroy)
                state.IsActive =
                    isShown && IsFor(state.HasActiveStateQuery ? state.ActiveStateQuery.EntityQuery : default);
        }
    }

    /// <summary>Whether the screen shows the thing of that state.</summary>
    protected virtual bool IsFor(EntityQuery thing) => true;
}

/// <summary>Marks the choice of a builder, before or after one has been chosen.</summary>
public abstract class BuilderChoiceActiveSystem(
    DioramaContexts contexts,
    IUserAssignSurvivorService assignments,
    UIStateType type,
    bool isAssigned
) : StateActiveSystem(contexts, type)
{
    /// <summary>
    /// Set by IsShown and read by IsFor in the same run, so it must not be relied on outside
    /// Execute.
    /// </summary>
    UIEntity? assignment;

    protected override bool IsShown
    {
        // The two subclasses differ only in isAssigned. Once a builder is chosen,
        // IsAnySurvivorAssigned gives true, so AssignedBuilder is shown and AssignBuilder is not.
        // Without an active assignment neither is.
        get
        {
            assignment = assignments.TryGetEntityWithActiveAssignSurvivorInfo(UI);
            return assignment is not null && assignments.IsAnySurvivorAssigned(assignment, UI) == isAssigned;
        }
    }

    /// <summary>
    /// The kind of info on the assignment and the kind of query must fit together before ids are
    /// compared. A purchase is matched by template id, an upgrade or a gathering by building id,
    /// and any other pairing gives false.
    /// </summary>
    protected override bool IsFor(EntityQuery thing) =>
        (assignment, thing.queryType) switch
        {
            ({ HasUpgradeBuildingInfo: true }, QueryType.Building) =>
                assignment.UpgradeBuildingInfo.OptionalBuildingId.Equals(thing.entityIdQuery),
            ({ HasPurchaseBuildingInfo: true }, QueryType.PurchaseBuildingInfo) =>
                assignment.PurchaseBuildingInfo.TemplateId.Equals(thing.entityIdQuery),
            ({ HasGatherResourcesInfo: true }, QueryType.Building) => assignment.GatherResourcesInfo.BuildingId.Equals(
                thing.entityIdQuery
            ),
            _ => false,
        };
}

public sealed class AssignBuilderStateActiveSystem(DioramaContexts contexts, IUserAssignSurvivorService assignments)
    : BuilderChoiceActiveSystem(contexts, assignments, UIStateType.AssignBuilder, isAssigned: false);

public sealed class AssignedBuilderStateActiveSystem(DioramaContexts contexts, IUserAssignSurvivorService assignments)
    : BuilderChoiceActiveSystem(contexts, assignments, UIStateType.AssignedBuilder, isAssigned: true);

public sealed class ChooseConstructionPositionStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.ChooseConstructionPosition)
{
    readonly IGroup<CoreEntity> prototypes = contexts.Contexts.core.GetGroup(CoreMatcher.BuildingPrototype);

    protected override bool IsShown => !UI.IsWindowOpen && prototypes.count > 0;

    /// <summary>
    /// Only the first prototype is compared. First has something to return because IsShown has just
    /// found the group filled.
    /// </summary>
    protected override bool IsFor(EntityQuery thing) =>
        prototypes.First().BuildingPrototype.BuildingTemplateId.Equals(thing.entityIdQuery);
}

/// <summary>Marks the preparation of a mission, before or after somebody has been chosen for it.</summary>
public abstract class MissionPreparationActiveSystem(DioramaContexts contexts, UIStateType type, bool isAssigned)
    : StateActiveSystem(contexts, type)
{
    readonly IGroup<UIEntity> slots = contexts.UI.GetGroup(UIMatcher.AssignedSurvivorInfo);

    /// <summary>
    /// One filled slot is enough to count as assigned: with slots {empty, filled}, Any gives true
    /// and only the isAssigned: true variant is shown. With no slots at all, Any gives false, which
    /// counts as not assigned.
    /// </summary>
    protected override bool IsShown =>
        UI.HasMissionPreparationPopup
        && slots.Any(slot => !slot.AssignedSurvivorInfo.SurvivorId.IsEmpty()) == isAssigned;

    /// <summary>
    /// The popup holds an entity id while the state holds a mission id, so the entity is looked up
    /// to translate one into the other. If it is gone or has no mission, nothing matches.
    /// </summary>
    protected override bool IsFor(EntityQuery thing) =>
        Core.TryGetEntityWithId(UI.MissionPreparationPopup.missionEntityId) is { HasMission: true } mission
        && mission.Mission.MissionId.Equals(thing.entityIdQuery);
}

public sealed class AssignMissionSurvivorStateActiveSystem(DioramaContexts contexts)
    : MissionPreparationActiveSystem(contexts, UIStateType.AssignMissionSurvivor, isAssigned: false);

public sealed class AssignMissionSurvivorSurvivorBarStateActiveSystem(DioramaContexts contexts)
    : MissionPreparationActiveSystem(contexts, UIStateType.AssignMissionSurvivorSurvivorBar, isAssigned: false)
{
    /// <summary>
    /// Narrows the base condition, so hiding the survivor bar switches off this state while
    /// AssignMissionSurvivor can stay active.
    /// </summary>
    protected override bool IsShown => base.IsShown && !UI.IsSurvivorBarHidden;
}

public sealed class AssignedMissionSurvivorStateActiveSystem(DioramaContexts contexts)
    : MissionPreparationActiveSystem(contexts, UIStateType.AssignedMissionSurvivor, isAssigned: true);

public sealed class RushBuildingActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.RushBuildingMenu)
{
    protected override bool IsShown => UI.HasRushBuildingInfo;

    protected override bool IsFor(EntityQuery thing) => UI.RushBuildingInfo.BuildingId.Equals(thing.entityIdQuery);
}

public sealed class SelectedBuildingStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.SelectedBuilding)
{
    /// <summary>
    /// Selection lives on the building and not on a screen, so the whole decision falls to IsFor,
    /// which runs for each state that is not being destroyed.
    /// </summary>
    protected override bool IsShown => true;

    /// <summary>
    /// States of this type must carry a building id in their query, as the cast expects one. A
    /// building that is not found, or is not selected, gives false.
    /// </summary>
    protected override bool IsFor(EntityQuery thing) =>
        Core.TryGetEntityWithBuildingTemplate((BuildingId)thing.entityIdQuery!)
            is { IsBuilding: true, IsSelected: true };
}

public sealed class UpgradeBuildingStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.UpgradeBuildingMenu)
{
    UIEntity? upgrade;

    protected override bool IsShown
    {
        // The upgrade UI only names the id of the entity that carries the info. The lookup is
        // repeated in every run, and the screen counts as hidden if that entity is missing or has
        // lost its UpgradeBuildingInfo.
        get
        {
            upgrade = UI.HasUpgradeBuildingUI
                ? UI.TryGetEntityWithId(UI.UpgradeBuildingUI.UpgradeBuildingInfoEntityId)
                : null;
            return upgrade is { HasUpgradeBuildingInfo: true };
        }
    }

    /// <summary>
    /// The field cannot be null here, since IsFor is reached only after IsShown has matched it
    /// against a non-null pattern.
    /// </summary>
    protected override bool IsFor(EntityQuery thing) =>
        upgrade!.UpgradeBuildingInfo.OptionalBuildingId.Equals(thing.entityIdQuery);
}

public sealed class RushMissionStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.RushMissionMenu)
{
    /// <summary>
    /// The same flag makes ScreensActiveSystem switch MissionMenu off, so the menu below and this
    /// popup are not active together.
    /// </summary>
    protected override bool IsShown => UI.HasRushMissionInfo;

    protected override bool IsFor(EntityQuery thing) => UI.RushMissionInfo.MissionId.Equals(thing.entityIdQuery);
}

public sealed class CompleteMissionStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.CompleteMission)
{
    protected override bool IsShown => UI.HasFinishMissionInfo;

    protected override bool IsFor(EntityQuery thing) => UI.FinishMissionInfo.MissionId.Equals(thing.entityIdQuery);
}

public sealed class NightPreparationStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.NightPreparation)
{
    /// <summary>
    /// While this info exists, ScreensActiveSystem holds the campaign and survival night menus
    /// inactive, so the preparation takes over from them.
    /// </summary>
    protected override bool IsShown => UI.HasNightPreparationInfo;

    protected override bool IsFor(EntityQuery thing) =>
        UI.NightPreparationInfo.NightTemplateId.Equals(thing.entityIdQuery);
}

/// <summary>Marks the question about missing ammunition, for whose answer the start of a night waits.</summary>
public sealed class BuyNightAmmoStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.BuyAmmoForNight)
{
    readonly IGroup<ActionEntity> starts = contexts.Action.GetGroup(ActionMatcher.StartNightAction);

    /// <summary>
    /// Without a start action FirstOrDefault gives null, the pattern fails, and IsFor never reaches
    /// its call to First.
    /// </summary>
    protected override bool IsShown => starts.FirstOrDefault() is { IsRequireResourcesConfirmationAction: true };

    protected override bool IsFor(EntityQuery thing) =>
        starts.First().StartNightAction.nightTemplateId.Equals(thing.entityIdQuery);
}

public sealed class HudDaySurvivorBarActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.HUDDaySurvivorBar)
{
    /// <summary>
    /// Because IsDayShown is false while a tutorial guide is active, a guide switches off the bar's
    /// states too.
    /// </summary>
    protected override bool IsShown => UI is { IsWindowOpen: false, IsSurvivorBarHidden: false } && IsDayShown;
}

public sealed class SelectedSurvivorStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.SurvivorSelected)
{
    protected override bool IsShown => IsDayShown;

    protected override bool IsFor(EntityQuery thing) =>
        Core.TryGetEntityWithSurvivor((SurvivorId)thing.entityIdQuery!) is { IsSelected: true };
}

public abstract class AccountActiveSystem(DioramaContexts contexts, UIStateType type)
    : StateActiveSystem(contexts, type)
{
    /// <summary>
    /// Read only from IsFor, hence after IsShown was true. Overrides can therefore read the
    /// component or group whose presence their IsShown tests.
    /// </summary>
    protected abstract MetaEntityId Shown { get; }

    /// <summary>
    /// The state names a survivor by template id and the screen by meta entity id, so the template
    /// is resolved to its entity before the ids are compared. A template without an entity matches
    /// nothing.
    /// </summary>
    protected override bool IsFor(EntityQuery thing) =>
        Meta.TryGetEntityWithSurvivorTemplate((TemplateId)thing.entityIdQuery!) is { } survivor && survivor.id == Shown;
}

public sealed class SurvivorInfoStateActiveSystem(DioramaContexts contexts)
    : AccountActiveSystem(contexts, UIStateType.SurvivorInfoMenu)
{
    /// <summary>
    /// The level-up screen takes precedence: while it is open, SurvivorLevelUp is active in place
    /// of this state.
    /// </summary>
    protected override bool IsShown => UI is { HasSurvivorInfoMenu: true, IsLevelUpSurvivorScreen: false };
    protected override MetaEntityId Shown => UI.SurvivorInfoMenu.survivorEntityId;
}

public sealed class RushSurvivorLevelPopUpActiveSystem(DioramaContexts contexts)
    : AccountActiveSystem(contexts, UIStateType.RushSurvivorLevelPopUp)
{
    protected override bool IsShown => UI.HasConfirmRushLevelUpSurvivorPopup;
    protected override MetaEntityId Shown => UI.ConfirmRushLevelUpSurvivorPopup.playerSurvivorEntityId;
}

public sealed class SurvivorDetailsItemSelectedStateActiveSystem(DioramaContexts contexts)
    : AccountActiveSystem(contexts, UIStateType.SurvivorDetailsItemSelected)
{
    readonly IGroup<UIEntity> selected = contexts.UI.GetGroup(
        UIMatcher.AllOf(UIMatcher.Selected, UIMatcher.SurvivorDetailsItem, UIMatcher.DragDroppableInfo)
    );

    /// <summary>
    /// The group does not demand DragDroppableMetaInfo, so it is tested here before Shown reads it
    /// from the first selected item.
    /// </summary>
    protected override bool IsShown =>
        !UI.HasSurvivorInfoMenu && selected.FirstOrDefault() is { HasDragDroppableMetaInfo: true };
    protected override MetaEntityId Shown => selected.First().DragDroppableMetaInfo.MetaEntityId;
}

public sealed class SurvivorInfoWeaponSelectedActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.SelectedWeapon)
{
    protected override bool IsShown => UI.HasSurvivorInfoMenu;

    /// <summary>
    /// The checks go from the kind of id, to the survivor whose page is open, to the weapon. A
    /// weapon selected while another survivor's page is open therefore does not count.
    /// </summary>
    protected override bool IsFor(EntityQuery thing) =>
        thing.entityIdQuery is SelectWeaponDependency choice
        && Meta.TryGetEntityWithId(UI.SurvivorInfoMenu.survivorEntityId) is { HasSurvivorTemplate: true } survivor
        && survivor.SurvivorTemplate.TemplateId == choice.SurvivorTemplateId
        && Meta.TryGetEntityWithWeapon(choice.WeaponId) is { IsSelected: true };
}

/// <summary>
/// Marks the offer to skip time, unless it goes further than the hand asks for. That is the player's own idea, and no
/// hand presses him to take it.
/// </summary>
public sealed class TimeSkipActiveSystem(UIContext ui, CoreContext core, UIStateContext states) : IExecuteSystem
{
    /// <summary>Both shares are rounded, so whoever drags the sun exactly as far as asked can seem to have gone further.</summary>
    const float Rounding = 0.0005f;

    public void Execute()
    {
        // Infinity is greater than any finite goal, so a closed popup makes the comparison below
        // fail and the offers turn inactive without a branch of their own.
        var share = ui.TimeSkipPopupEntity is { IsUIMenuActive: true }
            ? ShareOfDay(ui.TimeSkipPopup.targetGameTime)
            : float.PositiveInfinity;
        foreach (var offer in states.GetEntitiesWithState(UIStateType.TimeSkipPopup))
        {
            // One slider transition leading to the offer with a goal far enough is sufficient. For
            // a goal of 0.5, a share of 0.5003 passes because the limit is 0.5005, while 0.501
            // does not. An offer without such a transition stays inactive.
            if (!offer.IsDestroy)
                offer.IsActive = states
                    .GetEntitiesWithTransitionTo(offer.id)
                    .Any(way =>
                        way.HasTransitionSliderAction && share <= way.TransitionSliderAction.EndGoal + Rounding
                    );
        }
    }

    /// <summary>
    /// Gives the position of a time between the day's offset and its maximum. With an offset of 100
    /// and a maximum of 1100, a time of 600 gives 500 / 1000 = 0.5. The maximum must lie above the
    /// offset, or the share has no meaning.
    /// </summary>
    float ShareOfDay(GameTime time)
    {
        var morning = core.GameTimeOffset.Value;
        return (float)(time.seconds - morning) / (core.MaxGameTime.Value.seconds - morning);
    }
}
