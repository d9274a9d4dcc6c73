namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What a raid has come to.</summary>
sealed record RaidOutcome(RaidReplayData Report, ResourceConfig Loot, float DestroyRate, int Stars)
{
    /// <summary>
    /// Nobody knows how the fight went, nor who was sent. The raid is lost, but a player whose game has ended in the middle
    /// of it keeps his army.
    /// </summary>
    public static RaidOutcome Unreported =>
        new(
            new()
            {
                killedSurvivorIds = [],
                killedSurvivors = [],
                lostUnits = [],
                spawnedUnits = [],
                damagedOrDestroyedBuildings = [],
            },
            ResourceConfig.Empty,
            DestroyRate: 0,
            Stars: 0
        );
}

/// <summary>Only the client has seen the fight. Its report is held to the army that it had and the village that it met.</summary>
static class RaidReport
{
    public static RaidOutcome CutDown(CallContext call, ServerRaid raid, VillageConfig target, RaidReplayData said)
    {
        var spawned = call
            .Village.units.trainedUnits.Select(kind =>
                (kind.Key, Count(kind.Value, Said(said.spawnedUnits, kind.Key).spawnedAmount))
            )
            .Where(kind => kind.Item2.spawnedAmount > 0)
            .ToDictionary();

        // Without a unit nobody can have done any damage.
        var healthLeft = (spawned.Count > 0 ? said.damagedOrDestroyedBuildings ?? [] : [])
            .Where(each => target.building.buildings.ContainsKey(each.Key))
            .ToDictionary(each => each.Key, each => each.Value > 0 ? each.Value : 0);
        var (loot, rate, stars) = RaidRules.Judge(target, raid.reward, healthLeft, call.Balance);
        var fallen = target
            .survivor.survivors.Where(survivor => (said.killedSurvivorIds ?? []).Contains(survivor.Key))
            .ToList();
        return new(
            new()
            {
                successful = stars > 0,
                killedSurvivorIds = [.. fallen.Select(survivor => survivor.Key)],
                killedSurvivors = [.. fallen.Select(survivor => survivor.Value.templateId)],
                lostUnits = spawned.ToDictionary(
                    kind => kind.Key,
                    kind => Math.Clamp(Said(said.lostUnits, kind.Key), 0, kind.Value.spawnedAmount)
                ),
                spawnedUnits = spawned,
                damagedOrDestroyedBuildings = healthLeft,
                raidDurationTicks = Math.Max(said.raidDurationTicks, 0),
            },
            // What the raider can't carry home stays where it is.
            ResourceConfig.Min(loot, call.Storage - call.Village.resource),
            rate,
            stars
        );
    }

    /// <summary>
    /// Refuses damage that those units could never have done in that time, even if each had struck without a pause from
    /// the first moment on.
    /// </summary>
    public static void RequireTimeForDamage(
        CallContext call,
        ServerRaid raid,
        VillageConfig target,
        RaidReplayData report
    )
    {
        // Both times are whole seconds, so up to one more may have passed.
        var seconds = call.UtcSeconds - raid.startUtcSeconds + 1;
        var ticks = seconds * NightRules.TopSpeed * DunmarrowSimulation.TicksPerSecond;
        var most = report.spawnedUnits.Values.Sum(units => units.spawnedAmount * MostDamageOf(units.templateId));
        // One that is said to have more health than it can have doesn't make up for the damage of another.
        var damage = report.damagedOrDestroyedBuildings.Sum(building =>
            Math.Max(HealthOf(target.building.buildings[building.Key]) - building.Value, 0)
        );
        Refuse.Unless(
            damage <= most,
            Refusal.NotFinished,
            $"{damage} points of damage can't be done within {seconds} seconds."
        );

        float HealthOf(BuildingConfig building) => call.Balance.GetBuilding(building.templateId).meta.health;

        float MostDamageOf(TemplateId id)
        {
            var unit = call.Balance.GetUnit(id);
            var weapon = call.Balance.GetWeapon(unit.weaponId);
            var hurtsMany = weapon.areaOfEffect > 0 || !unit.triggerableEffect.effectId.IsEmpty();
            var roomToSpare = hurtsMany ? 10 : 2;
            return roomToSpare * weapon.damage * (1 + ticks / Math.Max(weapon.cooldown, 1));
        }
    }

    static SpawnedUnit Count(TrainedUnitConfig trained, int spawned) =>
        new() { templateId = trained.unitTemplateId, spawnedAmount = Math.Clamp(spawned, 0, trained.availableCount) };

    static T? Said<T>(Dictionary<SubUnitTypes, T>? said, SubUnitTypes kind) =>
        said is null ? default : said.GetValueOrDefault(kind);
}
