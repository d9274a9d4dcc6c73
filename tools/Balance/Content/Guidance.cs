/*
 * Fills the balance tree with two entries: the setup of the hints for a new player and the texts
 * of the local notifications. AddTo first names the topics that several sets share, each with its
 * conditions. Hints then turns such rows into a set that is tied to a trigger and to a span of
 * days, whose two ends come from OnDay. The order of topics and conditions is kept all the way
 * into the tree.
 */
using static Wrenfield.Dunmarrow.DMShared.DynamicTutorialSubCategory;
using Topic = Wrenfield.Dunmarrow.DMShared.DynamicTutorialMainCategory;

namespace Balance;

/// <summary>The hints of the first days, and the notifications.</summary>
static class Guidance
{
    const int LastDayWithHints = 9;

    /// <summary>Whoever has read the warning on three days knows it.</summary>
    const int LastDayWithWarnings = 3;

    /// <summary>Game seconds: a minute of the player's. Most that he can build by then takes less.</summary>
    const int SecondsForMostWork = 7200;

    public static void AddTo(BalanceTree tree)
    {
        // The order of this array becomes the order of resourcePriorityList, so moving an entry
        // changes its priority.
        ResourceType[] mostNeededFirst = [ResourceType.Food, ResourceType.Wood, ResourceType.Ammo, ResourceType.Stone];
        var build = (Topic.Buildings, new[] { ConstructionOrUpgradeAvailable, BuilderToolAvailable });

        // Whoever goes weak into the night is shown what would still be done before it.
        var tooWeak = (
            Topic.LowPowerRating,
            new[]
            {
                NotSufficientPowerRatingAvailable,
                TimeLeftOfDayAvailable,
                ConstructionOrUpgradeAvailable,
                BuilderToolAvailable,
                SurvivorAvailable,
            }
        );
        // It has the same topic as tooWeak but other conditions, so LowPowerRating appears twice
        // in a set, as two separate rows.
        var untrained = (Topic.LowPowerRating, new[] { NotSufficientPowerRatingAvailable, SurvivorUpgradeAvailable });

        // Time that is skipped can't be worked in.
        var timeSkipWarning = Hints(
            ActionTriggers.UseTimeSkip,
            tooWeak,
            untrained,
            (Topic.TimeSkipWarning, [ConstructionOrUpgradeAvailable, BuilderToolAvailable, SurvivorAvailable])
        );
        // Hints has set day 9 as the end, and this shortens it to day 3. The other UseTimeSkip set
        // below has no TimeSkipWarning topic and keeps day 9, so low power is still covered on
        // days 4 to 9.
        timeSkipWarning.maxRequirement = OnDay(LastDayWithWarnings);

        var hints = new DynamicTutorialSetupBalanceValues
        {
            resourcePriorityList =
            [
                .. mostNeededFirst.Select(resource => new ResourcePriority { resource = resource }),
            ],
            balanceValues =
            [
                Hints(
                    ActionTriggers.FailSafeTimerEnded,
                    (Topic.FinishedTasks, [HasAnythingToFinish]),
                    tooWeak,
                    untrained,
                    (Topic.Evening, [TimeIsEvening]),
                    (Topic.Gathering, [GatherResourceAvailable, SurvivorAvailable]),
                    build,
                    (Topic.Upgrade, [SurvivorUpgradeAvailable]),
                    (Topic.Missions, [MissionsAvailable, SurvivorAvailable]),
                    (Topic.TimeSkip, [TimeSkipAvailable])
                ),
                timeSkipWarning,
                Hints(ActionTriggers.UseTimeSkip, tooWeak, untrained),
            ],
            maxTutorialsPerGameDay = 2,
            maxFailsafeTutorialsPerGameDay = 2,
            amountOfTimeLeftToCheck = SecondsForMostWork,
            failsafeTimerSeconds = 90,
        };
        tree.Add(FixedIds.Tutorial, new TutorialBalanceData { balanceValues = new() { dynamicTutorialSetup = hints } });

        // Each trigger of the enum gets a row without being listed here. The member's name goes
        // into both texts, so renaming a member also changes its "notification_…_title" and
        // "notification_…_text".
        var notifications = Enum.GetValues<LocalNotificationTriggers>()
            .Select(trigger => new LocalNotificationBalanceValues
            {
                trigger = trigger,
                title = new() { text = $"notification_{trigger}_title" },
                body = new() { text = $"notification_{trigger}_text" },
            });
        tree.Add(
            FixedIds.LocalNotifications,
            new LocalNotificationsBalanceData { balanceValues = new() { localNotifications = [.. notifications] } }
        );
    }

    /// <summary>
    /// Rows are converted one for one, and a set spans day 0 to LastDayWithHints. A caller that
    /// needs another span changes the returned object before it goes into the tree, as
    /// timeSkipWarning does.
    /// </summary>
    static DynamicTutorialBalanceValues Hints(
        ActionTriggers triggers,
        params (Topic Topic, DynamicTutorialSubCategory[] Conditions)[] topics
    ) =>
        new()
        {
            minRequirement = OnDay(0),
            maxRequirement = OnDay(LastDayWithHints),
            actionTriggers = triggers,
            timeBeforePlayerCanClose = 1.5f,
            tutorialMainCategoryList =
            [
                .. topics.Select(row => new TutorialMainCategory
                {
                    tutorialMainCategory = row.Topic,
                    tutorialSubCategoryList =
                    [
                        .. row.Conditions.Select(condition => new TutorialSubCategory { subCategory = condition }),
                    ],
                }),
            ],
        };

    /// <summary>Of these requirements the guidance reads only the day.</summary>
    static Requirement OnDay(int day)
    {
        // Starting from a requirement that asks for nothing leaves the day as the one condition.
        // Hints uses this for both ends of its span.
        var requirement = Needs.Nothing;
        requirement.day = day;
        return requirement;
    }
}
