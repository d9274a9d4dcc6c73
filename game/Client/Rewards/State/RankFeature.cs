namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Celebrates each level that the player gains, one at a time and never during a night.</summary>
[Children(
    """
        PauseRankUpQueueOnNightSystem
        UnpauseRankQueueOnMissionCompletedSystem
        AddToRankQueueOnLevelUpSystem
        OpenRankMenuSystem
        """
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

public sealed class AddToRankQueueOnLevelUpSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, MetaMatcher.PreviousLevel)
{
    protected override void ExecuteOnEach(MetaEntity player)
    {
        if (player is not { IsLoadedPlayer: true, HasLevel: true })
            return;
        for (var rank = player.PreviousLevel.Value + 1; rank <= player.Level.Value; rank++)
            ui.CreateEntity().AddRankUpQueue(rank);
    }
}

public sealed class OpenRankMenuSystem(UIContext ui, IMenuService menus, MenuTurns turns)
    : UnaskedMenuSystem(turns, MenuTurn.LevelUp)
{
    readonly IGroup<UIEntity> queue = ui.GetGroup(UIMatcher.AllOf(UIMatcher.RankUpQueue).NoneOf(UIMatcher.Destroy));

    public override bool IsWaiting => queue.count > 0 && !ui.IsPauseRankUpQueue;

    protected override void Open()
    {
        var next = ui.GetEntitiesSortedByRankUpQueue().First(entry => !entry.IsDestroy);
        menus.OpenRank_Menu(next.RankUpQueue.Rank, asGlobalPopup: true);
        next.IsDestroy = true;
    }
}
