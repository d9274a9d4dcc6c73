namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class QuestTests
{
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
            (QuestTypes.UseSpecificGearCollect, 5, 2, new() { consumableType = QuestConsumableClass.Grenade }),
            (QuestTypes.UseSpecificGearCollect, 5, 0, new() { consumableType = QuestConsumableClass.Flare }),
            (QuestTypes.MissionCollect, 5, 0, new()),
        ];
        await using var server = await TestServer.Start(
            (player, village) =>
            {
                (player.currency.gold, player.currency.gem, village.resource.wood) = (2000, 2000, 300);
                player.weapon.weapons.Add(new(10), new() { templateId = new("json/weapons/pistol_1") });
                player.quest.quests = quests
                    .Index()
                    .ToDictionary(
                        each => new QuestId(each.Index + 1),
                        each =>
                        {
                            each.Item.Values.type = each.Item.Type;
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

        var stored = (await server.Load()).Player.quest.quests.Values;
        Assert.Equal(quests.Select(quest => quest.Expected), stored.Select(quest => quest.currentAmount));
        var told = server
            .Pushes.Where(push => push.Type == nameof(CollectQuestProgressResponse))
            .Select(push => Json.Deserialize<CollectQuestProgressResponse>(push.Content));
        Assert.Equal(
            stored.Where(quest => quest.currentAmount > 0).Select(quest => (quest.questId, quest.currentAmount)),
            told.Select(progress => (progress.questId, progress.currentAmount)).OrderBy(each => each.questId.value)
        );
    }
}
