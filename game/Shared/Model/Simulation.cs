/*
 * Collects enums and plain data records for buildings, spawns, purchases, survivors and the
 * outcome of a night. The records carry values without checking them. The two comparers let
 * collections use survivor enums as keys. Enum numbers are written out, so a new member can be
 * added without shifting the others.
 */
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.DMShared;

public enum ClanBannerType
{
    None = 0,
    Pattern1 = 1,
    Pattern2 = 2,
    BackgroundColor = 3,
    Pattern1Color = 4,
    Pattern2Color = 5,
    IconColor = 6,
    Icon = 7,
}

public enum HealthBarDisplayType
{
    Never = 0,
    Always = 1,
    OnDamaged = 2,
    AfterDamaged = 3,
}

public enum InitializationFailureReasonType
{
    PurchasingUnavailable = 0,
    NoProductsAvailable = 1,
    AppNotKnown = 2,
}

public enum PausableActivityType
{
    Construction = 0,
    Upgrade = 1,
    GatherResource = 2,
}

/// <summary>
/// Numbers jump from 7 to 101, which keeps the two runs apart. Zero is a real reason, so an unset
/// value reads as PurchasingUnavailable.
/// </summary>
public enum PurchaseFailureReasonType
{
    PurchasingUnavailable = 0,
    ExistingPurchasePending = 1,
    ProductUnavailable = 2,
    SignatureInvalid = 3,
    UserCancelled = 4,
    PaymentDeclined = 5,
    DuplicateTransaction = 6,
    Unknown = 7,
    GameSparksPurchaseFailed = 101,
    ProductAlreadyBeingPurchased = 102,
    PurchaseAlreadyProcessed = 103,
    PurchaseInvalid = 104,
    PurchaseValidationTimedOut = 105,
    PurchaseValidationBadRequest = 106,
    RefreshReceiptFailed = 107,
    IntroductoryPricingIsNotAvailableAnymore = 108,
    GenericValidationError = 109,
}

/// <summary>
/// CollectableInteractableUIId uses these numbers as its hash codes, so distinct kinds get distinct
/// hashes.
/// </summary>
public enum RewardObjectType
{
    None = 0,
    Ammo = 1,
    Food = 2,
    Gold = 3,
    Metal = 4,
    PlayerXP = 5,
    Stone = 6,
    Wire = 7,
    Wood = 8,
    WeaponParts = 9,
    Gems = 10,
    DunmarrowCoin = 11,
}

public enum SelectedLayerType
{
    BuildingAndConstruction = 0,
    SurvivorSpots = 1,
    Survivors = 2,
    Weapons = 3,
    SpawnableUnits = 4,
    SubVillage = 5,
}

public enum SurvivorSpotStates
{
    Idle = 0,
    Alarmed = 1,
    Attacked = 2,
}

public enum SurvivorStates
{
    Idle = 0,
    Alarmed = 1,
}

/// <summary>
/// Compares the enum values directly, without boxing. The hash is the number itself, so equal
/// states share a hash, as hashed collections require.
/// </summary>
public readonly struct SurvivorSpotStatesComparer : IEqualityComparer<SurvivorSpotStates>
{
    public bool Equals(SurvivorSpotStates x, SurvivorSpotStates y) => x == y;

    public int GetHashCode(SurvivorSpotStates obj) => (int)obj;
}

/// <summary>
/// Repeats the pattern for the other enum, as a comparer serves only its own key type.
/// </summary>
public readonly struct SurvivorStatesComparer : IEqualityComparer<SurvivorStates>
{
    public bool Equals(SurvivorStates x, SurvivorStates y) => x == y;

    public int GetHashCode(SurvivorStates obj) => (int)obj;
}

public partial record struct BuildingState
{
    public Int2 Position;

    /// <summary>
    /// JSON reads and writes this flag through BoolToIntConverter instead of the default true and
    /// false, so stored data depends on that converter.
    /// </summary>
    [JsonConverter(typeof(BoolToIntConverter))]
    public bool Rotated;
}

public partial record struct BuildDurationResult
{
    public float buildSpeedStat;
    public float durationMultiplier;
    public int duration;
    public int durationResult;
}

public partial record struct SpawnInfo
{
    public Vector2 Position;
    public TemplateId UnitToSpawn;
}

public partial record struct SpawnTimingInfo
{
    public SpawnInfo SpawnInfo;
    /// <summary>
    /// A bare long, not a GameTime, whose seconds are an int; converting to one needs a narrowing
    /// cast.
    /// </summary>
    public long SpawnTime;
}

public partial class ReplayData
{
    public bool won;
    public float playerExperience;
    /// <summary>
    /// Starts out null, like the other collections here, because nothing fills it on construction.
    /// PlayerViewSettings, by contrast, begins with empty dictionaries.
    /// </summary>
    public Dictionary<SurvivorId, float> survivorExperience;
    public Dictionary<SurvivorId, SurvivorSpotId> survivorPositions;
    public Dictionary<ConsumableClass, int> usedConsumables;
    public int killedUnits;
    public float powerRating;
    public SurvivorId[] lostSurvivors;
    public BuildingId[] lostBuildings;
    public TemplateId[] discoveredUnits;
    public bool isChallengeNight;
}

public partial record struct UnlockUnit
{
    /// <summary>
    /// Its id is null, not empty text, so compare with Empty or test for null.
    /// </summary>
    public static UnlockUnit Empty => default;
    public string id;
}
