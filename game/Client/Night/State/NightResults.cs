/*
 * Gathers what the screens after a night show, and sends off a finished raid. Some values must be
 * caught early: harvests and the stars noted for the result at nightfall, stores at the win.
 * Others are worked out when the win or defeat is added. The notes live on the UI context, and the
 * statistics and result infos are marked for destruction when a day is added. A defeat may also
 * open the game over menu, and a win makes the retry film available again.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        CreateNightStatisticsOnNightEndSystem
        NoteHarvestsAtNightfallSystem
        NoteStoresBeforeLootSystem
        FlagNightStatisticsWithDestroyOnMorningInitializeSystem
        """
)]
public sealed partial class NightStatisticsFeature : Feature;

public sealed class CreateNightStatisticsOnNightEndSystem(
    CoreContext core,
    MetaContext meta,
    StatisticsContext statistics,
    UIContext ui,
    IExperienceService experience
) : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.Win, CoreMatcher.Defeat))
{
    protected override void ExecuteOnEach(CoreEntity outcome)
    {
        // The three values are needed together. If one is missing, no statistics are written for
        // this night.
        if (
            statistics is
            { HasKilledUnitCount: true, HasPlayerExperienceAtNightStart: true, HasPlayerLevelAtNightStart: true }
        )
            ui.ReplaceNightStatistics(
                statistics.KilledUnitCount.Value,
                experience.CalculateExperienceWithBoosts(Core, meta.Balance, statistics.SumNightExperience()),
                statistics.PlayerExperienceAtNightStart.Value,
                statistics.PlayerLevelAtNightStart.Value
            );
    }
}

public sealed class NoteHarvestsAtNightfallSystem(CoreContext core, UIContext ui) : AddedSystem(core, CoreMatcher.Night)
{
    readonly IGroup<CoreEntity> producers = core.GetGroup(CoreMatcher.AccumulatedStoredIncome);

    /// <summary>
    /// Adds up what the producers hold when the night is added. The sum starts from Income.Empty,
    /// which is also the result when there are no producers.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity night) =>
        ui.ReplaceHarvestsAtNightfall(
            producers
                .GetEntities()
                .Aggregate(Income.Empty, (sum, producer) => sum + producer.AccumulatedStoredIncome.Value)
        );
}

public sealed class NoteStoresBeforeLootSystem(CoreContext core, UIContext ui, ICurrenciesAndResourcesService wallet)
    : AddedSystem(core, CoreMatcher.Win)
{
    /// <summary>
    /// A snapshot of the wallet's resource part as it is when this runs. Loot booked before it
    /// would be counted among the old stores.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity win) =>
        ui.ReplaceStoresBeforeLoot(wallet.GetOwnPlayerIncome().resource);
}

public sealed class FlagNightStatisticsWithDestroyOnMorningInitializeSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day) => ui.NightStatisticsEntity?.IsDestroy = true;
}

[Children(
    """
        SetFinishNightScreenInfosSystem
        RemoveFinishNightScreenInfosSystem
        """
)]
public sealed partial class FinishNightFeature : Feature;

/// <summary>Stars and the first win's reward are noted as they were before the night; the trophies follow to its end.</summary>
public sealed class SetFinishNightScreenInfosSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IStoryService stories
) : ChangeSystem(core.CreateCollector(CoreMatcher.Night.Added(), CoreMatcher.PlayerTrophiesRating.Added()))
{
    readonly IGroup<CoreEntity> ratings = core.GetGroup(CoreMatcher.PlayerTrophiesRating);
    readonly IGroup<CoreEntity> streaks = core.GetGroup(CoreMatcher.PlayerLongestStreak);

    protected override void ExecuteOnce()
    {
        // The night can be added before the player's rating. Nothing is noted then, and the
        // rating's arrival runs this again.
        if (!core.HasNight || ratings.GetEntities() is not [{ PlayerTrophiesRating.Trophies: var trophies }, ..])
            return;

        // By the time the night's result changes the trophies, it has changed the day's stars too. So the stars that
        // were noted before stay.
        if (
            (core.HasWin || core.HasDefeat)
            && ui is { HasFinishNightScreenInfos: true, FinishNightScreenInfos: var noted }
        )
        {
            // Only the trophies are new. If 0 stars and 120 trophies were noted and the win raises
            // the trophies to 150, the infos then hold 0 stars and 150 trophies.
            ui.ReplaceFinishNightScreenInfos(
                noted.NightType,
                noted.StarCount,
                noted.NightDifficultyIndex,
                trophies,
                noted.NightRewardCosts
            );
            return;
        }

        var night = core.Night;
        var (template, record) = (new TemplateId(night.ID.value), meta.Balance.TryGetNight(night.ID));
        // A night without a day entity, or a day without a star count, gives 0 stars.
        var stars = meta.TryGetEntityWithDayTemplateId(template) is { HasStarCount: true } day
            ? day.StarCount.Value
            : 0;
        var streak = streaks.GetEntities() is [var player, ..] ? player.PlayerLongestStreak.Day : 0;
        // The record's difficulties are read only after the service has confirmed the reward;
        // otherwise the reward stays at its default.
        var reward = stories.IsFirstTimeRewardAvailable(meta, core, record, template, night.DifficultyIndex, streak)
            ? record.difficulties[night.DifficultyIndex].firstTimeRewardCosts
            : default;
        ui.ReplaceFinishNightScreenInfos(night.NightType, stars, night.DifficultyIndex, trophies, reward);
    }
}

public sealed class RemoveFinishNightScreenInfosSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day) => ui.FinishNightScreenInfosEntity?.IsDestroy = true;
}

[Children("ShowGameOverMenuSystem")]
public sealed partial class GameOverUIFeature : Feature;

public sealed class ShowGameOverMenuSystem(CoreContext core, MetaContext meta, IMenuService menus)
    : AddedSystem(core, CoreMatcher.Defeat)
{
    protected override void ExecuteOnEach(CoreEntity defeat)
    {
        // With retries switched off in the balance, a defeat opens no menu from here.
        if (meta.Balance.GetMisc().retryNightEnabled)
            menus.OpenGameOverMenu();
    }
}

/// <summary>A film buys one retry; a win earns the next.</summary>
[Children(
    """
        LoadRetryNightAdWatchAvailableSystem
        ResetRetryNightAdWatchSystem
        """
)]
public sealed partial class RetryNightAdWatchUiFeature : Feature;

public sealed class LoadRetryNightAdWatchAvailableSystem(
    PlayerSettingContext playerSettings,
    UIContext ui,
    IPlayerSettingsService settings
) : ChangeSystem(playerSettings.CreateCollector(PlayerSettingMatcher.PlayerSettingsLoaded.Added()))
{
    public const string Key = "RetryNightAdAvailable";

    /// <summary>
    /// A player with nothing stored yet has the film available.
    /// </summary>
    protected override void ExecuteOnce() => ui.IsRetryNightAdWatchAvailable = settings.Get(Key, true);
}

public sealed class ResetRetryNightAdWatchSystem(CoreContext core, UIContext ui, IPlayerSettingsService settings)
    : AddedSystem(core, CoreMatcher.Win)
{
    protected override void ExecuteOnEach(CoreEntity win)
    {
        // Set in both places: the flag serves the running game, and the setting brings it back
        // after a restart.
        ui.IsRetryNightAdWatchAvailable = true;
        settings.Change(LoadRetryNightAdWatchAvailableSystem.Key, true);
    }
}

[Children("FinishRaidSystem")]
public sealed partial class RaidUIFeature : Feature;

public sealed class FinishRaidSystem(
    StatisticsContext statistics,
    MessageContext messages,
    CommandContext commands,
    IClient client
) : ChangeSystem(statistics.CreateCollector(StatisticsMatcher.RaidResult.Added()))
{
    protected override void ExecuteOnce()
    {
        // The result may have been removed again between the change and this run.
        if (!statistics.HasRaidResult)
            return;
        var replay = statistics.RaidResult.Value;
        // The message carries a copy, while the command below takes its units from the replay that
        // the statistics hold.
        messages.CreateEntity().AddMessage(new FinishRaidMessage(client, Json.Copy(replay)));
        commands.CreateEntity().AddFinishRaidCommand(replay.spawnedUnits);
    }
}
