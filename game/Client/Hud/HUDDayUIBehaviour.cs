/*
 * Handles taps on the village's buttons. Some open a menu directly through MenuService, others put
 * a request on a new action. The only state listened for is whether unit training is unlocked;
 * whether the player is at home is worked out from Core and Meta at each call. Trips to the galaxy
 * or home go through a transition screen, which is given a job to perform.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The buttons around the village by day.</summary>
public sealed class HUDDayUIBehaviour : UIListenerBaseBehaviour, IUnitTrainingUnlockedContextStateListener
{
    public BoolViews UnitTrainingUnlocked = new();

    /// <summary>The id of the player's main village; null while his records are missing.</summary>
    static VillageId? MainVillage =>
        Core.HasPlayerId && Meta.TryGetEntityWithPlayerId(Core.PlayerId.Value) is { HasMainVillageId: true } player
            ? player.MainVillageId.Value
            : null;

    /// <summary>
    /// With no known main village the comparison is with null, so a loaded village counts as not at
    /// home and the way home stays open.
    /// </summary>
    public static bool IsAtHome => Core.HasVillage && Core.Village.VillageId == MainVillage;

    public void OnShopMenuClick() => NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.None);

    public void OnShopMenuTreasureClick() => NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.Treasure);

    public void OnLeaderboardClick() => NewAction().IsOpenLeaderboardAction = true;

    public void OnMissionMenuClick() => Singletons.MenuService.OpenMissionMenu(asGlobalPopup: true);

    public void OnNightMenuClick() => Singletons.MenuService.OpenNightMenu(asGlobalPopup: true);

    /// <summary>
    /// Locked training has two cases: with no army camp the shop opens and is pointed at one, and
    /// with a camp present only a message is given.
    /// </summary>
    public void OnUnitShopClick()
    {
        if (UI.IsUnitTrainingUnlocked)
        {
            Singletons.MenuService.OpenBuyUnitsPopup(asGlobalPopup: true);
        }
        else if (Core.AllOfClass(BuildingClass.ArmyCamp).Length == 0)
        {
            RefusalReason.Tell("ArmyCampMissing");
            NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.Buildings);
            UI.ReplaceScrollToShopTemplateIdItem(FixedIds.ArmyCamp);
        }
        else
        {
            RefusalReason.Tell("ArmyCampNotFinished");
        }
    }

    public void OnGalaxyClicked()
    {
        // The way there is long enough to load the picture. Asked for by the menu, it would come after its names.
        Sprites.Preload("picture/valley");
        Singletons.MenuService.OpenTransitionScreen(new TransitionScreenOpenMenuJob(OpenGalaxy), asGlobalPopup: true);
    }

    public void OnReturnHomeClicked()
    {
        if (!IsAtHome)
            Singletons.MenuService.OpenTransitionScreen(new TransitionScreenReturnHomeJob(), asGlobalPopup: true);
    }

    public void IsUnitTrainingUnlockedChanged(bool newValue) => UnitTrainingUnlocked.Value = newValue;

    public override void CleanUp() => UnitTrainingUnlocked.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddUnitTrainingUnlockedContextStateListener(this);

    static UIEntityId OpenGalaxy()
    {
        Singletons.MenuService.OpenGalaxy_UI(asGlobalPopup: true);
        // OpenGalaxy_UI must have set up the galaxy entity by the time it returns, or this access
        // throws.
        return UI.Galaxy_UIEntity!.id;
    }
}
