/*
 * Shows the village's power rating, its shares and how they stand against the night's requirement.
 * The base class supplies the rating callbacks, while the requirement is listened to on the
 * village's own entity and so is attached anew whenever the village changes. Rating and
 * requirement can arrive in either order: each callback stores its part and then calls
 * ShowRequirement, which does nothing until a requirement is known. Changed shares are also
 * reported to powerRatingChangedViews on the way.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Compares the village's power rating with what the coming night asks for. While the night is being prepared, the
/// rating is the one that will count in it.
/// </summary>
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
    /// The latest requirement, or null when there is none. It is kept because a later change of the
    /// rating must be compared with it again.
    /// </summary>
    PowerRatingRequirementConfig? requirement;

    /// <summary>
    /// The numbers rank the shares for powerRatingChangedViews, so changing them changes which
    /// share is reported when several move at once.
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
        // The requirement belongs to the village's entity, so the listener moves to the new one.
        // This relies on the village entity being present by the time the callback runs.
        listener?.ReplaceNightPowerRatingRequirementStateListener(Core.VillageEntity!.id, this);
    }

    public override void VillageRemoved()
    {
        base.VillageRemoved();
        listener?.TryRemoveNightPowerRatingRequirementStateListener();
    }

    public override void CorePowerRatingChanged(float newValue)
    {
        // Cleared first, so that only shares which change in this pass are reported and not one
        // from an earlier pass.
        powerRatingChangedViews?.Clear();
        var forNight = UI.IsNightPreparationUI;
        // During preparation the incoming value is ignored and the night's rating is calculated
        // instead. Otherwise the value is cut to a whole number, so 349.9 shows as 349.
        totalPowerRatingViews.Value = forNight
            ? Ratings.GetNightPlayerPowerRating(Core, Meta, Meta.Balance)
            : (int)newValue;
        ShowShare(survivorsPowerRatingViews, OfSurvivors, Share.Survivors);
        ShowShare(weaponsPowerRatingViews, OfWeapons, Share.Weapons);
        ShowShare(
            buildingPowerRatingViews,
            forNight
                ? Ratings.GetNotDestroyedBuildingsTotalPowerRatingForExpectedSurvivorCount(Core, Meta.Balance)
                : Ratings.GetNotDestroyedBuildingsTotalPowerRating(Core),
            Share.Buildings
        );
        // Must come after the total has been set, since the comparison reads it back from
        // totalPowerRatingViews.
        ShowRequirement();
    }

    public override void CorePowerRatingRemoved()
    {
        totalPowerRatingViews.Clear();
        ShowRequirement();
    }

    public void NightPowerRatingRequirementChanged(PowerRatingRequirementConfig newValue)
    {
        requirement = newValue;
        ShowRequirement();
    }

    public void NightPowerRatingRequirementRemoved()
    {
        // Forgotten before the views are cleared, so that a later change of rating doesn't fill
        // them again from an old requirement.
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

    /// <summary>
    /// The rating of a replacement counts as a change of the survivors' share, and goes through the
    /// same comparison as the others.
    /// </summary>
    public void ReplaceSurvivorPowerRatingChanged(float newValue)
    {
        showReplaceSurvivorPowerRating.Value = true;
        ShowShare(replaceSurvivorPowerRating, (int)newValue, Share.Survivors);
    }

    public void ReplaceSurvivorPowerRatingRemoved() =>
        Views.Clear(replaceSurvivorPowerRating, showReplaceSurvivorPowerRating);

    /// <summary>
    /// Reuses the removal callbacks to bring the views and the stored requirement to their empty
    /// state before the base class prepares itself.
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
    /// Writes a share and reports it only if its number differs from the one already shown. A
    /// rating that stays at 40 is therefore never announced as changed.
    /// </summary>
    void ShowShare(IntViews views, int rating, Share share)
    {
        if (views.Value == rating)
            return;
        views.Value = rating;
        powerRatingChangedViews?.RawValue = (int)share;
    }

    void ShowRequirement()
    {
        if (requirement is not { } wanted)
            return;

        // Read from the view, so the total here is the same figure the player sees, whether it is
        // the one for the night or the current one.
        var total = totalPowerRatingViews.Value;
        var scale = Ratings.CalculatePowerRatingScale(wanted, total);
        nightPowerRatingRequirementMinViews.Value = wanted.powerRatingRequirementMin;
        nightPowerRatingRequirementMaxViews.Value = wanted.powerRatingRequirementMax;
        nightPowerRatingRequirementExpectedViews.Value = wanted.powerRatingRequirementExpected;
        // Reaching a bound exactly counts. With a minimum of 100 and a maximum of 150, a total of
        // 120 reaches only the first, and 150 reaches both.
        nightPowerRatingRequirementMinReachedViews.Value = total >= wanted.powerRatingRequirementMin;
        nightPowerRatingRequirementMaxReachedViews.Value = total >= wanted.powerRatingRequirementMax;
        CurrentNightScaleViews.Value = scale;
        // The difficulty text follows from the scale, not from the two bounds.
        nightModifierDifficultyViews.Value = Ratings.GetNightPowerRatingUnitModifier(Meta.Balance, scale).difficulty;
        villagePotentialPowerRatingViews.Value = Ratings.GetVillagePotentialPowerRating(Core, Meta);
    }
}
