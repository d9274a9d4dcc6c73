using System.Globalization;

namespace Balance;

/// <summary>What holds for a kind of value wherever it stands.</summary>
static class RangeChecks
{
    /// <summary>Larger amounts lose digits when they are multiplied as floats.</summary>
    const int LargestAmount = 1 << 24;

    /// <summary>Anything shorter vanishes before the wave counter, the loot or the explosion has seen it.</summary>
    const int ShortestDespawn = 5;

    static readonly HashSet<string> MayBeNegative =
    [
        "Vector2.X",
        "Vector2.Y",
        "EffectBalanceValues.initialDamage",
        "EffectBalanceValues.tickDamage",
        "EffectBalanceValues.duration",
        "UnitSpawnDistanceOffset.night",
        "CameraBoundsSetting.cameraBoundsLeft",
        "CameraBoundsSetting.cameraBoundsBottom",
    ];

    /// <summary>
    /// Requirements must be of one of these types. Of the others some are never met and some can't be evaluated.
    /// </summary>
    static readonly RequirementTypes[] UsableRequirements =
    [
        RequirementTypes.PlayerLevel,
        RequirementTypes.MainBuildingLevel,
        RequirementTypes.BuildingClassLevel,
        RequirementTypes.StoryNight,
        RequirementTypes.Trophy,
        RequirementTypes.SubVillage,
    ];

    public static void Run(Inspection inspection)
    {
        foreach (var field in inspection.Fields)
        {
            if (Problem(field) is { } problem)
                inspection.Refuse(field, problem);
        }
    }

    static string? Problem(Field field) =>
        field.Value switch
        {
            // Only what has a price can be bought free of its requirement.
            RequirementTypes.Premium when field.Owner is Requirement needed && needed.premiumCosts != default => null,
            // What a clan has built counts only for what it builds next.
            RequirementTypes.ClanProject when field.File.Contains("clanProject", StringComparison.Ordinal) => null,
            RequirementTypes type when !UsableRequirements.Contains(type) =>
                $"a requirement of type {type} is never met",
            Enum value when char.IsDigit(value.ToString()[^1]) && !Enum.IsDefined(value.GetType(), value) =>
                $"{value} is no {value.GetType().Name}",
            MouldProperty { assetPath: { Length: > 0 } path } when !ViewPath.TryParse(path, out _) =>
                $"{path} names no view",
            int or long or float => NumberProblem(field, Number(field.Value)),
            _ => null,
        };

    static string? NumberProblem(Field field, double value)
    {
        var name = field.Info.Name;
        var isChance =
            field.Value is float
            && (Mentions("chance") || Mentions("possibility") || field.Owner is AccuracyBalanceValues);
        return !double.IsFinite(value) ? $"{field.Value} is no number"
            : value < 0 && !MayBeNegative.Contains(field.Name) ? $"{field.Value} is negative"
            : value > 1 && isChance ? $"a chance of {field.Value} is above 1"
            : value >= LargestAmount && field.Owner is ResourceConfig or CurrencyConfig
                ? $"{field.Value} is too large to be multiplied exactly"
            : value < ShortestDespawn && name == "despawnTime" ? $"{field.Value} is below {ShortestDespawn} ticks"
            : value < 1 && name == "weight" ? "a weight of 0 is never drawn"
            : UpperBound(field) is { } most && value > most ? $"{field.Value} is above the maximum {most}"
            : null;

        bool Mentions(string word) => name.Contains(word, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>The value of <c>maxAmount</c> for <c>minAmount</c>, and so on.</summary>
    static double? UpperBound(Field field)
    {
        var name = field.Info.Name;
        var partner =
            name.StartsWith("min", StringComparison.Ordinal) ? "max" + name[3..]
            : name.EndsWith("Min", StringComparison.Ordinal) ? name[..^3] + "Max"
            : name == "fromSeconds" ? "toSeconds"
            : null;
        return partner is not null && field.Owner.GetType().GetField(partner)?.GetValue(field.Owner) is { } most
            ? Number(most)
            : null;
    }

    static double Number(object value) => Convert.ToDouble(value, CultureInfo.InvariantCulture);
}
