/*
 * Shows the power rating of the village through two behaviours on one base. The base waits for a
 * village and then attaches the rating listener to its entity; the subclasses fill the views when
 * a rating arrives. One shows the total with its parts, the other also weighs the total against
 * the requirement of the night, which a second listener on the same entity brings. Rating and
 * requirement may come in either order, since both callbacks end in ShowRequirement and that does
 * nothing until a requirement is known.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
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
    /// <summary>
    /// Each read asks the service again with the current contexts; it is not a part of the number
    /// that the rating listener reports.
    /// </summary>
    protected static int OfSurvivors => Ratings.GetSurvivorAvailableForNightTotalPowerRating(Core, Meta, Meta.Balance);
    protected static int OfWeapons => Ratings.GetEquippedWeaponsTotalPowerRating(Core, Meta, Meta.Balance);

    /// <summary>
    /// Replacing moves the listener from the entity of an earlier village to the current one. The
    /// entity is taken as present, so the core context must have it before this runs.
    /// </summary>
    public virtual void VillageChanged(VillageId newVillageId, PlayerId newPlayerId) =>
        listener?.ReplaceCorePowerRatingStateListener(Core.VillageEntity!.id, this);

    public virtual void VillageRemoved() => listener?.TryRemoveCorePowerRatingStateListener();

    public abstract void CorePowerRatingChanged(float newValue);

    public abstract void CorePowerRatingRemoved();

    protected override void BeforeInitialize() =>
        Views.Clear(
            totalPowerRatingViews,
            survivorsPowerRatingViews,
            weaponsPowerRatingViews,
            buildingPowerRatingViews
        );

    protected override void Initialize(IListenerHandle listener) => listener.AddVillageContextStateListener(this);
}

public sealed class VillageTotalPowerRatingUIBehaviour : PowerRatingUIBehaviourBase
{
    public IntViews survivorAndWeaponPowerRatingViews = new();

    public override void CorePowerRatingChanged(float newValue)
    {
        totalPowerRatingViews.Value = (int)newValue;
        survivorsPowerRatingViews.Value = OfSurvivors;
        weaponsPowerRatingViews.Value = OfWeapons;
        buildingPowerRatingViews.Value = Ratings.GetNotDestroyedBuildingsTotalPowerRating(Core);
        // Adds up what the two views have just been given, so it has to stay below their lines.
        survivorAndWeaponPowerRatingViews.Value = survivorsPowerRatingViews.Value + weaponsPowerRatingViews.Value;
    }

    /// <summary>
    /// Runs the override below, so the sum goes together with the figures it was made of.
    /// </summary>
    public override void CorePowerRatingRemoved() => BeforeInitialize();

    protected override void BeforeInitialize()
    {
        base.BeforeInitialize();
        survivorAndWeaponPowerRatingViews.Clear();
    }
}

/// <summary>The rating against what the coming night asks for. During the preparation it counts as the night will.</summary>
public sealed class GenericPowerRatingRequirementUIBehaviour
    : PowerRatingUIBehaviourBase,
        INightPowerRatingRequirementStateListener,
        IReplaceSurvivorPowerRatingContextStateListener
{
    public IntViews villagePotentialPowerRatingViews = new();
    public IntViews replaceSurvivorPowerRating = new();
    public BoolViews showReplaceSurvivorPowerRating = new();
    public IntViews nightPowerRatingRequirementMinViews = new();
    public IntViews nightPowerRatingRequirementMaxViews = new();
    public IntViews nightPowerRatingRequirementExpectedViews = new();
    public BoolViews nightPowerRatingRequirementMinReachedViews = new();
    public BoolViews nightPowerRatingRequirementMaxReachedViews = new();
    public FloatViews CurrentNightScaleViews = new();
    public StringViews nightModifierDifficultyViews = new();

    /// <summary>Gets each part of the rating that has changed, and keeps the most important one.</summary>
    public IntMaxView? powerRatingChangedViews;

    /// <summary>
    /// Is null while no requirement is known, and that alone keeps ShowRequirement from writing.
    /// </summary>
    PowerRatingRequirementConfig? requirement;

    /// <summary>
    /// The number is the rank of a part in powerRatingChangedViews, where the highest stays. If
    /// buildings and weapons change together, 1 and 2 are given and 2 remains; a change of the
    /// survivors outranks both.
    /// </summary>
    enum Share
    {
        Buildings = 1,
        Weapons = 2,
        Survivors = 3,
    }

    public override void VillageChanged(VillageId newVillageId, PlayerId newPlayerId)
    {
        base.VillageChanged(newVillageId, newPlayerId);
        // The requirement sits on the same entity as the rating, so both listeners must move
        // together when the village changes.
        listener?.ReplaceNightPowerRatingRequirementStateListener(Core.VillageEntity!.id, this);
    }

    public override void VillageRemoved()
    {
        base.VillageRemoved();
        listener?.TryRemoveNightPowerRatingRequirementStateListener();
    }

    public override void CorePowerRatingChanged(float newValue)
    {
        // Has to come before the parts are compared: a 3 left from an earlier round would hide a 1
        // or 2 from this one.
        powerRatingChangedViews?.Clear();
        var forNight = UI.IsNightPreparationUI;
        // During the preparation the reported number is passed over and the service works out the
        // rating for the night. Otherwise the cast drops the fraction, so 123.9 shows as 123.
        totalPowerRatingViews.Value = forNight
            ? Ratings.GetNightPlayerPowerRating(Core, Meta, Meta.Balance)
            : (int)newValue;
        ShowShare(survivorsPowerRatingViews, OfSurvivors, Share.Survivors);
        ShowShare(weaponsPowerRatingViews, OfWeapons, Share.Weapons);
        // The buildings follow the same switch as the total: for the night they are rated for the
        // expected number of survivors, so the two figures rest on the same case.
        ShowShare(
            buildingPowerRatingViews,
            forNight
                ? Ratings.GetNotDestroyedBuildingsTotalPowerRatingForExpectedSurvivorCount(Core, Meta.Balance)
                : Ratings.GetNotDestroyedBuildingsTotalPowerRating(Core),
            Share.Buildings
        );
        ShowRequirement();
    }

    public override void CorePowerRatingRemoved()
    {
        totalPowerRatingViews.Clear();
        // The requirement itself still stands, so it is weighed again, now against the cleared
        // total.
        ShowRequirement();
    }

    public void NightPowerRatingRequirementChanged(PowerRatingRequirementConfig newValue)
    {
        requirement = newValue;
        ShowRequirement();
    }

    public void NightPowerRatingRequirementRemoved()
    {
        // Is forgotten before the views are cleared; a later rating change would otherwise fill
        // them again through ShowRequirement.
        requirement = null;
        powerRatingChangedViews?.Clear();
        Views.Clear(
            nightPowerRatingRequirementMinViews,
            nightPowerRatingRequirementMaxViews,
            nightPowerRatingRequirementExpectedViews,
            nightPowerRatingRequirementMinReachedViews,
            nightPowerRatingRequirementMaxReachedViews,
            CurrentNightScaleViews,
            nightModifierDifficultyViews,
            villagePotentialPowerRatingViews
        );
    }

    public void ReplaceSurvivorPowerRatingChanged(float newValue)
    {
        showReplaceSurvivorPowerRating.Value = true;
        // Counts as a change of the survivors, so it takes the highest rank, but only if the whole
        // number differs from the one shown.
        ShowShare(replaceSurvivorPowerRating, (int)newValue, Share.Survivors);
    }

    public void ReplaceSurvivorPowerRatingRemoved() =>
        Views.Clear(replaceSurvivorPowerRating, showReplaceSurvivorPowerRating);

    /// <summary>
    /// Reuses the handlers for removal, so a requirement kept from earlier use is dropped along
    /// with its views.
    /// </summary>
    protected override void BeforeInitialize()
    {
        NightPowerRatingRequirementRemoved();
        ReplaceSurvivorPowerRatingRemoved();
        base.BeforeInitialize();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        base.Initialize(listener);
        listener.AddReplaceSurvivorPowerRatingContextStateListener(this);
    }

    /// <summary>
    /// Writes a part and reports its rank only if the number differs from the one shown. If
    /// survivors stay at 40 and weapons go from 25 to 30, only the rank 2 is passed on.
    /// </summary>
    void ShowShare(IntViews views, int rating, Share share)
    {
        if (views.Value == rating)
            return;
        views.Value = rating;
        // The view is optional; without it the figure is still shown and just the report is left
        // out.
        powerRatingChangedViews?.RawValue = (int)share;
    }

    void ShowRequirement()
    {
        if (requirement is not { } wanted)
            return;

        // Is read back from the view, so a caller with a new rating must write the total before it
        // calls this method.
        var total = totalPowerRatingViews.Value;
        var scale = Ratings.CalculatePowerRatingScale(wanted, total);
        nightPowerRatingRequirementMinViews.Value = wanted.powerRatingRequirementMin;
        nightPowerRatingRequirementMaxViews.Value = wanted.powerRatingRequirementMax;
        nightPowerRatingRequirementExpectedViews.Value = wanted.powerRatingRequirementExpected;
        // Reaching a bound exactly is enough. With a minimum of 100 and a maximum of 150, a total
        // of 100 reaches the first only, and 150 reaches both.
        nightPowerRatingRequirementMinReachedViews.Value = total >= wanted.powerRatingRequirementMin;
        nightPowerRatingRequirementMaxReachedViews.Value = total >= wanted.powerRatingRequirementMax;
        CurrentNightScaleViews.Value = scale;
        // The difficulty follows from the scale worked out above, so the two views cannot tell
        // different stories.
        nightModifierDifficultyViews.Value = Ratings.GetNightPowerRatingUnitModifier(Meta.Balance, scale).difficulty;
        villagePotentialPowerRatingViews.Value = Ratings.GetVillagePotentialPowerRating(Core, Meta);
    }
}
