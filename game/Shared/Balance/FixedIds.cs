/*
 * Turns path strings into TemplateId fields and, as a side effect, builds a register of those ids
 * with the record type each is to be read as. Each field initializer calls Document, which adds a
 * pair to the shared list and hands back the id. Static initializers run from top to bottom, so
 * the list keeps the order of declaration. It is filled once, while the class initializes, and All
 * gives it out. Nothing here opens a document, so a misspelt path compiles and shows only when
 * something looks the document up.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The balance documents that code names itself. Each must exist and be of its kind.</summary>
public static class FixedIds
{
    // The list of all documents below. It must be declared first, since the fields below enter themselves into it.
    static readonly List<(TemplateId Id, Type RecordType)> documents = [];

    // Settings
    public static readonly TemplateId Misc = Document<MiscBalanceValues>("json/misc/Misc");
    public static readonly TemplateId BackendPlayerSettings = Document<BackendPlayerBalanceData>(
        "json/backendPlayer/BackendPlayerSettings"
    );
    public static readonly TemplateId Days = Document<DayData>("json/days/Setup_01");
    /// <summary>
    /// The type given is the one that itself derives from IdData. Here and for PlayerLevels that is
    /// a Values record, while most others name a Data record that wraps its values.
    /// </summary>
    public static readonly TemplateId Grid = Document<GridBalanceValues>("json/grid/TestGrid");
    public static readonly TemplateId PlayerLevels = Document<PlayerLevelBalanceValues>(
        "json/playerLevel/Setup_PlayerLevel"
    );
    public static readonly TemplateId Tutorial = Document<TutorialBalanceData>("json/tutorial/Setup_Tutorial");
    public static readonly TemplateId Raid = Document<RaidBalanceData>("json/raid/Raid_v1");
    public static readonly TemplateId NightMilestones = Document<NightMilestoneBalanceData>(
        "json/nightMilestones/NightMilestones"
    );
    /// <summary>
    /// Its two values work together: a full day lasts maxSecondsPerDay / timeScale real seconds, so
    /// 86400 at a scale of 60 would take 1440 seconds.
    /// </summary>
    public static readonly TemplateId GameTime = Document<GameTimeBalanceData>("json/gameTime/GameTime_Default");
    public static readonly TemplateId SubVillages = Document<SubVillageBalanceData>("json/subVillages/SubVillageSetup");
    public static readonly TemplateId ClansDefault = Document<ClansBalanceData>("json/clans/ClansDefault");
    public static readonly TemplateId SurvivorLevelPowerRatings = Document<SurvivorLevelPowerRatingsBalanceData>(
        "json/powerRating/SurvivorLevelPowerRatings"
    );

    // Shops
    public static readonly TemplateId BuildingShop = Document<ShopBalanceData>("json/buildMenu/Setup_BuildMenu");
    public static readonly TemplateId DecorationBuildingShop = Document<ShopBalanceData>(
        "json/buildMenu/Setup_DecorationShop"
    );
    public static readonly TemplateId MembershipShop = Document<ShopBalanceData>("json/shop/Setup_Membership");
    public static readonly TemplateId MercenaryShop = Document<ShopBalanceData>("json/shop/Setup_Mercenary");
    public static readonly TemplateId PremiumBuildingShop = Document<ShopBalanceData>("json/buildMenu/Setup_Shop");
    /// <summary>
    /// Holds only the ids of crates. Each crate in turn names a reward, and the prices are in that
    /// reward's tiers.
    /// </summary>
    public static readonly TemplateId ShopLootCratesLevels = Document<ShopLootCratesLevelsData>(
        "json/shopLootCratesLevels/Setup_ShopLootCratesLevels"
    );
    public static readonly TemplateId WeaponShop = Document<ShopBalanceData>("json/shop/Setup_WeaponShop");
    public static readonly TemplateId VillageWorkersShop = Document<ShopBalanceData>("json/shop/Setup_VillageWorkers");
    public static readonly TemplateId PortraitShop = Document<ShopBalanceData>("json/shop/Setup_PlayerPortraits");
    public static readonly TemplateId UnitShop = Document<UnitShopBalanceData>("json/shop/Setup_Units");
    public static readonly TemplateId EmojiShop = Document<ShopBalanceData>("json/shop/Setup_Emojis");
    public static readonly TemplateId ShieldShop = Document<ShopBalanceData>("json/shop/Setup_Shields");

    // Lists of other documents
    public static readonly TemplateId QuestSlots = Document<QuestSlotsSetupBalanceData>("json/setups/Setup_QuestSlots");
    public static readonly TemplateId DailyOffers = Document<DailyOffersBalanceData>("json/setups/Setup_DailyOffers");
    public static readonly TemplateId LocalNotifications = Document<LocalNotificationsBalanceData>(
        "json/setups/Setup_Notifications"
    );
    public static readonly TemplateId SurvivorStats = Document<SurvivorStatsDataBalanceData>(
        "json/setups/Setup_SurvivorStats"
    );
    public static readonly TemplateId VirtualGoods = Document<VirtualGoodsBalanceData>(
        "json/setups/Setup_VirtualGoods"
    );
    public static readonly TemplateId Survivors = Document<SurvivorSetupBalanceData>("json/setups/Setup_Survivor");
    public static readonly TemplateId CompetitiveSeasons = Document<CompetitiveSeasonSetupBalanceData>(
        "json/setups/Setup_CompetitiveSeasons"
    );
    /// <summary>
    /// Holds ids, not the lists themselves, so a leaderboard is reached in two steps: this document
    /// first, then each id in its leaderboards array.
    /// </summary>
    public static readonly TemplateId Leaderboards = Document<LeaderboardsSetupBalanceData>(
        "json/setups/Setup_Leaderboards"
    );
    public static readonly TemplateId PowerRating = Document<PowerRatingBalanceData>("json/setups/Setup_PowerRating");
    /// <summary>
    /// Has the same record type as ClanProjectSlots, so a mix-up of the two ids would pass any
    /// check of types. Only the path tells them apart.
    /// </summary>
    public static readonly TemplateId ClanProjects = Document<SetupBalanceValues>("json/setups/Setup_ClanProjects");
    public static readonly TemplateId Challenges = Document<ChallengesSetupBalanceData>("json/setups/Setup_Challenges");

    // Named by the tutorials, the menus and the offline backend
    public static readonly TemplateId TutorialNight = Document<NightBalanceData>("json/nights/Tutorial_Night_01");
    public static readonly TemplateId CamouflageLessonNight = Document<NightBalanceData>("json/nights/Night_006");
    public static readonly TemplateId OfflineNight = Document<NightBalanceData>("json/nights/Night_008");
    public static readonly TemplateId CommonResourceLoot = Document<RewardLootBalanceData>(
        "json/rewardLoot/Loot_ResourceBag_Common"
    );
    public static readonly TemplateId Winter = Document<SeasonBalanceData>("json/seasons/Winter");
    public static readonly TemplateId Spring = Document<SeasonBalanceData>("json/seasons/Spring");
    public static readonly TemplateId Sunny = Document<WeatherBalanceData>("json/weathers/Sunny");
    public static readonly TemplateId Cellar = Document<BuildingBalanceData>("json/buildings/Building_Cellar_00");
    public static readonly TemplateId RadioTower = Document<BuildingBalanceData>(
        "json/buildings/Building_RadioTower_00"
    );
    public static readonly TemplateId ArmyCamp = Document<BuildingBalanceData>("json/buildings/Building_ArmyCamp_00");
    public static readonly TemplateId ResearchLab = Document<BuildingBalanceData>(
        "json/buildings/Building_ResearchLab_00"
    );
    public static readonly TemplateId EquipWeaponQuest = Document<QuestBalanceData>(
        "json/quests/Quest_Weapon_Equip_01"
    );
    public static readonly TemplateId BuildVaultQuest = Document<QuestBalanceData>("json/quests/Quest_Build_Vault_01");

    // Named by the game server
    public static readonly TemplateId NatureSpawn = Document<NatureSpawnBalanceData>(
        "json/natureSpawns/NatureSpawn_Default"
    );
    public static readonly TemplateId MissionSlots = Document<MissionSlotsSetupBalanceData>(
        "json/setups/Setup_MissionSlots"
    );
    public static readonly TemplateId QuestRewards = Document<QuestGeneratorRewardsSetupBalanceData>(
        "json/questRewards/QuestRewards_Default"
    );
    public static readonly TemplateId ClanProjectSlots = Document<SetupBalanceValues>(
        "json/setups/Setup_ClanProjectSlots"
    );
    public static readonly TemplateId ShadowVillages = Document<ShadowVillagesBalanceData>(
        "json/setups/Setup_ShadowVillages"
    );
    public static readonly TemplateId DailySeasonReward = Document<RewardBalanceData>("json/rewards/Reward_SeasonDay");
    public static readonly TemplateId LimitedChallenges = Document<LimitedChallengesSetupBalanceData>(
        "json/setups/Setup_LimitedChallenges"
    );
    /// <summary>
    /// The events in this document carry templateIdOverrides, which name a document to be read in
    /// place of another. An id from this class can therefore stand for different content while an
    /// event runs.
    /// </summary>
    public static readonly TemplateId LimitedEvents = Document<LimitedEventsSetupBalanceData>(
        "json/setups/Setup_LimitedEvents"
    );
    public static readonly TemplateId CampaignQuest = Document<QuestBalanceData>("json/quests/Quest_Campaign");

    // Named by the debug window
    public static readonly TemplateId DebugLeague = Document<LeagueBalanceData>("json/league/League_01");
    public static readonly TemplateId DebugRatingBracket = Document<RatingBracketBalanceData>(
        "json/ratingBracket/RatingBracket_02"
    );
    /// <summary>
    /// The index is the tier: Range(0, 9) gives 0 to 8, so entry 0 is Setup_CurrencyShop_Tier0 and
    /// the last is Setup_CurrencyShop_Tier8. The spread runs the query at once, during
    /// initialization, so these nine are in the register as well. Left as a lazy query, they would
    /// enter it only when enumerated, and again each time. For another tier, raise the 9 and supply
    /// its document.
    /// </summary>
    public static readonly IReadOnlyList<TemplateId> CurrencyShopTiers =
    [
        .. Enumerable
            .Range(0, 9)
            .Select(tier => Document<CurrencyShopSetupBalanceData>($"json/shop/Setup_CurrencyShop_Tier{tier}")),
    ];

    /// <summary>
    /// Reading this makes the class initialize first, so a caller sees the complete list. It is a
    /// view of the same list, not a copy.
    /// </summary>
    public static IReadOnlyList<(TemplateId Id, Type RecordType)> All => documents;

    /// <summary>
    /// The id is the asset path without the leading Assets/ and the .json ending: json/misc/Misc
    /// stands for Assets/json/misc/Misc.json. T must be the type with which the document is later
    /// read, because a source may cast to it, as MemoryBalanceSource does, and a wrong type then
    /// throws. The constraint rules out types that are no documents, but not the wrong kind of
    /// document.
    /// </summary>
    static TemplateId Document<T>(string id)
        where T : IdData
    {
        // Nothing looks for duplicates: two fields with the same path give two entries, each with
        // its own type.
        documents.Add((new(id), typeof(T)));
        return new(id);
    }
}
