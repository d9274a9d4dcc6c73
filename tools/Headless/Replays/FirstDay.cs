namespace Wrenfield.Dunmarrow.Headless;

/// <summary>What <c>record</c> plays: a new player builds a field, harvests it, fights the night and wakes up.</summary>
static class FirstDay
{
    const int SecondsUntilEvening = 15 * 60;

    static readonly TemplateId Field = new("json/buildings/Building_Plant_00");
    static readonly SurvivorId Builder = new(1);

    public static void Play(SteppedSimulation world)
    {
        var (data, core) = (new BalanceFolder(ContentFolder.Balance), world.Core);
        var village = data.ReadNewVillage();
        village.day!.dayStartUtcSeconds = (int)world.UtcSeconds;
        world.LogIn(data.ReadNewPlayer(), village);

        var id = world.Services.BuildingIndexService.GetNextUniqueBuildingId(core);
        Send(command => command.AddStartBuildingPurchaseCommand(Field, new Vector2(23, 22)));
        var ghost = core.GetGroup(CoreMatcher.BuildingPrototype).Single();
        var duration = world.Services.BuildTimeService.GetBuildTimeForBuildingAndSurvivor(
            core,
            world.Meta,
            Field,
            core.GetEntityWithSurvivor(Builder)
        );
        Send(command => command.AddConfirmBuildingPurchaseCommand(ghost.id, Builder, core.GameTime.Value, duration));

        var site = core.GetEntityWithBuildingTemplate(id);
        world.TickUntil(() => site.IsConstructionFinished);
        Send(command => command.AddFinishConstructionCommand(site.id, core.GameTime.Value, false));

        world.Wait(SecondsUntilEvening);
        world.Tick(3);
        var crop = core.GetEntityWithBuildingTemplate(id).AccumulatedStoredIncome.Value;
        Send(command => command.AddHarvestBuildingCommand(core.GameTime.Value, new() { [id] = crop }));

        var night = new NightDriver(world);
        night.Play(day: 0, Effort.Full);
        night.Morning();

        void Send(Action<CommandEntity> command)
        {
            world.Send(command);
            world.Tick(3);
        }
    }
}
