/*
 * Shows the price and the likely outcome of a rush, and turns the player's answer into an action.
 * Two listeners feed it: the info brings the mission id, the chance and the rewards, and the costs
 * bring the price again each time they are replaced. Confirm and cancel do not close the menu
 * themselves, but create actions whose handling flags the info for destruction.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Offers to finish a mission under way at once. It closes with the info that it shows.</summary>
public sealed class RushMissionUI
    : PricedMenu<RushMission_PopUpArgs>,
        IRushMissionInfoContextStateListener,
        ICostsForRushMissionInfoContextStateListener
{
    public FloatViews missionSuccessChanceViews = new();
    public StringViews missionFailMediumRewardIdViews = new();
    public StringViews missionRewardIdViews = new();
    public IntViews minLootAmountOnFailViews = new();
    public IntViews minLootAmountOnSuccessViews = new();
    public IntViews maxLootAmountOnSuccessViews = new();

    /// <summary>Whether nobody could fight tonight. The player then need not have the whole price.</summary>
    public BoolViews lacksGuardsViews = new();

    /// <summary>
    /// Comes with the info and goes out with the confirm action, so confirming makes sense only
    /// after the info has arrived.
    /// </summary>
    MissionId missionId;

    public override void GoBack() => OnCancelRushMissionClick();

    /// <summary>
    /// Takes no payment here. The system that handles the action works out the price again and may
    /// open the shop instead.
    /// </summary>
    public void OnConfirmRushMissionClick() => NewAction().AddConfirmRushMissionAction(missionId);

    public void OnCancelRushMissionClick() => NewAction().IsCancelRushMissionAction = true;

    public void DebugCloseMenu() => CloseMenu();

    public override void CheckHasEnoughCurrency()
    {
        var canAfford = Singletons.CurrenciesAndResourcesService.CanAfford(requiredCurrencyViews.Value);
        // Stays false for a player who can pay, even with no guards. With a price of 50, 30 in the
        // wallet and no guards, both views become true, which matches the test made on confirming.
        lacksGuardsViews.Value = !canAfford && Core.LacksGuardsTonight;
        hasEnoughCurrencyViews.Value = canAfford || lacksGuardsViews.Value;
    }

    public void RushMissionInfoChanged(
        MissionId newMissionId,
        float newMissionSuccessChance,
        string[] newMissionSmallFailRewardTemplateIds,
        string[] newMissionRewardTemplateIds
    )
    {
        missionId = newMissionId;
        missionSuccessChanceViews.Value = newMissionSuccessChance;
        missionFailMediumRewardIdViews.Value = newMissionSmallFailRewardTemplateIds.FirstOrDefault();
        missionRewardIdViews.Value = newMissionRewardTemplateIds.FirstOrDefault();
        // The amounts are the numbers of reward ids, while the views above show just the first id.
        // Three ids give that first one and a 3.
        minLootAmountOnFailViews.Value = newMissionSmallFailRewardTemplateIds.Length;
        minLootAmountOnSuccessViews.Value = newMissionRewardTemplateIds.Length;
    }

    public void RushMissionInfoRemoved() { }

    public void CostsForRushMissionInfoChanged(Costs newRemainingCosts) => ShowPrice(newRemainingCosts);

    public void CostsForRushMissionInfoRemoved() { }

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddCostsForRushMissionInfoContextStateListener(this);
        listener.AddRushMissionInfoContextStateListener(this);
    }
}
