/*
 * Runs missions through their life: Roll draws an offer into a slot, StartMission sends survivors
 * out, SpeedUpMission moves the times, and FinishMission decides the outcome, grants loot and
 * frees the party. The state lies in the village's mission data, where slots point by id to
 * entries in a dictionary of missions. A start time other than zero marks a mission as under way.
 * Slots open by meeting their requirement or by purchase, and stay open. CallOffAll ends missions
 * without a result, and UpdateSlots brings an account's slots in line with the balance data.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Missions, from their offer in a slot to what the party brings home.</summary>
static class MissionHandlers
{
    public static readonly CallFamily Calls = new()
    {
        RequestMissionForSlots,
        ReRollMissionForSlot,
        BuyMissionSlot,
        StartMission,
        SpeedUpMission,
        FinishMission,
    };

    /// <summary>
    /// StartMission accepts a party of exactly one or exactly this many. With 3 here, a party of
    /// two would be refused.
    /// </summary>
    const int MostSurvivors = 2;

    /// <summary>The client asks by its own clock, so a slot that isn't due is no error.</summary>
    public static void RequestMissionForSlots(CallContext call)
    {
        var now = call.AcceptTime("gameTime");
        foreach (var (slotId, slot) in call.Village.mission.slots)
        {
            // The order matters, since the last two conditions change state: Unlock may open the
            // slot for good, and Roll puts a mission into it. They run only for an empty slot that
            // is due.
            if (
                slot.missionId.IsEmpty()
                && slot.nextRollGameTime <= now
                && Unlock(call, slot)
                && Roll(call, slotId, now) is { } offer
            )
                call.Reply.Add(offer);
        }
    }

    public static void ReRollMissionForSlot(CallContext call)
    {
        var now = call.AcceptTime("rerollGameTime");
        var (slotId, slot) = NamedSlot(call);
        Refuse.Unless(Unlock(call, slot), Refusal.RequirementNotMet, "The slot is locked.");
        // An empty slot or an offer not yet begun may be replaced. A mission under way may not:
        // Roll would remove it, and nothing would then bring its survivors back from their Mission
        // status.
        Refuse.Unless(
            call.Village.mission.missions.GetValueOrDefault(slot.missionId) is not { } current || !IsUnderWay(current),
            Refusal.NotFinished,
            "Its mission is under way."
        );

        // A rush pays the reroll costs and skips the wait. Without one, a slot that isn't due ends
        // the call silently, with no error and no new offer.
        if (call.Request.Flag("isRushSlot"))
            call.Pay(
                (RerollOf(call, slotId) ?? throw Refusal.NotAllowed.Because("The slot can't be rushed.")).rerollCosts
            );
        else if (slot.nextRollGameTime > now)
            return;
        if (Roll(call, slotId, now) is { } offer)
            call.Reply.Add(offer);
    }

    /// <summary>The client has paid already, so the reply names no costs.</summary>
    public static void BuyMissionSlot(CallContext call)
    {
        var now = call.AcceptTime("gameTime");
        var (slotId, slot) = NamedSlot(call);
        Refuse.Unless(
            !slot.unlocked && slot.requirement.requirement == RequirementTypes.Premium,
            Refusal.NotAllowed,
            "The slot is not for sale."
        );
        call.Pay(new(slot.requirement.premiumCosts));
        // This is the same flag that a met requirement sets. Unlock only ever adds to it, so a
        // bought slot stays open although its requirement is a premium one.
        slot.unlocked = true;
        if (Roll(call, slotId, now) is { } offer)
            call.Reply.Add(offer);
    }

    public static void StartMission(CallContext call)
    {
        call.RequireDay();
        var now = call.AcceptTime("startGameTime");
        var mission = NamedMission(call);
        // The first half stops a mission from being started twice, which would charge again and
        // replace its party and times.
        Refuse.Unless(
            !IsUnderWay(mission) && MissionRules.IsOnOffer(mission.availableUntil, now),
            Refusal.NotAllowed,
            "The mission is no longer on offer."
        );

        var party = call.Request.Get<SurvivorId[]>("assignedSurvivorIds");
        // A survivor named twice would enter the chance twice, so the ids must differ.
        Refuse.Unless(
            party.Length is 1 or MostSurvivors && party.Distinct().Count() == party.Length,
            Refusal.BadRequest,
            "assignedSurvivorIds"
        );
        // The whole party is checked before the costs are paid and before any status changes.
        foreach (var id in party)
            Refuse.Unless(
                call.Survivors.GetValueOrDefault(id) is { status: SurvivorStatusType.Available },
                Refusal.SurvivorNotAvailable,
                $"{id}"
            );

        var template = call.Balance.GetMission(mission.missionTemplateId);
        var difficulty = call.Balance.GetMissionDifficulty(mission.difficulty);
        var price = MissionRules.GetStartCosts(mission, template, difficulty);
        call.PayOrBuyMissing(price);

        // This stamp also turns the offer into a mission under way, because IsUnderWay looks at
        // nothing else.
        mission.startTime = Calendar.Stamp(now);
        mission.endTime = MissionRules.GetEndTime(
            now,
            new(MissionRules.GetDurationSeconds(mission, template)),
            template.meta.endOfDayFinish,
            call.EndOfDay
        );
        // The chance is fixed at the start, bonuses included. FinishMission rolls against the
        // stored value, so later changes to survivors or bonuses don't touch a mission that is
        // already out.
        var chance = MissionRules.GetSuccessChance(
            call.Player,
            party.Select(id => call.Survivors[id].templateId),
            difficulty,
            call.Balance
        );
        mission.successChance = BonusRules.Apply(chance, AllBonusTypes.MissionSuccess, call.Bonuses);
        // ComeHome and CallOffAll find the people to release through this list, so it must match
        // those whose status is set below.
        mission.assignedSurvivorIds = party;
        foreach (var id in party)
            call.Survivors[id].status = SurvivorStatusType.Mission;
        call.Reply.Add(
            new StartMissionResponse { missionId = mission.missionId, templateId = mission.missionTemplateId }
        );
    }

    /// <summary>A film takes some time off a mission under way.</summary>
    public static void SpeedUpMission(CallContext call)
    {
        var (values, account) = (call.Balance.GetMissionSpeedUp(), call.Player.energy);
        call.RequireFilm(values.enabled);
        var now = call.AcceptTime("gameTime");
        var mission = NamedMission(call);
        Refuse.Unless(IsUnderWay(mission), Refusal.NotAllowed, "The mission hasn't begun.");
        // A null from the rules keeps the charges as they are. The result is stored on the account
        // and used here as well, so taking one off below lowers the account's own stock.
        var charges = account.missionSpeedUp = MissionRules.TryRefillSpeedUps(account.missionSpeedUp, now, values)
            ?? account.missionSpeedUp;
        Refuse.Unless(charges.amount > 0, Refusal.CanNotAfford, "No speed-up is left.");

        charges.amount--;
        call.CountForQuests(QuestTypes.SpeedUpMissionCollect);
        // The length is measured before either time moves, and both then move by the same amount.
        // A mission from 1000 to 1600 that saves 200 runs from 800 to 1400 and is still 600 long,
        // so a further speed-up is worked out from the same length. The end may fall before now,
        // which FinishMission treats as no time left.
        var saved = MissionRules.GetSpeedUpSeconds(mission.endTime - mission.startTime, values);
        mission.startTime = Calendar.Stamp(mission.startTime.AddSeconds(-saved));
        mission.endTime = Calendar.Stamp(mission.endTime.AddSeconds(-saved));
        call.Reply.Add(
            new SpeedUpMissionResponse
            {
                missionId = mission.missionId,
                startTime = mission.startTime,
                endTime = mission.endTime,
                energyConfig = charges,
            }
        );
    }

    /// <summary>The client credits the loot when the player has seen it, so the reply is no plain reward.</summary>
    public static void FinishMission(CallContext call)
    {
        var now = call.AcceptTime("endGameTime");
        var (mission, balance) = (NamedMission(call), call.Balance);
        var template = balance.GetMission(mission.missionTemplateId);
        Refuse.Unless(IsUnderWay(mission), Refusal.NotFinished, "The mission hasn't begun.");
        // An overdue mission counts as 0 seconds left, so it passes the plain finish and the rush
        // price never sees a negative time.
        var remaining = Math.Max((mission.endTime - now).seconds, 0);
        if (call.Request.Flag("isRushMission"))
            PayRush(call, WalletRules.RushCosts(remaining, balance.GetRushMission().rushMissionCosts), now);
        else
            Refuse.Unless(remaining == 0, Refusal.NotFinished, $"{remaining} seconds are left.");

        var chances = balance.GetMisc().missionChances;
        // The same stored chance picks the row of consequences and decides the roll: the row says
        // which loot a failure brings and whether it hurts the party.
        var row = chances.Get(mission.successChance);
        // From the threshold upwards the mission succeeds without drawing a random number. Below
        // it, a chance of 0.7 succeeds on a draw of 0.65 and fails on 0.7.
        var successful =
            mission.successChance >= chances.missionAlwaysSucceedsThreshold
            || call.Random.GetRandomBetweenZeroAndOne() < mission.successChance;
        // Experience is earned whether the mission succeeded or not, unlike the score further
        // down.
        call.EarnExperience(mission.experienceGain);
        call.Reply.Add(
            new FinishMissionResponse
            {
                missionId = mission.missionId,
                missionResult = new()
                {
                    successful = successful,
                    resultConfig = new()
                    {
                        upToChance = row.upToChance,
                        survivorDiesOnFail = row.survivorDiesOnFail,
                        failRewardType = row.failRewardType,
                        sucessRewardType = row.successRewardType,
                    },
                },
                loots = [.. LootOf(template, successful, row).SelectMany(call.Grant)],
            }
        );
        // The party comes home before Close takes the mission away. The survivors' own experience
        // depends on success, and only a failure whose row says so can hurt them.
        ComeHome(call, mission, successful, isHurt: !successful && row.survivorDiesOnFail, now);
        Close(call.Village.mission, mission.missionId);
        if (successful)
            call.Score(scale => scale.missionScaleFactor);
        // Two quest types count the same finish. The first also accepts quests that name no
        // mission type, while the second needs an exact match.
        call.CountForQuests(QuestTypes.MissionCollect, isMeant: quest =>
            quest.missionType == MissionType.None || quest.missionType == template.meta.missionType
        );
        call.CountForQuests(QuestTypes.MissionSpecificCollect, isMeant: quest =>
            quest.missionType == template.meta.missionType
        );
        Standing.Update(call);
    }

    /// <summary>The client asks for missions only when it loads, so a slot that opens during play is pushed.</summary>
    public static void OpenEarnedSlots(CallContext call)
    {
        foreach (var (slotId, slot) in call.Village.mission.slots)
        {
            // Slots that were open already are passed over, so only one that opens right now is
            // rolled and pushed. If Roll finds nothing, the slot stays open and empty, and
            // RequestMissionForSlots can fill it later.
            if (!slot.unlocked && Unlock(call, slot) && Roll(call, slotId, call.Now) is { } offer)
                call.Push(offer);
        }
    }

    public static void CallOffAll(CallContext call)
    {
        var missions = call.Village.mission;
        // The copy is needed because Close removes entries from the dictionary that is being read.
        // Offers not yet begun are left in their slots.
        foreach (var mission in missions.missions.Values.Where(IsUnderWay).ToList())
        {
            foreach (var id in mission.assignedSurvivorIds)
                call.Survivors.GetValueOrDefault(id)?.status = SurvivorStatusType.Available;
            Close(missions, mission.missionId);
        }
    }

    /// <summary>
    /// Gives an older account the slots that were added since, and the conditions that they have now.
    /// </summary>
    public static void UpdateSlots(PlayerScope scope)
    {
        var slots = scope.Village.mission.slots;
        foreach (
            var id in scope
                .Balance.GetDocument<MissionSlotsSetupBalanceData>(FixedIds.MissionSlots)
                .balanceValues.slotTemplateIds
        )
        {
            slots.TryAdd(id, new());
            // A slot that is open keeps its old condition, since it no longer decides anything.
            // The others get a copy, so the village doesn't share an object with the balance data.
            if (!slots[id].unlocked)
                slots[id].requirement = Json.Copy(scope.Balance.GetMissionSlot(id).requirement);
        }
    }

    /// <summary>
    /// A failure of any type other than Small or Medium brings no loot.
    /// </summary>
    static List<TemplateId> LootOf(MissionBalanceValues mission, bool successful, MissionChanceBalanceValues row) =>
        successful
            ? mission.meta.rewardLootIds
            : row.failRewardType switch
            {
                MissionFailRewardType.Small => mission.meta.smallFailRewardLootIds,
                MissionFailRewardType.Medium => mission.meta.mediumFailRewardLootIds,
                _ => [],
            };

    /// <summary>
    /// In the evening no time passes, so missions only end when they are rushed. Without a guard at home the night
    /// can't begin either. A player who is stuck like that pays only what he has.
    /// </summary>
    static void PayRush(CallContext call, Costs price, GameTime now)
    {
        if (now >= call.EndOfDay && !HasGuard(call))
            call.Deduct(price);
        else
            call.Pay(price);
    }

    static bool HasGuard(CallContext call) =>
        call.Survivors.Values.Any(survivor => SurvivorRules.CanStandGuard(survivor.status));

    static void ComeHome(CallContext call, MissionConfig mission, bool successful, bool isHurt, GameTime now)
    {
        foreach (var id in mission.assignedSurvivorIds)
        {
            // A survivor may be missing from the village by now, and then the rest of the party
            // still comes home.
            if (call.Survivors.GetValueOrDefault(id) is not { } survivor)
                continue;

            // A village of patients couldn't start its night, so the only one on his feet stays there.
            var hasOtherGuard = HasGuard(call);
            // The guard was looked for before this line, so that this survivor doesn't count as
            // his own replacement. If two fail with nobody at home, the first is spared and
            // becomes the guard, and the second can be knocked out.
            survivor.status = SurvivorStatusType.Available;
            if (isHurt && hasOtherGuard)
                call.Reply.Add(call.KnockOut(id, now));
            if (successful)
                ExperienceRules.GrantToSurvivor(
                    call.Player,
                    survivor.templateId,
                    mission.experienceGain * call.Balance.GetMisc().survivorXPMultiplier,
                    call.Balance
                );
        }
    }

    /// <summary>
    /// Takes a finished mission out of its slot, which stays empty until it is due for the next one.
    /// </summary>
    public static void Close(MissionsConfig missions, MissionId id)
    {
        // The slot's next roll time is left alone, so RequestMissionForSlots refills it at the
        // time that Roll had set.
        missions.missions.Remove(id);
        foreach (var slot in missions.slots.Values)
        {
            if (slot.missionId == id)
                slot.missionId = MissionId.Empty;
        }
    }

    static (TemplateId Id, MissionSlotConfig Slot) NamedSlot(CallContext call)
    {
        var id = call.Request.Get<TemplateId>("slotTemplateId");
        return !id.IsEmpty() && call.Village.mission.slots.TryGetValue(id, out var slot)
            ? (id, slot)
            : throw Refusal.BadRequest.Because("slotTemplateId");
    }

    static MissionConfig NamedMission(CallContext call) =>
        call.Village.mission.missions.GetValueOrDefault(call.Request.Get<MissionId>("missionId"))
        ?? throw Refusal.BadRequest.Because("missionId");

    /// <summary>
    /// Roll leaves the start time unset and StartMission stamps it, so no separate state has to be
    /// kept in step.
    /// </summary>
    static bool IsUnderWay(MissionConfig mission) => mission.startTime != GameTime.Zero;

    /// <summary>
    /// Once open, a slot stays open even if its requirement is no longer met. The call changes the
    /// slot as well as answering, so it belongs after checks that should leave a slot untouched.
    /// </summary>
    static bool Unlock(CallContext call, MissionSlotConfig slot) => slot.unlocked |= call.Meets(slot.requirement);

    /// <summary>
    /// Null means the slot has no reroll at this level. A rush is then refused, and Roll takes the
    /// interval from the mission's template instead.
    /// </summary>
    static MissionSlotRerollConfig? RerollOf(CallContext call, TemplateId slotId) =>
        MissionRules.GetRerollConfig(call.Balance.GetMissionSlot(slotId), call.Player.level.level);

    /// <summary>Null when the data offer nothing at the player's level.</summary>
    static ReRollMissionSlotResponse? Roll(CallContext call, TemplateId slotId, GameTime now)
    {
        var missions = call.Village.mission;
        // The offer that is about to be replaced is still in this list, because it is removed only
        // after the draw.
        var shown = missions.missions.Values.Select(offer => offer.missionTemplateId).ToList();

        // The lesson about missions waits for the party, and the guide would let the whole day go by for it.
        var mayLastUntilDusk = now < call.EndOfDay && !call.HasLesson;
        // Nothing has been changed up to here, so a draw without a result leaves the old offer and
        // the slot's times as they were.
        if (
            MissionRules.Draw(slotId, call.Player.level.level, shown, mayLastUntilDusk, call.Balance, call.Random)
            is not { } drawn
        )
            return null;

        var template = call.Balance.GetMission(drawn.mission);
        // The running index gives the mission an id of its own, even when the same template is
        // drawn again. The start time stays unset, which makes it an offer.
        var mission = new MissionConfig
        {
            missionId = new(missions.index++),
            missionTemplateId = drawn.mission,
            difficulty = drawn.difficulty,
            availableUntil = MissionRules.GetOfferEnd(template, now, template.meta.availableForSeconds, call.EndOfDay),
            rewardLootIds = [.. template.meta.rewardLootIds.Select(id => id.value)],
            experienceGain = MissionRules.GetExperience(template, call.Balance.GetMissionDifficulty(drawn.difficulty)),
            assignedSurvivorIds = [],
            isNew = true,
        };
        var slot = missions.slots[slotId];
        // The old offer goes before the slot points to the new one, or it would stay in the
        // dictionary with no slot leading to it. For an empty slot this removes nothing.
        missions.missions.Remove(slot.missionId);
        missions.missions.Add(slot.missionId = mission.missionId, mission);
        slot.lastRolledGameTime = Calendar.Stamp(now);
        // This is when the slot may be rolled again, while availableUntil above is how long the
        // offer can be started. The two differ when the reroll data give an interval of their own.
        slot.nextRollGameTime = MissionRules.GetOfferEnd(
            template,
            now,
            RerollOf(call, slotId)?.intervalUtcSeconds ?? template.meta.availableForSeconds,
            call.EndOfDay
        );
        return new()
        {
            mission = mission,
            slotConfig = slot,
            slotTemplateId = slotId,
        };
    }
}
