using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Makes the states and steps that one thing of the game adds to the graph. They go together.</summary>
public readonly record struct StepSet(UIStateContext States, StateGroupType Group, object Key)
{
    public UIStateEntity State(UIStateType type, QueryType queryType = QueryType.None, object? id = null)
    {
        var state = GenerateAllUIStateNodesSystem.CreateState(type, States);
        if (id is not null)
            state.AddActiveStateQuery(new(queryType, id));
        state.AddStateGroup(Group, Key);
        return state;
    }

    public UIStateEntity Step(UIStateEntity from, UIStateEntity to)
    {
        var step = States.CreateEntity();
        step.AddTransition(from.id, to.id);
        step.AddStateGroup(Group, Key);
        return step;
    }

    /// <summary>
    /// Adds the steps in which the best builder who is free is dragged to the builder's place and then confirmed. Returns
    /// the last one.
    /// </summary>
    public UIStateEntity AssignBuilder(UIStateEntity assign, UIStateEntity assigned)
    {
        var drag = States.CreateEntity();
        drag.AddBestBuildStatSurvivorTransition(
            assign.id,
            assigned.id,
            StepExtensions.SurvivorCard,
            new() { id = StepExtensions.BuildersPlace },
            new() { id = StepExtensions.DraggedSurvivor }
        );
        drag.AddStateGroup(Group, Key);
        return Step(assigned, States.Screen(UIStateType.HUDDay)).Click(StepExtensions.ConfirmBuilder);
    }
}

public static class StepExtensions
{
    public const string SurvivorBar = "SurvivorPanel.SurvivorPanelButton.button";
    public const string SurvivorCard = "SurvivorPanelUI.EventTrigger";
    public const string DraggedSurvivor = "DraggedSurvivorUI.EventTrigger";
    public const string BuildersPlace = "AssignBuilder_PopUp.Panel_Resize.AssignSurvivor.EventTrigger";
    public const string ScoutsPlace =
        "MissionInfo_PopUp.Panel_Resize.Pannel_PopUp_Offset.Survivors_Content.AssignSurvivor.EventTrigger";
    public const string ConfirmPlace = "BuildingPrototypeUI.SurvivorSpotBone.Button_Layout.OkButton.button";
    public const string ConfirmBuilder = "AssignBuilder_PopUp.Panel_Resize.Assigned_Button_Build.button";

    const int UsualPriority = 100;

    /// <summary>Returns the state of a screen that exists only once.</summary>
    public static UIStateEntity Screen(this UIStateContext states, UIStateType type) =>
        states.GetEntitiesWithState(type).First();

    public static UIStateEntity Click(this UIStateEntity step, string control) =>
        step.Click(new UIQuery { id = control });

    public static UIStateEntity Click(
        this UIStateEntity step,
        string control,
        QueryType kind,
        object id,
        IdentifierType idType
    ) => step.Click(new UIQuery(control, kind, id, idType));

    public static UIStateEntity Click(this UIStateEntity step, UIQuery control)
    {
        step.AddTransitionClickAction(control);
        return step;
    }

    public static UIStateEntity ClickBuilding(this UIStateEntity step, string control, BuildingId building) =>
        step.Click(control, QueryType.Building, building, IdentifierType.BuildingId);

    /// <summary>
    /// Makes the step a press on the rush button, on the card of the survivor who does the work.
    /// </summary>
    public static UIStateEntity ClickRush(this UIStateEntity step, SurvivorId survivor) =>
        step.Click(
            "SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.Rush_Button.button",
            QueryType.Survivor,
            survivor,
            IdentifierType.SurvivorId
        );

    public static UIStateEntity LookAt(this UIStateEntity step, BuildingId building)
    {
        step.AddTransitionGameFieldFocusAction(new(QueryType.Building, building));
        return step;
    }

    public static void Changes(this UIStateEntity step, ITransitionStateChange change, int priority = UsualPriority) =>
        step.AddTransitionStateChange(change, priority);
}
