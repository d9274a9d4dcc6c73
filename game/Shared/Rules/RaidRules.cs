namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The stars and the loot of a raid.</summary>
public static class RaidRules
{
    public const int MaxStars = 3;

    /// <summary>
    /// The share of the village that is destroyed, of the buildings that count for the win. A village without any can't
    /// be destroyed.
    /// </summary>
    public static float GetDestroyRate(int standing, int total) => total > 0 ? 1 - (float)standing / total : 0;

    /// <summary>One star for the main building, one for half the village, one for all of it.</summary>
    public static int GetStars(bool isMainBuildingDown, float destroyRate) =>
        (isMainBuildingDown ? 1 : 0) + (destroyRate >= 0.5f ? 1 : 0) + (destroyRate >= 1 ? 1 : 0);

    /// <summary>A building gives up its loot as it loses health.</summary>
    public static ResourceConfig GetRemainingLoot(ResourceConfig startLoot, float health, float maxHealth) =>
        health > 0 && maxHealth > 0 ? startLoot * Maths.Clamp01(health / maxHealth) : ResourceConfig.Empty;

    /// <summary>What the attacker owns with his loot. The rest doesn't fit into his stores.</summary>
    public static ResourceConfig AddLoot(ResourceConfig owned, ResourceConfig loot, ResourceConfig storage) =>
        ResourceConfig.Min(owned + loot, storage);

    /// <summary>
    /// Leaves of a village what a raider meets while its player is away, and describes the guard. People who hold a night
    /// against a hundred would beat any camp, so only the best of those at their posts keeps watch, and half asleep: he
    /// fights like somebody who was never trained. Of each kind of trap the oldest is set. Traps that never run out, such
    /// as spikes, would still kill everybody in the end, so none of them is.
    /// </summary>
    public static StrangerSurvivorConfig[] LeaveUnattended(
        VillageConfig village,
        PlayerConfig owner,
        IBalanceValuesProvider balance
    )
    {
        var (guards, kindsOfTraps) = (village.survivor.survivors, new HashSet<BuildingClass>());
        foreach (var (id, building) in village.building.buildings.OrderBy(entry => entry.Key.value).ToList())
        {
            var template = balance.GetBuilding(building.templateId).meta;
            // Nobody can destroy a building that isn't there yet.
            var isThere =
                !VillageRules.IsSite(building)
                && (
                    !template.hasTriggerableEffect
                    || (!template.triggerableEffect.infiniteAmount && kindsOfTraps.Add(template.buildingClass))
                );
            if (!isThere)
                village.building.buildings.Remove(id);
        }
        foreach (
            var asleep in guards
                .OrderByDescending(guard => (IsAtPost(guard.Value), LevelOf(guard.Value)))
                .Skip(1)
                .ToList()
        )
            guards.Remove(asleep.Key);
        return [.. guards.Values.Select(guard => SurvivorRules.DescribeUntrained(guard.templateId, balance))];

        // Nobody fights without a post, nor while he is on a mission.
        bool IsAtPost(VillageSurvivorConfig guard) =>
            SurvivorRules.CanStandGuard(guard.status)
            && VillageRules.GetSpots(village, balance).Contains(guard.stationedInSpotId);

        int LevelOf(VillageSurvivorConfig guard) =>
            owner.survivor.survivors.GetValueOrDefault(guard.templateId)?.level.level ?? 0;
    }

    /// <summary>
    /// What a raider can take from a village: a share of its stock, less from one with a much smaller main building. It
    /// lies in equal parts in the buildings that count, and the first also holds what can't be shared out.
    /// </summary>
    public static RaidReward GetReward(VillageConfig village, int attackersMainLevel, IBalanceValuesProvider balance)
    {
        var raid = balance.GetRaid();
        var lead = attackersMainLevel - VillageRules.GetMainBuildingLevel(village, balance);
        var share = raid.lootPenalties.Where(row => row.mainBuildingLevelDifference <= lead)
            .MaxBy(row => row.mainBuildingLevelDifference)
            ?.lootAvailablePercentage
            ?? 1;
        var (stock, caps) = (village.resource, raid.storageRaidCap);
        var loot = new ResourceConfig
        {
            ammo = (int)(stock.ammo * caps.ammoStorageCap * share),
            food = (int)(stock.food * caps.foodStorageCap * share),
            metal = (int)(stock.metal * caps.metalStorageCap * share),
            wood = (int)(stock.wood * caps.woodStorageCap * share),
            stone = (int)(stock.stone * caps.stoneStorageCap * share),
            weaponParts = (int)(stock.weaponParts * caps.weaponPartsStorageCap * share),
        };

        BuildingId[] holders =
        [
            .. village
                .building.buildings.Where(entry =>
                    !VillageRules.IsSite(entry.Value)
                    && balance.GetBuilding(entry.Value.templateId).meta.isPartOfRaidReward
                )
                .Select(entry => entry.Key)
                .OrderBy(id => id.value),
        ];
        return new()
        {
            maxReward = holders.Length > 0 ? loot : ResourceConfig.Empty,
            buildingsAndResources = holders.ToDictionary(
                id => id,
                id => loot / holders.Length + (id == holders[0] ? loot % holders.Length : ResourceConfig.Empty)
            ),
        };
    }

    /// <summary>What became of a village whose buildings have so much health left. Those that aren't named are unhurt.</summary>
    public static (ResourceConfig Loot, float DestroyRate, int Stars) Judge(
        VillageConfig village,
        RaidReward reward,
        IReadOnlyDictionary<BuildingId, float> healthLeft,
        IBalanceValuesProvider balance
    )
    {
        var (loot, standing, total, isMainDown) = (ResourceConfig.Empty, 0, 0, false);
        foreach (var (id, building) in village.building.buildings.Where(entry => !VillageRules.IsSite(entry.Value)))
        {
            var template = balance.GetBuilding(building.templateId);
            var health = healthLeft.GetValueOrDefault(id, template.meta.health);
            if (reward.buildingsAndResources.TryGetValue(id, out var held))
                loot += held - GetRemainingLoot(held, health, template.meta.health);
            if (!template.meta.isPartOfRaidWinCondition)
                continue;

            total++;
            standing += health > 0 ? 1 : 0;
            isMainDown |= health <= 0 && template.meta.buildingClass == BuildingClass.MainBuilding;
        }
        var rate = GetDestroyRate(standing, total);
        return (loot, rate, GetStars(isMainDown, rate));
    }

    /// <summary>What is at stake for the attacker. To beat the stronger brings more, and to lose to the weaker costs more.</summary>
    public static RaidTrophiesRating GetStakes(
        float attackersTrophies,
        float defendersTrophies,
        TrophiesRatingPvPBalanceValues values
    )
    {
        const float mostUneven = 2;
        var odds = Math.Clamp((defendersTrophies + 1) / (attackersTrophies + 1), 1 / mostUneven, mostUneven);
        return new()
        {
            maxWinTrophies = MathF.Round(values.baseTrophiesRatingWin * values.baseTrophiesMultiplierWin * odds),
            loseTrophies = MathF.Round(values.baseTrophiesRatingLose * values.baseTrophiesMultiplierLose / odds),
        };
    }

    /// <summary>The attacker's gain, or his loss when he earned no star.</summary>
    public static float GetTrophies(RaidTrophiesRating stakes, int stars) =>
        stars > 0 ? MathF.Round(stakes.maxWinTrophies * stars / MaxStars) : -stakes.loseTrophies;

    /// <summary>How long the village is left in peace after so much destruction.</summary>
    public static int GetShieldSeconds(float destroyRate, RaidBalanceValues raid) =>
        raid.raidShields.Where(row => row.destructionRate <= destroyRate)
            .MaxBy(row => row.destructionRate)
            ?.shieldDurationSeconds
        ?? 0;
}
