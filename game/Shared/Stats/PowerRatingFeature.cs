/*
 * Keeps the ratings of weapons, survivors and the village in step with levels and equipment. The
 * first two systems work out an entity's own rating from balance values and hand it to the stat
 * service. The other three react to MetaPowerRating: two store survivor plus weapon as
 * TotalPowerRating, and the last refreshes the village. The children are listed in that order,
 * from own ratings to totals to the village, and Totals holds the matcher and the sum that both
 * total systems share.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(UpdateWeaponPowerRatingStatSystem),
    typeof(UpdateSurvivorPowerRatingStatSystem),
    typeof(UpdateTotalPowerLevelForSurvivorOnWeaponPowerRatingChangedSystem),
    typeof(UpdateTotalPowerLevelForSurvivorOnSurvivorPowerRatingChangedSystem),
    typeof(UpdateVillagePowerRatingSystem)
)]
public sealed partial class PowerRatingFeature : Feature;

/// <summary>
/// Both components are needed for the rating, so a weapon that has no total level yet isn't rated.
/// </summary>
sealed class UpdateWeaponPowerRatingStatSystem(
    MetaContext meta,
    StatContext stats,
    IMetaPowerRatingStatService ratingStats
) : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.WeaponTemplate, MetaMatcher.TotalWeaponLevel))
{
    protected override void ExecuteOnEach(MetaEntity weapon) =>
        ratingStats.ReplaceStat(
            stats,
            weapon,
            PowerRatingRules.OfWeapon(
                Meta.Balance.GetWeapon(weapon.WeaponTemplate.Value),
                weapon.TotalWeaponLevel.Value
            )
        );
}

/// <summary>
/// An account that carries only StrangerSurvivorTemplate doesn't match here, although Totals
/// accepts it.
/// </summary>
sealed class UpdateSurvivorPowerRatingStatSystem(
    MetaContext meta,
    StatContext stats,
    IPowerRatingService ratings,
    IMetaPowerRatingStatService ratingStats
) : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Level, MetaMatcher.SurvivorTemplate))
{
    protected override void ExecuteOnEach(MetaEntity account) =>
        ratingStats.ReplaceStat(
            stats,
            account,
            ratings.GetSurvivorPowerRating(Meta.Balance, account.SurvivorTemplate.TemplateId, account.Level.Value)
        );
}

/// <summary>Goes over all survivors, since a weapon that is taken away no longer says whose it was.</summary>
sealed class UpdateTotalPowerLevelForSurvivorOnWeaponPowerRatingChangedSystem(MetaContext meta)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.MetaPowerRating, MetaMatcher.EquippedBy).AddedOrRemoved())
    )
{
    readonly IGroup<MetaEntity> accounts = meta.GetGroup(Totals.Rated);

    protected override void ExecuteOnce()
    {
        // Update writes only TotalPowerRating, which the Rated matcher doesn't test, so the group
        // keeps its members while it is walked.
        foreach (var account in accounts)
            Totals.Update(meta, account);
    }
}

/// <summary>
/// Here the changed entity is the survivor itself, so only that account needs a new total.
/// </summary>
sealed class UpdateTotalPowerLevelForSurvivorOnSurvivorPowerRatingChangedSystem(MetaContext meta)
    : MetaAddedSystem(meta, Totals.Rated)
{
    protected override void ExecuteOnEach(MetaEntity account) => Totals.Update(Meta, account);
}

/// <summary>
/// The collector asks for MetaPowerRating alone, so weapons and survivors both set it off, also
/// when they lose their rating.
/// </summary>
sealed class UpdateVillagePowerRatingSystem(MetaContext meta, VillageRating rating)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.MetaPowerRating.AddedOrRemoved()))
{
    protected override void ExecuteOnce() => rating.UpdateUnlessDefeated();
}

file static class Totals
{
    /// <summary>
    /// Weapons have a MetaPowerRating too; the AnyOf part keeps them out and lets own and stranger
    /// survivors in.
    /// </summary>
    public static readonly IMatcher<MetaEntity> Rated = MetaMatcher
        .AllOf(MetaMatcher.MetaPowerRating)
        .AnyOf(MetaMatcher.SurvivorTemplate, MetaMatcher.StrangerSurvivorTemplate);

    public static void Update(MetaContext meta, MetaEntity account)
    {
        // The weapon is found through its holder's id, and empty hands add 0: a survivor of 120
        // with a weapon of 45 gets 165, and without it 120.
        var total =
            account.MetaPowerRating.Value + PowerRatingService.RatingOf(meta.TryGetEntityWithEquippedBy(account.id));
        // One weapon change brings every account through here, so equal totals are not written
        // again and don't wake whatever watches TotalPowerRating. The Has test comes first because
        // a new account has no value to compare.
        if (!account.HasTotalPowerRating || account.TotalPowerRating.Value != total)
            account.ReplaceTotalPowerRating(total);
    }
}
