/*
 * Settles a lost night, which is open while both Player.defeatResult and Day.nightInfo are set.
 * Lose records the outcome without paying anything out. The player then either goes back through
 * RetryNight, which clears both, or takes the loss through AcceptDefeat, which pays the
 * experience, starts a new run and begins a day. RepairVillage rebuilds the ruins later if
 * AcceptDefeat left them standing.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A lost night stays open until the player tries it again or gives up.</summary>
static class DefeatHandlers
{
    public static readonly CallFamily Calls = new() { RetryNight, AcceptDefeat, RepairVillage };

    public static void Lose(CallContext call, NightInfo night, ReplayData result)
    {
        var (run, misc) = (call.Private.run, call.Balance.GetMisc());
        // The run itself isn't changed here, so a retry starts from the same kill count. With 40
        // kills in the run and 12 in this night, SumUpRun gets 52, while the record keeps 40 as
        // the previous total.
        var tally = MorningRules.SumUpRun(run.kills + result.killedUnits, run.survivedDays, run.newNights, misc);
        // AcceptDefeat reads this flag to decide whether the ruins are rebuilt at once or wait for
        // RepairVillage.
        call.Village.needsRepair = misc.repairVillageAfterLoseEnabled;
        call.Player.defeatResult = new()
        {
            survivorPositions = result.survivorPositions,
            lostSurvivors = result.lostSurvivors,
            lostBuildings = result.lostBuildings,
            killGoalLootLevel = tally.killGoalLootLevel,
            previousKillGoalLootLevel = MorningRules.GetKillGoalLevel(run.kills, misc.killGoal),
            killedUnits = result.killedUnits,
            totalKilledUnits = tally.totalKilledUnits,
            previousTotalKilledUnits = run.kills,
            totalKilledUnitsExperience = (int)tally.totalKilledUnitsExperience,
            firstNightExperience = (int)tally.firstNightExperience,
            survivedDays = tally.survivedDays,
            survivedDaysMultiplier = tally.survivedDaysMultiplier,
            playerExperience = tally.playerExperience,
            powerRating = result.powerRating,
            usedConsumables = result.usedConsumables,
            assignedSurvivors = [.. night.activeSurvivor.Select(id => id.value.ToString(CultureInfo.InvariantCulture))],
        };
        // The client's end screen waits for this record, also when there is no reward.
        call.Reply.Add(new RewardResponse { loots = [] });
    }

    /// <summary>
    /// Goes back to the evening before the lost night, with its ammunition returned. What was thrown stays spent.
    /// </summary>
    public static void RetryNight(CallContext call)
    {
        var (night, player, village) = (LostNight(call), call.Player, call.Village);
        var misc = call.Balance.GetMisc();
        Refuse.Unless(misc.retryNightEnabled, Refusal.NotAllowed, "Nights can't be retried.");
        // A watched film replaces the payment, but the retry is counted all the same.
        if (!call.HasWatchedFilm(misc.retryNightAdWatchEnabled))
            call.Pay(
                NightRules.GetRetryCosts(player.nightRetryCount, misc.nightRestart),
                Refusal.CanNotAffordNightRetry
            );
        // Raised after the price is worked out, so the first retry is priced with a count of 0 and
        // the second with 1. AcceptDefeat sets it back to 0.
        player.nightRetryCount++;
        // The amount is worked out again from the survivors who were active in the night, so this
        // has to use the night that LostNight returned.
        call.Earn(new(NightRules.GetAmmoCosts(player, village, night.activeSurvivor, call.Balance)));
        call.RebuildRuins();
        (call.Day.nightInfo, player.defeatResult) = (null, null);

        // The night comes from the local variable, since Day.nightInfo is already null here.
        call.Reply.Add(
            new RestartNightResponse
            {
                nightInfo = night,
                building = village.building,
                villageSurvivors = village.survivor,
                consumable = village.consumable,
                weapon = player.weapon,
                mission = village.mission,
            }
        );
    }

    public static void AcceptDefeat(CallContext call)
    {
        // Keeps hold of the old run, because call.Private.run is replaced below.
        var (night, player, run) = (LostNight(call), call.Player, call.Private.run);
        // The run's own count lacks the lost night's kills, so the total is taken from the record,
        // before that is cleared.
        var kills = player.defeatResult!.totalKilledUnits;
        var tally = MorningRules.SumUpRun(kills, run.survivedDays, run.newNights, call.Balance.GetMisc());
        call.EarnExperience(tally.playerExperience);
        (player.defeatResult, player.nightRetryCount, call.Private.run) = (null, 0, new());
        player.longestStreak.runNumber++;
        // Comes before BeginDay, so the EndOfDay that ResetVillage uses is read before the new day
        // begins.
        ResetVillage(call);

        // In a checkpoint story the player falls back to the day that GetCheckpoint picks; in any
        // other he begins the same day number again, so a loss on day 17 leads to day 17.
        var hasCheckpoints = call.Balance.GetStory(night.storyTemplateId).storyType == StoryType.Checkpoint;
        var morning = call.BeginDay(
            hasCheckpoints
                ? MorningRules.GetCheckpoint(call.Day.number, call.Balance.GetNightMilestones())
                : call.Day.number
        );
        // A village in ruins has to be rebuilt first, and its people go without breakfast.
        if (!call.Village.needsRepair)
        {
            call.RebuildRuins();
            NightHandlers.Breakfast(call, morning);
        }
        Standing.Update(call);

        call.Reply.Add(tally);
        call.Reply.Add(morning);
        call.Reply.Add(new ResetVillageResponse { needsRepair = call.Village.needsRepair });
        // Day.number is read after BeginDay here, unlike the number that was passed to
        // GetCheckpoint.
        if (hasCheckpoints)
            call.Reply.Add(new CheckpointResetResponse { resetDayNumber = call.Day.number });
        call.GrowNature();
    }

    public static void RepairVillage(CallContext call)
    {
        // While a defeat is undecided the night is still set, so the player has to retry or accept
        // before he can repair.
        Refuse.Unless(call.Day.nightInfo is null, Refusal.NightInProgress, "The night is still open.");
        // A village that needs no repair is left as it is, and the client still gets its answer.
        if (call.Village.needsRepair)
            call.RebuildRuins();
        call.Reply.Add(
            new RepairVillageResponse
            {
                dayStartUtcSeconds = call.Day.dayStartUtcSeconds,
                gameTimeOffset = call.Day.gameTimeOffset,
            }
        );
    }

    /// <summary>Takes the survivors off all jobs and missions, and empties the producers.</summary>
    static void ResetVillage(CallContext call)
    {
        // Loops over a copy, since RemoveBuilding may take entries out of the collection
        // meanwhile.
        foreach (var (id, building) in call.Buildings.ToList())
        {
            // Only a job with a survivor on it is ended; one without goes on. A site with a
            // survivor at work is removed altogether.
            if (building.buildAction is { } job && !job.assignedSurvivorId.IsEmpty())
            {
                if (VillageRules.IsSite(building))
                    call.RemoveBuilding(id);
                else
                    call.EndJob(building);
            }
            call.RestartGrowth(building, call.EndOfDay);
        }
        MissionHandlers.CallOffAll(call);
        call.Village.resource = RuinRules.GetStockAfterReset(
            call.Village.resource,
            call.Storage,
            call.Balance.GetMisc()
        );
    }

    /// <summary>
    /// A night without a defeat record is not lost, and is refused like no night at all. As both
    /// ways out clear the record, a repeated request for the same defeat is refused too.
    /// </summary>
    static NightInfo LostNight(CallContext call) =>
        call.Player.defeatResult is not null && call.Day.nightInfo is { } night
            ? night
            : throw Refusal.NoNightInProgress.Because("No night has been lost.");
}
