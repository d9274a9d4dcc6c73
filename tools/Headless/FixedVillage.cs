namespace Wrenfield.Dunmarrow.Headless;

/// <summary>The village that speed is measured in: 8 survivors and 30 buildings of the game's own data.</summary>
public sealed class FixedVillage
{
    static readonly (string Name, int X, int Y)[] Buildings =
    [
        ("MainBuilding_03", 17, 17),
        ("Tower_02", 14, 23),
        ("Tower_02", 22, 14),
        ("Tower_02", 23, 22),
        ("Tower_02", 14, 15),
        ("Cellar_02", 18, 24),
        ("Cellar_02", 17, 12),
        ("Plant_02", 11, 18),
        ("Lumbermill_02", 25, 17),
        ("AmmoFactory_02", 26, 12),
        ("Warehouse_02", 11, 11),
        .. Enumerable.Range(12, 10).Select(x => ("Fence_02", x, 28)),
        .. Enumerable.Range(19, 9).Select(y => ("Fence_02", 29, y)),
    ];

    /// <summary>The data have six people. Two more are their twins.</summary>
    static readonly string[] Newcomers = ["Juno", "Pike", "Bram", "Ines", "JunoTwin", "BramTwin"];

    static readonly TemplateId[] Crowd =
    [
        .. new[]
        {
            "Zombie_Default",
            "Zombie_Angry",
            "Dog_Default",
            "Spitter_Starter",
            "Crow_Default",
            "Brute_Default",
            "Charger_Default",
        }.Select(kind => new TemplateId($"json/units/Unit_{kind}")),
    ];

    readonly BalanceFolder data = new(ContentFolder.Balance);
    readonly int seed;

    public FixedVillage(int seed)
    {
        this.seed = seed;
        World = new(new BalanceValuesProvider(new MemoryBalanceSource([Twin("Juno"), Twin("Bram")], data)), seed);
        Night = new(World);
        LogIn();
    }

    public SteppedSimulation World { get; }
    public NightDriver Night { get; }

    /// <summary>The night of this day, with its waves on their way and so many more enemies already on the field.</summary>
    public void BeginNight(int day, int units = 0)
    {
        Night.Dusk(Night.Announce(day));
        Night.Attack(Effort.Full);
        AddEnemies(units);
    }

    /// <summary>Seven kinds, scattered over the land around the village.</summary>
    public void AddEnemies(int count)
    {
        const float Nearest = 11;
        const float Farthest = 19;
        var dice = new RandomNumberService(seed);
        var middle = World.Core.MainTargetEntity!.Transform.Value.Position;
        for (var made = 0; made < count; )
        {
            var offset = new Vector2(Roll(), Roll());
            if (Math.Max(Math.Abs(offset.X), Math.Abs(offset.Y)) >= Nearest)
                World.Services.UnitFactory.Create(
                    new() { UnitToSpawn = Crowd[made++ % Crowd.Length], Position = middle + offset }
                );
        }

        float Roll() => (2 * dice.GetRandomBetweenZeroAndOne() - 1) * Farthest;
    }

    /// <summary>The village and the dice as they were at first, in the same simulation.</summary>
    public void StartOver()
    {
        World.Restart(seed);
        LogIn();
    }

    void LogIn()
    {
        var (player, village) = (data.ReadNewPlayer(), data.ReadNewVillage());
        village.day!.dayStartUtcSeconds = (int)World.UtcSeconds;
        Build(village, World.Balance);
        foreach (var name in Newcomers)
        {
            var item = new RewardBagItemId { group = RewardBagItemGroup.Survivor, templateId = Person(name).value };
            RewardRules.Apply(
                new RewardBag { itemId = item, amount = 1 },
                player,
                village,
                World.Balance,
                World.UtcSeconds
            );
        }
        World.LogIn(player, village);
    }

    static TemplateId Person(string name) => new($"json/survivors/Survivor_{name}");

    SurvivorBalanceData Twin(string name)
    {
        var twin = data.Get<SurvivorBalanceData>(Person(name))!;
        twin.id = Person(name + "Twin").value;
        return twin;
    }

    // The first two keep the ids of a new village, so its two survivors keep their spots.
    static void Build(VillageConfig village, IBalanceValuesProvider balance)
    {
        village.building = new() { index = 1, buildings = [] };
        foreach (var (name, x, y) in Buildings)
        {
            var template = new TemplateId($"json/buildings/Building_{name}");
            village.building.buildings[new(village.building.index++)] = BuildRules.CreateBuilding(
                template,
                balance.GetBuilding(template),
                new(x, y),
                rotated: false,
                builtUtcSeconds: 0
            );
        }
    }
}
