/*
 * Moves a weapon's picture with the pointer and fills views with the differences between it and
 * the weapon a survivor carries. SetUp stores the weapon and the callback for the drop, and
 * follows the weapon's template for its id text. Other code turns the comparison on and off
 * through the two context methods. OnUpdate watches the first touch and, once it is over, runs the
 * callback, gives the camera its drag back and destroys the object.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A weapon under the finger. Over a survivor it shows how it differs from the one that survivor carries.</summary>
public sealed class DraggedWeaponUI : DioramaBehaviour, IPointerDrag, IWeaponTemplateStateListener
{
    /// <summary>
    /// Turns a range difference in balance values into the displayed one: ranges of 4 and 3.5
    /// differ by 0.5, which is shown as 5.
    /// </summary>
    const float RangeUnitsPerCell = 10;

    public StringViews weaponIdViews = new();
    public TriggerViews enableCompareContextViews = new();
    public TriggerViews disableCompareContextViews = new();
    public FloatViews damageDifferenceViews = new();
    public FloatViews rateOfFireDifferenceViews = new();
    public FloatViews rangeDifferenceViews = new();
    public FloatViews critChanceDifferenceViews = new();
    public FloatViews accuracyDifferenceViews = new();
    public FloatViews ammoDifferenceViews = new();
    public IntViews qualityDifferenceViews = new();
    public BoolViews sameWeaponViews = new();

    IListenerHandle? listener;
    /// <summary>
    /// Set to null after its call, so the drop is reported once even if OnUpdate should run again.
    /// </summary>
    Action? droppedDrag;

    [SceneIgnore]
    public MetaEntityId WeaponEntityId { get; private set; }

    /// <summary>
    /// A weapon without a level counts as 0, so it can be compared with one that has a level.
    /// </summary>
    public static int GetQuality(MetaEntity weapon) => weapon.HasLevel ? weapon.Level.Value : 0;

    [SceneIgnore]
    public void SetUp(MetaEntityId weapon, Action dropped)
    {
        (WeaponEntityId, droppedDrag) = (weapon, dropped);
        ListenerHandles.Take(ref listener).AddWeaponTemplateStateListener(weapon, this);
    }

    [SceneIgnore]
    public void EnableContextCompareForSurvivor(MetaEntityId survivor)
    {
        // If the survivor carries nothing or the dragged weapon no longer exists, the method
        // leaves before the trigger, and no comparison is opened.
        if (
            Meta.TryGetEntityWithEquippedBy(survivor) is not { } carried
            || Meta.TryGetEntityWithId(WeaponEntityId) is not { } dragged
        )
            return;

        // Sameness goes by template alone. Two weapons of one template count as the same even at
        // different levels, and then no differences are written.
        sameWeaponViews.Value = dragged.WeaponTemplate.Value == carried.WeaponTemplate.Value;
        if (!sameWeaponViews.Value)
        {
            var balance = Singletons.BalanceValuesProvider;
            var (next, now) = (
                balance.GetWeapon(dragged.WeaponTemplate.Value),
                balance.GetWeapon(carried.WeaponTemplate.Value)
            );
            // Each difference is dragged minus carried, so a positive number means the dragged
            // weapon has more: damage 12 against 9 gives 3.
            damageDifferenceViews.Value = next.damage - now.damage;
            rateOfFireDifferenceViews.Value = ShotsPerMinute(next) - ShotsPerMinute(now);
            rangeDifferenceViews.Value = (next.range - now.range) * RangeUnitsPerCell;
            critChanceDifferenceViews.Value = next.crit.chance - now.crit.chance;
            accuracyDifferenceViews.Value = next.accuracy.value - now.accuracy.value;
            // Ammo and quality are read from the two weapon entities, because they belong to the
            // single weapon; the values above come from the balance data of its template.
            ammoDifferenceViews.Value = dragged.AmmoPerNight.Value - carried.AmmoPerNight.Value;
            qualityDifferenceViews.Value = GetQuality(dragged) - GetQuality(carried);
        }
        // Fires last, so that whatever reacts to it finds the new values already in the views.
        enableCompareContextViews.Trigger();
    }

    /// <summary>
    /// The survivor isn't looked at: there is one set of views, and it is cleared whoever the
    /// comparison was for.
    /// </summary>
    [SceneIgnore]
    public void DisableContextCompareForSurvivor(MetaEntityId survivor)
    {
        disableCompareContextViews.Trigger();
        Views.Clear(damageDifferenceViews, rateOfFireDifferenceViews, rangeDifferenceViews, critChanceDifferenceViews);
        Views.Clear(accuracyDifferenceViews, ammoDifferenceViews, qualityDifferenceViews, sameWeaponViews);
    }

    public void OnDrag(PointerEventData pointer) => Transform.Position = new(pointer.Position, 0);

    public void WeaponTemplateChanged(TemplateId newValue) => weaponIdViews.Value = newValue.value;

    public void WeaponTemplateRemoved() { }

    protected override void OnUpdate()
    {
        // Only the touch at index 0 is checked. No touch at all counts as a release too.
        if (Touches.Count > 0 && !Touches.Get(0).IsOver)
            return;

        // The callback runs before the object is destroyed, so it can still read WeaponEntityId
        // from it.
        droppedDrag?.Invoke();
        droppedDrag = null;
        Singletons.Camera?.EnableDrag = true;
        Destroy(SceneObject);
    }

    protected override void OnDestroy() => ListenerHandles.Return(ref listener);

    /// <summary>
    /// The cooldown is kept in ticks and converted to time first. A cooldown lasting half a second
    /// gives 60 / 0.5 = 120 shots.
    /// </summary>
    static float ShotsPerMinute(WeaponBalanceValues weapon) =>
        60 / Singletons.TickTimeConverter.GetTimeForTicks(weapon.cooldown);
}
