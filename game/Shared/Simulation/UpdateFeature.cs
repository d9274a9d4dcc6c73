namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    typeof(ClanFeature),
    typeof(ClanProjectsUpdateFeature),
    typeof(SearchPlayerUpdateFeature),
    typeof(SearchClanUpdateFeature),
    typeof(TrophiesRatingUpdateFeature),
    typeof(CompetitiveSeasonFeature),
    typeof(StoryProgressUpdateFeature),
    typeof(NewInboxMailSystem),
    typeof(UnlockSubVillageSystem),
    typeof(BonusesFeature),
    typeof(VillageShieldUpdateFeature),
    typeof(DestroyAppliedUpdatesSystem),
    typeof(UpdateContext.DependencyFeature),
    typeof(UpdateContext.DestroyFeature)
)]
public sealed partial class UpdateFeature : Feature;

/// <summary>Works on each new record of one kind that the server has sent.</summary>
public abstract class PushedRecordSystem(UpdateContext updates, IMatcher<UpdateEntity> trigger)
    : EntityReactiveSystem<UpdateEntity, UpdateContext>(updates)
{
    protected UpdateContext Updates => context;
    protected sealed override IMatcher<UpdateEntity> Matcher => trigger;
    protected sealed override bool UseMatcherFilter => true;
}

sealed class NewInboxMailSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(updates, UpdateMatcher.UpdateInboxMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update) => meta.IsNewMails = true;
}

sealed class UnlockSubVillageSystem(UpdateContext updates, MetaContext meta, ISubVillageFactory subVillages)
    : PushedRecordSystem(updates, UpdateMatcher.UnlockSubVillageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var record = update.UnlockSubVillageUpdate;
        if (
            meta.LoadedPlayerEntity is { } player
            && meta.TryGetEntityWithSubVillage(record.villageMappingId) is not null
        )
            subVillages.UnlockSubVillage(meta, record.villageMappingId, record.subVillageId, player.id);
    }
}

/// <summary>
/// The client reads records too, once a frame, and a frame can hold several ticks. So a record stays for a second.
/// </summary>
sealed class DestroyAppliedUpdatesSystem(UpdateContext updates) : IExecuteSystem
{
    /// <summary>
    /// Records that may have to wait for a clan, a village or the client's report. The system that applies one destroys
    /// it.
    /// </summary>
    static readonly IMatcher<UpdateEntity> waiting = UpdateMatcher.AnyOf(
        UpdateMatcher.CurrentActiveBonusesUpdate,
        UpdateMatcher.GetStoryProgressUpdate,
        UpdateMatcher.StoryPlayerUpdate,
        UpdateMatcher.ClanProjectsUpdatedMessageUpdate
    );

    public void Execute()
    {
        foreach (var update in updates.GetEntities())
        {
            if (update == updates.contextEntity || waiting.Matches(update))
                continue;

            update.ReplaceAge(update.HasAge ? update.Age.Ticks + 1 : 0);
            if (update.Age.Ticks >= DunmarrowSimulation.TicksPerSecond)
                update.IsDestroy = true;
        }
    }
}
