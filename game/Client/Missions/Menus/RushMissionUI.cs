using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Offers to finish a mission under way at once. It closes with the info that it shows.</summary>
public sealed class RushMissionUI
    : UIMenu<RushMission_PopUpArgs>,
        IRushMissionInfoContextStateListener,
        ICostsForRushMissionInfoContextStateListener,
        IPlayerCurrenciesContextStateListener,
        IGoldStateListener,
        IGemStateListener
{
    public CostsViews requiredCurrencyViews = new();
    public BoolViews hasEnoughCurrencyViews = new();
    public FloatViews missionSuccessChanceViews = new();
    public StringViews missionFailMediumRewardIdViews = new();
    public StringViews missionRewardIdViews = new();
    public IntViews minLootAmountOnFailViews = new();
    public IntViews minLootAmountOnSuccessViews = new();
    public IntViews maxLootAmountOnSuccessViews = new();

    /// <summary>Nobody could fight tonight, and the player need not have the whole price.</summary>
    public BoolViews lacksGuardsViews = new();

    IListenerHandle? listener;
    MissionId missionId;

    public override void Init(RushMission_PopUpArgs args)
    {
        var handle = ListenerHandles.Take(ref listener);
        handle.AddCostsForRushMissionInfoContextStateListener(this);
        handle.AddPlayerCurrenciesContextStateListener(this);
        handle.AddRushMissionInfoContextStateListener(this);
    }

    public override void GoBack() => OnCancelRushMissionClick();

    public void OnConfirmRushMissionClick() => NewAction().AddConfirmRushMissionAction(missionId);

    public void OnCancelRushMissionClick() => NewAction().IsCancelRushMissionAction = true;

    public void DebugCloseMenu() => CloseMenu();

    public void CheckHasEnoughCurrency()
    {
        var canAfford = Singletons.CurrenciesAndResourcesService.CanAfford(requiredCurrencyViews.Value);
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
        minLootAmountOnFailViews.Value = newMissionSmallFailRewardTemplateIds.Length;
        minLootAmountOnSuccessViews.Value = newMissionRewardTemplateIds.Length;
    }

    public void RushMissionInfoRemoved() { }

    public void CostsForRushMissionInfoChanged(Costs newRemainingCosts)
    {
        requiredCurrencyViews.Value = newRemainingCosts;
        CheckHasEnoughCurrency();
    }

    public void CostsForRushMissionInfoRemoved() { }

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        if (Core.PlayerCurrenciesEntity is not { } purse)
            return;

        listener?.ReplaceGemStateListener(purse.id, this);
        listener?.ReplaceGoldStateListener(purse.id, this);
    }

    public void GemChanged(int newAmount) => CheckHasEnoughCurrency();

    public void GemRemoved() => CheckHasEnoughCurrency();

    public void GoldChanged(int newAmount) => CheckHasEnoughCurrency();

    public void GoldRemoved() => CheckHasEnoughCurrency();

    protected override void CleanUp() => ListenerHandles.Return(ref listener);
}
