/*
 * Holds number views for seven survivor stats and for how far each has moved from an earlier set.
 * A subclass calls ShowStats with both sets, and every view is written in that one call. The
 * subclass also supplies the views for the speed difference.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The seven stats, each with its difference to an earlier set.</summary>
public abstract class SurvivorStatDifferences : DioramaBehaviour
{
    public IntViews weaponsStatViews = new();
    public IntViews weaponsStatDifferenceViews = new();
    public IntViews eyesightStatViews = new();
    public IntViews eyesightStatDifferenceViews = new();
    public IntViews craftingStatViews = new();
    public IntViews craftingStatDifferenceViews = new();
    public IntViews intelligenceStatViews = new();
    public IntViews intelligenceStatDifferenceViews = new();
    public IntViews speedStatViews = new();
    public IntViews moraleStatViews = new();
    public IntViews moraleStatDifferenceViews = new();
    public IntViews foodStatViews = new();
    public IntViews foodStatDifferenceViews = new();

    /// <summary>
    /// Read on each call of ShowStats and written to at once, so it must return usable views by
    /// then.
    /// </summary>
    protected abstract IntViews SpeedDifference { get; }

    /// <summary>
    /// Each difference is the new value minus the old one: weapons 7 after 5 shows 7 and 2, and 5
    /// after 7 shows 5 and -2. Passing the same set twice shows zeros.
    /// </summary>
    protected void ShowStats(IntStatValues stats, IntStatValues before)
    {
        (weaponsStatViews.Value, weaponsStatDifferenceViews.Value) = (stats.weapons, stats.weapons - before.weapons);
        (eyesightStatViews.Value, eyesightStatDifferenceViews.Value) = (
            stats.eyesight,
            stats.eyesight - before.eyesight
        );
        (craftingStatViews.Value, craftingStatDifferenceViews.Value) = (
            stats.crafting,
            stats.crafting - before.crafting
        );
        (intelligenceStatViews.Value, intelligenceStatDifferenceViews.Value) = (
            stats.intelligence,
            stats.intelligence - before.intelligence
        );
        (speedStatViews.Value, SpeedDifference.Value) = (stats.speed, stats.speed - before.speed);
        (moraleStatViews.Value, moraleStatDifferenceViews.Value) = (stats.morale, stats.morale - before.morale);
        (foodStatViews.Value, foodStatDifferenceViews.Value) = (stats.food, stats.food - before.food);
    }
}
