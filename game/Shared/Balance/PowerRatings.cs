namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The power ratings of a village for which the night is hard, fair and easy.</summary>
public partial class NightPowerRatingConfig
{
    public int powerRatingRequirementMin;
    public int powerRatingRequirementMax;
    public int powerRatingRequirementExpected;

    /// <summary>
    /// With fewer guards the buildings count less, by the table in <see cref="PowerRatingBalanceValues"/>.
    /// </summary>
    public float expectedSurvivorCount;
}

public partial record struct NightPowerRatingModifierBalanceValues
{
    public NightPowerRatingUnitModifier[] powerRatingUnitModifiers;

    public readonly NightPowerRatingUnitModifier Max => powerRatingUnitModifiers[^1];

    /// <summary>Whether automatic defence alone would lose the night for a village of this rating.</summary>
    public readonly bool IsTooWeak(float scale) => GetForPowerRatingScale(scale) == powerRatingUnitModifiers[0];

    /// <summary>Each entry holds up to the value of the next; the first also below its own.</summary>
    public readonly NightPowerRatingUnitModifier GetForPowerRatingScale(float scale)
    {
        for (var i = 1; i < powerRatingUnitModifiers.Length; i++)
            if (powerRatingUnitModifiers[i].value > scale)
                return powerRatingUnitModifiers[i - 1];
        return Max;
    }
}

public partial record struct NightPowerRatingUnitModifier
{
    /// <summary>
    /// The row holds from this rating on: 0 is the night's least, 0.5 what it expects, 1 its greatest.
    /// </summary>
    public float value;

    /// <summary>The key of the word that is shown.</summary>
    public string difficulty;

    /// <summary>What becomes of the night's enemies, on top of the night's own factors.</summary>
    public UnitModifier unitModifiers;
}

public partial class ExpectedSurvivorTable
{
    /// <summary>The table is for nights that expect so many survivors.</summary>
    public float expectedCount;
    public SurvivorCountToMultiplierTable[] table;
}

/// <summary>Nothing reads this record.</summary>
public partial class IntroductoryPowerRatingConfig
{
    public int current;
    public int max;
    public int previousExpectedPowerRating;
}

public partial class PowerRatingBalanceData : VersionedData<PowerRatingBalanceValues>;

public partial class PowerRatingBalanceValues
{
    /// <summary>Has no effect.</summary>
    public float startIntroductoryScale;

    /// <summary>Has no effect.</summary>
    public float endIntroductoryScale;

    /// <summary>Has no effect.</summary>
    public int useBestEquipableWeaponsForCalcuationAfterNight;

    /// <summary>Has no effect.</summary>
    public int useRuinsForCalculationAfterNight;

    /// <summary>Has no effect.</summary>
    public SurvivorCountPowerRatingModifierConfig survivorCountModifierConfig;

    /// <summary>Has no effect.</summary>
    public IntroductoryPowerRatingConfig introductoryPowerRatingOnReset;

    /// <summary>
    /// How much the buildings count when there are fewer guards than the night expects. Without a table they count in
    /// full.
    /// </summary>
    public ExpectedSurvivorTable[] expectedSurvivorTables;
}

/// <summary>Nothing reads this record.</summary>
public partial class SurvivorCountPowerRatingModifier
{
    public int upToCount;
    public float modifier;
}

/// <summary>Nothing reads this record.</summary>
public partial class SurvivorCountPowerRatingModifierConfig
{
    public SurvivorCountPowerRatingModifier[] survivorCountModifiers;
    public float defaultModifier;
}

public partial class SurvivorCountToMultiplierTable
{
    public int survivorCount;

    /// <summary>A factor on the rating of all buildings, for exactly so many guards.</summary>
    public float multiplier;
}

public partial class SurvivorLevelPowerRatingBalanceValues
{
    public int powerRating;
}

public partial class SurvivorLevelPowerRatingsBalanceData : VersionedData
{
    public SurvivorLevelPowerRatingsBalanceValues balanceValues;
}

public partial class SurvivorLevelPowerRatingsBalanceValues
{
    /// <summary>The first entry is level 0. It is added to what the survivor's own record says.</summary>
    public SurvivorLevelPowerRatingBalanceValues[] powerRatings;
}

public partial class WeaponPowerRatingBalanceValues
{
    /// <summary>The first entry is level 1. A weapon's level is its quality plus its upgrades.</summary>
    public int[] weaponLevelPowerRatings;
}
