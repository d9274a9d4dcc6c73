/*
 * Checks how a reward template is rolled into bags and how those bags change an account. Roll only
 * chooses: it weighs the loot tables, drops what the recipient may not have yet and picks the
 * tier. Apply then writes a part or a single bag into the player and village. The small tests
 * build their own balance from the helpers at the end, while the large one takes the rewards in
 * the balance and compares direct application with the simulation's command.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class RewardRulesTests
{
    static readonly TemplateId reward = new("json/rewards/Test");

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so changes to the account and
    /// draws from the random numbers do not carry over to the next case.
    /// </summary>
    readonly (PlayerConfig Player, VillageConfig Village) account = TestWorld.NewAccount();
    readonly RandomNumberService random = new(seed: 1);

    [Fact]
    public void PicksFollowTheWeightsAndSkipWhatIsNotOpenYet()
    {
        // Roll below gives a main building of level 2, so Wire, which needs 3, drops out despite
        // its weight of 50. Wood and Stone then share the picks 3 to 1. The pick counts belong to
        // the loot tables by position: 1000 for Plain, 1 for Advert.
        var balance = TestWorld.BalanceWith(
            Bag("Wood", ResourceType.Wood),
            Bag("Stone", ResourceType.Stone),
            Bag("Wire", ResourceType.Wire, mainBuildingLevel: 3),
            Table("Plain", adReward: false, ("Wood", 3), ("Stone", 1), ("Wire", 50)),
            Table("Advert", adReward: true, ("Stone", 1)),
            Reward(
                reward,
                new()
                {
                    type = RewardBalanceValues.Type.NRewardLootPicks,
                    rewardLootTemplateIds = [new("json/rewardLoot/Plain"), new("json/rewardLoot/Advert")],
                    pickCounts = [1000, 1],
                }
            )
        );

        var rolled = Roll(balance);

        Assert.Equal([(false, 1000), (true, 1)], rolled.Select(part => (part.isAdReward, part.rewardBags.Length)));
        var bags = rolled[0].rewardBags;
        // Three quarters of 1000 picks is 750; the margin leaves room for chance.
        Assert.InRange(bags.Count(bag => bag.itemId.type == (int)ResourceType.Wood), 700, 800);
        Assert.DoesNotContain(bags, bag => bag.itemId.type == (int)ResourceType.Wire);
        // Both ends of the amount range, 5 and 7, can be drawn.
        Assert.Equal([5, 6, 7], bags.Select(bag => bag.amount).Distinct().Order());
    }

    [Fact]
    public void TheLastTierThatIsMetCounts()
    {
        // The tier and its reward are tied together by the id built from the level, so Gold must
        // use the same template id.
        RewardTier Tier(int level) =>
            new()
            {
                requirement = new() { playerLevel = level },
                rewardTemplateId = new($"json/rewards/Gold{level}"),
            };
        IdData Gold(int level) =>
            Reward(Tier(level).rewardTemplateId, RewardBalanceValues.FromSingleIncome(Income.Gold(level)));
        var balance = TestWorld.BalanceWith(
            Gold(1),
            Gold(4),
            Gold(9),
            Reward(
                reward,
                new() { type = RewardBalanceValues.Type.RewardTiers, rewardTiers = [Tier(1), Tier(4), Tier(9)] }
            )
        );

        // The recipient meets levels up to 5, so tiers 1 and 4 are met and 9 is not. The later of
        // the two wins, and it is reported by its index, counted from zero: 1.
        var rolled = Assert.Single(Roll(balance));

        Assert.Equal((1, Income.Gold(4)), (rolled.rewardTier, RewardRules.IncomeOf(rolled.rewardBags.Single())));
    }

    /// <summary>
    /// The cases come from the balance itself, so a reward added there under this prefix is tested
    /// without a change here.
    /// </summary>
    public static TheoryData<string> AllRewards =>
        new(
            TestWorld
                .ReadBalance()
                .GetAllJSONIds()
                .Where(id => id.StartsWith("json/rewards/", StringComparison.Ordinal))
        );

    [Theory, MemberData(nameof(AllRewards))]
    public void ARewardLeavesServerAndSimulationWithTheSameAccount(string id)
    {
        var (player, village) = account;
        village.resource.wood = VillageRules.GetStorage(village, TestWorld.ReadBalance()).wood - 100; // so that it overflows
        village.consumable.slots.Add(new(2), new()); // so that new gear finds a place
        // The world loads copies, because Apply changes player and village in place. With shared
        // objects the two sides could agree without the simulation having done its part.
        var world = new TestWorld().Load(Json.Copy(player), Json.Copy(village));
        // High levels and a condition that is met throughout keep the requirements from emptying
        // the roll.
        var recipient = new RewardRecipient(player, MainBuildingLevel: 99, StoryNight: 99, IsMet: _ => true);

        // Rolled once and used for both sides, since a second roll would draw other numbers.
        var rolled = RewardRules.Roll(new TemplateId(id), recipient, world.Balance, random);
        // He gets the part for watching an advertisement only when he has watched it.
        foreach (var part in rolled.Where(part => !part.isAdReward))
            RewardRules.Apply(part, player, village, world.Balance, world.UtcSeconds);
        // The response carries the whole roll, advertisement parts included. The accounts can
        // match only if the command holds those parts back just as the loop above does.
        world.Send(command => command.AddRewardResponseCommand(Json.Copy(new RewardResponse { loots = [.. rolled] })));
        world.Tick();

        // Without this a reward that rolled nothing would pass, as two untouched accounts are
        // equal too.
        Assert.NotEmpty(rolled.SelectMany(part => part.rewardBags));
        Assert.Equal(WalletRules.Owned(player, village), world.Wallet.GetOwnPlayerIncome());
        Assert.All(player.weapon.weapons, saved =>
            Assert.Equal(saved.Value.templateId, world.Meta.GetEntityWithWeapon(saved.Key).WeaponTemplate.Value)
        );
        Assert.All(village.consumable.consumables, saved =>
        {
            var gear = world.Core.GetEntityWithConsumable(saved.Key);
            Assert.Equal((saved.Value.amount, saved.Value.slotId), (gear.ConsumableAmount.Value, SlotOf(gear)));
        });
        Assert.All(player.survivor.survivors, saved =>
            Assert.Equal(
                saved.Value.level.experience,
                world.Meta.GetEntityWithSurvivorTemplate(saved.Key).Experience.Value
            )
        );
        // This compares sequences, so the survivors must agree in order as well as in id and post.
        Assert.Equal(
            village.survivor.survivors.Select(saved => (saved.Key, saved.Value.stationedInSpotId)),
            world
                .Core.GetEntities(CoreMatcher.Survivor)
                .Select(survivor =>
                    (survivor.Survivor.SurvivorId, world.Meta.AccountOf(survivor)!.AssignedToSurvivorSpot.SpotId)
                )
        );

        // The simulation links gear to the entity of its slot, while the saved village stores the
        // slot id. This follows the link, and gear in no slot yields Empty so that it compares
        // equal to the saved form.
        ConsumableSlotId SlotOf(CoreEntity gear) =>
            gear.HasConsumableEquippedInSlot
                ? world.Core.GetEntityWithId(gear.ConsumableEquippedInSlot.Value).ConsumableSlot.Value
                : ConsumableSlotId.Empty;
    }

    [Fact]
    public void NewGearGoesIntoAFreeSlotAndPutsNothingOut()
    {
        var (player, village) = account;
        village.consumable.slots.Add(new(2), new());
        // Having run out does not cost the grenades their slot: the turret, though bought first,
        // has to go to slot 2.
        village.consumable.consumables[ConsumableClass.Grenade].amount = 0;

        ConsumableClass[] bought = [ConsumableClass.Turret, ConsumableClass.Grenade, ConsumableClass.Flare];
        foreach (var kind in bought)
        {
            var item = new RewardBagItemId { group = RewardBagItemGroup.Consumable, type = (int)kind };
            RewardRules.Apply(
                new RewardBag { itemId = item, amount = 1 },
                player,
                village,
                TestWorld.ReadBalance(),
                nowUtcSeconds: 0
            );
        }

        // Turret takes 2, Grenade has 1, and Flare finds both taken and is owned without a slot,
        // which is stored as 0.
        Assert.Equal([2, 1, 0], bought.Select(kind => village.consumable.consumables[kind].slotId.value));
        Assert.Equal(
            [ConsumableClass.Grenade, ConsumableClass.Turret],
            village.consumable.slots.Values.Select(slot => slot.consumableClass)
        );
    }

    [Fact]
    public void ASurvivorAtTheTopLevelTurnsIntoGold()
    {
        var (player, village) = account;
        var balance = TestWorld.ReadBalance();
        var (templateId, survivor) = player.survivor.survivors.First();
        // Levels count from zero, so the last one is one less than the length of the table.
        survivor.level.level = balance.GetSurvivorLevels(templateId).levelValues.Length - 1;
        var bag = new RewardBag
        {
            itemId = new() { group = RewardBagItemGroup.Survivor, templateId = templateId.value },
            amount = 10,
        };
        var gold = player.currency.gold;

        RewardRules.Apply(bag, player, village, balance, nowUtcSeconds: 0);

        Assert.InRange(player.currency.gold - gold, 10, 100);
        // Apply rewrites the bag it is given: it went in as a survivor and now reads as the gold
        // that was paid, so the same bag can tell what was really received.
        Assert.Equal(Income.Gold(player.currency.gold - gold), RewardRules.IncomeOf(bag));
    }

    /// <summary>
    /// The recipient's fixed limits decide the tests above: main building 2 shuts out Wire, and
    /// player level 5 shuts out the third tier.
    /// </summary>
    List<RewardData> Roll(IBalanceValuesProvider balance) =>
        RewardRules.Roll(
            reward,
            new(account.Player, MainBuildingLevel: 2, StoryNight: 0, requirement => requirement.playerLevel <= 5),
            balance,
            random
        );

    static RewardBalanceData Reward(TemplateId id, RewardBalanceValues values) =>
        new() { id = id.value, balanceValues = values };

    static RewardBagBalanceData Bag(string name, ResourceType type, int mainBuildingLevel = 0) =>
        new()
        {
            id = $"json/rewardBags/{name}",
            balanceValues = new()
            {
                itemId = new() { type = (int)type },
                minAmount = 5,
                maxAmount = 7,
                mainBuildingLevelRequirement = mainBuildingLevel,
            },
        };

    /// <summary>
    /// Rows name their bags without the path; the prefix added here must match the one in Bag, or
    /// the table points at nothing.
    /// </summary>
    static RewardLootBalanceData Table(string name, bool adReward, params (string Bag, int Weight)[] rows) =>
        new()
        {
            id = $"json/rewardLoot/{name}",
            balanceValues = new()
            {
                adReward = adReward,
                rewards =
                [
                    .. rows.Select(row => new RewardLootBalanceValues
                    {
                        id = new($"json/rewardBags/{row.Bag}"),
                        weight = row.Weight,
                    }),
                ],
            },
        };
}
