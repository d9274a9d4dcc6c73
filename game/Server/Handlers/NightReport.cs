/*
 * Trims a client's night report into a new ReplayData in which only the winner is taken over
 * unchecked. CutDown clamps numbers to limits drawn from the balance and the night, and filters
 * ids against the night, the village or its buildings. Missing collections count as empty, and
 * entries that don't fit are dropped without refusing the whole report.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Only the client has seen the fight. Who won is taken as said; the rest is held to what that night allows.</summary>
static class NightReport
{
    const int MaxUsesOfConsumable = 1000;

    public static ReplayData CutDown(CallContext call, NightInfo night, ReplayData said)
    {
        TemplateId[] units = [.. NightRules.GetUnits(call.Balance, night.id, night.spawnModifiers.unitCountMultiplier)];
        var kills = Math.Clamp(said.killedUnits, 0, units.Length);
        // The kills must be clamped first, because the ceiling for experience depends on them: 50
        // kills said against 30 units count as 30 here too.
        var experience = Within(said.playerExperience, NightRules.GetMaxExperience(call.Balance, night, kills));
        var spots = VillageRules.GetSpots(call.Village, call.Balance).ToHashSet();

        return new()
        {
            won = said.won,
            killedUnits = kills,
            playerExperience = experience,
            survivorExperience = ShareOut(experience, said.survivorExperience ?? [], night.activeSurvivor),
            survivorPositions = (said.survivorPositions ?? [])
                .Where(each => night.activeSurvivor.Contains(each.Key) && spots.Contains(each.Value))
                .ToDictionary(),
            usedConsumables = (said.usedConsumables ?? [])
                .Where(each => call.Village.consumable.consumables.ContainsKey(each.Key))
                .ToDictionary(each => each.Key, each => Math.Clamp(each.Value, 0, MaxUsesOfConsumable)),
            powerRating = night.powerRating,
            lostSurvivors = [.. night.activeSurvivor.Intersect(said.lostSurvivors ?? [])],
            lostBuildings = [.. (said.lostBuildings ?? []).Distinct().Where(id => CanFall(call, id))],
            discoveredUnits = [.. units.Intersect(said.discoveredUnits ?? [])],
        };
    }

    /// <summary>Each kill counts for one survivor at most, so together they can't have more than the player.</summary>
    static Dictionary<SurvivorId, float> ShareOut(
        float total,
        Dictionary<SurvivorId, float> said,
        SurvivorId[] fighters
    )
    {
        var shares = new Dictionary<SurvivorId, float>();
        // Survivors are served in the order of fighters, each from what the earlier ones left: of
        // 100, claims of 70 and 50 become 70 and 30. Fighters without a claim get no entry.
        foreach (var id in fighters.Where(said.ContainsKey))
            total -= shares[id] = Within(said[id], total);
        return shares;
    }

    /// <summary>
    /// An unknown id gives null and fails the first test. The var pattern matches in every case and
    /// only names the template for the last test.
    /// </summary>
    static bool CanFall(CallContext call, BuildingId id) =>
        call.Buildings.GetValueOrDefault(id) is { } building
        && !VillageRules.IsSite(building)
        && call.TemplateOf(building) is var template
        && (template.meta.buildingGroup == BuildingGroup.Player || template.session.attackableWithoutSpots);

    // The comparison is written so that NaN gives 0.
    static float Within(float value, float max) => value > 0 ? Math.Min(value, max) : 0;
}
