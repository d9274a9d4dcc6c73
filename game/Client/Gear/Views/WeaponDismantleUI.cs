/*
 * Fills the window in which the player confirms or cancels taking a weapon apart. Initialize reads
 * the weapon's id from the UI context, finds the weapon, prepares the button and copies the
 * figures, and ShowParts adds the range of parts and the room for them. Confirming goes through
 * dismantleWeaponButton, so that must have been refreshed with the id first. CleanUp clears the
 * views and the id.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The weapon that is about to be taken apart, and the parts that it may give.</summary>
public sealed class WeaponDismantleUI : UIListenerBaseBehaviour
{
    public FloatViews WeaponPowerRatingViews = new();
    public StringViews WeaponTypeIdViews = new();
    public IntViews QualityViews = new();
    public IntViews UpgradeLevelViews = new();
    public IntViews WeaponTypeViews = new();
    public IntViews MaxWeaponPartsViews = new();
    public IntViews MinWeaponPartsViews = new();

    /// <summary>Says that the stores may not take all of the parts.</summary>
    public StringViews RoomViews = new();
    public BoolViews LacksRoomViews = new();
    public DismantleWeaponButton dismantleWeaponButton = new();
    public TriggerViews DismantleResponseViews = new();

    WeaponId weaponId;

    public void OnConfirmClick() => dismantleWeaponButton.DismantleWeapon();

    public void OnCancelClick() => NewAction().IsCancelDismantleWeaponAction = true;

    [SceneIgnore]
    public override void CleanUp()
    {
        Views.ClearAllOf(this);
        weaponId = WeaponId.Empty;
    }

    protected override void BeforeInitialize() { }

    protected override void Initialize(IListenerHandle listener)
    {
        // Without dismantle info there is no weapon to show, and the views stay as they are.
        if (!UI.HasDismantleWeaponInfo)
            return;

        weaponId = UI.DismantleWeaponInfo.WeaponId;
        // A weapon that cannot be found is logged, and the button is not refreshed with its id.
        if (Meta.TryGetEntityWithWeapon(weaponId) is not { } weapon)
        {
            Log.Error($"No Survivor Weapon Found with weaponId {weaponId}");
            return;
        }

        dismantleWeaponButton.Refresh(weaponId);
        WeaponPowerRatingViews.Value = weapon.MetaPowerRating.Value;
        WeaponTypeIdViews.Value = weapon.WeaponTemplate.Value.value;
        QualityViews.Value = weapon.TotalWeaponLevel.Value;
        // This is the weapon's own Level, whereas the quality above and the parts below go by
        // TotalWeaponLevel.
        UpgradeLevelViews.Value = weapon.Level.Value;
        WeaponTypeViews.Value = (int)weapon.WeaponType.Value;
        ShowParts(weapon.TotalWeaponLevel.Value);
    }

    void ShowParts(int level)
    {
        var balance = Singletons.BalanceValuesProvider;
        // Level 1 reads row 0. A level without a row, or a reward without a bag, leaves the part
        // views untouched; of several bags only the first counts.
        if (
            balance.GetMisc().weaponDismantleRewards.rewards.ElementAtOrDefault(level - 1) is { } row
            && balance.GetReward(row.rewardTemplateId).rewardBagTemplateIds is [var bagId, ..]
        )
        {
            var bag = balance.GetRewardBag(bagId);
            (MaxWeaponPartsViews.Value, MinWeaponPartsViews.Value) = (bag.maxAmount, bag.minAmount);
            var room = PurchaseRoom.For(bag.itemId);
            // The room is measured against the largest possible yield: room for 4 with a maximum
            // of 10 sets the flag, even if fewer parts may come.
            LacksRoomViews.Value = room < bag.maxAmount;
            RoomViews.Value =
                room > 0
                    ? Localization.Format("Label_Dismantle_LittleRoom", room)
                    : Localization.Translate("Label_Dismantle_NoRoom");
        }
    }
}
