namespace Wrenfield.Dunmarrow.DMShared;

public partial class NightPowerRatingConfig
{
    public int powerRatingRequirementMin;
    public int powerRatingRequirementMax;
    public int powerRatingRequirementExpected;
    public float expectedSurvivorCount;
}

public partial record struct NightPowerRatingModifierBalanceValues
{
    public NightPowerRatingUnitModifier[] powerRatingUnitModifiers;

    public readonly NightPowerRatingUnitModifier Max => powerRatingUnitModifiers[^1];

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
    public float value;
    public string difficulty;
    public UnitModifier unitModifiers;
}

public partial class ExpectedSurvivorTable
{
    public float expectedCount;
    public SurvivorCountToMultiplierTable[] table;
}

public partial class IntroductoryPowerRatingConfig
{
    public int current;
    public int max;
    public int previousExpectedPowerRating;
}

public partial class PowerRatingBalanceData : VersionedData<PowerRatingBalanceValues>;

public partial class PowerRatingBalanceValues
{
    public float startIntroductoryScale;
    public float endIntroductoryScale;
    public int useBestEquipableWeaponsForCalcuationAfterNight;
    public int useRuinsForCalculationAfterNight;
    public SurvivorCountPowerRatingModifierConfig survivorCountModifierConfig;
    public IntroductoryPowerRatingConfig introductoryPowerRatingOnReset;
    public ExpectedSurvivorTable[] expectedSurvivorTables;
}

public partial class SurvivorCountPowerRatingModifier
{
    public int upToCount;
    public float modifier;
}

public partial class SurvivorCountPowerRatingModifierConfig
{
    public SurvivorCountPowerRatingModifier[] survivorCountModifiers;
    public float defaultModifier;
}

public partial class SurvivorCountToMultiplierTable
{
    public int survivorCount;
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
    public SurvivorLevelPowerRatingBalanceValues[] powerRatings;
}

public partial class WeaponPowerRatingBalanceValues
{
    public int[] weaponLevelPowerRatings;
}
