/*
 * Stores the quests and ties them into two slots. AddTo puts the story quests into the tree
 * through its local Add and gathers their ids in a list, whose order is the order of the story.
 * The daily slot gets factories instead, which hold a range of amounts and not a finished quest.
 * AddSlot wraps either list in a cycle and makes a slot that names the cycle, and a setup document
 * then names both slots. The rewards for generated quests are stored apart, by level of the main
 * building.
 */
using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Balance;

/// <summary>The story's quests, one after another, and the daily ones.</summary>
static class Quests
{
    /// <summary>
    /// Must equal the id that AddSlot makes from the name Story. The two are put together
    /// separately, so a change to the prefix or to the name has to be made in both places.
    /// </summary>
    public static readonly TemplateId StorySlot = Id.Of("questSlots", "QuestSlot_Story");

    public static void AddTo(BalanceTree tree)
    {
        // The entries run from top to bottom, and each Add both stores a quest and returns its id.
        // The two numbers after the name are experience and gold: Upgrade_Main_02 gives 40 and 30.
        // Weapon_Equip_01 and Campaign are stored in the same way further down, but their ids are
        // dropped, so they have no place in the story.
        List<TemplateId> story =
        [
            Add(
                "Build_Plant_01",
                10,
                10,
                new()
                {
                    tutorial = true,
                    type = BuildMilestone,
                    buildingClass = BuildingClass.Plant,
                }
            ),
            Add(
                "Build_Lumbermill_01",
                10,
                10,
                new()
                {
                    tutorial = true,
                    type = BuildMilestone,
                    buildingClass = BuildingClass.Lumbermill,
                }
            ),
            Add(
                "Night_Win_01",
                15,
                10,
                new()
                {
                    tutorial = true,
                    type = QuestTypes.NightMilestone,
                    day = 1,
                }
            ),
            Add("Upgrade_Main_01", 20, 20, new() { type = UpgradeMilestone, level = 1 }, isAloud: true),
            Add(
                "Build_Cellar_01",
                10,
                10,
                new() { type = BuildMilestone, buildingClass = BuildingClass.Cellar },
                isAloud: true
            ),
            Add(
                "Survivor_Level_01",
                15,
                10,
                new()
                {
                    type = SurvivorUpgradeMilestone,
                    objectiveId = Id.Survivor("Mara"),
                    level = 1,
                },
                isAloud: true
            ),
            Add("Mission_01", 15, 10, new() { type = MissionCollect }, isAloud: true),
            Add(
                "Build_Tower_02",
                20,
                15,
                new()
                {
                    type = BuildMilestone,
                    buildingClass = BuildingClass.Tower,
                    amount = 2,
                },
                isAloud: true
            ),
            // Saved games know it by the number that it had when fewer came.
            Add("Kill_50", 20, 15, new() { type = KillCollect, amount = 75 }),
            Add(
                "Night_05",
                30,
                25,
                new()
                {
                    type = QuestTypes.NightMilestone,
                    day = 5,
                    rewardCurrency = 5.Gems.currency,
                }
            ),
            Add("Upgrade_Main_02", 40, 30, new() { type = UpgradeMilestone, level = 2 }),
            Add("Build_Vault_01", 40, 30, new() { type = BuildMilestone, buildingClass = BuildingClass.Bank }),
            Add("Night_10", 60, 50, new() { type = QuestTypes.NightMilestone, day = 10 }),
            // A saved game holds its place in this list, so what is new comes at the end.
            Add("Upgrade_Main_03", 50, 40, new() { type = UpgradeMilestone, level = 3 }),
            Add("Gather_05", 30, 25, new() { type = GatherCollect, amount = 5 }),
            Add("Night_15", 60, 45, new() { type = QuestTypes.NightMilestone, day = 15 }),
            Add("Missions_04", 40, 35, new() { type = MissionCollect, amount = 4 }),
            Add("Harvest_40", 40, 30, new() { type = HarvestCollect, amount = 40 }),
            Add(
                "Spikes_Level_01",
                45,
                35,
                new()
                {
                    type = UpgradeMilestone,
                    buildingClass = BuildingClass.Spikes,
                    level = 1,
                    amount = 4,
                }
            ),
            Add("Gear_10", 45, 40, new() { type = UseSpecificGearCollect, amount = 10 }),
            Add("Night_22", 70, 55, new() { type = QuestTypes.NightMilestone, day = 22 }),
            Add("Upgrade_Main_04", 70, 60, new() { type = UpgradeMilestone, level = 4 }),
            Add(
                "People_05",
                55,
                45,
                new()
                {
                    type = SurvivorsUpgradeMilestone,
                    level = 5,
                    amount = 3,
                }
            ),
            Add(
                "Materials_02",
                50,
                45,
                new()
                {
                    type = MissionSpecificCollect,
                    missionType = MissionType.ResourcesMission,
                    amount = 2,
                }
            ),
            Add("Kill_900", 60, 50, new() { type = KillCollect, amount = 900 }),
            Add("Night_28", 80, 65, new() { type = QuestTypes.NightMilestone, day = 28 }),
            Add("Upgrades_05", 60, 50, new() { type = UpgradeCollect, amount = 5 }),
            Add("Trophies_150", 60, 50, new() { type = TrophiesCollect, amount = 150 }),
            // It once asked to speed missions up, for which a film is needed. Saved games hold its name and its amount.
            Add("Missions_Fast", 55, 45, new() { type = MissionCollect, amount = 2 }),
            Add("Night_34", 90, 75, new() { type = QuestTypes.NightMilestone, day = 34 }),
            Add("Upgrade_Main_05", 100, 90, new() { type = UpgradeMilestone, level = 5 }),
            Add("Training_03", 70, 60, new() { type = SurvivorUpgradeCollect, amount = 3 }),
            Add("People_07", 80, 70, new() { type = SurvivorUnlockMilestone, amount = 7 }),
            Add("Kill_1200", 90, 75, new() { type = KillCollect, amount = 1200 }),
            Add("Night_42", 100, 85, new() { type = QuestTypes.NightMilestone, day = 42 }),
            Add("Gear_15", 80, 70, new() { type = UseSpecificGearCollect, amount = 15 }),
            Add(
                "Spikes_Level_02",
                90,
                80,
                new()
                {
                    type = UpgradeMilestone,
                    buildingClass = BuildingClass.Spikes,
                    level = 2,
                    amount = 2,
                }
            ),
            Add("Night_47", 110, 95, new() { type = QuestTypes.NightMilestone, day = 47 }),
            Add("Missions_05", 90, 80, new() { type = MissionCollect, amount = 5 }),
            Add(
                "People_10",
                110,
                95,
                new()
                {
                    type = SurvivorsUpgradeMilestone,
                    level = 9,
                    amount = 4,
                }
            ),
            Add("Night_53", 120, 105, new() { type = QuestTypes.NightMilestone, day = 53 }),
            Add("Trophies_400", 110, 95, new() { type = TrophiesCollect, amount = 400 }),
            Add("Kill_1500", 120, 105, new() { type = KillCollect, amount = 750 }),
            Add("Night_60", 200, 200, new() { type = QuestTypes.NightMilestone, day = 60 }, isAloud: true),
        ];
        // The client starts this one itself, when there is a better weapon to equip.
        Add("Weapon_Equip_01", 15, 10, new() { tutorial = true, type = EquipBestWeaponMilestone });
        // The server gives one to each campaign of a publisher. Nothing tells the client of experience there.
        Add(
            "Campaign",
            0,
            15,
            new()
            {
                type = NightCollect,
                amount = 3,
                rewardType = QuestRewardType.Parley,
            }
        );

        // These are ids of factories, not of quests, yet they pass through the same AddSlot as the
        // story. The two numbers are the least and the most that may be asked for, such as 3 to 8
        // harvests or 25 to 80 kills.
        List<TemplateId> daily =
        [
            AddFactory(tree, "Harvest", QuestFactoryTypes.GenericHarvestCollect, 3, 8),
            AddFactory(tree, "Mission", QuestFactoryTypes.GenericMissionCollect, 2, 3),
            AddFactory(tree, "Kill", QuestFactoryTypes.GenericKillCollect, 25, 80),
        ];
        // The seconds tell the slots apart: 0 makes the story a slot that doesn't repeat, and
        // 86,400 is a day of 24 hours for the daily one.
        List<TemplateId> slots =
        [
            AddSlot(tree, "Story", story, repeatSeconds: 0),
            AddSlot(tree, "Daily", daily, repeatSeconds: 86_400),
        ];
        // Comes after both calls of AddSlot because it holds the ids that they return. A new slot
        // has to join the list above, or this document won't name it.
        tree.Add(
            FixedIds.QuestSlots,
            new QuestSlotsSetupBalanceData { balanceValues = new() { slotTemplateIds = slots } }
        );

        // Curve.Table counts from 0, hence the level + 1: the first row gives 10 experience and 8
        // gold, the fifth 50 and 40. The number of rows follows Buildings.MainLevels, so the table
        // grows along with the main building.
        var rewards = Curve.Table(Buildings.MainLevels, level => new QuestGeneratorReward
        {
            rewardXp = 10 * (level + 1),
            rewardCurrency = CurrencyConfig.Gold(8 * (level + 1)),
        });
        tree.Add(
            FixedIds.QuestRewards,
            new QuestGeneratorRewardsSetupBalanceData
            {
                balanceValues = new() { questGeneratorRewardsPerMainBuildingLevel = rewards },
            }
        );

        // A lesson locks all that doesn't lead to its goal. What is only said aloud leaves the player free.
        TemplateId Add(string name, int experience, int gold, QuestBalanceValues quest, bool isAloud = false)
        {
            // Finishes the object that the caller made, in place, so each quest needs an object of
            // its own. The id comes from the name and the text keys come from the id, so a renamed
            // quest needs its texts under new keys too.
            var id = Id.Quest(name);
            // A quest that leaves its amount out has 0 there, and would ask for nothing. It asks
            // for 1 instead, as Mission_01 does, while Kill_900 keeps its 900.
            quest.amount = Math.Max(quest.amount, 1);
            quest.rewardXp = experience;
            // Adds to what the caller has set and doesn't replace it: Night_05 brings 5 gems of
            // its own and gets its 25 gold on top. A plain assignment would lose the gems.
            quest.rewardCurrency += CurrencyConfig.Gold(gold);
            quest.titleLocaId = id.value;
            quest.objectiveUIString = $"{id}.objective";
            // A quest that is neither a lesson nor said aloud gets no guide texts. Being said
            // aloud doesn't set the tutorial flag, so Night_60 has both texts and still locks
            // nothing.
            if (quest.tutorial || isAloud)
                (quest.guideStartString, quest.guideFinishString) = (Id.DescriptionKey(id), $"{id}.finish");
            // For these two types the objective is worked out from class and level, and one set by
            // the caller would be overwritten. The Upgrade_Main quests name no class, so they use
            // the default value of the enum, and the Build quests name no level, so they use 0.
            // Other types keep what they were given, as Survivor_Level_01 keeps Mara.
            if (quest.type is BuildMilestone or UpgradeMilestone)
                quest.objectiveId = Id.Building(quest.buildingClass.ToString(), quest.level);
            return tree.Add(id, new QuestBalanceData { balanceValues = quest });
        }
    }

    /// <summary>
    /// Sets the kind and the bounds alone. Unlike the local Add of AddTo, it writes no reward and
    /// no text keys.
    /// </summary>
    static TemplateId AddFactory(BalanceTree tree, string name, QuestFactoryTypes type, int least, int most) =>
        tree.Add(
            Id.Of("questFactories", $"Factory_{name}"),
            new QuestFactoryBalanceData
            {
                balanceValues = new()
                {
                    type = type,
                    minAmount = least,
                    maxAmount = most,
                },
            }
        );

    /// <summary>
    /// A slot doesn't hold its quests itself but names a cycle that does, so this stores two
    /// documents under the same name with different prefixes, and returns the id of the slot.
    /// </summary>
    static TemplateId AddSlot(BalanceTree tree, string name, List<TemplateId> cycle, int repeatSeconds)
    {
        // Has to be stored first, since the slot below needs its id. The order of the list is
        // kept, which is what carries the order of the story into the data.
        var cycleId = tree.Add(
            Id.Of("questCycles", $"Cycle_{name}"),
            new QuestSlotCycleBalanceData { balanceValues = new() { templateIds = cycle } }
        );
        // One argument sets both the flag and the interval, so they can't disagree: 0 gives a slot
        // that doesn't repeat, and a number above 0 gives one that does, with that many seconds
        // between. Neither slot has to be unlocked, as the requirement is Needs.Nothing.
        return tree.Add(
            Id.Of("questSlots", $"QuestSlot_{name}"),
            new QuestsPerSlotSetupBalanceData
            {
                balanceValues = new()
                {
                    questSlotQuestCycle = cycleId.value,
                    requirement = Needs.Nothing,
                    isRepeatingSlot = repeatSeconds > 0,
                    intervalUtcSeconds = repeatSeconds,
                },
            }
        );
    }
}
