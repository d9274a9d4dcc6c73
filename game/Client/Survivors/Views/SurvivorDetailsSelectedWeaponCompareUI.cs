/*
 * Shows the weapon chosen in the weapon bar, its differences to another weapon and whether the
 * chosen survivor can wear or already wears it. Initialize listens just for the bar; once that
 * event comes, the listeners for the bar's own components are attached to its entity. The chosen
 * weapon's id then arrives in weaponEntityId, which the click methods and ShowIsWorn depend on,
 * and a further listener follows that weapon's type. The Removed handlers double as the reset that
 * BeforeInitialize runs.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The weapon that is chosen in the weapon bar, beside the one that the chosen survivor wears.</summary>
public sealed class SurvivorDetailsSelectedWeaponCompareUI
    : UIListenerBaseBehaviour,
        ISurvivorDetailsWeaponBarContextStateListener,
        ISurvivorDetailsWeaponBarWeaponCompareIsSameWeaponStateListener,
        ISurvivorDetailsWeaponBarWeaponCompareDifferenceStateListener,
        ISurvivorDetailsWeaponBarWeaponCompareWeaponStatsStateListener,
        ISurvivorDetailsWeaponBarSelectedSurvivorIsActiveStateListener,
        ISurvivorDetailsWeaponBarNoEquippableWeaponExistsStateListener,
        ISurvivorDetailsWeaponBarWeaponCompareIsDefaultWeaponStateListener,
        ISurvivorDetailsWeaponBarCurrentSelectedWeaponStateListener,
        ISurvivorDetailsWeaponBarSelectedSurvivorWeaponTypeStateListener,
        IWeaponTypeStateListener
{
    public BoolViews isSameWeaponViews = new();
    public FloatViews deltaDamageViews = new();
    public FloatViews deltaRangeViews = new();
    public FloatViews deltaRateOfFireViews = new();

    // These two are fractions, while the weapon's own crit and accuracy are percentages.
    public FloatViews deltaCritViews = new();
    public FloatViews deltaAccuracyViews = new();
    public FloatViews deltaAmmoViews = new();
    public IntViews deltaQualityViews = new();
    public BoolViews isWeaponCompareEnabledViews = new();
    public BoolViews isNoEquippableWeaponAvailableViews = new();
    public BoolViews isDefaultWeaponViews = new();
    public StringViews defaultWeaponTemplateIdViews = new();
    public FloatViews currentEquippedDamageViews = new();
    public FloatViews currentEquippedRangeViews = new();
    public FloatViews currentEquippedRateOfFireViews = new();
    public FloatViews currentEquippedCritViews = new();
    public FloatViews currentEquippedAccuracyViews = new();
    public FloatViews currentEquippedAmmoViews = new();
    public IntViews currentEquippedQualityViews = new();
    public StringViews currentEquippedRarityViews = new();
    public IntViews currentEquippedRarityIntViews = new();
    public StringViews currentEquippedWeapoTemplateIdViews = new();
    public BoolViews canEquipWeapon = new();
    /// <summary>
    /// Written from two sides: set to true at once on an equip click, and worked out from the Meta
    /// data by ShowIsWorn when a related event comes in.
    /// </summary>
    public BoolViews isEquippedBySelectedSurvivorViews = new();
    public StringViews selectedWeaponType = new();
    /// <summary>
    /// Fires when another weapon is chosen, after the id and the upgrade button have been brought
    /// up to date.
    /// </summary>
    public TriggerViews updateViewStats = new();
    public UpgradeWeaponButton upgradeWeaponButton = new();

    /// <summary>
    /// The empty id means that no weapon is chosen. The click methods test for it before they
    /// create an action.
    /// </summary>
    MetaEntityId weaponEntityId;

    /// <summary>
    /// Looked up again on every read, so it follows the current selection; null if the service
    /// finds no selected survivor.
    /// </summary>
    static MetaEntity? SelectedSurvivor => Singletons.SurvivorService.GetSelectedSurvivorTemplate(Meta);

    public void OnEquipWeaponClicked()
    {
        if (weaponEntityId.IsEmpty())
            return;
        NewAction().AddEquipWeaponToCurrentSelectedSurvivorAction(weaponEntityId);
        // Shown as worn right away, without waiting for the action to be carried out. The next
        // event that calls ShowIsWorn replaces this with what Meta says.
        isEquippedBySelectedSurvivorViews.Value = true;
    }

    /// <summary>
    /// Acts on the weapon that was last handed to the button's Refresh, not on weaponEntityId.
    /// </summary>
    public void UpgradeWeapon() => upgradeWeaponButton.UpgradeWeapon();

    public void OnWeaponInfoClick()
    {
        if (!weaponEntityId.IsEmpty())
            NewAction().AddOpenWeaponDetailsForSpecificWeaponAction(weaponEntityId);
    }

    public void IsSurvivorDetailsWeaponBarChanged(bool newValue)
    {
        // The new value is not looked at; whether the bar entity can be found decides. Without a
        // bar or a listener there is nothing to attach to, and the method leaves things as they
        // are.
        if (UI.SurvivorDetailsWeaponBarEntity?.id is not { } bar || listener is null)
            return;

        // These are Replace calls rather than Add calls because the bar event can come again, with
        // another bar entity, while this object is already listening to an earlier one.
        listener.ReplaceSurvivorDetailsWeaponBarWeaponCompareIsSameWeaponStateListener(bar, this);
        listener.ReplaceSurvivorDetailsWeaponBarWeaponCompareDifferenceStateListener(bar, this);
        listener.ReplaceSurvivorDetailsWeaponBarWeaponCompareWeaponStatsStateListener(bar, this);
        listener.ReplaceSurvivorDetailsWeaponBarSelectedSurvivorIsActiveStateListener(bar, this);
        listener.ReplaceSurvivorDetailsWeaponBarNoEquippableWeaponExistsStateListener(bar, this);
        listener.ReplaceSurvivorDetailsWeaponBarWeaponCompareIsDefaultWeaponStateListener(bar, this);
        listener.ReplaceSurvivorDetailsWeaponBarCurrentSelectedWeaponStateListener(bar, this);
        listener.ReplaceSurvivorDetailsWeaponBarSelectedSurvivorWeaponTypeStateListener(bar, this);
    }

    public void IsSurvivorDetailsWeaponBarWeaponCompareIsSameWeaponChanged(bool newValue)
    {
        isSameWeaponViews.Value = newValue;
        // Whether two weapons are the same does not say who wears them, so that is read from Meta
        // separately.
        ShowIsWorn();
    }

    public void IsSurvivorDetailsWeaponBarSelectedSurvivorIsActiveChanged(bool newValue) =>
        isWeaponCompareEnabledViews.Value = newValue;

    public void IsSurvivorDetailsWeaponBarNoEquippableWeaponExistsChanged(bool newValue) =>
        isNoEquippableWeaponAvailableViews.Value = newValue;

    /// <summary>
    /// Rate of fire comes before range here, while the fields list range first. The first five
    /// parameters are all floats, so a mix-up would compile without a warning; match them by name.
    /// </summary>
    public void SurvivorDetailsWeaponBarWeaponCompareDifferenceChanged(
        float newDeltaDamage,
        float newDeltaRateOfFire,
        float newDeltaRange,
        float newDeltaCrit,
        float newDeltaAccuracy,
        int newDeltaAmmo,
        int newDeltaQuality
    )
    {
        deltaDamageViews.Value = newDeltaDamage;
        deltaRangeViews.Value = newDeltaRange;
        deltaRateOfFireViews.Value = newDeltaRateOfFire;
        deltaCritViews.Value = newDeltaCrit;
        deltaAccuracyViews.Value = newDeltaAccuracy;
        deltaAmmoViews.Value = newDeltaAmmo;
        deltaQualityViews.Value = newDeltaQuality;
    }

    /// <summary>
    /// Besides answering the event, this is called by BeforeInitialize to empty the differences
    /// before anything is heard.
    /// </summary>
    public void SurvivorDetailsWeaponBarWeaponCompareDifferenceRemoved() =>
        Views.Clear(
            deltaDamageViews,
            deltaRangeViews,
            deltaRateOfFireViews,
            deltaCritViews,
            deltaAccuracyViews,
            deltaAmmoViews,
            deltaQualityViews
        );

    /// <summary>
    /// As with the differences, rate of fire precedes range in the parameters, so the assignments
    /// below go by name and not by position.
    /// </summary>
    public void SurvivorDetailsWeaponBarWeaponCompareWeaponStatsChanged(
        TemplateId newWeaponTemplateId,
        float newDamage,
        float newRateOfFire,
        float newRange,
        float newCrit,
        float newAccuracy,
        int newAmmo,
        int newQuality,
        WeaponRarity newRarity
    )
    {
        currentEquippedWeapoTemplateIdViews.Value = newWeaponTemplateId.value;
        currentEquippedDamageViews.Value = newDamage;
        currentEquippedRangeViews.Value = newRange;
        currentEquippedRateOfFireViews.Value = newRateOfFire;
        // Crit and accuracy arrive as fractions and are shown as percentages: 0.25 becomes 25. The
        // differences above are passed on unscaled, so a direct sum of the two kinds would be
        // wrong.
        currentEquippedCritViews.Value = newCrit * 100;
        currentEquippedAccuracyViews.Value = newAccuracy * 100;
        currentEquippedAmmoViews.Value = newAmmo;
        currentEquippedQualityViews.Value = newQuality;
        currentEquippedRarityViews.Value = newRarity.ToString();
        // Rarity is given twice, as the enum's name and as its number. Renaming or renumbering the
        // enum therefore changes what the bound views receive.
        currentEquippedRarityIntViews.Value = (int)newRarity;
    }

    public void SurvivorDetailsWeaponBarWeaponCompareWeaponStatsRemoved()
    {
        // The trigger is cleared together with the stats, so that it does not outlast the values
        // it announced.
        updateViewStats.Clear();
        Views.Clear(
            currentEquippedWeapoTemplateIdViews,
            currentEquippedDamageViews,
            currentEquippedRangeViews,
            currentEquippedRateOfFireViews,
            currentEquippedCritViews,
            currentEquippedAccuracyViews,
            currentEquippedAmmoViews,
            currentEquippedQualityViews,
            currentEquippedRarityViews,
            currentEquippedRarityIntViews
        );
    }

    /// <summary>
    /// The component's mere presence marks the default weapon, hence the fixed true; its removal
    /// clears the flag and the template id together.
    /// </summary>
    public void SurvivorDetailsWeaponBarWeaponCompareIsDefaultWeaponChanged(TemplateId newWeaponTemplateId) =>
        (isDefaultWeaponViews.Value, defaultWeaponTemplateIdViews.Value) = (true, newWeaponTemplateId.value);

    public void SurvivorDetailsWeaponBarWeaponCompareIsDefaultWeaponRemoved() =>
        Views.Clear(isDefaultWeaponViews, defaultWeaponTemplateIdViews);

    public void SurvivorDetailsWeaponBarCurrentSelectedWeaponChanged(MetaEntityId newEntityId)
    {
        // The id has to be stored before ShowIsWorn runs, because that method looks the weapon up
        // through it.
        weaponEntityId = newEntityId;
        // Expects the entity to exist and to have a Weapon component, as neither is checked here.
        upgradeWeaponButton.Refresh(Meta.GetEntityWithId(newEntityId).Weapon.Value);
        // The type listener moves along to the new weapon, so that WeaponTypeChanged speaks of the
        // one now chosen.
        listener?.ReplaceWeaponTypeStateListener(newEntityId, this);
        updateViewStats.Trigger();
        ShowIsWorn();
    }

    public void SurvivorDetailsWeaponBarCurrentSelectedWeaponRemoved()
    {
        weaponEntityId = MetaEntityId.Empty;
        // Stops following the old weapon's type, which could otherwise still change the views with
        // no weapon chosen. The null check lets BeforeInitialize call this without a listener.
        listener?.TryRemoveWeaponTypeStateListener();
    }

    /// <summary>
    /// The survivor's new type is only a signal here. What is tested is the chosen weapon's type,
    /// through CanEquipWeapon; if no weapon with a type is found, the result is false without that
    /// call.
    /// </summary>
    public void SurvivorDetailsWeaponBarSelectedSurvivorWeaponTypeChanged(WeaponType newWeaponType)
    {
        canEquipWeapon.Value =
            Meta.TryGetEntityWithId(weaponEntityId) is { HasWeaponType: true } weapon
            && SurvivorDetailsWeaponBarItemUI.CanEquipWeapon(weapon.WeaponType.Value);
        ShowIsWorn();
    }

    public void SurvivorDetailsWeaponBarSelectedSurvivorWeaponTypeRemoved() => canEquipWeapon.Clear();

    /// <summary>
    /// The counterpart for a change on the weapon's side. Together with the survivor's type event
    /// it keeps canEquipWeapon current whichever of the two changes.
    /// </summary>
    public void WeaponTypeChanged(WeaponType newValue) =>
        (selectedWeaponType.Value, canEquipWeapon.Value) = (
            newValue.ToString(),
            SurvivorDetailsWeaponBarItemUI.CanEquipWeapon(newValue)
        );

    public void WeaponTypeRemoved() => Views.Clear(selectedWeaponType, canEquipWeapon);

    protected override void BeforeInitialize()
    {
        Views.Clear(isSameWeaponViews, isWeaponCompareEnabledViews, isNoEquippableWeaponAvailableViews);
        Views.Clear(isEquippedBySelectedSurvivorViews, selectedWeaponType);
        // Calling the Removed handlers keeps each group of views listed in one place, so a view
        // added to a handler is reset here too.
        SurvivorDetailsWeaponBarWeaponCompareDifferenceRemoved();
        SurvivorDetailsWeaponBarWeaponCompareWeaponStatsRemoved();
        SurvivorDetailsWeaponBarWeaponCompareIsDefaultWeaponRemoved();
        SurvivorDetailsWeaponBarCurrentSelectedWeaponRemoved();
    }

    /// <summary>
    /// The other listeners need the bar's entity id, which may not exist yet, so they wait for the
    /// bar event.
    /// </summary>
    protected override void Initialize(IListenerHandle listener) =>
        listener.AddSurvivorDetailsWeaponBarContextStateListener(this);

    /// <summary>
    /// False if the weapon is not found, if nobody wears it, or if no survivor is selected, since a
    /// wearer's id never equals null.
    /// </summary>
    void ShowIsWorn() =>
        isEquippedBySelectedSurvivorViews.Value =
            Meta.TryGetEntityWithId(weaponEntityId) is { HasEquippedBy: true } weapon
            && weapon.EquippedBy.Value == SelectedSurvivor?.id;
}
