/*
 * Rates survivors, weapons and buildings from balance data, and places a power rating on a scale
 * against what a night asks. GetRequirement scales the night's bounds by its difficulty, and its
 * result is what GetScale takes; GetBuildingFactor finds its multiplier through
 * GetExpectedSurvivorTable. Nothing is stored between calls.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>How strong survivors, weapons and buildings count, and how that compares with what a night expects.</summary>
public static class PowerRatingRules
{
    /// <summary>
    /// A level's row of 50, a base of 10 and 4 per level make 50 + 10 + 3 * 4 = 72 at level 3.
    /// </summary>
    public static int OfSurvivor(IBalanceValuesProvider balance, TemplateId templateId, int level)
    {
        var template = balance.GetSurvivor(templateId).meta;
        return balance.TryGetSurvivorPowerRatingForLevel(level).powerRating
            + template.basePowerRating
            + level * template.levelPowerRating;
    }

    /// <summary>A level outside the template's table counts as the nearest one in it.</summary>
    public static int OfWeapon(WeaponBalanceValues template, int totalLevel) =>
        template.powerRating?.weaponLevelPowerRatings is { Length: > 0 } ratings
            ? ratings[Math.Clamp(totalLevel, 1, ratings.Length) - 1]
            : 0;

    /// <summary>
    /// A negative rating is raised to 0, so a building never lowers a sum.
    /// </summary>
    public static int OfBuilding(BuildingBalanceValues template) =>
        template.meta.buildingGroup == BuildingGroup.Player ? Math.Max(template.meta.powerRating, 0) : 0;

    /// <summary>Buildings are worth less to fewer survivors than the night expects.</summary>
    public static float GetBuildingFactor(int survivorCount, NightBalanceData? night, PowerRatingBalanceData ratings)
    {
        foreach (var row in GetExpectedSurvivorTable(night, ratings) ?? [])
        {
            if (row.survivorCount == survivorCount)
                return row.multiplier;
        }
        // The factor stays neutral without a night, a table for it or a row for exactly this
        // count.
        return 1;
    }

    public static SurvivorCountToMultiplierTable[]? GetExpectedSurvivorTable(
        NightBalanceData? night,
        PowerRatingBalanceData ratings
    )
    {
        if (night is null)
            return null;

        foreach (var table in ratings.balanceValues.expectedSurvivorTables ?? [])
        {
            // Counts less than about 0.1 apart are taken as equal, and the first such table wins.
            if (Maths.AreEqual(table.expectedCount, night.powerRatingBase.expectedSurvivorCount, epsilon: 0.1f))
                return table.table;
        }
        return null;
    }

    public static PowerRatingRequirementConfig GetRequirement(NightBalanceData night, int difficultyIndex)
    {
        var (rating, factor) = (night.powerRatingBase, night.difficulties[difficultyIndex].powerRatingMultiplier);
        return new PowerRatingRequirementConfig
        {
            powerRatingRequirementMin = Maths.MultiplyInt(rating.powerRatingRequirementMin, factor),
            powerRatingRequirementMax = Maths.MultiplyInt(rating.powerRatingRequirementMax, factor),
            powerRatingRequirementExpected = Maths.MultiplyInt(rating.powerRatingRequirementExpected, factor),
        };
    }

    /// <summary>0 at the minimum, 0.5 as expected, 1 at the maximum.</summary>
    public static float GetScale(PowerRatingRequirementConfig requirement, float powerRating)
    {
        var expected = requirement.powerRatingRequirementExpected;
        // Both values start at 0 at the expected rating and must stay within 0 and 1, so that only
        // one side moves the result. With 80, 100 and 140 as bounds, a rating of 90 gives below =
        // 0.5 and above = 0, hence 0.25.
        var below = Maths.InverseLerp(expected, requirement.powerRatingRequirementMin, powerRating);
        var above = Maths.InverseLerp(expected, requirement.powerRatingRequirementMax, powerRating);
        return (1 - below) * 0.5f + above * 0.5f;
    }
}
