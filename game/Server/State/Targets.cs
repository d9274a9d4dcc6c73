namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A village that can be raided, as the attacker sees it.</summary>
sealed record RaidTarget(
    PlayerId Owner,
    PublicPlayerInfo Profile,
    VillageConfig Village,
    StrangerSurvivorConfig[] Guards,
    TemplateId ShadowVillage = default
);

/// <summary>Finds somebody to raid. Only players who are away are raided, so that no running client gets out of step.</summary>
static class Targets
{
    const int MaxCandidates = 50;

    /// <summary>Opponents have between a half and twice the attacker's trophies, or so many more or less.</summary>
    const float TrophiesFactor = 2;
    const int TrophiesMargin = 50;

    /// <summary>
    /// The village that is being raided, as it was when the raid began: nobody was there to change it.
    /// </summary>
    public static VillageConfig VillageOf(CallContext call, ServerRaid raid) =>
        raid.defenderPlayerId.IsEmpty()
            ? call.GetShadow(raid.shadowVillage).Village
            : call.Open(raid.defenderPlayerId).Village;

    extension(CallContext call)
    {
        /// <summary>
        /// Players who fit and deserted villages take turns, or two friends on a host would meet once and then only find
        /// deserted villages: who hasn't been found lately comes first, then who was found longest ago.
        /// </summary>
        public RaidTarget FindTarget()
        {
            var (recent, deserted) = (call.Private.lastTargets, call.FindShadows());
            var target = call.FindPlayers()
                .Concat(deserted)
                .OrderBy(recent.LastIndexOf)
                .Select(id => deserted.Contains(id) ? call.GetShadow(new(id.value)) : call.TryGetTarget(id))
                .First(found => found is not null)!;
            recent.Remove(target.Owner);
            recent.Add(target.Owner);
            recent.RemoveRange(0, Math.Max(recent.Count - call.Balance.GetRaid().maxLastMatchingPlayersHistory, 0));
            return target;
        }

        /// <summary>The villages that nobody lives in. Their ids are their owners' as well.</summary>
        public TemplateId[] GetShadows() =>
            call
                .Balance.GetDocument<ShadowVillagesBalanceData>(FixedIds.ShadowVillages)
                .balanceValues.villageTemplateIds;

        /// <summary>The player's village as a target; null if he can't be raided at present.</summary>
        public RaidTarget? TryGetTarget(PlayerId id)
        {
            if (call.Server.Players.Look(id) is not { } player)
                return null;

            var (account, village) = (player.Account.Peek, player.Village.Peek);
            var isOpen =
                id != call.PlayerId
                && account.claimedDisplayName
                && (account.clanId.IsEmpty() || account.clanId != call.Player.clanId)
                && !ShieldRules.IsProtected(village.shield, call.UtcSeconds)
                && village is { needsRepair: false, day.nightInfo: null }
                && !call.IsPlaying(id, player)
                && !call.IsInRaid(id);
            if (!isOpen)
                return null;

            village = call.Server.Players.Read(id)!.Village.Record;
            var guards = RaidRules.LeaveUnattended(village, account, call.Balance);
            return new(id, Profiles.Of(call, player), village, guards);
        }

        /// <summary>What to tell somebody who wants to strike back at a player who can't be raided at present.</summary>
        public Refusal WhyNoTarget(PlayerId id) =>
            call.Server.Players.Look(id) switch
            {
                { } player when ShieldRules.IsProtected(player.Village.Peek.shield, call.UtcSeconds) =>
                    Refusal.VillageIsShielded,
                { } player when call.IsPlaying(id, player) => Refusal.OwnerIsPlaying,
                _ => Refusal.CanNotBeAttacked,
            };

        /// <summary>Somebody who was there a moment ago may only have lost his connection.</summary>
        bool IsPlaying(PlayerId id, PlayerState player) =>
            call.Server.Outbox.IsOnline(id)
            || call.IsDuring(
                player.LastActiveUtcSeconds,
                player.LastActiveUtcSeconds + call.Balance.GetRaid().playerLastSeenSeconds
            );

        IEnumerable<PlayerId> FindPlayers()
        {
            var trophies = call.Player.trophiesRating.trophies;
            return call.Server.Database.All(
                """
                SELECT id FROM player
                WHERE trophies BETWEEN $1 AND $2 AND name IS NOT NULL AND (last_active <= $3 OR last_active > $4)
                ORDER BY abs(trophies - $5), id LIMIT $6
                """,
                row => new PlayerId(row.GetString(0)),
                trophies / TrophiesFactor - TrophiesMargin,
                trophies * TrophiesFactor + TrophiesMargin,
                call.UtcSeconds - call.Balance.GetRaid().playerLastSeenSeconds,
                call.UtcSeconds,
                trophies,
                MaxCandidates
            );
        }

        /// <summary>The deserted villages of the attacker's level, so that his army has a chance.</summary>
        PlayerId[] FindShadows() =>
            [
                .. call.GetShadows()
                    .GroupBy(id => call.LevelOf(id))
                    .MinBy(level => Math.Abs(level.Key - call.MainBuildingLevel))!
                    .Select(id => new PlayerId(id.value)),
            ];

        RaidTarget GetShadow(TemplateId id)
        {
            var owner = new PlayerId(id.value);
            return new(
                owner,
                Profiles.OfShadow(call.Balance, id),
                VillageTemplateRules.Create(id, new(id.value), owner, call.Balance),
                VillageTemplateRules.GetGuards(id, call.Balance),
                id
            );
        }

        int LevelOf(TemplateId village) =>
            call
                .Balance.GetDocument<VillageTemplateBalanceData>(village)
                .balanceValues.buildings.Select(building => call.Balance.GetBuilding(building.templateId).meta)
                .First(building => building.buildingClass == BuildingClass.MainBuilding)
                .level;
    }
}
