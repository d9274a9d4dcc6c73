/*
 * Turns day, night and raid events into four flags for widget groups. Day and night come from
 * separate context states and are set independently, so neither flag is derived from the other. A
 * raid takes two stages: RaidChanged marks it and attaches a listener to that raid's entity, and
 * this listener reports the raid's start; RaidRemoved undoes both.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Switches groups of widgets by day, night and raid.</summary>
public sealed class DayNightUIBehaviour
    : UIListenerBaseBehaviour,
        IDayContextStateListener,
        INightContextStateListener,
        IRaidUniqueAnyStateListener,
        IRaidStartedStateListener
{
    public BoolViews isNightViews = new();
    public BoolViews isDayViews = new();
    public BoolViews IsRaidStarted = new();
    public BoolViews IsRaid = new();

    public void IsDayChanged(bool newValue) => isDayViews.Value = newValue;

    public void NightChanged(
        NightId newID,
        UnitModifier newUnitModifier,
        SurvivorModifier newSurvivorModifier,
        SpawnModifier newSpawnModifier,
        int newPowerRating,
        int newDifficultyIndex,
        PowerRatingRequirementConfig newPowerRatingRequirement,
        TemplateId newStoryTemplateId,
        int newNightIndex,
        NightTypes newNightType
    ) => isNightViews.Value = true;

    public void NightRemoved() => isNightViews.Value = false;

    public void RaidChanged(CoreEntityId entityId, bool newIsShadowVillage)
    {
        IsRaid.Value = true;
        // Needs the raid entity's id, so it can't be part of Initialize.
        listener?.ReplaceRaidStartedStateListener(entityId, this);
    }

    public void RaidRemoved(CoreEntityId entityId)
    {
        // Clears the started flag here as well, since the listener that would clear it is removed
        // next.
        Views.Clear(IsRaid, IsRaidStarted);
        listener?.TryRemoveRaidStartedStateListener();
    }

    public void RaidStartedChanged(long newRaidEndUtcSeconds, long newRaidStartedTick) => IsRaidStarted.Value = true;

    public void RaidStartedRemoved() => IsRaidStarted.Clear();

    protected override void BeforeInitialize() => Views.Clear(isNightViews, isDayViews, IsRaidStarted, IsRaid);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddDayContextStateListener(this);
        listener.AddRaidUniqueAnyStateListener(this);
        listener.AddNightContextStateListener(this);
    }
}
