namespace Balance;

/// <summary>A raid on a village that nobody lives in, fought by the game's own simulation.</summary>
public sealed class SimulatedRaid(BalanceTree tree, TemplateId target)
{
    readonly BalanceValuesProvider balance = new(new MemoryBalanceSource(tree.Documents));

    /// <summary>Drops all of the units at once, in the dark that is nearest to the house. Returns the stars.</summary>
    public int Play(TemplateId unit, int count, int seed)
    {
        var world = new SteppedSimulation(balance, seed);
        var (core, home) = (world.Core, tree.NewAccount.Copy());
        home.Village.day!.dayStartUtcSeconds = (int)SteppedSimulation.StartUtcSeconds;
        world.LogIn(home.Player, home.Village);
        Prepare(world, unit, count);

        var place = FindDrop(core);
        core.RaidEntity!.RemovePrepareRaid();
        world.Send(command => command.IsStartPendingRaidCommand = true);
        core.GetEntityWithSpawnableUnit(unit).ReplaceCurrentAvailableCount(0);
        for (var i = 0; i < count; i++)
            world.Send(command => command.AddSpawnRaidUnitCommand(new() { UnitToSpawn = unit, Position = place }));

        var raid = core.RaidEntity;
        world.TickUntil(
            () => raid.HasRaidEnd,
            (balance.GetRaid().raidDurationSeconds + 2) * DunmarrowSimulation.TicksPerSecond
        );
        return raid.HasRaidStarsEarned ? raid.RaidStarsEarned.Value : 0;
    }

    void Prepare(SteppedSimulation world, TemplateId unit, int count)
    {
        var village = VillageTemplateRules.Create(target, new(target.value), new(target.value), balance);
        var guards = VillageTemplateRules.GetGuards(target, balance);
        world.Send(command => command.IsUnloadVillageCommand = true);
        world.Send(command =>
            command.AddPrepareRaidCommand(
                village,
                guards,
                RaidRules.GetReward(village, attackersMainLevel: 0, balance),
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

    static Vector2 FindDrop(CoreContext core)
    {
        var (light, house) = (core.LightField.Value, core.MainTargetEntity!.Transform.Value.Position);
        return Cells
            .Of(new(0, 0), core.GameBoard.GridSize)
            .Select(cell => new Vector2(cell.x + 0.5f, cell.y + 0.5f))
            .Where(place => light.IsWithinGameBoardBounds(place) && !light.GetNode(place).IsLight)
            .MinBy(place => Vector2.DistanceSquared(place, house));
    }
}
