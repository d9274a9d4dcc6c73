namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What visitors see of a village, and what they leave there.</summary>
static class Visits
{
    /// <summary>
    /// A player's village as it is now, or as it was when a copy was kept. Whoever hasn't played since, or had his best
    /// night before copies were kept, shows the one that he has.
    /// </summary>
    public static VillageConfig ShownVillage(ServerParts server, PlayerState owner, VillageType type, long utcSeconds)
    {
        var copy = type == VillageType.Current ? null : CopyOf(server, owner, type);
        var village = copy ?? owner.Village.Record;
        var day = village.day!;

        // A visitor comes by day, whatever the owner is fighting or repairing. Of an old copy he sees the morning.
        day.nightInfo = null;
        village.needsRepair = false;
        if (copy is not null)
            day.dayStartUtcSeconds = (int)utcSeconds;
        else if (owner.Private.Peek.dayStoppedUtcSeconds is not 0 and var stop)
            day.dayStartUtcSeconds = DayClockRules.DayStartAfterStop(day.dayStartUtcSeconds, stop, utcSeconds);
        day.dayStartUtcSeconds = (int)Math.Min(day.dayStartUtcSeconds, utcSeconds);
        return village;
    }

    /// <summary>The survivors' levels and weapons belong to the account, which a visitor doesn't load.</summary>
    public static StrangerSurvivorConfig[] SurvivorsOf(
        PlayerState owner,
        VillageConfig village,
        IBalanceValuesProvider balance
    )
    {
        var account = owner.Account.Peek;
        return [.. village.survivor.survivors.Values.Select(survivor => survivor.templateId).Select(Describe)];

        StrangerSurvivorConfig Describe(TemplateId id)
        {
            var survivor = account.survivor.survivors.GetValueOrDefault(id) ?? new() { stats = new() };
            return new()
            {
                survivorTemplateId = id,
                level = survivor.level,
                stats = survivor.stats,
                equippedWeapon = account.weapon.weapons.GetValueOrDefault(survivor.equippedWeaponId)
                    ?? new() { templateId = new(balance.GetSurvivor(id).meta.defaultWeaponTemplateId) },
            };
        }
    }

    public static int CountLikes(ServerParts server, VillageId village) =>
        (int)server.Database.Number("SELECT count(*) FROM village_like WHERE village = $1", village.value);

    public static int CountReactions(ServerParts server, VillageId village) =>
        (int)server.Database.Number("SELECT count(*) FROM village_reaction WHERE village = $1", village.value);

    extension(PlayerScope scope)
    {
        /// <summary>Visitors may still see the village as it is now when it has changed.</summary>
        public void KeepCopy(VillageType type) =>
            scope.Server.Database.Execute(
                "INSERT OR REPLACE INTO village_copy VALUES ($1, $2, $3)",
                scope.Village._id,
                (int)type,
                Json.SerializeCompact(scope.Village)
            );
    }

    static VillageConfig? CopyOf(ServerParts server, PlayerState owner, VillageType type) =>
        server.Database.First(
            "SELECT document FROM village_copy WHERE village = $1 AND type = $2",
            row => Json.Deserialize<VillageConfig>(row.GetString(0)),
            owner.Village.Record._id,
            (int)type
        );
}
