/*
 * Checks how survivors join, leave, trade places, level up and heal in a small simulated village.
 * A test first changes balance figures or components, then queues commands through village.Send,
 * and reads the outcome from the account, the core entity or the wallet. The village starts with
 * Mara at the main building, Odell on the tower, 50 gold and 200 wood, and the expected numbers
 * count from there. A survivor id stands for a place in the roster and not for a person: a
 * replacement puts another template under the same id.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class RosterTests
{
    static readonly SurvivorSpotId MainSpot = new(0, Main);
    static readonly SurvivorSpotId TowerSpot = new(0, Tower);
    /// <summary>
    /// The id that the first newcomer gets, even when Mara has left before, because ids of removed
    /// survivors are not handed out again.
    /// </summary>
    static readonly SurvivorId Third = new(3);

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no case sees the survivors
    /// or the wallet of another.
    /// </summary>
    readonly SmallVillage village = new();

    MetaContext Meta => village.World.Meta;

    [Fact]
    public void ANewcomerIsArmedAndHealthyAndFindsASlotAfterAnotherHasLeft()
    {
        // Mara has to go first: the newcomer is expected on the very spot she leaves, and two
        // slots are taken again at the end, hence the maximum minus 2.
        village.Send(command => command.AddRemoveSurvivorCommand(village[Mara].id));
        Recruit("Juno");

        Assert.True(village[Third] is { Health.Value: > 0, SlotIndex.Value: 2, HasAttackRange: true });
        Assert.Equal(MainSpot, village.SpotOf(Third));
        Assert.Equal(new WeaponId(3), village.Core.WeaponOf(village[Third])!.SurvivorWeapon.WeaponId);
        Assert.Equal(
            village.Core.SurvivorMaxCount.Value - 2,
            village.Core.GetGroup(CoreMatcher.EmptySurvivorSlot).count
        );
    }

    [Fact]
    public void WhoHadNoPostWhenTheVillageLoadedShootsFromTheTopOfHisTowerLater()
    {
        // This local village hides the field, since the post must be missing in the saved state
        // before the village loads.
        var village = new SmallVillage((_, saved) => saved.survivor.survivors[Odell].stationedInSpotId = default);
        Assert.Null(village.SpotOf(Odell));

        village.Account(Odell).AddAssignedToSurvivorSpot(TowerSpot);
        // The ticks let the systems carry the new post over to the weapon, whose height is
        // compared with that of the spot below.
        village.World.Tick(3);

        var top = village.Core.SpotOf(village[Odell])!.Height.Value;
        Assert.True(top > 0);
        Assert.Equal(top, village.Core.WeaponOf(village[Odell])!.Height.Value);
    }

    [Fact]
    public void ACellarMakesRoomAlsoInTheNightInWhichItFalls()
    {
        var slots = village.Core.SurvivorMaxCount.Value;

        var cellar = village.Add("Cellar_00", 24, 24);
        Assert.Equal(slots + 1, village.Core.SurvivorMaxCount.Value);

        // Death alone does not make a ruin. The loop ticks until the collapse is through, and the
        // three ticks after it give the slot count a chance to drop wrongly.
        village[cellar].IsDead = true;
        village.World.TickUntil(() => village[cellar].IsRuin, limit: 300);
        village.World.Tick(3);
        Assert.Equal(slots + 1, village.Core.SurvivorMaxCount.Value);
    }

    [Fact]
    public void AFallenTowerStillCountsAsRoomForANewcomer()
    {
        // The limit is raised in the balance and in the running village alike, so that Juno, Pike
        // and Bram fit in beside the two who live here.
        village.World.Balance.GetMisc().maxSurvivorSlotsStarterCount = 5;
        village.Core.ReplaceSurvivorMaxCount(5);
        Recruit("Juno");
        Recruit("Pike", weapon: 4);
        village[Tower].IsDead = true;
        village.World.TickUntil(() => village[Tower].IsRuin, limit: 300);
        village.World.Tick(3);

        Recruit("Bram", weapon: 5);

        // Bram is the third newcomer and so has id 5. He gets the spot with index 3 at the main
        // building although the tower lies in ruins.
        Assert.Equal(new SurvivorSpotId(3, Main), village.SpotOf(new(5)));
    }

    // Two survivors live here.
    [Theory]
    [InlineData(1, 1, -1)]
    [InlineData(2, 0, 0)]
    [InlineData(4, 0, 2)]
    public void BedsLimitTheRoom(int beds, int tooMany, int free)
    {
        var (space, core) = (village.World.Services.SurvivorSpaceService, village.Core);
        core.ReplaceSurvivorMaxCount(beds);

        Assert.Equal(
            (tooMany > 0, tooMany, free),
            (
                space.HasTooManySurvivors(core, Meta),
                space.GetSurvivorExceedCount(core, Meta),
                space.GetFreeSlotsCount(core, Meta)
            )
        );
        // Sending back exactly as many as there are free spots has to be allowed in each case,
        // even with one bed too few.
        Assert.True(space.CanReturnSurvivors(core, Meta, space.GetFreeSpotsCount(core, Meta)));
    }

    [Fact]
    public void ARandomSpotIsNeverTheOneThatTheSurvivorHas()
    {
        // The fixed seed makes the 50 draws repeatable. They must hit every spot but the current
        // one, so a village with many more spots would need more draws.
        var (spots, random, core) = (new SurvivorSpotService(), new RandomNumberService(1), village.Core);
        var current = core.SpotOf(village[Mara])!.id;

        var found = Enumerable
            .Range(0, 50)
            .Select(_ => spots.GetRandomSurvivorSpotSuitableForSurvivor(core, current, random)!.id)
            .ToHashSet();

        Assert.Equal(core.GetGroup(CoreMatcher.SurvivorSpot).count - 1, found.Count);
        Assert.DoesNotContain(current, found);
    }

    [Fact]
    public void WithoutRoomANewcomerWaitsInTheAccountUntilItReplacesSomebody()
    {
        // Two beds for two survivors leave none for Juno, who then has no entity in the village.
        village.Core.ReplaceSurvivorMaxCount(2);
        Recruit("Juno");
        Assert.Null(village.Core.TryGetEntityWithSurvivor(Third));
        // The price belongs to the one who moves in, and 50 - 20 leaves the 30 gold expected
        // below.
        village.World.Balance.GetSurvivor(Person("Juno")).meta.replaceCosts = Costs.Gold(20);
        village.Send(village.Upgrade(Tower, Odell));

        Replace((Odell, "Juno"));

        Assert.Equal(
            (Person("Juno"), TowerSpot, 30),
            (village.Account(Odell).SurvivorTemplate.TemplateId, village.SpotOf(Odell), village.Wallet.Gold)
        );
        // Odell was the builder, so the tower's upgrade stops when Juno takes over his id and his
        // spot.
        Assert.True(village[Tower].IsUpgradePaused);
    }

    [Fact]
    public void TwoSurvivorsTradeTheirPlacesForNothing()
    {
        // Both entries travel in one command, which lets the game see a trade and not two paid
        // replacements.
        Replace((Mara, "Odell"), (Odell, "Mara"));

        Assert.Equal(
            (Person("Odell"), MainSpot, 50),
            (village.Account(Mara).SurvivorTemplate.TemplateId, village.SpotOf(Mara), village.Wallet.Gold)
        );
        // The weapon follows the person: Odell's weapon 2 is now found under Mara's id, while the
        // spot stayed with the id.
        Assert.Equal(new WeaponId(2), village.Core.WeaponOf(village[Mara])!.SurvivorWeapon.WeaponId);
    }

    [Fact]
    public void MovingToAFreeBedIsFree()
    {
        // Without a price on Odell the test would pass even if the move were charged.
        village.World.Balance.GetSurvivor(Person("Odell")).meta.replaceCosts = Costs.Gold(20);

        // The first entry empties Odell's bed and the second, with a default id, puts him into a
        // new one, which receives id 3.
        Replace((Odell, ""), (default, "Odell"));

        Assert.Equal((Person("Odell"), 50), (village.Account(Third).SurvivorTemplate.TemplateId, village.Wallet.Gold));
    }

    [Fact]
    public void TheSwapsOfOneTickBuildOnEachOther()
    {
        var empty = new SurvivorSpotId(0, village.Add("Tower_00", 24, 24));

        // Both commands run in the same tick. The first puts Mara on the tower and Odell at the
        // main building; the second then moves Mara on to the empty spot. Had it used the places
        // from before the tick, Odell would have moved instead.
        village.Send(
            command => command.AddSwapSurvivorsCommand(MainSpot, TowerSpot, false),
            command => command.AddSwapSurvivorsCommand(TowerSpot, empty, false)
        );

        Assert.Equal((empty, MainSpot), (village.SpotOf(Mara), village.SpotOf(Odell)));
        Assert.Equal(empty, village.Account(Mara).AssignedToSurvivorSpot.SpotId);
    }

    [Fact]
    public void AWalkBetweenSpotsTakesItsLengthAtTheSurvivorsSpeed()
    {
        var (from, to) = (village.Core.SpotOf(village[Mara])!, village.Core.SpotOf(village[Odell])!);
        var length = Vector2.Distance(from.Transform.Value.Position, to.Transform.Value.Position);
        // Speeds are derived from the measured distance, so the delays come out as 30 and 10
        // wherever the two spots lie.
        village[Mara].ReplaceMoveSpeed(length / 30);
        village[Odell].ReplaceMoveSpeed(length / 10);

        village.Send(command => command.AddSwapSurvivorsCommand(MainSpot, TowerSpot, true));

        Assert.Equal((30, 10), (village[Mara].TotalMoveDelay.Value, village[Odell].TotalMoveDelay.Value));
    }

    [Theory]
    [InlineData(120, false, 20, 170, 10)]
    [InlineData(80, true, 0, 200, 3)] // 2 gems, and 5 for the missing 20 points
    public void ALevelUpCostsItsPriceAndKeepsTheSurplus(int experience, bool rush, int rest, int wood, int gems)
    {
        // The figures are written into the balance's own level entry, which makes the expected
        // costs independent of the shipped data. The entry for level 0 describes the step to level
        // 1.
        var level = village.World.Balance.TryGetSurvivorLevel(Person("Mara"), 0)!;
        (level.expNeededForLevelUp, level.costs, level.baseGemCost, level.gemCostPerExperiencePoint) = (
            100,
            Costs.Wood(30),
            2,
            0.25f
        );
        // Health and rating are read before the level-up, as they serve as the baseline for the
        // last assertions.
        var (account, health, rating) = (
            village.Account(Mara),
            village[Mara].MaxHealth.Value,
            village.Core.VillageEntity!.CorePowerRating.Value
        );
        village.World.Wallet.Add(CurrencyConfig.Gem(10));
        // Mara starts at level 0, so a skill that unlocks at level 1 is locked before the command
        // and open after it.
        village.World.Balance.GetMisc().survivorSkillLevelUnlock.level = 1;
        village.Send(command =>
            command.AddSetSurvivorExperienceForUnlockedSurvivorCommand(
                Person("Mara"),
                new() { experience = experience }
            )
        );
        // Only 120 points reach the required 100; with 80 the account is not upgradable and the
        // level needs the rush.
        Assert.Equal((!rush, false), (account.IsUpgradable, account.IsSurvivorSkillUnlocked));

        village.Send(command => command.AddLevelUpSurvivorCommand(Person("Mara"), rush, false));
        village.World.Tick(5);

        Assert.Equal((1, rest), (account.Level.Value, account.Experience.Value));
        // The normal way pays 30 of 200 wood. The rush pays no wood but 2 + 20 * 0.25 = 7 of the
        // 10 gems.
        Assert.Equal((wood, gems), (village.Wallet.Wood, village.World.Wallet.GetOwnPlayerIncome().currency.gem));
        var body = village.World.Balance.GetSurvivor(Person("Mara")).session;
        Assert.Equal((body.baseHealth, body.baseHealth + body.healthPerLevel), (health, village[Mara].MaxHealth.Value));
        Assert.True(account.IsSurvivorSkillUnlocked);
        Assert.True(village.Core.VillageEntity.CorePowerRating.Value > rating);
    }

    [Fact]
    public void ThePriceOfALevelFollowsABonusThatComesAndGoes()
    {
        var price = village.Account(Mara).UpgradeCost.Cost;
        var bonus = Meta.CreateEntity();

        bonus.AddBonusDetails(ModifierType.Multiply, 0.5f, AllBonusTypes.SurvivorUpgradeCostReduction);
        // The cost is stored on the account and recalculated by a system, so a tick is needed
        // after the bonus comes and again after it goes.
        village.World.Tick();
        Assert.Equal(price * 0.5f, village.Account(Mara).UpgradeCost.Cost);

        bonus.RemoveBonusDetails();
        village.World.Tick();
        Assert.Equal(price, village.Account(Mara).UpgradeCost.Cost);
    }

    [Fact]
    public void AWoundedBuilderLeavesTheJobAndReturnsWhenHealed()
    {
        village.Send(village.Upgrade(Tower, Mara));
        village.Account(Mara).AddRecoveryGameTimes(village.Now, new GameTime(500));

        // The upgrade would take 300 seconds and is still running at 100, so the pause can only
        // come from the wound. Of the 500 seconds of recovery 400 are left.
        village.WaitUntil(new GameTime(100));
        Assert.Equal(SurvivorStatusType.Recovering, village.StatusOf(Mara));
        Assert.Equal(400, village.Account(Mara).RemainingRecoveryGameTime.Value.seconds);
        Assert.True(village[Tower].IsUpgradePaused && !village[Mara].IsAvailableForNight);

        village.WaitUntil(new GameTime(500));
        Assert.True(village.StatusOf(Mara) == SurvivorStatusType.Available && village[Mara].IsAvailableForNight);
    }

    [Fact]
    public void APaidRecoveryOutlastsAFrozenClock()
    {
        village.Account(Mara).AddRecoveryGameTimes(village.Now, new GameTime(500));
        village.WaitUntil(new GameTime(100));
        void Rush(CommandEntity command) =>
            command.AddRushRecoverSurvivorCommand(village.Now, Costs.Gold(5), Person("Mara"));

        // The clock is frozen before the two rushes in the same batch. The second one finds nobody
        // to heal and must not charge another 5 gold.
        village.Send(command => command.IsFreezeGameTimeCommand = true, Rush, Rush);
        village.World.Wait(3);
        village.Send(command => command.IsUnfreezeGameTimeCommand = true);

        Assert.Equal((SurvivorStatusType.Available, 45), (village.StatusOf(Mara), village.Wallet.Gold));
    }

    [Fact]
    public void AMissionGoesWithItsLastSurvivor()
    {
        var (id, mission) = (new MissionId(77), village.Core.CreateEntity());
        mission.AddMission(id, TemplateId.Empty, TemplateId.Empty);
        // The mission is put together by hand, and the two components are what ties the survivors
        // to it. It has to outlive the first removal and vanish with the second.
        village[Mara].AddOnMission(id);
        village[Odell].AddOnMission(id);

        village.Send(command => command.AddRemoveSurvivorCommand(village[Mara].id));
        Assert.NotNull(village.Core.TryGetEntityWithMission(id));

        village.Send(command => command.AddRemoveSurvivorCommand(village[Odell].id));
        Assert.Null(village.Core.TryGetEntityWithMission(id));
    }

    /// <summary>
    /// Stats come from the balance, as for a real newcomer. Tests that recruit several people pass
    /// a different weapon id for each.
    /// </summary>
    void Recruit(string name, int weapon = 3)
    {
        var stats = village.World.Balance.GetSurvivor(Person(name)).meta.baseStats;
        village.Send(command =>
            command.AddAddSurvivorCommand(Person(name), stats, new(), false, true, new WeaponId(weapon))
        );
    }

    /// <summary>
    /// An empty name stands for an empty bed, and a default id asks for a new one. The entries go
    /// out as one command, so that they are judged together.
    /// </summary>
    void Replace(params (SurvivorId Id, string Name)[] entries) =>
        village.Send(command =>
            command.AddReplaceSurvivorCommand([
                .. entries.Select(entry => new ReplaceSurvivorConfig
                {
                    survivorId = entry.Id,
                    templateId = entry.Name.Length > 0 ? Person(entry.Name) : TemplateId.Empty,
                }),
            ])
        );
}
