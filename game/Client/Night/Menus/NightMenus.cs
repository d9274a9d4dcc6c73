/*
 * Holds the small menus around a night, from the choice of campaign or raid through the
 * preparation and the fight to the result. They keep hardly any state: most clicks either create
 * an action for other systems or open another menu through the menu service.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The map of the story's nights.</summary>
public sealed class NightMenu : UIMenu<NightMenuArgs>
{
    public BoolViews IsSurvivalUnlockedViews = new();

    /// <summary>
    /// Worked out when the menu opens, and the threshold day itself counts as unlocked.
    /// </summary>
    public override void Init(NightMenuArgs args) =>
        IsSurvivalUnlockedViews.Value = Core.Date.Day >= Meta.Balance.GetMisc().survivalUnlockedNight;

    public void CampaignMenuClicked() => NewAction().IsOpenNightCampaignAction = true;

    public void RaidMenuClicked() => DioramaContexts.SharedInstance.Button.CreateOrReplaceClickFindRaidMatch();

    /// <summary>
    /// Takes back what Init has set, so the views don't keep the old value after closing.
    /// </summary>
    protected override void CleanUp() => IsSurvivalUnlockedViews.Clear();
}

public sealed class NightPreparationMenu : EmptyMenu<Night_PreparationArgs>
{
    /// <summary>
    /// Going back is a request to cancel the preparation, made as an action instead of closing the
    /// menu here.
    /// </summary>
    public override void GoBack() => NewAction().IsCancelNightPreparationAction = true;
}

public sealed class HUD_Night : UIMenu<HUD_NightArgs>
{
    /// <summary>Wide enough to see the dead before they are in reach.</summary>
    const float ViewSize = 8;

    // The day may have left the camera anywhere, and the dead come for the house.
    public override void Init(HUD_NightArgs args)
    {
        // Without a main target the camera stays where it is.
        if (Core.MainTargetEntity is { } home)
            Singletons.Camera.LerpToEntity(home.id, ViewSize);
    }

    public void OpenWikiPopUp() => Singletons.MenuService.OpenWiki_PopUp(true);

    public void OpenDebugPopUp() => Singletons.MenuService.OpenDebug_PopUp(true);

    public void OpenNightResultMenu() => Singletons.MenuService.OpenNightResultMenu(true);
}

public sealed class HUD_Raid : TitledMenu<HUD_RaidArgs>;

public sealed class NightResultMenu : EmptyMenu<NightResultMenuArgs>
{
    /// <summary>
    /// Opened as a child of this menu, with the flag that closes the parent if it is active.
    /// </summary>
    public void OpenLootCaseMenu() =>
        Menus.OpenLoot_Case_MenuAsChildOf(
            GetMenuConfigForThisMenu(),
            OpenMenuWithChildFlags.CloseParentWhenParentActive
        );
}
