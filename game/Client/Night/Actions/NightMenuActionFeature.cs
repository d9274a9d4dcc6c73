/*
 * Switches the night screen between campaign and raid by setting two UI flags that must stay
 * opposite.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(OpenNightCampaignUIActionSystem), typeof(OpenRaidUIActionSystem))]
public sealed partial class NightMenuActionFeature : Feature;

sealed class OpenNightCampaignUIActionSystem(ActionContext actions, UIContext ui, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.OpenNightCampaignAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        menus.OpenNightMenu();
        ui.IsNightCampaignUI = true;
        ui.IsNightRaidUI = false;
    }
}

sealed class OpenRaidUIActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.OpenRaidMenuAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Opens no menu, unlike the campaign system; it only turns the flags round, so the night
        // menu has to be open already to show the raid side.
        ui.IsNightCampaignUI = false;
        ui.IsNightRaidUI = true;
    }
}
