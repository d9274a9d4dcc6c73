namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Celebrates each level that the player gains, one at a time and never during a night.</summary>
[Children(
    typeof(PauseRankUpQueueOnNightSystem),
    typeof(UnpauseRankQueueOnMissionCompletedSystem),
    typeof(AddToRankQueueOnLevelUpSystem),
    typeof(OpenRankMenuSystem)
)]
public sealed partial class RankFeature : Feature;

public sealed class PauseRankUpQueueOnNightSystem(CoreContext core, UIContext ui)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Day.AddedOrRemoved()))
{
    protected override void ExecuteOnce() => ui.IsPauseRankUpQueue = !core.IsDay;
}

/// <summary>The queue waits while a party's homecoming is shown.</summary>
public sealed class UnpauseRankQueueOnMissionCompletedSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.Mission_Completed.Removed()))
{
    protected override void ExecuteOnce()
    {
        if (ui.Mission_CompletedEntity is null)
            ui.IsPauseRankUpQueue = false;
    }
}

/// <summary>
/// Several levels can come within one slow frame, and the game can be closed before a level's turn comes. So the account
/// keeps which level was celebrated last.
/// </summary>
public sealed class AddToRankQueueOnLevelUpSystem(
    MetaContext meta,
    UIContext ui,
    PlayerSettingContext playerSettings,
    IPlayerSettingsService settings
)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.Level.Added()),
        playerSettings.CreateCollector(PlayerSettingMatcher.PlayerSettingsLoaded.Added())
    )
{
    public const string CelebratedLevelKey = "CelebratedLevel";

    int? lastQueued;

    protected override void ExecuteOnce()
    {
        if (!playerSettings.IsPlayerSettingsLoaded || meta.LoadedPlayerEntity is not { HasLevel: true } player)
            return;

        var level = player.Level.Value;
        if (!settings.Has(CelebratedLevelKey, PlayerSettingsValueType.Int))
            settings.Change(CelebratedLevelKey, level);
        for (lastQueued ??= settings.Get(CelebratedLevelKey, level); lastQueued < level; )
            ui.CreateEntity().AddRankUpQueue((++lastQueued).Value);
    }
}

public sealed class OpenRankMenuSystem(
    CoreContext core,
    UIContext ui,
    IMenuService menus,
    MenuTurns turns,
    IPlayerSettingsService settings
) : UnaskedMenuSystem(turns, MenuTurn.LevelUp)
{
    readonly IGroup<UIEntity> queue = ui.GetGroup(UIMatcher.AllOf(UIMatcher.RankUpQueue).NoneOf(UIMatcher.Destroy));

    // A game that is started in the middle of a night has seen no day end.
    public override bool IsWaiting => queue.count > 0 && !ui.IsPauseRankUpQueue && core.IsDay;

    protected override void Open()
    {
        var next = ui.GetEntitiesSortedByRankUpQueue().First(entry => !entry.IsDestroy);
        menus.OpenRank_Menu(next.RankUpQueue.Rank, asGlobalPopup: true);
        settings.Change(AddToRankQueueOnLevelUpSystem.CelebratedLevelKey, next.RankUpQueue.Rank);
        next.IsDestroy = true;
    }
}
