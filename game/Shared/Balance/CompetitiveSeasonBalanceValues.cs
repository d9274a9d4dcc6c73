using System.Collections;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>One season. The four arrays run in parallel, one entry for each rating bracket, lowest first.</summary>
public sealed class CompetitiveSeasonBalanceValues
{
    public int startUtcSeconds;
    public int endUtcSeconds;

    /// <summary>The number that players see. It orders nothing.</summary>
    public int competitiveSeasonNumber;

    /// <summary>The picture of the best reward, such as <c>figure/loot/LeagueChest</c>.</summary>
    public string mainRewardItem;

    /// <summary>The key of its text.</summary>
    public string mainRewardLoca;

    /// <summary>The trophies from which each bracket begins.</summary>
    public RatingBracketRatingRequirement[] ratingBracketRatingRequirements;
    public TemplateId[] ratingBracketTemplateIds;

    /// <summary>May be shorter than the others: the top brackets then have no league.</summary>
    public TemplateId[] leagueTemplateIds;

    /// <summary>What a player in the bracket gets when the season is over.</summary>
    public TemplateId[] completionRewardTemplateIds;

    public CompetitiveSeasonBalanceValues() { }

    public CompetitiveSeasonBalanceValues(
        int startUtcSeconds,
        int endUtcSeconds,
        RatingBracketRatingRequirement[] ratingBracketRatingRequirements,
        TemplateId[] ratingBracketTemplateIds,
        TemplateId[] leagueTemplateIds,
        TemplateId[] completionRewardTemplateIds
    )
    {
        this.startUtcSeconds = startUtcSeconds;
        this.endUtcSeconds = endUtcSeconds;
        this.ratingBracketRatingRequirements = ratingBracketRatingRequirements;
        this.ratingBracketTemplateIds = ratingBracketTemplateIds;
        this.leagueTemplateIds = leagueTemplateIds;
        this.completionRewardTemplateIds = completionRewardTemplateIds;
    }

    public int RatingBracketCount => ratingBracketRatingRequirements.Length;

    public RatingBracketInfo GetAtIndex(int index) =>
        new()
        {
            requirement = ratingBracketRatingRequirements[index],
            nextRequirement = index + 1 < RatingBracketCount ? ratingBracketRatingRequirements[index + 1] : default,
            templateId = ratingBracketTemplateIds[index],
            leagueTemplateId = index < leagueTemplateIds.Length ? leagueTemplateIds[index] : TemplateId.Empty,
            completionRewardTemplateId = completionRewardTemplateIds[index],
            order = index,
        };

    /// <summary>The empty info when the season has no such bracket.</summary>
    public RatingBracketInfo TryGet(TemplateId id) => Find(id, offset: 0) ?? default;

    public RatingBracketInfo Get(TemplateId id) => Find(id, offset: 0) ?? throw NoBracket(id);

    /// <summary>The empty info for the last bracket and for one that the season doesn't have.</summary>
    public RatingBracketInfo TryGetNext(TemplateId id) => Find(id, offset: 1) ?? default;

    public RatingBracketInfo GetNext(TemplateId id) => Find(id, offset: 1) ?? throw NoBracket(id);

    public bool IsFinalRatingBracket(TemplateId id) =>
        RatingBracketCount > 0 && ratingBracketTemplateIds[RatingBracketCount - 1] == id;

    public RatingBracketInfo GetForTrophies(float amount)
    {
        foreach (var bracket in this)
            if (bracket.order == RatingBracketCount - 1 || bracket.nextRequirement.value > amount)
                return bracket;

        throw new InvalidOperationException(
            FormattableString.Invariant($"Unexpected error for trophy amount: {amount}")
        );
    }

    public RatingBracketEnumerator GetRatingBrackets() => new(this);

    // Not IEnumerable: the serializer would take the season for a list.
    public RatingBracketEnumerator GetEnumerator() => new(this);

    RatingBracketInfo? Find(TemplateId id, int offset)
    {
        var index = Array.IndexOf(ratingBracketTemplateIds, id);
        return index >= 0 && index + offset < RatingBracketCount ? GetAtIndex(index + offset) : null;
    }

    static InvalidOperationException NoBracket(TemplateId id) => new($"Unexpected error for templateId: {id}");

    public struct RatingBracketEnumerator(CompetitiveSeasonBalanceValues season) : IEnumerator<RatingBracketInfo>
    {
        int index = -1;

        public readonly RatingBracketInfo Current => season.GetAtIndex(index);
        readonly object IEnumerator.Current => Current;

        public readonly RatingBracketEnumerator GetEnumerator() => this;

        public bool MoveNext() => ++index < season.RatingBracketCount;

        public void Reset() => index = -1;

        public readonly void Dispose() { }
    }
}

/// <summary>One bracket of a season. Its place in the season is no part of its identity.</summary>
public record struct RatingBracketInfo
{
    public RatingBracketRatingRequirement requirement;
    public RatingBracketRatingRequirement nextRequirement;
    public TemplateId templateId;
    public TemplateId leagueTemplateId;
    public TemplateId completionRewardTemplateId;

    /// <summary>The bracket's place in the season, counted from 0.</summary>
    public int order;

    public readonly bool Equals(RatingBracketInfo other) =>
        requirement == other.requirement
        && nextRequirement == other.nextRequirement
        && templateId == other.templateId
        && leagueTemplateId == other.leagueTemplateId
        && completionRewardTemplateId == other.completionRewardTemplateId;

    public override readonly int GetHashCode() => templateId.GetHashCode();
}

public record struct RatingBracketRatingRequirement
{
    public RatingRequirementType type;

    /// <summary>In trophies.</summary>
    public int value;
}
