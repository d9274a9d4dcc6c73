using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Balance;

/// <summary>The story's quests, one after another, and the daily ones.</summary>
static class Quests
{
    public static readonly TemplateId StorySlot = Id.Of("questSlots", "QuestSlot_Story");

    public static void AddTo(BalanceTree tree)
    {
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
            Add(
                "Upgrade_Main_01",
                20,
                20,
                new()
                {
                    tutorial = true,
                    type = UpgradeMilestone,
                    level = 1,
                }
            ),
            Add(
                "Build_Cellar_01",
                10,
                10,
                new()
                {
                    tutorial = true,
                    type = BuildMilestone,
                    buildingClass = BuildingClass.Cellar,
                }
            ),
            Add(
                "Survivor_Level_01",
                15,
                10,
                new()
                {
                    tutorial = true,
                    type = SurvivorUpgradeMilestone,
                    objectiveId = Id.Survivor("Mara"),
                    level = 1,
                }
            ),
            Add("Mission_01", 15, 10, new() { tutorial = true, type = MissionCollect }),
            Add(
                "Build_Tower_02",
                20,
                15,
                new()
                {
                    type = BuildMilestone,
                    buildingClass = BuildingClass.Tower,
                    amount = 2,
                    // The lessons are over, but the next thing to do is still said aloud.
                    guideStartString = Id.DescriptionKey(Id.Quest("Build_Tower_02")),
                }
            ),
            // Saved games know it by the number that it had when fewer came.
            Add("Kill_50", 20, 15, new() { type = KillCollect, amount = 150 }),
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

        List<TemplateId> daily =
        [
            AddFactory(tree, "Kill", QuestFactoryTypes.GenericKillCollect, 60, 200),
            AddFactory(tree, "Mission", QuestFactoryTypes.GenericMissionCollect, 2, 3),
            AddFactory(tree, "Harvest", QuestFactoryTypes.GenericHarvestCollect, 3, 8),
        ];
        List<TemplateId> slots =
        [
            AddSlot(tree, "Story", story, repeatSeconds: 0),
            AddSlot(tree, "Daily", daily, repeatSeconds: 86_400),
        ];
        tree.Add(
            FixedIds.QuestSlots,
            new QuestSlotsSetupBalanceData { balanceValues = new() { slotTemplateIds = slots } }
        );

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

        TemplateId Add(string name, int experience, int gold, QuestBalanceValues quest)
        {
            var id = Id.Quest(name);
            quest.amount = Math.Max(quest.amount, 1);
            quest.rewardXp = experience;
            quest.rewardCurrency += CurrencyConfig.Gold(gold);
            quest.titleLocaId = id.value;
            quest.objectiveUIString = $"{id}.objective";
            if (quest.tutorial)
                (quest.guideStartString, quest.guideFinishString) = (Id.DescriptionKey(id), $"{id}.finish");
            if (quest.type is BuildMilestone or UpgradeMilestone)
                quest.objectiveId = Id.Building(quest.buildingClass.ToString(), quest.level);
            return tree.Add(id, new QuestBalanceData { balanceValues = quest });
        }
    }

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

    static TemplateId AddSlot(BalanceTree tree, string name, List<TemplateId> cycle, int repeatSeconds)
    {
        var cycleId = tree.Add(
            Id.Of("questCycles", $"Cycle_{name}"),
            new QuestSlotCycleBalanceData { balanceValues = new() { templateIds = cycle } }
        );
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
