/*
 * Shows the total power rating, its three parts and the sum of survivors and weapons, all
 * rewritten whenever the rating of the village changes.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class VillageTotalPowerRatingUIBehaviour : PowerRatingUIBehaviourBase
{
    public IntViews survivorAndWeaponPowerRatingViews = new();

    public override void CorePowerRatingChanged(float newValue)
    {
        totalPowerRatingViews.Value = (int)newValue;
        survivorsPowerRatingViews.Value = OfSurvivors;
        weaponsPowerRatingViews.Value = OfWeapons;
        buildingPowerRatingViews.Value = Ratings.GetNotDestroyedBuildingsTotalPowerRating(Core);
        // Reads the two views written above, so it must come after them.
        survivorAndWeaponPowerRatingViews.Value = survivorsPowerRatingViews.Value + weaponsPowerRatingViews.Value;
    }

    /// <summary>
    /// Clears through the override below, which takes the sum along too.
    /// </summary>
    public override void CorePowerRatingRemoved() => BeforeInitialize();

    protected override void BeforeInitialize()
    {
        base.BeforeInitialize();
        survivorAndWeaponPowerRatingViews.Clear();
    }
}
