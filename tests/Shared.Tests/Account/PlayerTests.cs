/*
 * Checks what a player gains, owns and loses: levels, daily logins, display name, currencies,
 * reward bags, raid loot and mission results. Most tests load an account, send a command or a
 * server response, and compare the resulting components with numbers worked out from the account
 * or balance data. The last one needs no account and tests the counting of entity holders.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class PlayerTests
{
    [Fact]
    public void ALargeGainClimbsLevelByLevelAndLeavesARewardForEach()
    {
        var world = TestWorld.Loaded();
        var levels = world.Balance.GetPlayerLevels().level;

        // Enough for the first two levels and 1 more, so the player must end on level 2 with 1
        // experience left over. The four ticks leave time to climb one level after another.
        world.Account.ReplaceExperience(levels[0].expNeededForLevelUp + levels[1].expNeededForLevelUp + 1);
        world.Tick(4);

        Assert.Equal(
            (2, 1, 1f),
            (world.Account.Level.Value, world.Account.PreviousLevel.Value, world.Account.Experience.Value)
        );
        // One reward waits for each level left behind, numbered from 0, so reaching level 2 leaves
        // 0 and 1.
        Assert.Equal([0, 1], Pending());

        // The gold is read just before the claim, and the response then pays 7. Only the reward
        // with the claimed number may vanish; number 0 stays claimable.
        var gold = world.Player.Gold.Amount;
        world.Send(command =>
            command.AddClaimPlayerLevelRewardResponseCommand(
                new() { level = 1, loots = [new() { rewardBags = RewardRules.BagsOf(Income.Gold(7)) }] }
            )
        );
        Assert.Equal(gold + 7, world.Player.Gold.Amount);
        world.Tick();
        Assert.Equal([0], Pending());

        // Queries the entities anew on each call, so the same helper serves before and after the
        // claim.
        IEnumerable<int> Pending() =>
            world
                .Core.GetEntities(CoreMatcher.PendingPlayerLevelReward)
                .Select(reward => reward.PendingPlayerLevelReward.Value);
    }

    [Fact]
    public void TheDailyLoginCountsOnceADay()
    {
        var world = TestWorld.Loaded();
        world.Wait(1);

        world.Send(command => command.IsClaimDailyLoginRewardCommand = true);
        // A second claim on the same day must not raise the count.
        world.Send(command => command.IsClaimDailyLoginRewardCommand = true);
        // Waits until the last second of the current UTC day. At 100 seconds past midnight, for
        // instance, it waits 86,299 and stops at 86,399; one more second then brings the next
        // reward.
        world.Wait(86_400 - world.UtcSeconds % 86_400 - 1);
        Assert.Equal(
            (1, false),
            (world.Player.DailyLoginNumberOfTimesRewarded.Value, world.Player.IsOutstandingDailyLoginReward)
        );

        world.Wait(1);
        Assert.True(world.Player.IsOutstandingDailyLoginReward);
    }

    [Fact]
    public void OnlyTheFirstClaimOfANameBringsAShield()
    {
        var world = TestWorld.Loaded();
        world.Send(command => command.AddClaimPlayerDisplayNameCommand("Wren"));
        // Worked out before the response is sent, since the shield runs from the moment the
        // response is handled.
        var shieldEnd = world.UtcSeconds + world.Balance.GetRaid().startingPlayersShieldDurationSeconds;
        world.Send(command => command.AddClaimPlayerDisplayNameResponseCommand(new() { displayName = "Wren" }));
        // Time has to pass before the second claim. A shield granted again would then end 100
        // seconds later and fail the comparison.
        world.Wait(100);

        world.Send(command => command.AddClaimPlayerDisplayNameCommand("Finch"));

        Assert.Equal(
            ("Wren", shieldEnd),
            (world.Core.PlayerName.DisplayName, world.Meta.VillageShield.ShieldEndUtcSeconds)
        );
    }

    [Fact]
    public void ThePurseIsNeverOverdrawnAndIgnoresNegativeAmounts()
    {
        var world = TestWorld.Loaded((player, _) => player.currency = new(10, 5));
        var wallet = new CurrenciesAndResourcesService(world.Core);

        // Gold goes from 10 to 13 and the negative gem amount changes nothing. Next, the negative
        // gold is ignored, and taking 9 gems from 5 stops at 0.
        wallet.AddCurrencies(gold: 3, gem: -4);
        wallet.SubtractCurrencies(gold: -1, gem: 9);
        Assert.Equal(new CurrencyConfig(13, 0), wallet.GetOwnPlayerIncome().currency);

        // Setting follows the same rule: -1 leaves the 13 gold alone, while the gems are simply
        // replaced by 7.
        wallet.SetCurrencies(gold: -1, gem: 7);
        Assert.Equal(new CurrencyConfig(13, 7), wallet.GetOwnPlayerIncome().currency);
    }

    [Fact]
    public void ABadBagDoesNotCostTheOthers()
    {
        // Without a saved entry for flares, granting them has to work from nothing.
        var world = TestWorld.Loaded((_, village) => village.consumable.consumables.Remove(ConsumableClass.Flare));
        var gold = world.Player.Gold.Amount;
        world.ExpectsExceptions = true;
        // The bag that can't be granted comes first, so the flares and gold only arrive if the
        // grant goes on after the failure.
        RewardBag[] bags =
        [
            new()
            {
                itemId = new() { group = RewardBagItemGroup.Blueprint, type = 1 },
            },
            new()
            {
                itemId = new() { group = RewardBagItemGroup.Consumable, type = (int)ConsumableClass.Flare },
                amount = 2,
            },
            .. RewardRules.BagsOf(Income.Gold(5)),
        ];

        // The same bags come in two loots, one marked as an ad reward. Only one set may be paid: 5
        // gold, 2 flares and a single exception, not two.
        world.Send(command =>
            command.AddRewardResponseCommand(
                new() { loots = [new() { rewardBags = bags }, new() { rewardBags = bags, isAdReward = true }] }
            )
        );

        Assert.Equal("Can't grant something from type:Bunker_Level_0", Assert.Single(world.Log.Exceptions).Message);
        var owned = world.Services.PlayerEconomyService.CreateSnapshot(world.Core);
        Assert.Equal((gold + 5, 2), (owned.gold, owned.flareAmount));
    }

    [Fact]
    public void RaidersPayFromWhatTheyCarry()
    {
        var world = TestWorld.Loaded();
        var stock = world.Core.CurrentVillageStorageIncome.Value;
        // During the raid the wallet works on the 30 wood carried, not on the village storage.
        world.Core.SetRaid(newIsShadowVillage: true).AddAttackingPlayerStartResources(Costs.Wood(30).resource);

        // Taking 50 from the 30 wood stops at 0, so after the 5 stone are added nothing but stone
        // is left. The storage must not make up the missing 20 wood.
        world.Wallet.Subtract(Costs.Wood(50));
        world.Wallet.Add(Income.Stone(5));

        Assert.Equal(Income.Stone(5).resource, world.Wallet.GetOwnPlayerIncome().resource);
        Assert.Equal(stock, world.Core.CurrentVillageStorageIncome.Value);
    }

    [Fact]
    public void AFailedMissionMayBeReportedTwice()
    {
        var world = TestWorld.Loaded();
        var mission = world.Core.CreateEntity();
        mission.AddMission(new(77), TemplateId.Empty, TemplateId.Empty);
        var reply = new FinishMissionResponse
        {
            missionId = new(77),
            missionResult = new() { resultConfig = new() { failRewardType = MissionFailRewardType.Small } },
        };

        world.Send(command => command.AddFinishMissionResponseCommand(reply));
        // The second report meets a mission that has already failed. It must neither throw nor
        // change the result.
        world.Send(command => command.AddFinishMissionResponseCommand(reply));

        Assert.True(
            mission
                is {
                    IsMissionFailed: true,
                    IsMissionSuccessful: false,
                    MissionFailRewardType.Value: MissionFailRewardType.Small
                }
        );
    }

    [Fact]
    public void AnEntityIsReleasedWhenItsLastHolderLetsGo()
    {
        // Two holds need two releases. After the first the entity has no release time; only the
        // last one removes the count and stamps the current second.
        var world = new TestWorld();
        var (entity, holders) = (world.Meta.CreateEntity(), world.Services.RetainService);
        holders.Retain(entity.id);
        holders.Retain(entity.id);
        holders.Release(entity.id);
        Assert.False(entity.HasReleaseTimeUtcSeconds);

        holders.Release(entity.id);

        Assert.Equal((false, world.UtcSeconds), (entity.HasRetainCountNumber, entity.ReleaseTimeUtcSeconds.Value));
    }
}
