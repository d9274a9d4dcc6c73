/*
 * Follows the ids in the balance documents from field to document. Run checks the fixed ids and
 * the form of the documents' own ids, then passes each field through IdIn, which extracts an id,
 * and Check, which compares the document found with the types the field may name. Those types come
 * from Targets, or from Wares for the shops listed there. Ids that lead to a document become links
 * between files, and WarnOfUnreachable walks these links at the end. A new string field that holds
 * an id is passed over until Targets has an entry for it.
 */
namespace Balance;

/// <summary>Every id names a document of the right kind, and every document is named by something.</summary>
static class ReferenceChecks
{
    /// <summary>
    /// What a field may name. The type of the document must be exactly one of Types, so a derived
    /// type doesn't pass for its base. Optional allows an empty id, but an id that is filled in
    /// must still lead to a document.
    /// </summary>
    sealed record Target(Type[] Types, bool Optional);

    /// <summary>
    /// These shorthands must stay above Targets and Wares. Static fields are initialized in the
    /// order they are written, so a table placed before them would be filled with null instead of
    /// the types.
    /// </summary>
    static readonly Type Building = typeof(BuildingBalanceData);
    static readonly Type Unit = typeof(UnitBalanceValues);
    static readonly Type Weapon = typeof(WeaponBalanceValues);
    static readonly Type Survivor = typeof(SurvivorBalanceData);
    static readonly Type Consumable = typeof(ConsumableBalanceData);
    static readonly Type Reward = typeof(RewardBalanceData);
    static readonly Type Bag = typeof(RewardBagBalanceData);

    /// <summary>The fields that hold an id, by record and name. A question mark lets it be empty.</summary>
    static readonly Dictionary<string, Target> Targets = Table(
        (
            [Building],
            "Meta.firstLevelBuildingTemplateId Meta.upgradeTemplateId? SpawnBuildingData.buildingTemplateId Requirement.buildingTemplateId? SickbayBuildingLevelRecoveryBonus.buildingTemplateId BuildingConfig.templateId VillageTemplateBuilding.templateId"
        ),
        (
            [Unit],
            "UnitGroupData.unitTemplateIds NightDetails.unitTypeTemplateIds PlayerConfig.knownUnits UnitShopItem.shopItem UnitUpgradeConfig.firstLevelTemplateId UnitUpgradeConfig.upgradeTemplateId?"
        ),
        (
            [Weapon],
            "UnitBalanceValues.weaponId Meta.defaultWeaponTemplateId WeatherBalanceValues.weaponTemplateId? WeaponConfig.templateId"
        ),
        (
            [Survivor],
            "MercenaryBalanceData.mercenary SurvivorSetupBalanceValues.survivor RewardLootSurvivorContentBalanceValues.id VillageSurvivorConfig.templateId StrangerSurvivorConfig.survivorTemplateId PlayerSurvivorsConfig.survivors WeaponConfig.equippedBySurvivorTemplate?"
        ),
        (
            [Consumable],
            "ConsumableBalanceValues.firstLevelConsumableTemplateId ConsumableUpgrade.next? ConsumableConfig.templateId"
        ),
        ([typeof(SurvivorSkillBalanceData)], "Session.survivorSkillId"),
        ([typeof(SurvivorStatBalanceData)], "SurvivorStatsDataBalanceValues.survivorStatTemplateIds"),
        (
            [typeof(SurvivorLevelBalanceValues)],
            "SurvivorLevelPerRarityBalanceValues.survivorLevelBalanceValuesTemplateIds"
        ),
        (
            [typeof(ProjectileBalanceData)],
            "WeaponProjectileLevelValues.projectileTemplateId View.projectileId EffectBalanceValues.projectileTemplateId?"
        ),
        (
            [typeof(EffectBalanceData)],
            "ConsumableBalanceValues.effectId EffectBalanceValues.delayedDamageEffectTemplateId? TriggerableBuildingEffect.effectId? TriggerableUnitEffect.effectId?"
        ),
        (
            [typeof(EffectBalanceData)],
            "Meta.shotFiredEffectId? Meta.projectileEffectId? Meta.delayedProjectileHitEffectId? Meta.projectileHitEffectId?"
        ),
        ([typeof(EffectTriggerBalanceData)], "TriggerableBuildingEffect.triggerId? TriggerableUnitEffect.triggerId?"),
        ([typeof(DayData)], "VillageConfig.days NightInfo.storyTemplateId"),
        ([typeof(NightBalanceData)], "DaySetupData.night"),
        ([typeof(WaveData)], "WaveSpawningData.wave"),
        ([typeof(UnitGroupData)], "UnitGroupSpawningData.unitGroup"),
        ([typeof(SpawningAreaData)], "SpawnAreaProperty.assetPaths"),
        (
            [typeof(WeatherBalanceData)],
            "DaySetupData.dayWeather NightDetails.weather DayConfig.weather DayConfig.forecastWeather"
        ),
        ([typeof(SeasonBalanceData)], "DaySetupData.season DayConfig.season"),
        (
            [Reward],
            "NightBalanceData.everyTimeRewardLootIds NightDifficultyConfig.firstTimeRewardLootIds PlayerLevel.rewardLootTableIds WeaponDismantleRewards.rewardTemplateId"
        ),
        (
            [Reward],
            "Meta.rewardLootIds Meta.smallFailRewardLootIds Meta.mediumFailRewardLootIds Meta.bonusRewardId? LootTableOrBag.templateId"
        ),
        (
            [Reward],
            "RewardTier.rewardTemplateId Meta.rewardTemplateId ShopLootCrateBalanceValues.rewardTemplateId DailyOfferSlotBalanceValues.rewardId CompetitiveSeasonBalanceValues.completionRewardTemplateIds"
        ),
        (
            [Reward],
            "VirtualGoodBalanceValues.rewardDataIds RewardBalanceValues.innerRewardTemplateIds RewardBalanceValues.rewardContainerRewardTemplateIds"
        ),
        (
            [typeof(RewardLootBalanceData), typeof(GemOnlyRewardBalanceData)],
            "RewardBalanceValues.rewardLootTemplateIds"
        ),
        ([typeof(RewardLootBalanceData)], "RewardBalanceValues.indexLootTemplateId?"),
        ([Reward, typeof(MembershipBalanceData)], "VirtualGoodBalanceValues.rewardId?"),
        ([Bag], "RewardBalanceValues.indexSurvivorContentRewardBagId?"),
        (
            [Bag],
            "RewardBalanceValues.rewardBagTemplateIds RewardLootBalanceValues.id RewardBalanceValues.survivorChestRewardBagIds"
        ),
        ([Bag], "VillageWorkersUnlockBalanceValues.rewardBagTemplateId ShieldBalanceValues.rewardBagTemplateId"),
        (
            [
                Weapon,
                Survivor,
                Consumable,
                typeof(ShieldBalanceData),
                typeof(RewardBagSurvivorContentBalanceData),
                typeof(RewardBagEmojiContentBalanceData),
                typeof(RewardBagPlayerPortraitContentBalanceData),
            ],
            "RewardBagItemId.templateId?"
        ),
        (
            [Bag],
            "RewardBagEmojiContentBalanceValues.fallbackBagTemplateId? RewardBagPlayerPortraitContentBalanceValues.fallbackBagTemplateId?"
        ),
        ([typeof(MissionBalanceData)], "MissionsPerSlot.mission"),
        ([typeof(MissionDifficultyBalanceData)], "MissionsPerSlot.difficulty"),
        ([typeof(MissionsPerSlotBalanceData)], "MissionSlotLevelSetup.missionSlotTemplateId"),
        ([typeof(MissionsSlotSetupBalanceData)], "MissionSlotsSetupBalanceValues.slotTemplateIds MissionsConfig.slots"),
        ([typeof(QuestBalanceData)], "QuestConfig.currentQuest QuestFactoryBalanceValues.constantQuestBalanceValues?"),
        ([typeof(QuestBalanceData), typeof(QuestFactoryBalanceData)], "QuestSlotCycleBalanceValues.templateIds"),
        ([typeof(QuestSlotCycleBalanceData)], "QuestsPerSlotSetupBalanceValues.questSlotQuestCycle"),
        ([typeof(QuestsPerSlotSetupBalanceData)], "QuestSlotsSetupBalanceValues.slotTemplateIds QuestsConfig.slots"),
        ([Building, Survivor, typeof(NightBalanceData)], "QuestBalanceValues.objectiveId?"),
        (
            [typeof(MercenaryBalanceData), typeof(ExperienceBoostBalanceData), typeof(DailyLoginBonusBalanceData)],
            "MembershipValue.templateId"
        ),
        ([typeof(ShopLootCrateData)], "ShopLootCratesLevelsBalanceValues.shopLootCrateIds"),
        ([typeof(DailyOfferSlotBalanceData)], "DailyOffersBalanceValues.slotTemplateIds"),
        (
            [typeof(VirtualGoodBalanceData)],
            "VirtualGoodsBalanceValues.virtualGoodTemplateIds PromotionBalanceValues.defaultVirtualGoodId"
        ),
        ([typeof(VirtualGoodBalanceData), typeof(GoldPackageBalanceData)], "CurrencyShopItemConfig.templateId"),
        (
            [typeof(PlayerPortraitBalanceData)],
            "PortraitConfig.selected PortraitConfig.unlocked RewardBagPlayerPortraitContentLootBag.id"
        ),
        ([typeof(EmojiBalanceData)], "EmojisConfig.unlocked RewardBagEmojiContentLootBag.id"),
        ([typeof(PatternsBalanceData)], "ClanBannerBalanceValues.pattern1 ClanBannerBalanceValues.pattern2"),
        (
            [typeof(ColorsBalanceData)],
            "ClanBannerBalanceValues.backgroundColor ClanBannerBalanceValues.pattern1Color ClanBannerBalanceValues.pattern2Color ClanBannerBalanceValues.iconColor"
        ),
        ([typeof(IconsBalanceData)], "ClanBannerBalanceValues.icon"),
        ([typeof(ClanProjectBalanceData), typeof(ClanProjectSlotBalanceData)], "SetupBalanceValues.setupTemplateIds"),
        (
            [typeof(ClanProjectBalanceData)],
            "ClanProjectBalanceValues.nextProjectTemplateId? ClanProjectSlotBalanceValues.preSelectedProjectTemplateId? Requirement.clanProjectTemplateId?"
        ),
        ([typeof(BonusBalanceData)], "ClanProjectBalanceValues.bonusTemplateId"),
        ([typeof(CompetitiveSeasonBalanceData)], "CompetitiveSeasonSetupBalanceValues.competitiveSeasonTemplateIds"),
        ([typeof(RatingBracketBalanceData)], "CompetitiveSeasonBalanceValues.ratingBracketTemplateIds"),
        ([typeof(LeagueBalanceData)], "CompetitiveSeasonBalanceValues.leagueTemplateIds"),
        ([typeof(LeaderboardBalanceData)], "LeaderboardsSetupBalanceValues.leaderboards"),
        (
            [typeof(VillageTemplateBalanceData)],
            "ShadowVillagesBalanceValues.villageTemplateIds SubVillage.villageTemplateId"
        ),
        ([typeof(LimitedChallengeBalanceData)], "LimitedChallengesSetupBalanceValues.limitedChallengeIds"),
        ([Reward], "LimitedChallengeReward.rewardId LimitedChallengeReward.goldPassRewardId"),
        ([Reward], "TemplateIdOverride.templateId TemplateIdOverride.replacement")
    );

    /// <summary>The shops share one record, so here the document says what it sells.</summary>
    static readonly Dictionary<string, Type> Wares = new[]
    {
        (FixedIds.BuildingShop, Building),
        (FixedIds.DecorationBuildingShop, Building),
        (FixedIds.PremiumBuildingShop, Building),
        (FixedIds.WeaponShop, Weapon),
        (FixedIds.MembershipShop, typeof(MembershipBalanceData)),
        (FixedIds.MercenaryShop, typeof(MercenaryBalanceData)),
        (FixedIds.VillageWorkersShop, typeof(VillageWorkersUnlockBalanceData)),
        (FixedIds.PortraitShop, typeof(PlayerPortraitBalanceData)),
        (FixedIds.EmojiShop, typeof(EmojiBalanceData)),
        (FixedIds.ShieldShop, typeof(ShieldBalanceData)),
    }.ToDictionary(shop => Inspection.FileOf(shop.Item1.value), shop => shop.Item2);

    /// <summary>
    /// The walk for unreachable documents has to come last, as it needs the links of all fields.
    /// Broken references are refused along the way, while the links are being gathered.
    /// </summary>
    public static void Run(Inspection inspection)
    {
        // One comparison covers two cases: for a missing document the left side is null, which
        // equals no type, and for a document of another kind the types differ.
        foreach (var (id, type) in FixedIds.All)
            inspection.Require(
                inspection.Tree.Find(id)?.GetType() == type,
                Inspection.FileOf(id.value),
                "id",
                $"the code needs a {type.Name} here"
            );
        // The id must split into exactly three parts. json/nights/first passes; json/nights,
        // json/nights/ and json/nights/first/extra don't, and neither does json/currency/gold.
        foreach (var document in inspection.Tree.Documents)
            inspection.Require(
                document.id.Split('/') is ["json", not ("currency" or "resource"), { Length: > 0 }],
                document,
                "id",
                "must be json/<folder>/<item>, outside currency and resource"
            );

        // Both ends are file names as FileOf gives them, so that they can be compared with the
        // starting points of the walk. The same pair may occur more than once, which the walk
        // tolerates.
        var links = new List<(string From, string To)>();
        foreach (var field in inspection.Fields)
        {
            // Check is called for its findings as well as its answer. A reference of the wrong
            // type is refused but still becomes a link, so the document it names isn't also
            // reported as unreachable on that account.
            if (IdIn(field) is { } id && Check(inspection, field, id))
                links.Add((field.File, Inspection.FileOf(id)));
        }
        // A lookup answers with an empty sequence for a file that has no links, where a dictionary
        // would throw.
        WarnOfUnreachable(inspection, links.ToLookup(link => link.From, link => link.To));
    }

    /// <summary>
    /// Turns each row into one entry per field name, parted by single spaces.
    /// "Meta.upgradeTemplateId?" becomes the key Meta.upgradeTemplateId with Optional set.
    /// ToDictionary throws on a key that occurs twice, and as this runs in a static initializer,
    /// the whole class would then be unusable. A field that may name several types therefore needs
    /// one row with all of them, not a row for each.
    /// </summary>
    static Dictionary<string, Target> Table(params (Type[] Types, string Fields)[] rows) =>
        rows.SelectMany(row =>
                row.Fields.Split(' ').Select(name => (name.TrimEnd('?'), new Target(row.Types, name.EndsWith('?'))))
            )
            .ToDictionary();

    /// <summary>
    /// Null means that the field holds no id, while an empty string is an id left blank, which
    /// Check then judges. A TemplateId counts wherever it stands, and its null value is turned into
    /// an empty string. Plain text counts only if Targets lists the field, since other strings may
    /// be anything.
    /// </summary>
    static string? IdIn(Field field) =>
        field.Value switch
        {
            TemplateId id => id.value ?? "",
            string text when Targets.ContainsKey(field.Name) => text,
            _ => null,
        };

    /// <summary>
    /// Refuses the field for at most one problem. The result says only whether the id leads to a
    /// document, not whether the reference is right.
    /// </summary>
    static bool Check(Inspection inspection, Field field, string id)
    {
        // In a shop listed in Wares, the file decides what an id may name, and a blank id is
        // refused. Elsewhere the field's name decides, and target is null if Targets has no entry.
        // Another shop on the same record thus needs its own entry in Wares.
        var target =
            field.Owner is ShopBalanceValues && Wares.TryGetValue(field.File, out var ware)
                ? new([ware], Optional: false)
                : Targets.GetValueOrDefault(field.Name);
        var document = inspection.Tree.Find(new(id));
        // The order matters. A blank id is settled first, as it names nothing to look up. The
        // document and the target must both be known before their types can be compared. For
        // example, WaveSpawningData.wave naming a group of enemies gets as far as the last test
        // and reads "is a UnitGroupData, not a WaveData".
        var problem =
            id == "" ? (target is { Optional: false } ? "names no document" : null)
            : document is null ? $"{id} doesn't exist"
            : target is null ? $"{nameof(ReferenceChecks)} doesn't know what {field.Name} may name"
            : !target.Types.Contains(document.GetType())
                ? $"{id} is a {document.GetType().Name}, not a {string.Join(" or ", target.Types.Select(type => type.Name))}"
            : null;
        if (problem is not null)
            inspection.Refuse(field, problem);
        return document is not null;
    }

    /// <summary>
    /// Walks the links from files that are known to be used and warns of the documents it doesn't
    /// come to. Being named isn't enough: if A names B and nothing names A, both are reported, and
    /// so are two documents that only name each other.
    /// </summary>
    static void WarnOfUnreachable(Inspection inspection, ILookup<string, string> links)
    {
        // The starting points, which need no link to count as used. Documents that are found in
        // some other way than by an id in a field belong here too, or they and what only they name
        // would be reported.
        var open = new Stack<string>([
            TreeWriter.PlayerFile,
            TreeWriter.VillageFile,
            .. FixedIds.All.Select(known => Inspection.FileOf(known.Id.value)),
            // The server looks for promotions in their folder.
            .. inspection
                .Tree.Documents.Where(document => document is PromotionBalanceValuesData)
                .Select(document => Inspection.FileOf(document.id)),
        ]);
        var reached = new HashSet<string>();
        while (open.TryPop(out var file))
        {
            // Add is false for a file that was visited before. Skipping it saves work where many
            // files share a target, and it ends the walk where links run in a circle, such as A to
            // B and back to A.
            if (!reached.Add(file))
                continue;
            foreach (var next in links[file])
                open.Push(next);
        }

        // Except takes away what was reached, so a starting file that isn't among the documents
        // does no harm. These are added as warnings, since an unused document breaks no reference.
        foreach (
            var file in inspection.Tree.Documents.Select(document => Inspection.FileOf(document.id)).Except(reached)
        )
            inspection.Findings.Add(new(file, "id", "nothing leads to this document", IsWarning: true));
    }
}
