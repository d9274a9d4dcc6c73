/*
 * Creates the mission slots of a village and updates one when the server rolls it again. Both
 * paths end in Fill, which writes the slot's component and its start and end times from the same
 * config.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IMissionSlotsFactory
{
    void CreateMissionSlots(
        CoreContext coreContext,
        MetaContext metaContext,
        Dictionary<TemplateId, MissionSlotConfig> missionSlots
    );

    void UpdateMissionSlot(
        MetaContext metaContext,
        CoreContext coreContext,
        MissionSlotConfig slotConfig,
        TemplateId slotTemplateId
    );
}

public sealed class MissionSlotsFactory : IMissionSlotsFactory
{
    public void CreateMissionSlots(
        CoreContext coreContext,
        MetaContext metaContext,
        Dictionary<TemplateId, MissionSlotConfig> missionSlots
    )
    {
        // A slot's order is its position while the dictionary is walked, counted from 0.
        foreach (var (order, (templateId, config)) in missionSlots.Index())
        {
            var slot = metaContext.CreateEntity();
            slot.AddCoreDependency(coreContext.VillageEntity!.id);
            slot.AddMissionSlotTemplateId(templateId);
            Fill(slot, config, order);
            // A last roll below one second marks a slot that hasn't been rolled yet. One such slot
            // is enough to set the request flag for the whole context.
            if (config.lastRolledGameTime.seconds < 1)
                metaContext.IsRequestMissionForSlots = true;
        }
    }

    public void UpdateMissionSlot(
        MetaContext metaContext,
        CoreContext coreContext,
        MissionSlotConfig slotConfig,
        TemplateId slotTemplateId
    )
    {
        // The slot must exist; RerollMissionSlotsSystem checks that before it calls.
        var slot = metaContext.GetEntityWithMissionSlotTemplateId(slotTemplateId);
        // The old mission goes only when the id changes, so an update that names the same mission
        // leaves it alone.
        if (slot.MissionSlot.MissionId != slotConfig.missionId)
            coreContext.TryGetEntityWithMission(slot.MissionSlot.MissionId)?.IsDestroy = true;
        // The remaining seconds were counted for the old roll times, which Fill is about to
        // replace.
        if (slot.HasRemainingSeconds)
            slot.RemoveRemainingSeconds();
        // The config holds no order, so the slot's present one is passed back in to keep its
        // place.
        Fill(slot, slotConfig, slot.MissionSlot.Order);
    }

    static void Fill(MetaEntity slot, MissionSlotConfig config, int order)
    {
        slot.ReplaceMissionSlot(
            config.missionId,
            config.lastRolledGameTime,
            config.nextRollGameTime,
            config.unlocked,
            config.requirement,
            order
        );
        // These times repeat the two roll times above, so the two calls have to stay together.
        slot.ReplaceStartEndGameTime(config.lastRolledGameTime, config.nextRollGameTime);
    }
}
