/*
 * Turns changes of the day, night and raid state into events of a state graph, a global variable
 * for the date and a flag for a started raid. Initialization registers for start-day, raid, night
 * and date; the raid's own entity is listened to only once a raid is reported. Nightfall and raid
 * events go out at each notice, while the morning and start-day UI events are sent only on a real
 * change, for which two fields keep the last value.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells a state graph of nightfall, morning and raids.</summary>
public sealed class DayCycleUIBehaviour
    : UIListenerBaseBehaviour,
        IStartDayUIContextStateListener,
        IRaidUniqueAnyStateListener,
        IRaidStartedStateListener,
        IDateContextStateListener
{
    public StateGraphEventHandler stateGraphFSM = null!;
    public string currentDayVariableName = "Current_Day";
    public string startNightEventName = "StartNight";
    public string startMorningEventName = "StartMorning";
    public string startDayEventName = "StartDay";
    public string startDayUIEventName = "StartDayUI";
    public string startRaidEventName = "StartRaid";
    public BoolViews IsRaidStarted = new();

    /// <summary>
    /// The last value told. StartMorning goes out only on the step from false to true, so a
    /// repeated true sends nothing.
    /// </summary>
    bool isDayPreparation;
    /// <summary>
    /// Null until a day is announced and again after its removal, so that the same number can then
    /// be announced anew.
    /// </summary>
    int? announcedDay;

    public void IsDayPreparationUIChanged(bool value)
    {
        if (value && !isDayPreparation)
            stateGraphFSM.SendEvent(startMorningEventName);
        isDayPreparation = value;
    }

    public void DateChanged(int newDay) => StateGraphGlobals.Set(currentDayVariableName, newDay);

    public void DateRemoved() { }

    public void StartDayUIChanged(int newNumber)
    {
        // The numbers 3, 3, 4 send two events, since the second 3 equals announcedDay.
        if (newNumber != announcedDay)
            stateGraphFSM.SendEvent(startDayUIEventName);
        announcedDay = newNumber;
    }

    public void StartDayUIRemoved() => announcedDay = null;

    public void RaidChanged(CoreEntityId entityId, bool newIsShadowVillage)
    {
        Announce(startRaidEventName);
        // The started state belongs to the raid's entity, so the listener must move to the entity
        // of each new raid.
        listener?.ReplaceRaidStartedStateListener(entityId, this);
    }

    public void RaidRemoved(CoreEntityId entityId) => listener?.TryRemoveRaidStartedStateListener();

    public void RaidStartedChanged(long newRaidEndUtcSeconds, long newRaidStartedTick) => IsRaidStarted.Value = true;

    public void RaidStartedRemoved() => IsRaidStarted.Clear();

    protected override void BeforeInitialize() => IsRaidStarted.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddStartDayUIContextStateListener(this);
        listener.AddRaidUniqueAnyStateListener(this);
        listener.AddNightContextStateListener(new NightWatch(AnnounceNight));
        listener.AddDateContextStateListener(this);
    }

    void AnnounceNight(bool isNight)
    {
        if (isNight)
            Announce(startNightEventName);
    }

    void Announce(string eventName)
    {
        stateGraphFSM.SendEvent(eventName);
        Log.Info($"Day cycle: {eventName}");
    }
}
