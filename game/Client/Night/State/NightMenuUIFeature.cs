/*
 * Chooses the tab when the night menu appears and stores the choice when it goes, through two UI
 * flags and a stored selection.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(OpenNightMenuSystem), typeof(CloseNightMenuUISystem))]
public sealed partial class NightMenuUIFeature : Feature;

/// <summary>The night menu opens on the tab that it was closed on.</summary>
public sealed class OpenNightMenuSystem(UIContext ui) : UIAddedSystem(ui, UIMatcher.NightMenu)
{
    protected override void ExecuteOnEach(UIEntity menu)
    {
        // Without a stored choice the campaign opens.
        if (UI is { HasStoredNightMenuSelection: true, StoredNightMenuSelection.SelectedMode: NightTypes.Raid })
            UI.IsNightRaidUI = true;
        else
            UI.IsNightCampaignUI = true;
    }
}

public sealed class CloseNightMenuUISystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.NightMenu.Removed()))
{
    protected override void ExecuteOnce()
    {
        // The menu may already be open again, and its tab must then stay.
        if (ui.IsNightMenu)
            return;
        // With neither tab open, the earlier choice is kept.
        if (ui.IsNightCampaignUI || ui.IsNightRaidUI)
            ui.CreateOrReplaceStoredNightMenuSelection(ui.IsNightCampaignUI ? NightTypes.Story : NightTypes.Raid);
        ui.IsNightCampaignUI = ui.IsNightRaidUI = false;
    }
}
