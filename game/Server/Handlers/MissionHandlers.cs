namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The missions on offer. The client asks by its own clock, so a slot that isn't due is no error.</summary>
static class MissionHandlers
{
    public static readonly CallFamily Calls = new() { RequestMissionForSlots, ReRollMissionForSlot };

    public static void RequestMissionForSlots(CallContext call)
    {
        var now = call.AcceptTime("gameTime");
        foreach (var (slotId, slot) in call.Village.mission.slots)
        {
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
        var (slotId, missions) = (call.Request.Get<TemplateId>("slotTemplateId"), call.Village.mission);
        if (slotId.IsEmpty() || !missions.slots.TryGetValue(slotId, out var slot))
            throw Refusal.BadRequest.Because("slotTemplateId");
        Refuse.Unless(Unlock(call, slot), Refusal.RequirementNotMet, "The slot is locked.");
        Refuse.Unless(
            missions.missions.GetValueOrDefault(slot.missionId) is not { } current || !IsUnderWay(current),
            Refusal.NotFinished,
            "Its mission is under way."
        );

        if (call.Request.Flag("isRushSlot"))
            call.Pay(
                (RerollOf(call, slotId) ?? throw Refusal.NotAllowed.Because("The slot can't be rushed.")).rerollCosts
            );
        else if (slot.nextRollGameTime > now)
            return;
        if (Roll(call, slotId, now) is { } offer)
            call.Reply.Add(offer);
    }

    /// <summary>The client asks for missions only when it loads, so a slot that opens during play is pushed.</summary>
    public static void OpenEarnedSlots(CallContext call)
    {
        foreach (var (slotId, slot) in call.Village.mission.slots)
        {
            if (!slot.unlocked && Unlock(call, slot) && Roll(call, slotId, call.Now) is { } offer)
                call.Push(offer);
        }
    }

    public static void CallOffAll(CallContext call)
    {
        var missions = call.Village.mission;
        foreach (var slot in missions.slots.Values)
        {
            if (missions.missions.GetValueOrDefault(slot.missionId) is not { } mission || !IsUnderWay(mission))
                continue;
            foreach (var id in mission.assignedSurvivorIds)
                call.Survivors.GetValueOrDefault(id)?.status = SurvivorStatusType.Available;
            missions.missions.Remove(slot.missionId);
            slot.missionId = MissionId.Empty;
        }
    }

    static bool IsUnderWay(MissionConfig mission) => mission.startTime != GameTime.Zero;

    static bool Unlock(CallContext call, MissionSlotConfig slot) => slot.unlocked |= call.Meets(slot.requirement);

    static MissionSlotRerollConfig? RerollOf(CallContext call, TemplateId slotId) =>
        MissionRules.GetRerollConfig(call.Balance.GetMissionSlot(slotId), call.Player.level.level);

    /// <summary>Null when the data offer nothing at the player's level.</summary>
    static ReRollMissionSlotResponse? Roll(CallContext call, TemplateId slotId, GameTime now)
    {
        if (MissionRules.Draw(slotId, call.Player.level.level, call.Balance, call.Random) is not { } drawn)
            return null;

        var (missions, template) = (call.Village.mission, call.Balance.GetMission(drawn.mission));
        var mission = new MissionConfig
        {
            missionId = new(missions.index++),
            missionTemplateId = drawn.mission,
            difficulty = drawn.difficulty,
            availableUntil = now.AddSeconds(template.meta.availableForSeconds),
            rewardLootIds = [.. template.meta.rewardLootIds.Select(id => id.value)],
            experienceGain = MissionRules.GetExperience(template, call.Balance.GetMissionDifficulty(drawn.difficulty)),
            assignedSurvivorIds = [],
            isNew = true,
        };
        var slot = missions.slots[slotId];
        missions.missions.Remove(slot.missionId);
        missions.missions.Add(slot.missionId = mission.missionId, mission);
        slot.lastRolledGameTime = Calendar.Stamp(now);
        slot.nextRollGameTime = now.AddSeconds(
            RerollOf(call, slotId)?.intervalUtcSeconds ?? template.meta.availableForSeconds
        );
        return new()
        {
            mission = mission,
            slotConfig = slot,
            slotTemplateId = slotId,
        };
    }
}
