/*
 * Reacts to the outcome of a night and to the result of a raid. A defeat opens the game over menu
 * if the balance allows a retry. Whether a film can buy that retry is a flag on the UI context: it
 * is read from the player settings once they have loaded, and a win sets it again. A raid result
 * goes out both as a message and as a command.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(ShowGameOverMenuSystem))]
public sealed partial class GameOverUIFeature : Feature;

public sealed class ShowGameOverMenuSystem(CoreContext core, MetaContext meta, IMenuService menus)
    : AddedSystem(core, CoreMatcher.Defeat)
{
    protected override void ExecuteOnEach(CoreEntity defeat)
    {
        if (meta.Balance.GetMisc().retryNightEnabled)
            menus.OpenGameOverMenu();
    }
}

/// <summary>A film buys one retry; a win earns the next.</summary>
[Children(typeof(LoadRetryNightAdWatchAvailableSystem), typeof(ResetRetryNightAdWatchSystem))]
public sealed partial class RetryNightAdWatchUiFeature : Feature;

public sealed class LoadRetryNightAdWatchAvailableSystem(
    PlayerSettingContext playerSettings,
    UIContext ui,
    IPlayerSettingsService settings
) : ChangeSystem(playerSettings.CreateCollector(PlayerSettingMatcher.PlayerSettingsLoaded.Added()))
{
    public const string Key = "RetryNightAdAvailable";

    /// <summary>
    /// A player with no stored value gets true, so the first retry is on offer.
    /// </summary>
    protected override void ExecuteOnce() => ui.IsRetryNightAdWatchAvailable = settings.Get(Key, true);
}

public sealed class ResetRetryNightAdWatchSystem(CoreContext core, UIContext ui, IPlayerSettingsService settings)
    : AddedSystem(core, CoreMatcher.Win)
{
    protected override void ExecuteOnEach(CoreEntity win)
    {
        // The flag serves the running UI and the setting the next load, so both must be set
        // together or they would disagree.
        ui.IsRetryNightAdWatchAvailable = true;
        settings.Change(LoadRetryNightAdWatchAvailableSystem.Key, true);
    }
}

[Children(typeof(FinishRaidSystem))]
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
        // The collector fires when a result is added, but the result may be gone by the time this
        // runs.
        if (!statistics.HasRaidResult)
            return;
        var replay = statistics.RaidResult.Value;
        messages.CreateEntity().AddMessage(new FinishRaidMessage(client, Json.Copy(replay)));
        commands.CreateEntity().AddFinishRaidCommand(replay.spawnedUnits);
    }
}
