/*
 * Offers the buttons of the night's screen, which open the handbook, the debug menu and the
 * night's result.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HUD_Night : UIMenu<HUD_NightArgs>
{
    public override void Init(HUD_NightArgs args) { }

    /// <summary>Opens the handbook at tonight's first enemy that the player doesn't know yet.</summary>
    public void OpenWikiPopUp()
    {
        // Without a night or with an empty list of enemies the page stays as it was, and the
        // handbook opens there.
        if (
            Core.HasNight
            && Meta.Balance.GetNight(new(Core.Night.ID.value)).nightDetails.unitTypeTemplateIds
                is [var first, ..] enemies
        )
        {
            // With A known and B not, the page is B. If all are known, Find gives an empty id and
            // the page falls back to the first, A.
            var unmet = enemies.Find(enemy => Core.TryGetEntityWithKnownUnitToPlayer(enemy) is null);
            UI.ReplaceHandbookPage(unmet.IsEmpty() ? first : unmet);
        }
        Singletons.MenuService.OpenWiki_PopUp(true);
    }

    public void OpenDebugPopUp() => Singletons.MenuService.OpenDebug_PopUp(true);

    public void OpenNightResultMenu() => Singletons.MenuService.OpenNightResultMenu(true);
}
