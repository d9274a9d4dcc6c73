/*
 * Takes a raid through its stages: FindMatch or RevengeAttack chooses a target, Prepare stores the
 * raid and describes it to the client, StartPendingRaid begins the fight, and FinishRaid settles
 * it. The stored ServerRaid carries the state between these calls; its hasStarted flag and
 * endUtcSeconds decide what a call may still do. Any earlier raid is left before a new one is
 * prepared.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Raids, from the search for an opponent to the report, and revenge for them.</summary>
static class RaidHandlers
{
    public static readonly CallFamily Calls = new()
    {
        FindMatch,
        StartPendingRaid,
        FinishRaid,
        { CanBeAttacked, CallTraits.ReadOnly },
        RevengeAttack,
    };

    /// <summary>There is always somebody to find: the client reloads the game when a search is refused.</summary>
    public static void FindMatch(CallContext call)
    {
        // Comes before the payment, so a player without units is refused before he is charged.
        RequireArmy(call);
        call.PayOrBuyMissing(
            WalletRules.RaidMatchCosts(call.Balance.GetRaid(), call.MainBuildingLevel, call.Request.Flag("reroll"))
        );
        call.LeaveRaid();
        Prepare(call, call.FindTarget());
    }

    public static void StartPendingRaid(CallContext call)
    {
        // Nothing happens without an open raid, after the preparation has run out, or when the
        // raid has already started. A repeated call therefore neither extends the fight nor
        // deducts from the shield twice.
        if (call.OpenRaid() is not { Record: { hasStarted: false } raid } || raid.endUtcSeconds <= call.UtcSeconds)
            return;

        var values = call.Balance.GetRaid();
        (raid.hasStarted, raid.startUtcSeconds) = (true, call.UtcSeconds);
        // Replaces the deadline of the preparation with that of the fight. With a duration of 180
        // and a timeout of 30, a start at 1000 gives an end at 1210.
        raid.endUtcSeconds = call.UtcSeconds + values.raidDurationSeconds + values.raidDurationTimeoutSeconds;
        // Revenge is used up only here, when the fight starts, so a raid left during its
        // preparation doesn't cost the player his revenge. If the old raid or its summary is gone,
        // the assignment is skipped.
        if (!raid.revengeFor.IsEmpty())
            call.Server.Raids.Open(raid.revengeFor.value)?.summary?.canBeRevenged = false;

        var league = Standing.TemplateOf(call.Player.activeCompetitiveSeason?.leagueId ?? LeagueId.Empty);
        ShieldRules.Deduct(call.Village.shield, league, values, call.UtcSeconds);
    }

    /// <summary>The client is still in the other village. It finds the loot when it has loaded its own.</summary>
    public static void FinishRaid(CallContext call)
    {
        var said = call.Request.Get<RaidReplayData>("replayData");
        // The pattern fails on null, so without an open raid only the trophies are answered.
        if (call.OpenRaid() is var (id, raid))
        {
            if (raid.hasStarted)
            {
                var target = Targets.VillageOf(call, raid);
                // The report has to be cut down first, since the check of the pace looks up each
                // building in the target and would fail on an unknown one.
                var outcome = RaidReport.CutDown(call, raid, target, said);
                if (call.Server.Settings.ChecksPace)
                    RaidReport.RequireTimeForDamage(call, raid, target, outcome.Report);
                call.Reply.Community.raidSummarys = new() { [id] = call.Finish(id, raid, outcome) };
            }
            else
                call.LeaveRaid();
        }
        // Read last, so that a change made while finishing the raid is included.
        call.Reply.Add(new TrophiesRatingResponse { trophiesRating = call.Player.trophiesRating });
    }

    public static void CanBeAttacked(CallContext call)
    {
        var id = call.Request.Get<RaidId>("raidId");
        RequireRevenge(call, id);
        // Reached only if RequireRevenge hasn't thrown. The answer reserves nothing, which is why
        // RevengeAttack makes the same checks again.
        call.Reply.Add(new CanBeAttackedResponse { raidId = id });
    }

    public static void RevengeAttack(CallContext call)
    {
        var id = call.Request.Get<RaidId>("raidId");
        // Found before the open raid is left, so a refused revenge doesn't cost the player the
        // raid that he has.
        var target = RequireRevenge(call, id);
        call.LeaveRaid();
        Prepare(call, target, id);
    }

    static RaidTarget RequireRevenge(CallContext call, RaidId id)
    {
        RequireArmy(call);
        // Revenge needs a known raid with a summary that still allows it, an end that lies ahead,
        // and a caller who was its defender. A missing id is looked up as an empty text instead of
        // null.
        if (
            call.Server.Raids.Open(id.value ?? "") is not { summary: { canBeRevenged: true } attack } raid
            || raid.endUtcSeconds <= call.UtcSeconds
            || attack.defenderPlayerId != call.PlayerId
        )
            throw Refusal.AttackCanNotBeRevenged.Because($"{id}");
        return call.TryGetTarget(attack.attackerPlayerId)
            ?? throw call.WhyNoTarget(attack.attackerPlayerId).Because($"{attack.attackerPlayerId}");
    }

    static void RequireArmy(CallContext call) =>
        Refuse.Unless(
            call.Village.units.trainedUnits.Values.Any(kind => kind.availableCount > 0),
            Refusal.NeedUnitsToStartRaid,
            "The camp is empty."
        );

    /// <summary>
    /// Callers must have left any open raid and checked the army. A shadow village is stored
    /// without a defender, and its stakes set the player's own trophies against themselves: 1200
    /// meets 1200. The end set here covers only the preparation, until StartPendingRaid moves it.
    /// </summary>
    static void Prepare(CallContext call, RaidTarget target, RaidId revengeFor = default)
    {
        var values = call.Balance.GetRaid();
        var raid = new ServerRaid
        {
            attackerPlayerId = call.PlayerId,
            defenderPlayerId = target.ShadowVillage.IsEmpty() ? target.Owner : PlayerId.Empty,
            shadowVillage = target.ShadowVillage,
            revengeFor = revengeFor,
            reward = RaidRules.GetReward(target.Village, call.MainBuildingLevel, call.Balance),
            stakes = RaidRules.GetStakes(
                call.Player.trophiesRating.trophies,
                target.ShadowVillage.IsEmpty() ? target.Profile.trophies : call.Player.trophiesRating.trophies,
                values.trophiesRating
            ),
            endUtcSeconds =
                call.UtcSeconds + values.raidPreparationDurationSeconds + values.raidPreparationTimeoutSeconds,
        };
        call.Server.Raids.Add(Guid.NewGuid().ToString("N"), raid);

        // The profile is keyed by the target's owner even for a shadow village, although the
        // stored raid then names no defender.
        call.Reply.Community.publicPlayerInfos = new() { [target.Owner] = target.Profile };
        call.Reply.Add(
            new PrepareRaidResponse
            {
                village = target.Village,
                strangerSurvivorConfigs = target.Guards,
                raidReward = raid.reward,
                attackingPlayerResources = call.Village.resource,
                attackingPlayerStorage = call.Storage,
                isShadowVillage = !target.ShadowVillage.IsEmpty(),
                trophiesRating = raid.stakes,
                unitModifiers = UnitModifier.Default,
                trainedUnits = call.Village.units.trainedUnits,
                preparationDurationSeconds = values.raidPreparationDurationSeconds,
            }
        );
    }
}
