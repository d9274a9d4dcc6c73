/*
 * Shows one weapon in the list with its level, rating, costs and carrier. Listening happens in two
 * stages: InitializeListener follows the UI entity, and WeaponDetailsMenuItemUIChanged then
 * follows the meta entity that it names. The meta handlers fill the views one by one, and some
 * read what another has stored, such as isUnlockedViews and lastLevelViews. Clicks send
 * metaTargetId in a command or an action, while an upgrade goes through upgradeWeaponButton, which
 * WeaponChanged supplies with the WeaponId.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A weapon of the shown type. One that nobody owns yet shows the quality that it comes with.</summary>
public sealed class WeaponDetailsMenuItemUI
    : UISortedEntityStateView<WeaponDetailsMenuItemUI>,
        IWeaponDetailsMenuItemUIStateListener,
        IWeaponStateListener,
        IWeaponTemplateStateListener,
        ITotalWeaponLevelStateListener,
        IMetaPowerRatingStateListener,
        IEquippedByStateListener,
        IWeaponUpgradeCostsStateListener,
        IMaxWeaponUpgradeLevelStateListener,
        Listener.Meta.ISelectedStateListener
{
    public StringViews templateIdViews = new();
    public BoolViews isUnlockedViews = new();
    public IntViews qualityViews = new();
    public BoolViews isLoadedViews = new();
    public IntViews powerRatingViews = new();
    public StringViews survivorTemplateIdViews = new();
    public CostsViews upgradeCostsViews = new();
    /// <summary>
    /// Besides being shown, this value is what TotalWeaponLevelChanged compares the current level
    /// with.
    /// </summary>
    public IntViews lastLevelViews = new();
    public BoolViews isAtLastLevelViews = new();
    public BoolViews selectedViews = new();
    public UpgradeWeaponButton upgradeWeaponButton = new();

    /// <summary>
    /// Set before the meta listeners are replaced and emptied when the target goes, so it names the
    /// weapon that the item stands for.
    /// </summary>
    MetaEntityId metaTargetId;
    int powerRating;

    [SceneIgnore]
    public int PowerRating
    {
        get => powerRating;
        set
        {
            // The order depends on this field through CompareTo, so it is stored before the
            // sorting.
            powerRating = value;
            UpdateSorting();
        }
    }

    public void FinishedLoading() => isLoadedViews.Value = true;

    public void OnClick() => NewCommand().AddSelectMetaCommand(metaTargetId);

    public void UpgradeWeapon() => upgradeWeaponButton.UpgradeWeapon();

    public void OnDismantleClicked() => NewAction().AddDismantleWeaponAction(metaTargetId);

    /// <summary>
    /// Comparing the other with this one reverses the order, so a rating of 300 stands above one of
    /// 120.
    /// </summary>
    public override int CompareTo(WeaponDetailsMenuItemUI other) => other.powerRating.CompareTo(powerRating);

    public void WeaponDetailsMenuItemUIChanged(MetaEntityId newTarget)
    {
        metaTargetId = newTarget;
        // Each meta state that this class handles needs its line here, since a new target has to
        // replace the old one for all of them. The calls are skipped while there is no listener.
        listener?.ReplaceWeaponStateListener(newTarget, this);
        listener?.ReplaceWeaponTemplateStateListener(newTarget, this);
        listener?.ReplaceTotalWeaponLevelStateListener(newTarget, this);
        listener?.ReplaceMetaPowerRatingStateListener(newTarget, this);
        listener?.ReplaceEquippedByStateListener(newTarget, this);
        listener?.ReplaceWeaponUpgradeCostsStateListener(newTarget, this);
        listener?.ReplaceMaxWeaponUpgradeLevelStateListener(newTarget, this);
        listener?.ReplaceSelectedStateListener(newTarget, this);
    }

    public void WeaponDetailsMenuItemUIRemoved()
    {
        metaTargetId = MetaEntityId.Empty;
        // This ends the reports but clears no view; that is left to CleanUp.
        listener?.StopListening(this);
    }

    public void WeaponChanged(WeaponId newValue)
    {
        // The weapon state arrives only for an owned weapon, and from then on
        // WeaponTemplateChanged leaves the quality alone.
        isUnlockedViews.Value = true;
        upgradeWeaponButton.Refresh(newValue);
    }

    public void WeaponRemoved() { }

    public void WeaponTemplateChanged(TemplateId newValue)
    {
        templateIdViews.Value = newValue.value;
        // Only a weapon that is not owned shows the quality from the balance data. For an owned
        // one that value would hide the level that it has reached.
        if (!isUnlockedViews.Value)
            qualityViews.Value = Singletons.BalanceValuesProvider.GetWeapon(newValue).quality;
    }

    public void WeaponTemplateRemoved() { }

    public void TotalWeaponLevelChanged(int newValue)
    {
        qualityViews.Value = newValue;
        // MaxWeaponUpgradeLevelChanged makes the same comparison, so the result is right whichever
        // of the two values comes last.
        isAtLastLevelViews.Value = newValue == lastLevelViews.Value;
    }

    public void TotalWeaponLevelRemoved() { }

    public void MaxWeaponUpgradeLevelChanged(int newValue)
    {
        lastLevelViews.Value = newValue;
        isAtLastLevelViews.Value = qualityViews.Value == newValue;
    }

    public void MaxWeaponUpgradeLevelRemoved() { }

    public void WeaponUpgradeCostsChanged(int newLevel, Costs newCosts) => upgradeCostsViews.Value = newCosts;

    public void WeaponUpgradeCostsRemoved() => upgradeCostsViews.Clear();

    public void EquippedByChanged(MetaEntityId newValue) =>
        survivorTemplateIdViews.Value = Meta.GetEntityWithId(newValue).SurvivorTemplate.TemplateId.value;

    public void EquippedByRemoved() => survivorTemplateIdViews.Clear();

    public void IsSelectedChanged(bool newValue) => selectedViews.Value = newValue;

    /// <summary>
    /// The fraction is cut off, not rounded: 99.9 becomes 99 for both the display and the order.
    /// </summary>
    public void MetaPowerRatingChanged(float newValue) => PowerRating = powerRatingViews.Value = (int)newValue;

    public void MetaPowerRatingRemoved()
    {
        powerRatingViews.Clear();
        // Going through the property moves the item at once, to the place of a rating of 0.
        PowerRating = 0;
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddWeaponDetailsMenuItemUIStateListener(identifier, this);

    protected override void CleanUp() => Views.ClearAllOf(this);
}
