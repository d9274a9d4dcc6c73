/*
 * Copies the contribution scores from the balance values into the views that a caller hands over,
 * keeping no state of its own.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How much each kind of contribution to a clan's projects counts.</summary>
static class ContributionWeights
{
    /// <summary>
    /// The parameters share one type, so the compiler won't notice two swapped arguments; callers
    /// must keep to this order.
    /// </summary>
    public static void Show(
        FloatViews ammo,
        FloatViews food,
        FloatViews stone,
        FloatViews wood,
        FloatViews gold,
        FloatViews gem,
        FloatViews weaponParts,
        FloatViews nights,
        FloatViews zombies
    )
    {
        var weights = Singletons.BalanceValuesProvider.GetMisc().clanProjectContributionScore;
        ammo.Value = weights.ammo;
        food.Value = weights.food;
        stone.Value = weights.stone;
        wood.Value = weights.wood;
        gold.Value = weights.gold;
        gem.Value = weights.gem;
        weaponParts.Value = weights.weaponParts;
        nights.Value = weights.nights;
        zombies.Value = weights.zombies;
    }
}
