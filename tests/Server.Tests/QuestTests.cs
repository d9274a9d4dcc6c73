/*
 * Checks how quests are counted, completed and followed by others, by playing against a test
 * server and comparing the stored player with what was expected. Each test prepares the player and
 * village at the start, or edits them between calls to reach a state without playing up to it.
 * Progress is read in two places, the stored quests and the messages pushed to the client, and
 * both have to agree. The story and daily slots each name their current quest by an id that leads
 * into the player's quests.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class QuestTests
{
    static readonly TemplateId Story = new("json/questSlots/QuestSlot_Story");
    static readonly TemplateId Daily = new("json/questSlots/QuestSlot_Daily");

    /// <summary>
    /// Each row holds a quest's type, its goal, the amount expected after the calls below and what
    /// it is limited to. Four kills against a goal of 3 leave 3. The night that is played counts
    /// for Night_001 but not for Night_060, and two grenades count 2 for the grenade quest and 0
    /// for the flare quest.
    /// </summary>
    [Fact]
    public async Task WhatThePlayerDoesCountsTowardsItsQuestsAndNoFurtherThanTheirGoal()
    {
        (QuestTypes Type, int Goal, int Expected, QuestBalanceValues Values)[] quests =
        [
            (QuestTypes.GatherCollect, 5, 1, new()),
            (QuestTypes.HarvestCollect, 5, 0, new()), // nothing has grown
            (QuestTypes.UpgradeCollect, 5, 1, new()),
            (QuestTypes.SurvivorUpgradeCollect, 5, 1, new()),
            (QuestTypes.DismantleWeaponCollect, 5, 1, new()),
            (QuestTypes.KillCollect, 3, 3, new()),
            (QuestTypes.NightCollect, 5, 1, new()),
            (QuestTypes.NightCollect, 1, 1, new() { objectiveId = new("json/nights/Night_001") }),
            (QuestTypes.NightCollect, 1, 0, new() { objectiveId = new("json/nights/Night_060") }),
            (QuestTypes.UseSpecificGearCollect, 5, 2, new() { consumableType = QuestConsumableClass.Grenade }),
            (QuestTypes.UseSpecificGearCollect, 5, 0, new() { consumableType = QuestConsumableClass.Flare }),
            (QuestTypes.MissionCollect, 5, 0, new()),
        ];
        // The currencies and wood are there to pay for the upgrades and the rushing, and weapon 10
        // is there to be dismantled.
        await using var server = await TestServer.Start(
            (player, village) =>
            {
                (player.currency.gold, player.currency.gem, village.resource.wood) = (2000, 2000, 300);
                player.weapon.weapons.Add(new(10), new() { templateId = new("json/weapons/pistol_1") });
                // A quest's id is its row's index plus one, so the first row is quest 1. The key
                // and questId must be the same.
                player.quest.quests = quests
                    .Index()
                    .ToDictionary(
                        each => new QuestId(each.Index + 1),
                        each =>
                        {
                            (each.Item.Values.type, each.Item.Values.tutorial) = (each.Item.Type, true);
                            return new QuestConfig
                            {
                                questId = new(each.Index + 1),
                                questBalanceValues = each.Item.Values,
                                goalAmount = each.Item.Goal,
                            };
                        }
                    );
            }
        );

        // The order matters: each finish needs its start before it, and the night comes last, once
        // the time has been moved to evening.
        await server.Send(
            Gather(Crate, Odell),
            FinishGather(Crate, rush: true),
            Upgrade(Main, Mara),
            FinishUpgrade(Main, rush: true),
            LevelUp("Mara", rush: true),
            Dismantle(new(10)),
            Skip(Evening),
            StartNight(),
            FinishNight(
                new()
                {
                    won = true,
                    killedUnits = 4,
                    usedConsumables = new() { [ConsumableClass.Grenade] = 2 },
                }
            )
        );

        // The amounts are compared by position, so the quests have to come back in the order of
        // the rows.
        var stored = (await server.Load()).Player.quest.quests.Values;
        Assert.Equal(quests.Select(quest => quest.Expected), stored.Select(quest => quest.currentAmount));
        var told = server
            .Pushes.Where(push => push.Type == nameof(CollectQuestProgressResponse))
            .Select(push => Json.Deserialize<CollectQuestProgressResponse>(push.Content));
        // Each quest that moved must have been told exactly once, with its final amount, and those
        // still at 0 not at all. The pushes come in the order of the actions, hence the sorting by
        // id.
        Assert.Equal(
            stored.Where(quest => quest.currentAmount > 0).Select(quest => (quest.questId, quest.currentAmount)),
            told.Select(progress => (progress.questId, progress.currentAmount)).OrderBy(each => each.questId.value)
        );
    }

    [Fact]
    public async Task WhoHadFinishedTheStoryGetsWhatWasAddedToIt()
    {
        // It ended with this quest before the server noted which one each player finished last.
        await using var server = await TestServer.Start(
            (player, _) =>
            {
                // No quests and an empty story slot are all that such a player has left, so the
                // server must work out from other data where the story goes on.
                player.quest.quests.Clear();
                player.quest.slots[Story].questId = QuestId.Empty;
            }
        );

        var quests = (await server.Load()).Player.quest;

        var cycle = server
            .Balance.TryGetDocument<QuestSlotCycleBalanceData>(new("json/questCycles/Cycle_Story"))!
            .balanceValues.templateIds;
        // The expected quest is the one right after Quest_Night_10 in the cycle, so that quest
        // must be in the list and not stand last.
        Assert.Equal(
            cycle[cycle.IndexOf(new("json/quests/Quest_Night_10")) + 1],
            quests.quests[quests.slots[Story].questId].currentQuest
        );
    }

    [Fact]
    public async Task AMilestoneThatWasReachedStaysReachedWhenItsBuildingIsGone()
    {
        await using var server = await TestServer.Start();
        await server.Send(Build("Plant_00"), Finish(FirstNew, rush: true));
        // Building the plant has already met the goal. Removing it now shows that completing the
        // quest doesn't look at the village again.
        await server.Edit((_, village) => village.building.buildings.Remove(FirstNew));

        var next = (await server.Send(CompleteQuest(new(1)))).Get<NewQuestResponse>();

        Assert.Equal(
            (new("json/quests/Quest_Build_Lumbermill_01"), Story),
            (next.quest.currentQuest, next.questSlotId)
        );
        // Completing the same quest twice brings nothing new but is no error either, while a quest
        // that isn't finished yet is refused.
        Assert.Empty((await server.Send(CompleteQuest(new(1)))).Types);
        Assert.Equal("NotFinished", (await server.Try(CompleteQuest(next.quest.questId))).Error);
    }

    [Fact]
    public async Task AfterTheTutorialEachDayBringsAQuestOfItsOwn()
    {
        // With the starting quests gone the tutorial counts as done, and the daily slot gets
        // filled.
        await using var server = await TestServer.Start((player, _) => player.quest.quests.Clear());

        var first = await Today();
        // Loading again on the same day must not draw another quest.
        Assert.Equal(first.questId, (await Today()).questId);
        await server.Edit((player, _) => player.quest.quests[first.questId].currentAmount = first.goalAmount);
        // The answer holds no following quest, and the slot stays empty until the next day, unlike
        // the story's, which goes on at once.
        Assert.Empty((await server.Send(CompleteQuest(first.questId))).Types);
        Assert.True((await server.Load()).Player.quest.slots[Daily].questId.IsEmpty());

        server.Clock.Advance(TimeSpan.FromDays(1));
        await server.LogIn();
        var second = await Today();

        Assert.NotEqual(first.questId, second.questId);
        // The ends lie exactly one day apart, so they don't depend on when the player got the
        // quest.
        Assert.Equal(UtcTimeService.SecondsPerDay, second.endTimeUtcSeconds - first.endTimeUtcSeconds);
        // Both ways to swap the quest are refused, each with an error of its own.
        Assert.Equal("NotFinished", (await server.Try(ReRoll(rush: false))).Error);
        Assert.Equal("NotAllowed", (await server.Try(ReRoll(rush: true))).Error);

        // Also proves that there is a quest, since an empty slot would make the lookup throw.
        async Task<QuestConfig> Today()
        {
            var quests = (await server.Load()).Player.quest;
            var quest = quests.quests[quests.slots[Daily].questId];
            Assert.InRange(quest.goalAmount, 1, 100);
            // A daily quest names no template. Its goal and reward are carried in its own values.
            Assert.True(quest.currentQuest.IsEmpty() && quest.questBalanceValues.rewardCurrency.gold > 0);
            return quest;
        }

        // The flag is sent as 1 or 0, the form in which calls take a bool.
        static Call ReRoll(bool rush) =>
            new(
                "ReRollQuestForSlot",
                new
                {
                    slotTemplateId = Daily,
                    isRushSlot = rush ? 1 : 0,
                    rerollGameTime = GameTime.Zero,
                }
            );
    }
}
