/*
 * Turns the village's unfinished work into timed messages for the player. CreateLocalNotifications
 * goes through missions, construction, upgrades and gathering with Announce, which picks the text
 * and the entities, and then adds a message for nightfall. Both ways end in the local function
 * Schedule, which converts village time to real time, translates the text and hands the message to
 * the service. Nothing is cleared beforehand, so a caller who repeats this must clear the earlier
 * messages first.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface ILocalNotificationsFactory
{
    /// <summary>Schedules a message for all that will be finished while the player is away.</summary>
    void CreateLocalNotifications(
        CoreContext coreContext,
        MetaContext metaContext,
        ILocalizationService localizationService,
        ILocalNotificationService localNotificationService,
        IClientSettings clientSettings
    );
}

/// <summary>
/// The clock supplies the local time from which the due times are counted.
/// </summary>
public sealed class LocalNotificationsFactory(TimeProvider clock) : ILocalNotificationsFactory
{
    public void CreateLocalNotifications(
        CoreContext coreContext,
        MetaContext metaContext,
        ILocalizationService localizationService,
        ILocalNotificationService localNotificationService,
        IClientSettings clientSettings
    )
    {
        // When the player has switched notifications off, nothing is scheduled.
        if (!clientSettings.GetBoolValue(clientSettings.LocalNotificationsEnabled))
            return;

        // The village's time runs faster than the player's.
        var speed = GameTimeRules.DaySpeed(
            coreContext.VillageEntity!.GameTimeConfig.Factor,
            metaContext.Balance.GetGameTimeBalanceValues()
        );
        // Each trigger announced below must have exactly one text here; Single throws otherwise,
        // even when no such work is under way.
        var texts = metaContext.Balance.GetLocalNotifications().localNotifications;
        Announce(
            LocalNotificationTriggers.Mission,
            CoreMatcher.AllOf(CoreMatcher.Mission, CoreMatcher.ActiveMission, CoreMatcher.RemainingMissionTime),
            mission => (mission.ActiveMission.EndTime, mission.RemainingMissionTime.Value)
        );
        Announce(
            LocalNotificationTriggers.Construction,
            CoreMatcher.AllOf(CoreMatcher.Construction, CoreMatcher.RemainingConstructionTime),
            site => (site.Construction.BuildEndTime, site.RemainingConstructionTime.Value)
        );
        Announce(
            LocalNotificationTriggers.UpgradeBuilding,
            CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Upgrade, CoreMatcher.RemainingUpgradeTime),
            building => (building.Upgrade.EndUpgrade, building.RemainingUpgradeTime.Value)
        );
        Announce(
            LocalNotificationTriggers.GatherResource,
            CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.BeingGathered, CoreMatcher.RemainingGatherResourceTime),
            resource => (resource.BeingGathered.EndTime, resource.RemainingGatherResourceTime.Value)
        );
        // Nightfall is announced only in the player's own village and while there is no evening
        // entity. The time left is what remains until the greatest game time.
        if (coreContext.EveningEntity is null && coreContext.VillageEntity is { IsStrangerVillage: false })
            Schedule(
                "notification_night_title",
                "notification_night_text",
                coreContext.MaxGameTime.Value - coreContext.GameTime.Value
            );

        // Each kind of work keeps its end and its remaining time in different components, so
        // timeOf fetches both from the entity.
        void Announce(
            LocalNotificationTriggers trigger,
            IMatcher<CoreEntity> work,
            Func<CoreEntity, (GameTime End, GameTime Left)> timeOf
        )
        {
            var text = texts.Single(text => text.trigger == trigger);
            // The end decides whether there is a message, and the time left decides when. Work
            // that would end after the greatest game time is passed over; an end exactly on it
            // still counts.
            foreach (var entity in coreContext.GetGroup(work))
                if (timeOf(entity) is var (end, left) && end <= coreContext.MaxGameTime.Value)
                    Schedule(text.title.text, text.body.text, left);
        }

        void Schedule(string title, string body, GameTime left)
        {
            // With a speed of 10, 600 village seconds become 60 real ones. Less than one real
            // second, or a time already past, gives no message.
            var seconds = left.seconds / speed;
            if (seconds >= 1)
                localNotificationService.Schedule(
                    new(
                        0,
                        localizationService.GetTranslation(title),
                        localizationService.GetTranslation(body),
                        clock.GetLocalNow().DateTime.AddSeconds(seconds)
                    )
                );
        }
    }
}
