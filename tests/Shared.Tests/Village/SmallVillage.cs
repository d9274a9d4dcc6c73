/*
 * Builds a loaded game world with known figures and gives tests short ways to act on it and read
 * it. The constructor fixes the balance first, then trims the saved account, and lets the caller
 * change each of them last. Tests then act through Send, which creates command entities and ticks
 * the world. Confirm, Upgrade, Rush and Harvest don't send anything themselves: they return
 * actions for Send, so that several can go out together. Entities are looked up anew by id at each
 * use.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>
/// A new account with only its main building and tower, 200 wood and 50 gold. The figures that tests count with are
/// fixed here, so that tuning the game doesn't break them. A game second takes a real one.
/// </summary>
sealed class SmallVillage
{
    /// <summary>
    /// These ids match keys in the saved account; the constructor picks the buildings to keep by
    /// the first two.
    /// </summary>
    public static readonly BuildingId Main = new(1);
    public static readonly BuildingId Tower = new(2);
    public static readonly SurvivorId Mara = new(1);
    public static readonly SurvivorId Odell = new(2);

    public SmallVillage(
        Action<PlayerConfig, VillageConfig>? change = null,
        Action<IBalanceValuesProvider>? tune = null,
        IdData[]? documents = null
    )
    {
        var balance = TestWorld.BalanceWith(documents ?? []);
        balance.GetGameTimeBalanceValues().timeScale = 1;
        balance.GetGameTimeBalanceValues().maxSecondsPerDay = 10_000;
        // The gains fixed below are 16 at most, so more than sixty of them are needed to reach
        // this.
        balance.GetPlayerLevels().level[0].expNeededForLevelUp = 1000;
        balance.GetSurvivorStats().survivorStats[SurvivorStatType.Crafting] = [];
        Fix("Plant_00", wood: 40, seconds: 100, experience: 5, food: 6);
        Fix("Plant_01", wood: 60, seconds: 200, experience: 10, food: 9);
        Fix("Tower_01", wood: 100, seconds: 300, experience: 16);
        Fix("Lantern_00", wood: 30, seconds: 0, experience: 1);
        var fir = balance.GetBuilding(Template("Fir_00")).meta;
        (fir.gatherIncome, fir.gatherDurationSeconds, fir.experienceGain) = (Income.Wood(70), 50, 4);
        // Runs after the fixed figures, so a test can override any of them.
        tune?.Invoke(balance);

        World = TestWorld.Loaded(
            (player, village) =>
            {
                player.currency = CurrencyConfig.Gold(50);
                village.resource = ResourceConfig.Of(ResourceType.Wood, 200);
                // The other buildings of the account are dropped from the save here, so a test
                // that needs one adds it through change or Add.
                village.building.buildings = village
                    .building.buildings.Where(each => each.Key == Main || each.Key == Tower)
                    .ToDictionary();
                change?.Invoke(player, village);
            },
            balance: balance
        );

        void Fix(string name, int wood, int seconds, int experience, int food = 0)
        {
            var values = balance.GetBuilding(Template(name)).meta;
            (values.cost, values.buildDurationSeconds, values.experienceGain) = (Costs.Wood(wood), seconds, experience);
            // Without food, the harvest values stay as the balance has them.
            if (food > 0)
                (values.harvestIncome, values.isHarvestableAfterSeconds, values.maxHarvestStacks) = (
                    Income.Food(food),
                    500,
                    8
                );
        }
    }

    public TestWorld World { get; }
    public CoreContext Core => World.Core;
    public GameTime Now => Core.GameTime.Value;

    /// <summary>
    /// The pattern with var matches whatever it gets; it is there to name the income, so that one
    /// call serves the three figures.
    /// </summary>
    public (int Gold, int Wood, int Food) Wallet =>
        World.Wallet.GetOwnPlayerIncome() is var own
            ? (own.currency.gold, own.resource.wood, own.resource.food)
            : default;

    public CoreEntity this[BuildingId id] => Core.GetEntityWithBuildingTemplate(id);
    public CoreEntity this[SurvivorId id] => Core.GetEntityWithSurvivor(id);

    public static TemplateId Template(string building) => new($"json/buildings/Building_{building}");

    public static TemplateId Person(string name) => new($"json/survivors/Survivor_{name}");

    public MetaEntity Account(SurvivorId id) => World.Meta.AccountOf(this[id])!;

    /// <summary>Sends the commands in one tick, and lets the village and its stats follow.</summary>
    public void Send(params Action<CommandEntity>[] commands)
    {
        // Each action gets a command entity of its own, and they are created in the order given.
        foreach (var command in commands)
            command(World.Commands.CreateEntity());
        World.Tick(5);
    }

    public void WaitUntil(GameTime time)
    {
        // Game seconds can be passed on as real ones because the time scale is 1. The extra tick
        // lets the systems act on the time reached.
        World.Wait((time - Now).seconds);
        World.Tick();
    }

    /// <summary>
    /// Creates the building through the service, without a purchase command.
    /// </summary>
    public BuildingId Add(string building, int x, int y)
    {
        var id = World.Services.BuildingIndexService.RequestUniqueBuildingId(Core);
        World.Services.BuildingSites.CreateBuilding(id, Template(building), new Int2(x, y), rotated: false);
        World.Tick(2);
        return id;
    }

    public CoreEntity PickFromShop(string building, int x, int y)
    {
        // The five ticks of Send come before the lookup, so the prototype exists by then; the last
        // one in the group is taken as the new one.
        Send(command => command.AddStartBuildingPurchaseCommand(Template(building), new Vector2(x, y)));
        return Core.GetGroup(CoreMatcher.BuildingPrototype).Last();
    }

    /// <summary>
    /// Duration and time are worked out when Send runs the action, not when Confirm is called, so
    /// they fit the moment of the command.
    /// </summary>
    public Action<CommandEntity> Confirm(CoreEntity prototype, SurvivorId builder) =>
        command =>
        {
            var duration = World.Services.BuildTimeService.GetBuildTimeForBuildingAndSurvivor(
                Core,
                World.Meta,
                prototype.BuildingPrototype.BuildingTemplateId,
                this[builder]
            );
            command.AddConfirmBuildingPurchaseCommand(prototype.id, builder, Now, duration);
        };

    public BuildingId Build(string building, int x, int y, SurvivorId builder)
    {
        // Reads the id that is next in line before the purchase uses it, so no other building may
        // be created in between.
        var id = World.Services.BuildingIndexService.GetNextUniqueBuildingId(Core);
        Send(Confirm(PickFromShop(building, x, y), builder));
        return id;
    }

    public Action<CommandEntity> Upgrade(BuildingId id, SurvivorId builder) =>
        command => command.AddConfirmBuildingUpgradeCommand(id, builder, Now);

    /// <summary>
    /// The command wants the entity's id, which is looked up from the building id when the action
    /// runs.
    /// </summary>
    public Action<CommandEntity> Rush(BuildingId id, int gold) =>
        command => command.AddConfirmRushBuildingCommand(this[id].id, Now, Costs.Gold(gold));

    public Action<CommandEntity> Harvest(BuildingId id, int food) =>
        command => command.AddHarvestBuildingCommand(Now, new() { [id] = Income.Food(food) });

    public SurvivorStatusType StatusOf(SurvivorId id) => this[id].SurvivorStatus.Value;

    /// <summary>
    /// Null if the survivor is at no spot.
    /// </summary>
    public SurvivorSpotId? SpotOf(SurvivorId id) => Core.SpotOf(this[id])?.SurvivorSpot.SpotId;
}
