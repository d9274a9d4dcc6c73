/*
 * Fills the panel of a standing building from two kinds of events. Those whose result depends on
 * several states at once call Refresh, and Show then works out the buttons from the entity as a
 * whole; damage, ownership, harvest and rotation each write their own view directly. Clicks don't
 * alter the building here: they send actions or commands, open menus, or go to the two collect
 * buttons. BuildingHasChanged keeps those two pointed at the current building id and class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The name and the buttons of the selected building.</summary>
public sealed class BuildingUI
    : BuildingUIBase,
        INextUpgradeStateListener,
        IInSurvivorMovementModeContextStateListener,
        IUpgradeStateListener,
        IDamageTargetListener,
        IPlayerBuildingGroupStateListener,
        IUpgradeFinishedStateListener,
        IBeingGatheredStateListener,
        IGatherResourceFinishedStateListener,
        IHarvestableStateListener,
        IGridRotatableStateListener
{
    public BoolViews rotatableViews = new();
    public BoolViews upgradeViews = new();
    public BoolViews survivorSpotViews = new();
    public BoolViews damageViews = new();
    public BoolViews isPlayerBuildingViews = new();
    public BoolViews isUpgradeCompleteViews = new();
    public BoolViews isInUpgradeViews = new();
    public BoolViews IsHarvestableUIViews = new();
    public BoolViews ShowUnitShopButton = new();
    public BoolViews ShowGearButton = new();
    public CollectBuildingButton collectBuilding = new();
    public CollectBuildingsClassButton collectBuildingsClass = new();

    /// <summary>
    /// Both globals are set before the action is added, so that they already describe this upgrade
    /// when it is handled. The level is the one aimed at: a building shown at level 3 stores 4.
    /// With no building bound, nothing is stored or sent.
    /// </summary>
    public void OnUpgradeClick()
    {
        if (Building is not { } building)
            return;

        StateGraphGlobals.Set("CurrentBuildingType", building.BuildingTemplate.BuildingClass.ToString());
        StateGraphGlobals.Set("ActiveUpgradeLevel", levelViews.Value + 1);
        NewAction().AddUpgradeBuildingAction(building.id);
    }

    public void OnRushBuildingClick() => RushIfAllowed();

    public void OnRotateClick() => NewCommand().AddRotateBuildingCommand(RawValue);

    public void OnInfoClick() => Singletons.MenuService.OpenBuildingInfo(RawValue, true);

    public void OnCollectClick() => collectBuilding.CollectBuilding();

    public void OnCollectBuildingsClassClick() => collectBuildingsClass.CollectBuildingsClass();

    /// <summary>
    /// The popup opens for any building, even when none is bound. Only a clone laboratory also
    /// picks a category, and it does so after the popup has been opened.
    /// </summary>
    public void OnUnitShopClick()
    {
        Singletons.MenuService.OpenBuyUnitsPopup(true);
        if (Building is { BuildingTemplate.BuildingClass: BuildingClass.CloneLaboratory })
            Singletons.UnitShopUIService.SetUnitUnitShopCategory(UnitShopCategory.CategoryUnitUpgrades);
    }

    public void OnGearClick() => Singletons.MenuService.OpenGear_PopUp(true);

    public void NextUpgradeChanged(TemplateId newNextBuildingTemplateId) => Refresh();

    public void NextUpgradeRemoved() => Refresh();

    public void IsInSurvivorMovementModeChanged(bool newValue) => Refresh();

    public void UpgradeChanged(GameTime newStartUpgrade, GameTime newEndUpgrade, string newUpgradeResource) =>
        Refresh();

    public void UpgradeRemoved() => Refresh();

    /// <summary>
    /// Damage is shown straight from the event and isn't recomputed in Show, so a Refresh leaves it
    /// as it is. The same holds for the ownership, harvest and rotation views below.
    /// </summary>
    public void DamageAdded(CoreEntityId entityId, DamageComponent component) => damageViews.Value = true;

    public void DamageRemoved(CoreEntityId entityId, DamageComponent component) => damageViews.Value = false;

    public void IsPlayerBuildingGroupChanged(bool newValue) => isPlayerBuildingViews.Value = newValue;

    public void IsUpgradeFinishedChanged(bool newValue) => Refresh();

    public void BeingGatheredChanged(GameTime newStartTime, GameTime newEndTime, Income newGatherIncome) => Refresh();

    public void BeingGatheredRemoved() => Refresh();

    public void IsGatherResourceFinishedChanged(bool newValue) => Refresh();

    public void IsHarvestableChanged(bool newValue) => IsHarvestableUIViews.Value = newValue;

    public void IsGridRotatableChanged(bool newValue) => rotatableViews.Value = newValue;

    /// <summary>
    /// Selection plays no part here. Refresh in the base class writes it to isSelectedViews, so a
    /// building can count as shown by day without being selected.
    /// </summary>
    protected override bool IsUiShown() => Core.IsDay && !UI.IsInSurvivorMovementMode;

    /// <summary>
    /// Reads everything from the entity and not from event arguments, so it gives the same result
    /// whichever event led to it, and in whatever order the events arrived.
    /// </summary>
    protected override void Show(CoreEntity building)
    {
        var values = ValuesOf(building).meta;
        // True while an upgrade or a gathering still runs. An upgrade that is finished but not yet
        // taken off the building no longer counts, though an unfinished gathering beside it still
        // makes this true.
        var isAtWork =
            building
            is { HasUpgrade: true, IsUpgradeFinished: false }
                or { HasBeingGathered: true, IsGatherResourceFinished: false };
        // A next upgrade is offered only when none is on the building, finished or not. With
        // HasNextUpgrade and HasUpgrade both true this is false, and isInUpgradeViews is true
        // instead.
        upgradeViews.Value = building.HasNextUpgrade && !building.HasUpgrade;
        // NextUpgrade may be read here because the flag just set includes HasNextUpgrade. The
        // picture is asked for only when the upgrade is on offer.
        if (upgradeViews.Value)
            BuildingPictures.LoadUpgrade(building.NextUpgrade.NextBuildingTemplateId);
        // Needs both a kind of building that allows rushing and some work left to rush, so the
        // button goes away once the work is finished.
        rushBuildingViews.Value = values.isRushBuilding && isAtWork;
        isInUpgradeViews.Value = building.HasUpgrade;
        isUpgradeCompleteViews.Value = building.IsUpgradeFinished;
        survivorSpotViews.Value = Core.SpotsOf(building).Count > 0;
        ShowUnitShopButton.Value = ValuesOf(building).view.showUnitShopButton;
        ShowGearButton.Value = ValuesOf(building).view.showGearButton;
    }

    /// <summary>
    /// Runs from BuildingTemplateChanged in the base class. One button takes the building's id and
    /// the other its class, so both must be renewed when the template changes.
    /// </summary>
    protected override void BuildingHasChanged(BuildingId buildingId, BuildingClass buildingClass)
    {
        collectBuilding.Refresh(buildingId);
        collectBuildingsClass.Refresh(buildingClass);
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddNextUpgradeStateListener(identifier, this);
        // Registered without an identifier, since movement mode belongs to the interface and not
        // to one building. IsUiShown depends on it, so the change has to lead to a Refresh.
        listener.AddInSurvivorMovementModeContextStateListener(this);
        listener.AddUpgradeStateListener(identifier, this);
        listener.AddDamageTargetListener(identifier, this);
        listener.AddGridRotatableStateListener(identifier, this);
        listener.AddPlayerBuildingGroupStateListener(identifier, this);
        listener.AddUpgradeFinishedStateListener(identifier, this);
        listener.AddBeingGatheredStateListener(identifier, this);
        listener.AddGatherResourceFinishedStateListener(identifier, this);
        listener.AddHarvestableStateListener(identifier, this);
    }

    /// <summary>
    /// Clears the views declared in this class and both collect buttons, then leaves the inherited
    /// ones to the base class. A view added above has to be added here too, or its last value stays
    /// behind after clean-up.
    /// </summary>
    protected override void CleanUp()
    {
        Views.Clear(upgradeViews, survivorSpotViews, damageViews, isPlayerBuildingViews, isUpgradeCompleteViews);
        Views.Clear(isInUpgradeViews, IsHarvestableUIViews, ShowUnitShopButton, ShowGearButton, rotatableViews);
        collectBuilding.Clear();
        collectBuildingsClass.Clear();
        base.CleanUp();
    }
}
