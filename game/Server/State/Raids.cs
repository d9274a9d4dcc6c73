namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The raids that players have open, and what becomes of them.</summary>
static class Raids
{
    const string Attacker = "attacker";
    const string Defender = "defender";

    extension(CallContext call)
    {
        /// <summary>Whether that player attacks somebody or is attacked at present.</summary>
        public bool IsInRaid(PlayerId player) =>
            call.OpenRaids(Attacker, player)
                .Concat(call.OpenRaids(Defender, player))
                .Any(raid => raid.Record.endUtcSeconds > call.UtcSeconds);

        /// <summary>Tells a player who comes back why he has to wait; null if he needn't.</summary>
        public RaidAttackInfo? GetAttack() =>
            call.OpenRaids(Defender, call.PlayerId)
                .Where(raid => raid.Record.endUtcSeconds > call.UtcSeconds)
                .Select(raid => new RaidAttackInfo
                {
                    attackerDisplayName = call
                        .Server.Players.Look(raid.Record.attackerPlayerId)!
                        .Account.Peek.displayName,
                    attackEndUtcSeconds = (int)raid.Record.endUtcSeconds,
                })
                .FirstOrDefault();

        /// <summary>The raid that the caller has open, also when its time is over.</summary>
        public (RaidId Id, ServerRaid Record)? OpenRaid() =>
            call.OpenRaids(Attacker, call.PlayerId) is [var raid, ..] ? raid : null;

        /// <summary>
        /// For a player who has just loaded his village. A raid that he left behind frees its target; one on him that
        /// nobody has reported in time was lost by the attacker.
        /// </summary>
        public void SettleRaids()
        {
            call.LeaveRaid();
            foreach (var (id, raid) in call.OpenRaids(Defender, call.PlayerId))
            {
                if (raid.endUtcSeconds <= call.UtcSeconds)
                    call.Close(id, raid);
            }
        }

        /// <summary>Going home or a new search ends the raid. If it had started, it is lost.</summary>
        public void LeaveRaid()
        {
            if (call.OpenRaid() is var (id, raid))
                call.Close(id, raid);
        }

        /// <summary>Ends a raid as its report tells, with all that follows from it for both sides.</summary>
        public RaidSummary Finish(RaidId id, ServerRaid raid, RaidOutcome outcome)
        {
            var (attacker, balance) = (call.Open(raid.attackerPlayerId), call.Balance.GetRaid());
            var defender = raid.defenderPlayerId.IsEmpty() ? null : call.Open(raid.defenderPlayerId);
            var trophies = RaidRules.GetTrophies(raid.stakes, outcome.Stars);
            if (defender is not null)
                // Nobody can lose more than he has, and the other gains just that.
                trophies = Math.Clamp(
                    trophies,
                    -attacker.Player.trophiesRating.trophies,
                    defender.Player.trophiesRating.trophies
                );

            // What the other has spent during the raid can't be taken from him any more.
            var loot = defender is null ? outcome.Loot : ResourceConfig.Min(outcome.Loot, defender.Village.resource);
            foreach (var (kind, spawned) in outcome.Report.spawnedUnits)
                attacker.Village.units.trainedUnits[kind].availableCount -= spawned.spawnedAmount;
            attacker.Earn(new Income(loot));
            attacker.Player.trophiesRating.pvpBonus += trophies;
            Standing.Update(attacker);
            if (defender is not null)
            {
                defender.Pay(new Costs(loot));
                defender.Player.trophiesRating.pvpBonus -= trophies;
                Standing.Update(defender);
                defender.Push(new TrophiesUpdatedMessage { trophiesRating = defender.Player.trophiesRating });
                ShieldRules.Grant(
                    defender.Village.shield,
                    RaidRules.GetShieldSeconds(outcome.DestroyRate, balance),
                    balance,
                    call.UtcSeconds
                );
                defender.Push(
                    new ShieldGrantedMessage
                    {
                        shieldEndUtcSeconds = defender.Village.shield.shieldEndUtcSeconds,
                        villageGuardEndUtcSeconds = balance.villageGuardDurationSeconds,
                    }
                );
            }

            raid.summary = new()
            {
                attackerPlayerId = raid.attackerPlayerId,
                defenderPlayerId = defender?.PlayerId ?? new(raid.shadowVillage.value),
                attackerVillageId = new(attacker.Village._id),
                finishUtcSeconds = call.UtcSeconds,
                canBeRevenged = defender is not null && raid.revengeFor.IsEmpty(),
                result = new()
                {
                    replayData = outcome.Report,
                    reward = loot,
                    villageDestructionRatio = outcome.DestroyRate,
                    starsEarned = outcome.Stars,
                    attackerTrophiesResult = trophies,
                    defenderTrophiesResult = defender is null ? 0 : -trophies,
                },
            };
            raid.endUtcSeconds = call.UtcSeconds + balance.raidSummaryExpirationAfterSeconds;
            var mail = new MailBody { type = MailBodyTypes.RaidSummaryMail, raidId = id };
            attacker.SendMail(mail, balance.raidSummaryExpirationAfterSeconds);
            defender?.SendMail(mail, balance.raidSummaryExpirationAfterSeconds);
            return raid.summary;
        }

        void Close(RaidId id, ServerRaid raid)
        {
            if (raid.hasStarted)
                call.Finish(id, raid, RaidOutcome.Unreported);
            else
                call.Server.Raids.Remove(id.value);
        }

        List<(RaidId Id, ServerRaid Record)> OpenRaids(string side, PlayerId player) =>
            call
                .Server.Database.All(
                    $"SELECT id FROM raid WHERE {side} = $1 AND open",
                    row => new RaidId(row.GetString(0)),
                    player.value
                )
                .ConvertAll(id => (id, call.Server.Raids.Open(id.value)!));
    }
}
