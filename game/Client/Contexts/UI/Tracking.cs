/*
 * Collects the values that tracking reports need for purchases, level-ups and nights, so that they
 * can be gathered at one moment and read at a later one. Arrays and dictionaries are held by
 * reference, so a later change to the same instance also changes the stored data.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI]
public sealed class LevelUpSurvivorTrackingComponent : IComponent
{
    /// <summary>
    /// A unique key: a second level-up record for the same template throws until the first has been
    /// removed.
    /// </summary>
    [PrimaryEntityIndex] public TemplateId SurvivorTemplateId;
    public LevelUpSurvivorMessageArgs Args;
    public Costs Costs;
}

[UI, ContextComponent] public sealed class TrackingBuyLootCaseComponent : IComponent { public RewardTier Reward; }
/// <summary>
/// Held apart from TrackingBuyLootCaseComponent, which has the reward tier, so a full report needs
/// both.
/// </summary>
[UI] public sealed class TrackingBuyLootCaseLootComponent : IComponent { public RewardLoot[] Loots; }
[UI, ContextComponent] public sealed class TrackingBuySaleComponent : IComponent { public int Day; public int Slot; }
[UI] public sealed class TrackingBuySaleResponseComponent : IComponent { public RewardData RewardData; }

[UI, ContextComponent]
public sealed class TrackingComponent : IComponent
{
    public string Version;
    public string UserId;
    public string UserName;
    public string DeviceUniqueIdentifier;
    public string Campaign;
    public string CampaignSegment;
}

[UI, ContextComponent]
public sealed class TrackingNightWinComponent : IComponent
{
    public NightId NightId;
    public TemplateId[] LostSurvivors;
    public TemplateId[] LostBuildings;
    public TemplateId[] SpawnedUnitTypes;
    public Dictionary<ConsumableClass, int> UsedConsumables;
    public int KilledUnits;
    /// <summary>
    /// Stored beside the count because the total is not kept here: 30 killed units alone cannot
    /// tell 0.5 of 60 from 0.3 of 100.
    /// </summary>
    public float KilledUnitsRatio;
    public bool UsedAutoPlay;
    public float AutoPlayActivePercentage;
    public int UserSurvivorSwaps;
    public float PowerRating;
}

[UI] public sealed class TrackingNightWinLootComponent : IComponent { public RewardLoot[] Loots; }
[UI, ContextComponent] public sealed class TrackingPurchaseVillageWorkerComponent : IComponent { public TemplateId VillageWorkerShopItem; public Costs Costs; }

[UI, ContextComponent]
public sealed class TrackingStartNightComponent : IComponent
{
    public SurvivorId[] UsedSurvivorForNight;
    public TemplateId NightTempalteId;
    public int DifficultyIndex;
    public Costs Costs;
    public bool BuyResources;
    public StoryType StoryType;
}
