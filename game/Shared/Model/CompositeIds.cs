/*
 * Defines ids built from other ids or from a wrapped value, compared by content. They nest: a unit
 * group spawn holds its wave, and a wave holds its night, so each level's Empty and text are made
 * from those of the level below. SystemOrPlayerId keeps two kinds of author in one string, and
 * callers test the kind before they take a player id from it.
 */
using static System.FormattableString;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Where a survivor is stationed. Spots are ordered by building, then by index.</summary>
public record struct SurvivorSpotId : IComparable<SurvivorSpotId>
{
    public BuildingId buildingId;
    public int spotIndex;

    /// <summary>
    /// Takes the spot first, although the order and the text put the building first.
    /// </summary>
    public SurvivorSpotId(int spotIndex, BuildingId buildingId)
    {
        this.spotIndex = spotIndex;
        this.buildingId = buildingId;
    }

    /// <summary>
    /// Equals the id of spot 0 in building 0, so the two can't be told apart.
    /// </summary>
    public static SurvivorSpotId Empty => default;

    /// <summary>
    /// The tuple looks at the spot only when the buildings match: building 2, spot 9 comes before
    /// building 3, spot 0.
    /// </summary>
    public readonly int CompareTo(SurvivorSpotId other) =>
        (buildingId.value, spotIndex).CompareTo((other.buildingId.value, other.spotIndex));

    public override readonly string ToString() =>
        Invariant($"SurvivorSpot #[Building: #{buildingId}, Spot: #{spotIndex}]");
}

public record struct WaveId
{
    public NightId nightId;
    public int waveIndex;

    /// <summary>
    /// Starts from NightId.Empty, because a plain default would leave the night's string null.
    /// </summary>
    public static WaveId Empty => new() { nightId = NightId.Empty };

    public override readonly string ToString() => Invariant($"Wave #[Night: {nightId}, Index: {waveIndex}]");
}

public record struct UnitGroupSpawnId
{
    public WaveId waveId;
    public int UnitGroupSpawnIndex;

    public static UnitGroupSpawnId Empty => new() { waveId = WaveId.Empty };

    public override readonly string ToString() =>
        Invariant($"UnitGroupSpawn #[Wave: {waveId}, Index: {UnitGroupSpawnIndex}]");
}

public enum BlueprintType
{
    None = 0,
    Bunker_Level_0 = 1,
}

public record struct BlueprintId
{
    public BlueprintType value;

    public static BlueprintId Empty => default;

    public override readonly string ToString() => $"Blueprint #{value}";
}

/// <summary>Names a tutorial's entity outside the client, whose own context has an id of the same name.</summary>
public record struct TutorialEntityId(int value)
{
    public int value = value;

    public static TutorialEntityId Empty => default;
}

/// <summary>Who wrote a clan chat message.</summary>
public readonly struct SystemOrPlayerId(string? value)
{
    public static readonly SystemOrPlayerId System = new("system");

    public readonly string? value = value;

    /// <summary>
    /// The match is exact, so "System" with a capital counts as a player id.
    /// </summary>
    public bool IsSystem => value == System.value;
    public bool IsEmpty => string.IsNullOrEmpty(value);
    public bool IsPlayerId => !IsEmpty && !IsSystem;

    /// <summary>
    /// Throws for the system and for an empty value. IsPlayerId has ruled out null by the time the
    /// value is passed on.
    /// </summary>
    public PlayerId GetPlayerId() =>
        IsPlayerId ? new(value!) : throw new InvalidOperationException($"SystemOrPlayerId {value} is not a PlayerId");

    public void AssertSystem()
    {
        if (!IsSystem)
            throw new InvalidOperationException($"SystemOrPlayerId {value} is not System");
    }
}
