namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Who lives in the village, and how the account's survivors get on.</summary>
static class SurvivorHandlers
{
    public static readonly CallFamily Calls = new()
    {
        LevelUpSurvivor,
        RecoverSurvivor,
        ReplaceSurvivor,
        RemoveSurvivor,
    };

    public static void LevelUpSurvivor(CallContext call)
    {
        var (templateId, survivor) = NamedSurvivor(call);
        var (isRush, level) = (call.Request.Flag("isRushLevelUpSurvivor"), survivor.level);
        if (call.Balance.TryGetSurvivorLevel(templateId, level.level) is not { } next)
            throw Refusal.RequirementNotMet.Because("There is no higher level.");
        Refuse.Unless(
            isRush || level.experience >= next.expNeededForLevelUp,
            Refusal.RequirementNotMet,
            $"{next.expNeededForLevelUp - level.experience} experience is missing."
        );

        var price = isRush
            ? WalletRules.RushLevelUpCosts(next, level.experience)
            : BonusRules.Apply(next.costs, AllBonusTypes.SurvivorUpgradeCostReduction, call.Bonuses);
        call.PayOrBuyMissing(price);
        level.experience = ExperienceRules.GetRestAfterLevelUp(level.experience, next.expNeededForLevelUp);
        level.level++;
        SurvivorRules.RaiseStats(survivor.stats, call.Balance.GetSurvivor(templateId).meta, level.level, call.Random);
        Standing.Update(call);
        call.CountForQuests(QuestTypes.SurvivorUpgradeCollect);
        call.Reply.Add(new LevelUpSurvivorResponse { survivorTemplateId = templateId, stats = survivor.stats });
    }

    /// <summary>Ends the stay in bed at the price of what is left of it.</summary>
    public static void RecoverSurvivor(CallContext call)
    {
        var now = call.AcceptTime("recoverGameTime");
        var (templateId, survivor) = NamedSurvivor(call);

        // By the server's clock he may have got up in the meantime.
        if (survivor.recoveryEndTime == GameTime.Zero)
            return;

        call.Pay(
            WalletRules.RushCosts(
                (survivor.recoveryEndTime - now).seconds,
                call.Balance.GetRushRecoverSurvivor().rushRecoverSurvivorCosts
            )
        );
        call.GetUp(templateId);
    }

    /// <summary>Puts survivors of the account in the places of others, or in free beds.</summary>
    public static void ReplaceSurvivor(CallContext call)
    {
        call.RequireDay();
        var entries = call.Request.Get<Dictionary<int, ReplaceSurvivorConfig>>("survivor").Values;
        var changes = entries.Where(entry => entry.templateId != LeavingFrom(entry)).ToList();
        RequirePossible(call, changes);

        call.Pay(SurvivorRules.GetReplaceCosts(changes, LeavingFrom, call.Balance));

        foreach (var (id, successor) in changes.Select(change => (change.survivorId, change.templateId)))
        {
            if (id.IsEmpty())
                VillageRules.MoveIn(successor, call.Village, call.Balance);
            else if (successor.IsEmpty())
                call.Survivors.Remove(id);
            else
                TakeOver(call, id, successor);
        }

        // Somebody who was hurt before he left hasn't got well by moving.
        foreach (var survivor in call.Survivors.Values)
        {
            if (call.Player.survivor.survivors[survivor.templateId].recoveryEndTime != GameTime.Zero)
                survivor.status = SurvivorStatusType.Recovering;
        }

        TemplateId LeavingFrom(ReplaceSurvivorConfig entry) =>
            call.Survivors.GetValueOrDefault(entry.survivorId)?.templateId ?? TemplateId.Empty;
    }

    /// <summary>Sends a survivor out of the village. He stays in the account, and can be asked back.</summary>
    public static void RemoveSurvivor(CallContext call)
    {
        call.RequireDay();
        var id = call.Request.Get<SurvivorId>("survivorId");
        if (!call.Survivors.ContainsKey(id))
            return;

        Refuse.Unless(call.Survivors.Count > 1, Refusal.NotAllowed, "An empty village could do nothing.");
        LayDownWork(call, id);
        call.Survivors.Remove(id);
    }

    static (TemplateId Id, PlayerSurvivorConfig Survivor) NamedSurvivor(CallContext call)
    {
        var id = call.Request.Get<TemplateId>("survivorTemplateId");
        return !id.IsEmpty() && call.Player.survivor.survivors.GetValueOrDefault(id) is { unlocked: true } survivor
            ? (id, survivor)
            : throw Refusal.SurvivorNotAvailable.Because($"{id}");
    }

    static void RequirePossible(CallContext call, List<ReplaceSurvivorConfig> changes)
    {
        var (leaving, coming) = (
            changes.Select(change => change.survivorId).Where(id => !id.IsEmpty()).ToList(),
            changes.Select(change => change.templateId).Where(id => !id.IsEmpty()).ToList()
        );
        foreach (var id in leaving)
            Refuse.Unless(
                call.Survivors.GetValueOrDefault(id)
                    is { status: SurvivorStatusType.Available or SurvivorStatusType.Recovering },
                Refusal.SurvivorNotAvailable,
                $"{id}"
            );

        var staying = call.Survivors.Where(each => !leaving.Contains(each.Key)).Select(each => each.Value.templateId);
        Refuse.Unless(
            leaving.Distinct().Count() == leaving.Count
                && coming.Distinct().Count() == coming.Count
                && !coming.Intersect(staying).Any()
                && coming.TrueForAll(id => call.Player.survivor.survivors.GetValueOrDefault(id) is { unlocked: true }),
            Refusal.SurvivorNotAvailable,
            "Each survivor can live in one place only."
        );
        Refuse.Unless(
            coming.Count <= leaving.Count
                || call.Survivors.Count - leaving.Count + coming.Count
                    <= VillageRules.GetBeds(call.Village, call.Balance),
            Refusal.RequirementNotMet,
            "No bed is free."
        );
        Refuse.Unless(
            call.Survivors.Count - leaving.Count + coming.Count > 0,
            Refusal.NotAllowed,
            "An empty village could do nothing."
        );
    }

    static void TakeOver(CallContext call, SurvivorId id, TemplateId successor)
    {
        var spot = call.Survivors[id].stationedInSpotId;
        call.Survivors[id] = new()
        {
            templateId = successor,
            stationedInSpotId = spot == default ? VillageRules.GetFreeSpot(call.Village, call.Balance) : spot,
        };
    }

    /// <summary>
    /// Takes a leaving survivor off his job, with which others can go on. A mission that nobody is left on is called
    /// off.
    /// </summary>
    static void LayDownWork(CallContext call, SurvivorId id)
    {
        call.PauseJobOf(id, call.Now);
        var missions = call.Village.mission;
        foreach (var mission in missions.missions.Values.ToList())
        {
            if (mission.assignedSurvivorIds is not { } team || !team.Contains(id))
                continue;
            mission.assignedSurvivorIds = [.. team.Where(other => other != id)];
            if (mission.assignedSurvivorIds.Length == 0)
                MissionHandlers.Close(missions, mission.missionId);
        }
    }
}
