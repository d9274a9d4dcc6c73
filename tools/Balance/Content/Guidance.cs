using static Wrenfield.Dunmarrow.DMShared.DynamicTutorialSubCategory;
using Topic = Wrenfield.Dunmarrow.DMShared.DynamicTutorialMainCategory;

namespace Balance;

/// <summary>The hints of the first days, and the notifications.</summary>
static class Guidance
{
    const int LastDayWithHints = 9;

    /// <summary>Whoever has read the warning on three days knows it.</summary>
    const int LastDayWithWarnings = 3;

    public static void AddTo(BalanceTree tree)
    {
        ResourceType[] mostNeededFirst = [ResourceType.Food, ResourceType.Wood, ResourceType.Ammo, ResourceType.Stone];
        var build = (Topic.Buildings, new[] { ConstructionOrUpgradeAvailable, BuilderToolAvailable });

        // Time that is skipped can't be worked in.
        var timeSkipWarning = Hints(
            ActionTriggers.UseTimeSkip,
            (Topic.TimeSkipWarning, [ConstructionOrUpgradeAvailable, BuilderToolAvailable, SurvivorAvailable])
        );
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
                    ActionTriggers.ClosedBuildingShopWithoutConstruction
                        | ActionTriggers.ClosedBuildingInfoMenuWithoutUpgrade,
                    build
                ),
                Hints(
                    ActionTriggers.ClosedMissionMenuWithoutStartingMission,
                    (Topic.Missions, [MissionsAvailable, SurvivorAvailable])
                ),
                Hints(
                    ActionTriggers.StartNightWithLowPowerRating,
                    (Topic.LowPowerRating, [NotSufficientPowerRatingAvailable])
                ),
                Hints(
                    ActionTriggers.FailSafeTimerEnded,
                    (Topic.Evening, [TimeIsEvening]),
                    (Topic.FinishedTasks, [HasAnythingToFinish]),
                    (Topic.Gathering, [GatherResourceAvailable, SurvivorAvailable]),
                    build,
                    (Topic.Upgrade, [SurvivorUpgradeAvailable]),
                    (Topic.Missions, [MissionsAvailable, SurvivorAvailable]),
                    (Topic.TimeSkip, [TimeSkipAvailable])
                ),
                timeSkipWarning,
            ],
            maxTutorialsPerGameDay = 2,
            maxFailsafeTutorialsPerGameDay = 2,
            amountOfTimeLeftToCheck = 1200,
            failsafeTimerSeconds = 90,
        };
        tree.Add(FixedIds.Tutorial, new TutorialBalanceData { balanceValues = new() { dynamicTutorialSetup = hints } });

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
        var requirement = Needs.Nothing;
        requirement.day = day;
        return requirement;
    }
}
