/*
 * Checks the rules of single game services on a loaded TestWorld, without a client or frames. The
 * tests build the entities or balance data that a service reads, call it directly and compare its
 * answer or the health it leaves. Systems for nights and debug modes are driven by hand: create
 * them, change a value, execute, and for the debug modes tear down. The constructor puts the
 * world's own contexts behind the Diorama contexts, so both sides see the same entities.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class GameServiceTests
{
    readonly TestWorld world = new TestWorld().Load();
    readonly DioramaContexts contexts;

    public GameServiceTests() => contexts = new() { Contexts = world.Services.Contexts };

    /// <summary>
    /// Replaced means that some slot wants something other than it holds; only added means that,
    /// besides this, nobody present has lost a slot. Costs depend on who is new, not on who moved:
    /// a swap is free, while Juno is paid for whether she takes a seat from Odell or fills the
    /// empty one.
    /// </summary>
    [Theory]
    [InlineData(new[] { "Mara", "Odell", null }, false, false, false)]
    [InlineData(new[] { "Odell", "Mara", null }, true, false, false)] // swapped
    [InlineData(new[] { "Mara", null, null }, true, false, false)] // taken out
    [InlineData(new[] { "Mara", "Juno", null }, true, false, true)]
    [InlineData(new[] { "Mara", "Odell", "Juno" }, true, true, true)]
    public void ThePanelTellsWhatThePlayerHasRearranged(
        string?[] wishes,
        bool replaced,
        bool onlyAdded,
        bool paysForJuno
    )
    {
        var ui = contexts.UI;
        string?[] present = ["Mara", "Odell", null];
        for (var order = 0; order < wishes.Length; order++)
        {
            var slot = ui.CreateEntity();
            slot.AddAssignableElement(UIEntityId.Empty, order);
            // A slot shows its present resident in one component and the wish in another, so
            // either can be missing: an empty seat has no resident, an emptied one no wish.
            if (present[order] is { } resident)
                slot.AddDetailsPanelVillageSurvivor(CoreEntityId.Empty, new(order + 1), Survivor(resident));
            if (wishes[order] is not { } wish)
                continue;
            // The wish is not stored in the slot itself. The slot names a card, and the card names
            // the survivor's meta entity, the same way as after a drag.
            var card = ui.CreateEntity();
            card.AddDragDroppableMetaInfo(world.Meta.GetEntityWithSurvivorTemplate(Survivor(wish)).id);
            slot.AddAssignedValue(card.id);
        }
        var service = new SurvivorReplaceService();

        Assert.Equal(replaced, service.HaveSurvivorBeenReplaced(ui, world.Meta));
        Assert.Equal(onlyAdded, service.HaveSurvivorOnlyBeenAdded(ui, world.Meta));
        Assert.Equal(
            paysForJuno ? world.Balance.GetSurvivor(Survivor("Juno")).meta.replaceCosts : Costs.Empty,
            service.CalculateReplaceCosts(ui, world.Meta)
        );
    }

    [Theory]
    [InlineData(0, 10)] // Mara, who is owned
    [InlineData(1, 99)] // Juno, who is not
    public void AnOfferedSurvivorCostsMoreWhileStillNew(int index, int gold)
    {
        const string Content = "json/rewardBagSurvivorContent/Offers";
        // Only the first tier is within the player's reach. The length and the prices must
        // therefore come from the reward it names, through the bag, down to the list of offers.
        var tiers = Reward(
            "json/rewards/Tiers",
            new()
            {
                type = RewardBalanceValues.Type.RewardTiers,
                rewardTiers = [Tier(0, "json/rewards/Pick"), Tier(99, "json/rewards/None")],
            }
        );
        var balance = TestWorld.BalanceWith(
            Reward(
                "json/rewards/Pick",
                new()
                {
                    type = RewardBalanceValues.Type.IndexReward,
                    indexRewardType = RewardBalanceValues.IndexRewardType.SurvivorContentBagIndex,
                    indexSurvivorContentRewardBagId = new("json/rewardBags/Offer"),
                }
            ),
            new RewardBagBalanceData
            {
                id = "json/rewardBags/Offer",
                balanceValues = new()
                {
                    itemId = new() { group = RewardBagItemGroup.Survivor, templateId = Content },
                    costs = Costs.Gold(10),
                    useOtherCostsWhenNewSurvivor = true,
                    costsWhenNewSurvivor = Costs.Gold(99),
                },
            },
            new RewardBagSurvivorContentBalanceData
            {
                id = Content,
                balanceValues = new() { rewards = [Offer("Mara", 50), Offer("Juno", 0), Offer("Pike", 50)] },
            }
        );
        var shop = new TestWorld(balance: balance).Load();
        var rewards = new RewardService(shop.Meta, shop.Core, contexts.UI, shop.Services.RequirementService);

        // Of three offers two remain. Pike needs night 50 and is left out; Mara has the same
        // requirement but is owned, so she keeps index 0, and Juno, open from night 0, gets index
        // 1.
        Assert.Equal(2, rewards.GetLengthOfIndexReward(tiers));
        Assert.Equal(Costs.Gold(gold), rewards.GetCostsForReward(tiers, index));

        static RewardBalanceData Reward(string id, RewardBalanceValues values) =>
            new() { id = id, balanceValues = values };
        static RewardTier Tier(int level, string reward) =>
            new()
            {
                requirement = new() { requirement = RequirementTypes.PlayerLevel, playerLevel = level },
                rewardTemplateId = new(reward),
            };
        static RewardLootSurvivorContentBalanceValues Offer(string name, int fromNight) =>
            new() { id = Survivor(name), storyNightRequirement = fromNight };
    }

    /// <summary>
    /// The main building is struck down to a tenth of its health. Night index 1 lifts it back to
    /// 0.3, while index 2 leaves it at 0.1.
    /// </summary>
    [Theory]
    [InlineData(1, 0.3f)]
    [InlineData(2, 0.1f)]
    public void BuildingsCannotFallInTheFirstTwoNights(int nightIndex, float share)
    {
        var systems = new NightSystemsProvider(world.Core).CreateFor(new() { NightIndex = nightIndex });
        var main = world.Core.MainTargetEntity!;

        main.ReplaceHealth(main.MaxHealth.Value * 0.1f);
        // A night without special rules may have no systems at all, in which case the health
        // simply stays as it is.
        systems?.Execute();

        Assert.Equal(main.MaxHealth.Value * share, main.Health.Value);
    }

    [Theory]
    [InlineData(BuildingClass.Tower, 0.3f)]
    [InlineData(BuildingClass.Lantern, 0.1f)]
    public void ABuildingThatNoGuardCanStandOnIsNotHeldForEver(BuildingClass kind, float share)
    {
        var systems = new FirstNightFeature(world.Core);
        var building = world
            .Core.GetGroup(CoreMatcher.BuildingTemplate)
            .First(b => b.BuildingTemplate.BuildingClass == kind);

        // The seconds add up, since each strike moves the tick on from the last: the strikes fall
        // at 0, 19 and 21 seconds. Up to 19 both kinds are held at 0.3; at 21 the tower still is,
        // but the lantern is let go.
        Assert.Equal([0.3f, 0.3f, share], [StrikeAfter(0), StrikeAfter(19), StrikeAfter(2)]);

        float StrikeAfter(int seconds)
        {
            world.Core.ReplaceTick(world.Core.Tick.CurrentTick + seconds * DunmarrowSimulation.TicksPerSecond);
            building.ReplaceHealth(building.MaxHealth.Value * 0.1f);
            systems.Execute();
            // Rounded, because the division of floats need not give exactly 0.3 or 0.1.
            return MathF.Round(building.Health.Value / building.MaxHealth.Value, 2);
        }
    }

    [Fact]
    public void ASavedNightNeedsABodyForEachEnemyAndShotsForItsDefenders()
    {
        var nightId = world.Balance.TryGetDay(1)!.night;
        // Counts bodies, not groups: each wave lists unit groups, and each group lists one
        // template for every unit in it.
        var enemies = world
            .Balance.GetNight(nightId)
            .waves.SelectMany(wave => world.Balance.GetWave(wave.wave).unitGroups)
            .Sum(group => world.Balance.GetUnitGroup(group.unitGroup).unitTemplateIds.Count);
        var night = new NightInfo { id = new(nightId.value), activeSurvivor = [new(1), new(2)] };

        var views = CombatViews.Of(TestWorld.ReadNewVillage(), TestWorld.ReadNewPlayer(), night, world.Balance);

        // The counts of all unit views together must match the enemies exactly; one too few would
        // leave an enemy without a prepared body.
        Assert.Equal(enemies, views.Default.Where(view => view.Key.Contains("/unit/")).Sum(view => view.Value));
        // Shots are reused in a circle, so their number only has to be plausible: more than one,
        // but not one for every shot of a night.
        Assert.Contains(views.Circular, view => view.Key.Contains("/Views/Projectile/") && view.Value is > 1 and < 50);
    }

    [Fact]
    public void ATestedNightKeepsItsMainBuildingAndEndsInTheOwnVillage()
    {
        var modes = new DebugSystemsProvider(contexts, new NightSystemsProvider(world.Core));
        // Switched on beforehand to show that the tear-down clears it, since messages would
        // otherwise stay ignored after the test mode.
        contexts.Message.IsIgnoreMessages = true;
        modes.CreateFor(DebugSystems.NightTesting);

        world.Core.MainTargetEntity!.ReplaceHealth(1);
        modes.Execute();
        modes.TearDown();

        // The building was down to 1, so 150 shows that the mode restored its health and that the
        // tear-down did not undo this.
        Assert.Equal(150, world.Core.MainTargetEntity.Health.Value);
        Assert.False(contexts.Message.IsIgnoreMessages);
        Assert.Equal(world.Core.PlayerId.Value, contexts.UI.VisitVillage.PlayerId);
    }

    [Fact]
    public void ConsumablesNeverRunOutWhileUnitsAreTested()
    {
        var modes = new DebugSystemsProvider(contexts, new NightSystemsProvider(world.Core));
        var consumable = world.Core.GetGroup(CoreMatcher.Consumable).First();
        modes.CreateFor(DebugSystems.UnitsSpawnTesting);
        // The mode runs once before the amount is lowered, so the second run has to notice the use
        // and fill 9 up to 10 again.
        modes.Execute();

        consumable.ReplaceConsumableAmount(9);
        modes.Execute();
        modes.TearDown();

        Assert.Equal(10, consumable.ConsumableAmount.Value);
        // The tear-down must also take away the consumable's display and the flag of the test
        // mode, or the village would keep traces of it.
        Assert.True(contexts.UI.GetEntityWithConsumableUI(consumable.id).IsDestroy);
        Assert.False(world.Core.IsTestUnitSpawn);
    }

    static TemplateId Survivor(string name) => new($"json/survivors/Survivor_{name}");
}
