/*
 * Connects the time bar and the mission popups to UI state. Dragging the time bar closes the
 * time-skip popup, and the popup's removal asks for time to run again unless a drag or a tutorial
 * menu is in the way. Mission info entities open their interface, which then takes the info
 * entity's id as its dependency.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(UnfreezeTimeSystem))]
public sealed partial class TimebarUIFeature : Feature;

/// <summary>The day stands still while the player thinks about a time skip.</summary>
public sealed class UnfreezeTimeSystem(UIContext ui, CommandContext commands)
    : ChangeSystem(ui.CreateCollector(UIMatcher.TimeSkipPopup.Removed()))
{
    protected override void ExecuteOnce()
    {
        // A popup closed by dragging the time bar must not restart time, hence the drag check; a
        // popup opened again meanwhile also keeps it frozen.
        if (ui is { HasTimeSkipPopup: false, IsTimeBarDrag: false, HasDynamicTutorialMenu: false })
            commands.CreateEntity().IsUnfreezeGameTimeCommand = true;
    }
}

public sealed class DestroySkipTimePopupSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.TimeBarDrag)
{
    protected override void ExecuteOnEach(UIEntity drag) => menus.CloseTimeSkipPopup();
}

[Children(typeof(CreateRushMissionUIOnRushMissionInfoSystem), typeof(CreateCancelMissionUIOnCancelMissionInfoSystem))]
public sealed partial class MissionUIFeature : Feature;

public sealed class CreateRushMissionUIOnRushMissionInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.RushMissionInfo)
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        menus.OpenRushMission_PopUp();
        // Relies on the call above having created the popup entity, so the order matters.
        UI.RushMission_PopUpEntity!.ReplaceDependency(info.id);
    }
}

public sealed class CreateCancelMissionUIOnCancelMissionInfoSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.CancelMissionInfo)
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        UI.IsCancelMissionUI = true;
        UI.CancelMissionUIEntity!.ReplaceDependency(info.id);
    }
}
