/*
 * Loads a freshly made account into a simulated world and checks what the game state then holds.
 * The tests compare entities, wallet and log either with the saved data or with a second world
 * treated the same way. They cover a plain load, a stranger's village arriving during an unload, a
 * repeated load, and saved ids the balance data lacks.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class LoadTests
{
    [Fact]
    public void ANewAccountLoadsAndTicksTheSameEachTime()
    {
        var (player, village) = TestWorld.NewAccount();
        // Two worlds are loaded and ticked alike but share no calls after that, so equal state
        // hashes at the end show that load and tick give the same result each run.
        var (world, twin) = (TestWorld.Loaded(), TestWorld.Loaded());
        world.Tick(300);
        twin.Tick(300);

        Assert.Equal(WalletRules.Owned(player, village), world.Wallet.GetOwnPlayerIncome());
        Assert.All(village.building.buildings, saved =>
            Assert.Equal(
                saved.Value.templateId,
                world.Core.GetEntityWithBuildingTemplate(saved.Key).BuildingTemplate.TemplateId
            )
        );
        Assert.Equal(village.survivor.survivors.Count, world.Core.GetGroup(CoreMatcher.Survivor).count);
        // This goes over the survivors in the balance data, not the saved ones, so a survivor the
        // save doesn't mention must come out as locked.
        Assert.All(world.Balance.GetSurvivorSetup().survivor, id =>
            Assert.Equal(
                player.survivor.survivors.GetValueOrDefault(id)?.unlocked ?? false,
                world.Meta.GetEntityWithSurvivorTemplate(id).IsSurvivorUnlocked
            )
        );
        Assert.True(
            world.Core
                is { IsDay: true, IsStrangerVillage: false, IsSubVillage: false, VillageEntity.IsInitialized: true }
        );
        Assert.False(world.Meta.GetEntityWithVillageId(new(village._id)).HasVillageConfig);
        Assert.Equal(twin.Services.Contexts.HashState(), world.Services.Contexts.HashState());
    }

    [Fact]
    public void AVillageThatArrivesInTheTickOfAnUnloadWaitsForIt()
    {
        var world = TestWorld.Loaded();
        var (player, other) = TestWorld.NewAccount();
        // The guard copies a survivor of the player's own account, so its template, stats and
        // weapon are known to the balance data.
        var (survivorTemplate, survivor) = player.survivor.survivors.First();
        (other._id, other.ownerPlayerId) = ("far", new("stranger"));
        // Cutting the village to three buildings and one survivor makes its counts differ from the
        // loaded one. If the unload left anything behind, the counts below would be too high.
        other.building.buildings = other.building.buildings.Take(3).ToDictionary();
        other.survivor.survivors = other.survivor.survivors.Take(1).ToDictionary();
        StrangerSurvivorConfig guard = new()
        {
            survivorTemplateId = survivorTemplate,
            level = survivor.level,
            stats = survivor.stats,
            equippedWeapon = player.weapon.weapons[survivor.equippedWeaponId],
        };

        // The unload is only created here, not sent, so it is still waiting when the load response
        // is added and both fall into the same tick.
        world.Commands.CreateEntity().IsUnloadVillageCommand = true;
        world.Send(command =>
            command.AddLoadVillageResponseCommand(new() { village = other, survivorsConfig = [guard] })
        );
        world.Tick(4);

        Assert.Equal(new VillageId("far"), world.Core.Village.VillageId);
        Assert.True(world.Core.IsStrangerVillage);
        Assert.True(world.Services.StrangerService.IsStrangerVillage(new("far"), world.Core, world.Meta));
        Assert.Equal(
            (3, 1),
            (world.Core.GetGroup(CoreMatcher.BuildingTemplate).count, world.Core.GetGroup(CoreMatcher.Survivor).count)
        );
        Assert.False(world.Meta.HasVillageShield);
        // Visiting a stranger must leave the player's own purse as it was.
        Assert.Equal(player.currency, world.Wallet.GetOwnPlayerIncome().currency);
    }

    [Fact]
    public void ASecondLoadIsRefused()
    {
        var world = TestWorld.Loaded();
        var before = world.Wallet.GetOwnPlayerIncome();
        var (player, village) = TestWorld.NewAccount();
        // The extra income makes the second account differ from the first. Without it, a load that
        // wrongly went through would leave the same wallet and pass unnoticed.
        WalletRules.Credit(player, village, Income.One);

        world.Load(player, village);

        Assert.Equal(before, world.Wallet.GetOwnPlayerIncome());
        Assert.Equal(2, world.Log.Lines.Count(line => line.EndsWith("is already loaded", StringComparison.Ordinal)));
    }

    [Fact]
    public void WhatTheBalanceDataNoLongerKnowDoesNotStopTheLoad()
    {
        var world = TestWorld.Loaded(
            (player, village) =>
            {
                player.emojis.unlocked.Add(new("json/emojis/Gone"));
                player.activeCompetitiveSeason = new()
                {
                    competitiveSeasonTemplateId = new("json/competitiveSeasons/Gone"),
                };
                village.shield.boughtShields[new("json/shields/Gone")] = new();
            }
        );

        // The unknown season still gets an entity, already marked as ended, so code that looks it
        // up finds something.
        Assert.True(world.Meta.GetEntityWithCompetitiveSeason(new("json/competitiveSeasons/Gone")).IsEnded);
        Assert.True(world.Core.VillageEntity!.IsInitialized);
    }
}
