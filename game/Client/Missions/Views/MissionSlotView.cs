/*
 * Shows one mission slot and passes its clicks on. MissionSlotChanged stores the mission and the
 * sort order, points the nested card at the mission's entity and sets the lock and premium views;
 * MissionSlotTemplateIdChanged stores the template that the reroll and buy buttons work with. A
 * click refreshes its button with the current game time before the button acts. The way to the
 * radio tower depends on how far the tower has come: absent, under construction, standing or being
 * upgraded.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One slot: locked, for sale, waiting for its next mission, or with the card of the one it holds.</summary>
public sealed class MissionSlotView
    : MetaSortedEntityStateView<MissionSlotView>,
        IMissionSlotStateListener,
        IRemainingSecondsStateListener,
        IMissionSlotTemplateIdStateListener,
        IEveningAnyStateListener
{
    static readonly TemplateId radioTower = new("json/buildings/Building_RadioTower_00");

    public IntViews remainingTimeViews = new();

    /// <summary>Whether the time that is left passes only on the next day.</summary>
    public BoolViews isEveningViews = new();
    public BoolViews isMissionAvailableViews = new();
    public BoolViews isRerollActivatedViews = new();
    public CostsViews rerollCostsViews = new();
    public ReRollMissionForSlotButton reRollMissionSlot = new();
    public ReRollMissionForSlotButton reRollMissionSlotTiny = new();
    public BoolViews isUnlockedViews = new();
    public StringViews requirementStringViews = new();
    public BuyMissionSlotButton buyMissionSlot = new();
    public BoolViews isPremiumSlotViews = new();
    public CostsViews premiumCostsViews = new();
    public CoreEntityStateView? MissionItemView;

    /// <summary>
    /// Tells the reroll and buy buttons which slot they act on, so MissionSlotTemplateIdChanged has
    /// to set it before a click can reach the right one.
    /// </summary>
    TemplateId slotTemplateId;
    int order;

    [SceneIgnore]
    public MissionId MissionId { get; set; }

    /// <summary>
    /// Lower order sorts first: a slot of order 1 comes before one of order 2.
    /// </summary>
    public override int CompareTo(MissionSlotView other) => order.CompareTo(other.order);

    public void OnReRollMissionSlotClicked() => ReRoll(reRollMissionSlot);

    public void OnReRollMissionSlotTinyClicked() => ReRoll(reRollMissionSlotTiny);

    public void OnBuyMissionSlotClicked()
    {
        // Replaces the GameTime.Zero that the button got with the template by the time of this
        // click; ReRoll does the same for its buttons.
        buyMissionSlot.Refresh(slotTemplateId, Core.GameTime.Value);
        buyMissionSlot.BuyMissionSlot();
    }

    /// <summary>Leads to building or upgrading the radio tower, which opens more slots for missions.</summary>
    public void BuildOrUpgradeRadioTower()
    {
        // A standing tower has its running upgrade rushed or its next one started. With an upgrade
        // that is finished but still present, or with no next upgrade, neither branch fits and the
        // menu stays open.
        if (Core.GetEntitiesWithBuildingAndBuildingClass(BuildingClass.RadioTower).FirstOrDefault() is { } tower)
        {
            if (tower is { HasUpgrade: true, IsUpgradeFinished: false })
            {
                CloseMenu();
                NewAction().AddRushBuildingAction(tower.id);
            }
            else if (tower is { HasNextUpgrade: true, HasUpgrade: false })
            {
                CloseMenu();
                NewAction().AddUpgradeBuildingAction(tower.id);
            }
            // Returning here keeps a standing tower from falling through to the site search and
            // the shop.
            return;
        }

        CloseMenu();
        // Without a site the shop opens and is told to scroll to the tower; a finished site is
        // only selected, and an unfinished one is rushed.
        if (FindSite() is not { } site)
        {
            NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.Buildings);
            UI.ReplaceScrollToShopTemplateIdItem(radioTower);
        }
        else if (site.IsConstructionFinished)
        {
            site.IsSelected = true;
        }
        else
        {
            NewAction().AddRushBuildingAction(site.id);
        }
    }

    public void MissionSlotChanged(
        MissionId newMissionId,
        GameTime newLastRolledGameTime,
        GameTime newNextRollGameTime,
        bool newUnlocked,
        Requirement newRequirement,
        int newOrder
    )
    {
        (MissionId, order) = (newMissionId, newOrder);
        // Without a matching entity the card's id is left as it was; whether the slot counts as
        // filled is decided further down by the mission id alone.
        if (Core.TryGetEntityWithMission(newMissionId) is { } mission)
            MissionItemView?.RawValue = mission.id;

        var isPremium = newRequirement.requirement == RequirementTypes.Premium;
        requirementStringViews.Value = newRequirement.requirementString;
        isUnlockedViews.Value = newUnlocked;
        isPremiumSlotViews.Value = isPremium;
        if (isPremium)
        {
            premiumCostsViews.Value = new(newRequirement.premiumCosts);
            // The question before the purchase names the slot in the card's own words.
            buyMissionSlot.ConfirmationId = newRequirement.requirementString;
        }
        isMissionAvailableViews.Value = !newMissionId.IsEmpty();
        // Comes last because sorting compares the order stored above.
        UpdateSorting();
    }

    public void MissionSlotRemoved()
    {
        MissionId = MissionId.Empty;
        isUnlockedViews.Clear();
        isMissionAvailableViews.Value = false;
    }

    public void RemainingSecondsChanged(int newValue) => remainingTimeViews.Value = newValue;

    public void RemainingSecondsRemoved() => remainingTimeViews.Clear();

    /// <summary>
    /// The listener is not tied to this slot's entity, so the value is taken whichever entity
    /// reports it.
    /// </summary>
    public void IsEveningChanged(CoreEntityId entityId, bool newValue) => isEveningViews.Value = newValue;

    public void MissionSlotTemplateIdChanged(TemplateId newValue)
    {
        slotTemplateId = newValue;
        var config = Singletons.MissionService.GetRerollConfigForPlayerLevel(
            Meta,
            Meta.Balance.GetMissionSlot(newValue)
        );
        // The config may be null. Comparing with true then gives false, and the costs fall back to
        // Costs.Empty.
        isRerollActivatedViews.Value = config?.active == true;
        rerollCostsViews.Value = config?.rerollCosts ?? Costs.Empty;
        reRollMissionSlot.Refresh(newValue, true, GameTime.Zero);
        reRollMissionSlotTiny.Refresh(newValue, true, GameTime.Zero);
        buyMissionSlot.Refresh(newValue, GameTime.Zero);
    }

    public void MissionSlotTemplateIdRemoved()
    {
        Views.Clear(isRerollActivatedViews, rerollCostsViews);
        slotTemplateId = TemplateId.Empty;
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        MissionId = MissionId.Empty;
        listener.AddMissionSlotStateListener(identifier, this);
        listener.AddRemainingSecondsStateListener(identifier, this);
        listener.AddMissionSlotTemplateIdStateListener(identifier, this);
        listener.AddEveningAnyStateListener(this);
    }

    protected override void CleanUp()
    {
        Views.Clear(
            remainingTimeViews,
            isEveningViews,
            isMissionAvailableViews,
            isRerollActivatedViews,
            rerollCostsViews,
            isUnlockedViews,
            requirementStringViews,
            isPremiumSlotViews,
            premiumCostsViews
        );
        // The nested card gets its entity from this slot, so this slot also has to clear it.
        MissionItemView.TryClear();
        reRollMissionSlot.Clear();
        reRollMissionSlotTiny.Clear();
        buyMissionSlot.Clear();
        slotTemplateId = TemplateId.Empty;
    }

    /// <summary>
    /// Does nothing when there is no menu entity with a menu reference, so callers need no check of
    /// their own.
    /// </summary>
    static void CloseMenu()
    {
        if (UI.MissionMenuEntity is { HasUIMenuReference: true } menu)
            menu.UIMenuReference.UIMenu.CloseMenu();
    }

    /// <summary>
    /// Goes through the construction sites and compares the building class from the balance data,
    /// not the template id, so any template of that class counts. The first match is returned, and
    /// null when there is none.
    /// </summary>
    static CoreEntity? FindSite()
    {
        foreach (var site in Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Construction, CoreMatcher.BuildingTemplate)))
        {
            if (
                Meta.Balance.GetBuilding(site.BuildingTemplate.TemplateId).meta.buildingClass
                == BuildingClass.RadioTower
            )
                return site;
        }
        return null;
    }

    void ReRoll(ReRollMissionForSlotButton button)
    {
        button.Refresh(slotTemplateId, true, Core.GameTime.Value);
        button.ReRollMissionForSlot();
    }
}
