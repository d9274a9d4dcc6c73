/*
 * Ties a power rating display to the village: the village listener comes first, and only when it
 * reports a village is the rating listener attached to that village's entity. Subclasses fill the
 * views in CorePowerRatingChanged, with the survivor and weapon shares asked from the rating
 * service at each read.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Follows the power rating of the village on the board.</summary>
public abstract class PowerRatingUIBehaviourBase
    : UIListenerBaseBehaviour,
        IVillageContextStateListener,
        ICorePowerRatingStateListener
{
    public IntViews totalPowerRatingViews = new();
    public IntViews survivorsPowerRatingViews = new();
    public IntViews weaponsPowerRatingViews = new();
    public IntViews buildingPowerRatingViews = new();

    protected static IPowerRatingService Ratings => Singletons.PowerRatingService;
    protected static int OfSurvivors => Ratings.GetSurvivorAvailableForNightTotalPowerRating(Core, Meta, Meta.Balance);
    protected static int OfWeapons => Ratings.GetEquippedWeaponsTotalPowerRating(Core, Meta, Meta.Balance);

    /// <summary>
    /// The id comes from the core context and not from the arguments, so the village entity must
    /// exist by the time of this call.
    /// </summary>
    public virtual void VillageChanged(VillageId newVillageId, PlayerId newPlayerId) =>
        listener?.ReplaceCorePowerRatingStateListener(Core.VillageEntity!.id, this);

    public virtual void VillageRemoved() => listener?.TryRemoveCorePowerRatingStateListener();

    public abstract void CorePowerRatingChanged(float newValue);

    public abstract void CorePowerRatingRemoved();

    /// <summary>
    /// A subclass with more views has to clear them in its own override and call this one too.
    /// </summary>
    protected override void BeforeInitialize() =>
        Views.Clear(
            totalPowerRatingViews,
            survivorsPowerRatingViews,
            weaponsPowerRatingViews,
            buildingPowerRatingViews
        );

    protected override void Initialize(IListenerHandle listener) => listener.AddVillageContextStateListener(this);
}
