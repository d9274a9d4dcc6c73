namespace Balance;

/// <summary>A raid on a village whose player is away, fought by the game's own simulation.</summary>
public sealed class SimulatedRaid(BalanceTree tree, VillageConfig target, StrangerSurvivorConfig[] guards)
{
    /// <summary>From so many sides a village can be attacked, each a quarter of the way around it.</summary>
    public const int Sides = 12;

    /// <summary>A raid on a village that nobody lives in.</summary>
    public SimulatedRaid(BalanceTree tree, TemplateId village)
        : this(tree, village, MakeProvider(tree)) { }

    SimulatedRaid(BalanceTree tree, TemplateId village, BalanceValuesProvider balance)
        : this(
            tree,
            VillageTemplateRules.Create(village, new(village.value), new(village.value), balance),
            VillageTemplateRules.GetGuards(village, balance)
        ) { }

    /// <summary>
    /// Raids are played at the same time, and a provider is made for one thread. The tree's own was also made before the
    /// last villages were added.
    /// </summary>
    static BalanceValuesProvider MakeProvider(BalanceTree tree) => new(new MemoryBalanceSource(tree.Documents));

    /// <summary>
    /// Drops all of the units at once, in the dark that is nearest to the house or spread over one side of the village.
    /// Returns what the server would find.
    /// </summary>
    public (ResourceConfig Loot, float DestroyRate, int Stars) Play(
        TemplateId unit,
        int count,
        int seed,
        int? side = null
    )
    {
        var balance = MakeProvider(tree);
        var world = new SteppedSimulation(balance, seed);
        var (core, home) = (world.Core, tree.NewAccount.Copy());
        home.Village.day!.dayStartUtcSeconds = (int)SteppedSimulation.StartUtcSeconds;
        world.LogIn(home.Player, home.Village);
        var reward = RaidRules.GetReward(target, attackersMainLevel: 0, balance);
        Prepare(world, reward, unit, count);

        var places = FindDrops(core, side);
        core.RaidEntity!.RemovePrepareRaid();
        world.Send(command => command.IsStartPendingRaidCommand = true);
        core.GetEntityWithSpawnableUnit(unit).ReplaceCurrentAvailableCount(0);
        for (var i = 0; i < count; i++)
        {
            var place = places[i * places.Count / count];
            world.Send(command => command.AddSpawnRaidUnitCommand(new() { UnitToSpawn = unit, Position = place }));
        }

        var raid = core.RaidEntity;
        world.TickUntil(
            () => raid.HasRaidEnd,
            (balance.GetRaid().raidDurationSeconds + 2) * DunmarrowSimulation.TicksPerSecond
        );
        world.TickUntil(() => world.Statistics.HasRaidResult);
        return RaidRules.Judge(target, reward, world.Statistics.RaidResult.Value.damagedOrDestroyedBuildings, balance);
    }

    void Prepare(SteppedSimulation world, RaidReward reward, TemplateId unit, int count)
    {
        var (village, balance) = (Json.Copy(target), world.Balance);
        world.Send(command => command.IsUnloadVillageCommand = true);
        world.Send(command =>
            command.AddPrepareRaidCommand(
                village,
                guards,
                reward,
                default,
                default,
                true,
                new(),
                UnitModifier.Default,
                new()
                {
                    [balance.GetUnit(unit).subUnitType] = new() { unitTemplateId = unit, availableCount = count },
                },
                balance.GetRaid().raidPreparationDurationSeconds
            )
        );
        world.Send(command =>
            command.AddLoadVillageResponseCommand(new() { village = village, survivorsConfig = guards })
        );
        world.Tick(5);
    }

    static List<Vector2> FindDrops(CoreContext core, int? side)
    {
        var (light, house) = (core.LightField.Value, core.MainTargetEntity!.Transform.Value.Position);
        var dark = Cells
            .Of(new(0, 0), core.GameBoard.GridSize)
            .Select(cell => new Vector2(cell.x + 0.5f, cell.y + 0.5f))
            .Where(place => light.IsWithinGameBoardBounds(place) && !light.GetNode(place).IsLight)
            .ToList();
        if (side is not { } number)
            return [dark.MinBy(place => Vector2.DistanceSquared(place, house))];

        return
        [
            .. dark.Where(place => IsBesideLight(place) && Math.Abs(TurnTo(place)) <= MathF.PI / 4).OrderBy(TurnTo),
        ];

        float TurnTo(Vector2 place) =>
            MathF.IEEERemainder(
                MathF.Atan2(place.Y - house.Y, place.X - house.X) - number * MathF.Tau / Sides,
                MathF.Tau
            );

        bool IsBesideLight(Vector2 place) =>
            Cells.Of(new Int2(-1, -1), new Int2(3, 3)).Any(step => light.GetNode(place + step.ToVector2()).IsLight);
    }
}
