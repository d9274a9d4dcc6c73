/*
 * Shows the details of the upgrade chosen in the gear details and sends the action that buys it.
 * The selection state of the context drives it: each new choice finds the upgrade's UI entity,
 * clears the old details and moves five listeners to that entity, which then fill in the flags,
 * the requirement and the costs. ShowFigures reads the balance to compare the upgrade with the
 * level the player has, and runs again when the upgraded flag changes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The chosen upgrade with its price, and the button that buys it.</summary>
public sealed class GearDetailsSelectedConsumableUpgradeUI
    : UIListenerBaseBehaviour,
        IGearDetailsUpgradeSelectedContextStateListener,
        IGearDetailsConsumableAlreadyUpgradedStateListener,
        IGearDetailsConsumableUpgradeRequirementStateListener,
        IGearDetailsConsumableUpgradeUnlockedStateListener,
        IGearDetailsConsumableUpgradeIsAvailableStateListener,
        IGearDetailsConsumableUpgradeCostsStateListener
{
    /// <summary>
    /// Guards the purchase: while it is false, there is no template id to send.
    /// </summary>
    public BoolViews isSomethingSelectedViews = new();
    public BoolViews isAlreadyUpgradedViews = new();
    public BoolViews isUnlockedViews = new();
    public BoolViews isAvailableViews = new();
    public StringViews selectedTemplateIdViews = new();
    public IntViews requiredPlayerLevelViews = new();

    /// <summary>The building that the upgrade needs, in words.</summary>
    public StringViews obstacleViews = new();
    public CostsViews costsViews = new();

    /// <summary>What one more of that level costs in the fight.</summary>
    public CostsViews nightPriceViews = new();
    public IntViews levelViews = new();
    public UpgradeFigure firstFigure = new();
    public UpgradeFigure secondFigure = new();

    public void UpgradeSelectedConsumable()
    {
        // Checks only that something is chosen. Whether the upgrade is unlocked or available is
        // not tested here.
        if (isSomethingSelectedViews.Value)
            NewAction().AddUpgradeConsumableAction(new(selectedTemplateIdViews.Value!));
    }

    public void GearDetailsUpgradeSelectedChanged(TemplateId newTemplateId)
    {
        isSomethingSelectedViews.Value = true;
        // Must be set before ShowFigures, which reads the template id from this view.
        selectedTemplateIdViews.Value = newTemplateId.value;
        if (UI.TryGetEntityWithGearDetailsConsumableUpgrade(newTemplateId) is not { } upgrade || listener is null)
            return;

        // Listeners only tell what the upgrade has. What the last one had and this one lacks must be cleared here.
        ClearDetails();
        levelViews.Value = upgrade.GearDetailsConsumableUpgrade.Order + 2;
        // Runs after ClearDetails, so the upgraded flag is false and the comparison is with the
        // player's own level. If the flag then arrives as true, its callback draws the figures
        // again.
        ShowFigures();
        // Replace moves each subscription from the last chosen upgrade to this one; with Add, the
        // old one could still write into the same views.
        listener.ReplaceGearDetailsConsumableAlreadyUpgradedStateListener(upgrade.id, this);
        listener.ReplaceGearDetailsConsumableUpgradeRequirementStateListener(upgrade.id, this);
        listener.ReplaceGearDetailsConsumableUpgradeUnlockedStateListener(upgrade.id, this);
        listener.ReplaceGearDetailsConsumableUpgradeIsAvailableStateListener(upgrade.id, this);
        listener.ReplaceGearDetailsConsumableUpgradeCostsStateListener(upgrade.id, this);
    }

    public void GearDetailsUpgradeSelectedRemoved()
    {
        listener?.TryRemoveGearDetailsConsumableAlreadyUpgradedStateListener();
        listener?.TryRemoveGearDetailsConsumableUpgradeRequirementStateListener();
        listener?.TryRemoveGearDetailsConsumableUpgradeUnlockedStateListener();
        listener?.TryRemoveGearDetailsConsumableUpgradeIsAvailableStateListener();
        listener?.TryRemoveGearDetailsConsumableUpgradeCostsStateListener();
        // Only the choice itself is cleared. The details keep their last values until the next
        // choice overwrites them.
        Views.Clear(isSomethingSelectedViews, selectedTemplateIdViews);
    }

    public void IsGearDetailsConsumableAlreadyUpgradedChanged(bool newValue)
    {
        isAlreadyUpgradedViews.Value = newValue;
        // The flag decides which level ShowFigures takes as the player's own, so the figures
        // depend on it.
        ShowFigures();
    }

    public void GearDetailsConsumableUpgradeRequirementChanged(Requirement newRequirement)
    {
        requiredPlayerLevelViews.Value = newRequirement.buildingLevel;
        obstacleViews.Value = BuildingObstacles.Describe(BuildingObstacles.Of(newRequirement));
    }

    public void GearDetailsConsumableUpgradeRequirementRemoved() =>
        Views.Clear(requiredPlayerLevelViews, obstacleViews);

    public void IsGearDetailsConsumableUpgradeUnlockedChanged(bool newValue) => isUnlockedViews.Value = newValue;

    public void IsGearDetailsConsumableUpgradeIsAvailableChanged(bool newValue) => isAvailableViews.Value = newValue;

    public void GearDetailsConsumableUpgradeCostsChanged(Costs newCosts) => costsViews.Value = newCosts;

    public void GearDetailsConsumableUpgradeCostsRemoved() => costsViews.Clear();

    protected override void BeforeInitialize() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddGearDetailsUpgradeSelectedContextStateListener(this);

    /// <summary>Compares the level with the player's own. One that he has already is shown as it is.</summary>
    void ShowFigures()
    {
        // Needs a chosen template id; both callers run only while one is set.
        var level = Meta.Balance.GetConsumable(new(selectedTemplateIdViews.Value!));
        nightPriceViews.Value = ConsumableRules.GetNightPrice(level);
        // Falls back to the chosen level itself when it is already bought or when the player has
        // no such consumable. Then both sides of each figure are equal, and no gain is shown.
        var own =
            !isAlreadyUpgradedViews.Value && Core.TryGetEntityWithConsumable(level.consumableType) is { } stock
                ? Meta.Balance.GetConsumable(stock.ConsumableTemplate.TemplateId)
                : level;
        // Zip pairs the figures by position, so GearFigures.Of has to give both levels the same
        // order. Figures that are not above 0 at the chosen level are dropped: with 0, 30 and 5,
        // firstFigure shows 30 and secondFigure 5.
        var figures = GearFigures
            .Of(own)
            .Zip(GearFigures.Of(level), (now, then) => (now.NameKey, Now: now.Value, Then: then.Value))
            .Where(figure => figure.Then > 0)
            .ToList();
        Show(firstFigure, 0);
        Show(secondFigure, 1);

        // There may be fewer figures than places. A place without one is cleared, or it would
        // still show the last upgrade.
        void Show(UpgradeFigure figure, int index)
        {
            if (index < figures.Count)
                figure.Show(figures[index].NameKey, figures[index].Now, figures[index].Then);
            else
                figure.Clear();
        }
    }

    /// <summary>
    /// Leaves out the level, the night price and the figures, because the caller sets those anew
    /// right after.
    /// </summary>
    void ClearDetails() =>
        Views.Clear(
            isAlreadyUpgradedViews,
            isUnlockedViews,
            isAvailableViews,
            requiredPlayerLevelViews,
            obstacleViews,
            costsViews
        );
}
