namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>How the village is rated for the coming night, as the way into it also says.</summary>
static class NightOutlook
{
    /// <summary>Whether the night is in the hardest class.</summary>
    public static bool IsTooWeak(CoreContext core, MetaContext meta) =>
        ScaleOf(core) is { } scale && meta.Balance.GetMisc().nightPowerRatingModifiers.IsTooWeak(scale);

    /// <summary>Whether the village is weaker than the night expects, if only a little.</summary>
    public static bool IsBelowExpected(CoreContext core) =>
        RatedVillage(core) is { } village
        && village.CorePowerRating.Value < village.NightPowerRatingRequirement.Value.powerRatingRequirementExpected;

    static float? ScaleOf(CoreContext core) =>
        RatedVillage(core) is { } village
            ? PowerRatingRules.GetScale(village.NightPowerRatingRequirement.Value, village.CorePowerRating.Value)
            : null;

    static CoreEntity? RatedVillage(CoreContext core) =>
        core.GetGroup(CoreMatcher.AllOf(CoreMatcher.NightPowerRatingRequirement, CoreMatcher.CorePowerRating))
            .FirstOrDefault();
}
