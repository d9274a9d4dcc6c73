/*
 * Keeps the selected project slot in step with the slots that exist, and opens the pop-up for a
 * rush question. The first slot to appear is selected, and the selection is dropped when none is
 * left.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>While the clan has slots for projects, one of them is selected.</summary>
[Children(
    typeof(SelectClanProjectSlotSystem),
    typeof(CreateRushClanProjectBuildPhaseUISystem),
    typeof(RemoveSelectedClanProjectSlotSystem)
)]
public sealed partial class ClanProjectsUIFeature : Feature;

public sealed class SelectClanProjectSlotSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, MetaMatcher.ClanProjectSlot)
{
    protected override void ExecuteOnEach(MetaEntity slot)
    {
        if (!ui.HasSelectedClanProjectSlot)
            ui.SetSelectedClanProjectSlot(slot.id);
    }
}

public sealed class CreateRushClanProjectBuildPhaseUISystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.RushClanProjectBuildPhaseInfo)
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        // The pop-up has to be open before it can be tied to the question's entity; if no pop-up
        // entity exists, the tie is skipped.
        menus.OpenRushClanProjectBuildPhase_PopUp(asGlobalPopup: true);
        UI.RushClanProjectBuildPhase_PopUpEntity?.ReplaceDependency(info.id);
    }
}

public sealed class RemoveSelectedClanProjectSlotSystem(MetaContext meta, UIContext ui)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.ClanProjectSlot.Removed()))
{
    /// <summary>
    /// Slots already marked for destruction don't count as left.
    /// </summary>
    readonly IGroup<MetaEntity> slots = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.ClanProjectSlot).NoneOf(MetaMatcher.Destroy)
    );

    protected override void ExecuteOnce()
    {
        if (slots.count == 0 && ui.HasSelectedClanProjectSlot)
            ui.RemoveSelectedClanProjectSlot();
    }
}
