/*
 * Records days and nights, work on buildings, survivors, weapons, units and raids. Events with
 * parts make one id, send it as baseId, and pass it to the helpers, which send it as parentId.
 * Both ends of a night go through RecordNightEnd and differ in name and loot. Work on a building
 * goes through RecordWork, RecordWorkStart or RecordWorkRush, which share the details of NewWork
 * and differ in how they send costs. Names of parts are often made from the name of the main
 * event, so renaming that event renames its parts too.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

// The catalogue: days, nights and raids, and those who live through them.
public sealed partial class DeltaDNATracking
{
    public void RecordStartDay(
        int day,
        int currentFood,
        int foodConsumption,
        PlayerEconomySnapshot playerEconomySnapshot
    )
    {
        // Made before the main event because the snapshot needs it as well; a second call to NewId
        // would break the link between them.
        var id = NewId();
        Record(
            new("startDay")
            {
                { "baseId", id },
                Campaign,
                { "day", day },
                { "food", currentFood },
                { "foodConsumption", foodConsumption },
            }
        );
        RecordSnapshot(id, playerEconomySnapshot);
    }

    /// <summary>
    /// Only the gold is taken from the costs, under the name spentGold. Adding the costs as a whole
    /// would send nine details under other names.
    /// </summary>
    public void RecordSkipTimeByCurrency(int skippedTime, Costs costs, PlayerEconomySnapshot playerEconomySnapshot)
    {
        var id = NewId();
        Record(
            new("skipTimeByCurrency")
            {
                { "baseId", id },
                { "skippedTime", skippedTime },
                { "spentGold", costs.currency.gold },
            }
        );
        RecordSnapshot(id, playerEconomySnapshot);
    }

    public void RecordStartNight(
        NightId nightId,
        int difficultyIndex,
        IReadOnlyCollection<TemplateId> usingSurvivors,
        int currentAmmo,
        bool buyResources,
        Costs costs,
        float powerRating,
        float buildingsPowerRating,
        float survivorsPowerRating,
        float weaponsPowerRating,
        float minPowerRatingRequirement,
        float maxPowerRatingRequirement,
        StoryType storyType,
        PlayerEconomySnapshot playerEconomySnapshot
    )
    {
        // Ties together the night, one event for each survivor used, and the snapshot. With four
        // survivors that makes six events.
        var id = NewId();
        Record(
            new("startNight")
            {
                { "baseId", id },
                Campaign,
                { "nightId", nightId },
                { "difficultyIndex", difficultyIndex },
                { "powerRating", powerRating },
                { "buildingsPowerRating", buildingsPowerRating },
                { "survivorsPowerRating", survivorsPowerRating },
                { "weaponsPowerRating", weaponsPowerRating },
                { "minPowerRatingRequirement", minPowerRatingRequirement },
                { "maxPowerRatingRequirement", maxPowerRatingRequirement },
                { "storyType", storyType },
                { "boughtResources", buyResources },
                costs,
            }
        );
        // Survivors are sent as parts because their number varies, while an event names each of
        // its details once.
        RecordEach("startNight_usingSurvivor", id, "survivor", usingSurvivors);
        RecordSnapshot(id, playerEconomySnapshot);
    }

    public void RecordNightWin(
        IRewardLootService rewardLootService,
        NightId nightId,
        IReadOnlyCollection<TemplateId> lostSurvivors,
        IReadOnlyCollection<TemplateId> lostBuildings,
        IReadOnlyDictionary<ConsumableClass, int> usedConsumables,
        IReadOnlyCollection<RewardLoot> loots,
        int killedUnits,
        float killedUnitsRatio,
        IReadOnlyCollection<TemplateId> spawnedUnitTypes,
        bool usedAutoPlay,
        float autoPlayActivePercentage,
        int userSurvivorSwaps,
        float powerRating,
        float minPowerRatingRequirement,
        float maxPowerRatingRequirement,
        PlayerEconomySnapshot playerEconomySnapshot
    )
    {
        // The loot is passed as an action, since the id it must carry does not exist yet:
        // RecordNightEnd makes it, and calls the action between the consumables and the enemy
        // types. The service and the loot stay with this method, so the shared one need not know
        // them.
        RecordNightEnd(
            "nightWin",
            nightId,
            lostSurvivors,
            lostBuildings,
            usedConsumables,
            killedUnits,
            killedUnitsRatio,
            spawnedUnitTypes,
            usedAutoPlay,
            autoPlayActivePercentage,
            userSurvivorSwaps,
            powerRating,
            minPowerRatingRequirement,
            maxPowerRatingRequirement,
            playerEconomySnapshot,
            id => RecordLoot("nightWin_loot", id, rewardLootService, loots)
        );
    }

    public void RecordNightLoose(
        NightId nightId,
        IReadOnlyCollection<TemplateId> lostSurvivors,
        IReadOnlyCollection<TemplateId> lostBuildings,
        IReadOnlyDictionary<ConsumableClass, int> usedConsumables,
        int killedUnits,
        float killedUnitsRatio,
        IReadOnlyCollection<TemplateId> spawnedUnitTypes,
        bool usedAutoPlay,
        float autoPlayActivePercentage,
        int userSurvivorSwaps,
        float powerRating,
        float minPowerRatingRequirement,
        float maxPowerRatingRequirement,
        PlayerEconomySnapshot playerEconomySnapshot
    )
    {
        // Passes no action for loot, so a lost night records no loot events; the other parts are
        // the same as for a win, with nightLoose at the start of their names.
        RecordNightEnd(
            "nightLoose",
            nightId,
            lostSurvivors,
            lostBuildings,
            usedConsumables,
            killedUnits,
            killedUnitsRatio,
            spawnedUnitTypes,
            usedAutoPlay,
            autoPlayActivePercentage,
            userSurvivorSwaps,
            powerRating,
            minPowerRatingRequirement,
            maxPowerRatingRequirement,
            playerEconomySnapshot
        );
    }

    /// <summary>
    /// The event is called retryNight, and the costs of the retry are details of that event, not a
    /// part.
    /// </summary>
    public void RecordRestartNight(
        NightId nightId,
        int nightRetryCount,
        Costs nightRetryCosts,
        PlayerEconomySnapshot playerEconomySnapshot
    )
    {
        var id = NewId();
        Record(
            new("retryNight")
            {
                { "baseId", id },
                { "nightId", nightId },
                { "nightRetryCount", nightRetryCount },
                nightRetryCosts,
            }
        );
        RecordSnapshot(id, playerEconomySnapshot);
    }

    /// <summary>
    /// Takes the costs before the building's id, unlike the other methods that start work, and puts
    /// them in the order RecordWorkStart expects.
    /// </summary>
    public void RecordStartBuildingConstruction(
        TemplateId building,
        GameTime time,
        Costs costs,
        BuildingId buildingId
    ) => RecordWorkStart("startBuildingConstruction", building, time, buildingId, costs);

    /// <summary>
    /// A rush sends its costs within the event, whereas a start sends them as a part.
    /// </summary>
    public void RecordRushConstruction(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) =>
        RecordWorkRush("rushBuildingConstruction", building, time, buildingId, costs);

    /// <summary>
    /// Finishing has no costs, so one event is enough. It gets an id of its own; the start, rush
    /// and finish of the same work have different baseIds and share only buildingId and building.
    /// </summary>
    public void RecordFinishBuildingConstruction(TemplateId building, GameTime time, BuildingId buildingId) =>
        RecordWork("finishBuildingConstruction", building, time, buildingId);

    public void RecordStartUpgradeBuilding(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) =>
        RecordWorkStart("startUpgradeBuilding", building, time, buildingId, costs);

    public void RecordRushUpgradeBuilding(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) =>
        RecordWorkRush("rushUpgradeBuilding", building, time, buildingId, costs);

    public void RecordFinishUpgradeBuilding(TemplateId building, GameTime time, BuildingId buildingId) =>
        RecordWork("finishUpgradeBuilding", building, time, buildingId);

    public void RecordStartRepairBuilding(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) =>
        RecordWorkStart("startRepairBuilding", building, time, buildingId, costs);

    public void RecordRushRepairBuilding(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) =>
        RecordWorkRush("rushRepairBuilding", building, time, buildingId, costs);

    public void RecordFinishRepairBuilding(TemplateId building, GameTime time, BuildingId buildingId) =>
        RecordWork("finishRepairBuilding", building, time, buildingId);

    /// <summary>
    /// The count is sent as text and not as a number: 12 goes out as "12".
    /// </summary>
    public void RecordUnlockSurvivor(TemplateId survivorTemplateId, int survivorsOwned) =>
        Record(
            new("survivorUnlock") { { "survivor", survivorTemplateId }, { "survivorsOwned", AsText(survivorsOwned) } }
        );

    /// <summary>
    /// The flag is sent as text too, and bool.ToString gives "True" or "False" with a capital.
    /// Dropping the call would send a bool in place of the text.
    /// </summary>
    public void RecordReplaceSurvivor(TemplateId survivorTemplateId, bool emptySlot, int survivorsOwned) =>
        Record(
            new("survivorSwap")
            {
                { "survivor", survivorTemplateId },
                { "survivorsOwned", AsText(survivorsOwned) },
                { "slotEmpty", emptySlot.ToString() },
            }
        );

    /// <summary>
    /// The level is the one reached. The costs unfold after boughtResources, at the end of the
    /// event.
    /// </summary>
    public void RecordSurvivorLevelUp(TemplateId templateId, int newLevel, bool buyResources, Costs costs) =>
        Record(
            new("survivorLevelUp")
            {
                { "baseId", NewId() },
                { "survivor", templateId },
                { "level", newLevel },
                { "boughtResources", buyResources },
                costs,
            }
        );

    /// <summary>
    /// Same details as the ordinary level-up but for boughtResources, which a rush does not have.
    /// </summary>
    public void RecordRushSurvivorLevelUp(TemplateId templateId, int newLevel, Costs costs) =>
        Record(
            new("rushSurvivorLevelUp")
            {
                { "baseId", NewId() },
                { "survivor", templateId },
                { "level", newLevel },
                costs,
            }
        );

    /// <summary>
    /// Buying a faster recovery sends costs and a baseId; RecordRecoverSurvivor below sends
    /// neither, only the survivor and the time.
    /// </summary>
    public void RecordRushRecoverSurvivor(
        TemplateId survivorTemplateId,
        GameTime recoverGameTime,
        Costs recoverCosts
    ) =>
        Record(
            new("rushRecoverSurvivor")
            {
                { "baseId", NewId() },
                { "survivor", survivorTemplateId },
                { "dayTime", recoverGameTime },
                recoverCosts,
            }
        );

    public void RecordRecoverSurvivor(TemplateId survivorTemplateId, GameTime recoverGameTime) =>
        Record(new("recoverSurvivor") { { "survivor", survivorTemplateId }, { "dayTime", recoverGameTime } });

    public void RecordWeaponUpgrade(TemplateId templateId, int level, Costs costs) =>
        Record(
            new("weaponUpgrade")
            {
                { "baseId", NewId() },
                { "weapon", templateId },
                { "level", level },
                costs,
            }
        );

    public void RecordFinishUnitUpgrade(TemplateId unitTemplateId, int mainBuildingLevel, bool rushed) =>
        Record(
            new("finishUnitUpgrade")
            {
                { "unitTemplateId", unitTemplateId },
                { "mainBuildingLevel", mainBuildingLevel },
                { "rushed", rushed },
            }
        );

    public void RecordRushUnitTrainingQueue(int gems) => Record(new("rushUnitTrainingQueue") { { "gems", gems } });

    /// <summary>
    /// The two supply ratings are sent as currentUnitStorage and totalUnitStorage. The names in the
    /// event are the texts below, so renaming a parameter does not alter what is sent.
    /// </summary>
    public void RecordFindMatch(
        int ammo,
        int currentUnitSupplyRating,
        int totalUnitSupplyRating,
        bool reRoll,
        bool buyResources
    ) =>
        Record(
            new("findMatch")
            {
                { "ammo", ammo },
                { "currentUnitStorage", currentUnitSupplyRating },
                { "totalUnitStorage", totalUnitSupplyRating },
                { "reroll", reRoll },
                { "boughtResources", buyResources },
            }
        );

    public void RecordStartRaid() => Record(new("startRaid"));

    /// <summary>
    /// Sends four resources one by one, as given. A Costs would add nine details in a different
    /// order, so it cannot take their place. The unit counts are not checked against one another
    /// here.
    /// </summary>
    public void RecordFinishRaid(
        bool won,
        float totalDamage,
        int wood,
        int food,
        int stone,
        int ammo,
        int starsEarned,
        int unitsTotal,
        int unitsDeployed,
        int unitsLost
    ) =>
        Record(
            new("finishRaid")
            {
                { "won", won },
                { "totalDamage", totalDamage },
                { "wood", wood },
                { "food", food },
                { "stone", stone },
                { "ammo", ammo },
                { "starsEarned", starsEarned },
                { "unitsTotal", unitsTotal },
                { "unitsDeployed", unitsDeployed },
                { "unitsLost", unitsLost },
            }
        );

    // The service expects these counts as texts.
    static string AsText(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Takes the id instead of making it, because RecordWorkStart needs the same one again for the
    /// costs. The record is returned before it is recorded, which lets RecordWorkRush add to it.
    /// </summary>
    static AnalyticsRecord NewWork(string name, string id, TemplateId building, GameTime time, BuildingId buildingId) =>
        new(name)
        {
            { "baseId", id },
            { "buildingId", buildingId },
            { "building", building },
            { "dayTime", time },
        };

    /// <summary>
    /// Nothing refers back to this id, so it is made on the spot and not kept.
    /// </summary>
    void RecordWork(string name, TemplateId building, GameTime time, BuildingId buildingId) =>
        Record(NewWork(name, NewId(), building, time, buildingId));

    /// <summary>
    /// Makes two events: startRepairBuilding, for example, is followed by
    /// startRepairBuilding_costs, whose parentId is the baseId of the first.
    /// </summary>
    void RecordWorkStart(string name, TemplateId building, GameTime time, BuildingId buildingId, Costs costs)
    {
        var id = NewId();
        Record(NewWork(name, id, building, time, buildingId));
        RecordCosts($"{name}_costs", id, costs);
    }

    void RecordWorkRush(string name, TemplateId building, GameTime time, BuildingId buildingId, Costs costs)
    {
        var work = NewWork(name, NewId(), building, time, buildingId);
        // Must come before Record, so that the costs are in the event when it is handed over; they
        // follow dayTime.
        work.Add(costs);
        Record(work);
    }

    /// <summary>
    /// Shared end of a night, won or lost. The name serves for the main event and as the beginning
    /// of the parts' names, so it must be the bare event name, such as nightWin. Collections may be
    /// null or empty, which gives no events for that part.
    /// </summary>
    void RecordNightEnd(
        string name,
        NightId nightId,
        IReadOnlyCollection<TemplateId> lostSurvivors,
        IReadOnlyCollection<TemplateId> lostBuildings,
        IReadOnlyDictionary<ConsumableClass, int> usedConsumables,
        int killedUnits,
        float killedUnitsRatio,
        IReadOnlyCollection<TemplateId> spawnedUnitTypes,
        bool usedAutoPlay,
        float autoPlayActivePercentage,
        int userSurvivorSwaps,
        float powerRating,
        float minPowerRatingRequirement,
        float maxPowerRatingRequirement,
        PlayerEconomySnapshot playerEconomySnapshot,
        Action<string>? recordLoot = null
    )
    {
        // Joins the whole group. A win with two lost survivors, no lost building, one kind of
        // consumable, one piece of loot and two enemy types gives 1 + 2 + 0 + 1 + 1 + 2 + 1 = 8
        // events, seven of them with this id as parentId.
        var id = NewId();
        Record(
            new(name)
            {
                { "baseId", id },
                Campaign,
                { "nightId", nightId },
                { "killedUnits", killedUnits },
                { "killedUnitsRatio", killedUnitsRatio },
                { "usedAutoPlay", usedAutoPlay },
                { "autoPlayActivePercentage", autoPlayActivePercentage },
                { "userSurvivorSwaps", userSurvivorSwaps },
                { "powerRating", powerRating },
                { "minPowerRatingRequirement", minPowerRatingRequirement },
                { "maxPowerRatingRequirement", maxPowerRatingRequirement },
            }
        );
        RecordEach($"{name}_lostSurvivor", id, "survivor", lostSurvivors);
        RecordEach($"{name}_lostBuilding", id, "building", lostBuildings);
        // One event for each kind of consumable, with its amount: a kind used three times is one
        // event with amount 3, not three events.
        RecordConsumables($"{name}_usedConsumable", id, usedConsumables);
        // The action receives the id so that its loot points to this night; without an action the
        // step is skipped.
        recordLoot?.Invoke(id);
        RecordEach($"{name}_enemyTypeSpawned", id, "enemyType", spawnedUnitTypes);
        RecordSnapshot(id, playerEconomySnapshot);
    }
}
