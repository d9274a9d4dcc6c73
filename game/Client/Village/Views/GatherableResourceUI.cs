/*
 * Fills the panel of a gatherable building with its level requirement, its yield and one of
 * several states: gatherable, locked or being gathered. The listeners for the building only ask
 * for a Refresh, and Show works out the views again from the building. A click on harvest sends
 * the gather action, a click on rush goes to RushIfAllowed in the base. The panel is for daytime
 * only.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Offers to gather the selected tree, rock or crate.</summary>
public sealed class GatherableResourceUI
    : BuildingUIBase,
        IBeingGatheredStateListener,
        IGatherableRequirementFulfilledStateListener,
        IGatherResourceFinishedStateListener,
        IGatherResourcePausedStateListener
{
    public BoolViews isBeingGatheredViews = new();
    public BoolViews isGatherableViews = new();
    public BoolViews isLockedViews = new();
    public IntViews requiredLevelViews = new();
    public IncomeViews incomeViews = new();

    public void OnClickHarvest()
    {
        // The view doubles as the guard, so a click on a locked or already started resource does
        // nothing.
        if (!isGatherableViews.Value)
            return;

        // Cleared before the action is sent, so that a second click stops at the guard above until
        // Show sets the value again.
        isGatherableViews.Value = false;
        NewAction().AddGatherResourceAction(RawValue);
    }

    public void OnRushBuildingClick() => RushIfAllowed();

    public void BeingGatheredChanged(GameTime newStartTime, GameTime newEndTime, Income newGatherIncome) => Refresh();

    public void BeingGatheredRemoved() => Refresh();

    public void IsGatherableRequirementFulfilledChanged(bool newValue) => Refresh();

    public void IsGatherResourceFinishedChanged(bool newValue) => Refresh();

    public void IsGatherResourcePausedChanged(bool newValue) => Refresh();

    protected override bool IsUiShown() => Core.IsDay;

    protected override void Show(CoreEntity building)
    {
        var values = ValuesOf(building).meta;
        // Gatherable and locked both need an untouched building, so they are never true together,
        // and both are false once gathering runs or has finished. An untouched building with an
        // unmet requirement is locked.
        var isUntouched = building is { HasBeingGathered: false, IsGatherResourceFinished: false };
        requiredLevelViews.Value = values.playerLevelRequirement.minLevel;
        incomeViews.Value = values.gatherIncome;
        isBeingGatheredViews.Value = building.HasBeingGathered;
        isGatherableViews.Value = isUntouched && building.IsGatherableRequirementFulfilled;
        isLockedViews.Value = isUntouched && !building.IsGatherableRequirementFulfilled;
        // Rushing needs a building whose values allow it and a gathering that is under way,
        // neither finished nor paused.
        rushBuildingViews.Value =
            values.isRushBuilding
            && building is { HasBeingGathered: true, IsGatherResourceFinished: false, IsGatherResourcePaused: false };
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddBeingGatheredStateListener(identifier, this);
        listener.AddGatherableRequirementFulfilledStateListener(identifier, this);
        listener.AddGatherResourceFinishedStateListener(identifier, this);
        listener.AddGatherResourcePausedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        Views.Clear(isBeingGatheredViews, isGatherableViews, isLockedViews, requiredLevelViews, incomeViews);
        base.CleanUp();
    }
}
