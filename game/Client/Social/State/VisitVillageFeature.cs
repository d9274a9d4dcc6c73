/*
 * Carries a visit from its first request to the loading of the new village. A VisitVillage entity
 * in the UI context starts it: a loading progress is made, an unload command goes out and
 * leftovers are marked for destruction. The server's reply puts a VisitVillageConfig on that same
 * entity. Once the config is there and the board is empty, the systems based on
 * VillageArrivedSystem finish the progress, order the load and mark the visit for destruction. If
 * a village request fails before that, ReturnHomeOnFailedVisitSystem ends the visit instead.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Changes the village on the board: unloads it, waits for the server's record of the other, and loads that.</summary>
[Children(
    typeof(CreateLoadingProcessOnVisitVillageSystem),
    typeof(UnloadCurrentVillageOnVisitVillageSystem),
    typeof(FlagDestroyOnVisitVillageEntitiesWithDestroyOnVisitVillageSystem),
    typeof(AddVillageConfigOnVillageRequestResponseSystem),
    typeof(UpdateLoadingProgressOnStartLoadVillageSystem),
    typeof(StartLoadVillageOnVisitVillageConfigSystem),
    typeof(DestroyFlagVisitVillageOnVisitVillageConfigSystem),
    typeof(ReturnHomeOnFailedVisitSystem)
)]
public sealed partial class VisitVillageFeature : Feature;

public sealed class CreateLoadingProcessOnVisitVillageSystem(
    UIContext ui,
    ILoadingProgressService loading,
    ILoadingProgressFactory progresses
) : UIAddedSystem(ui, UIMatcher.VisitVillage)
{
    protected override void ExecuteOnEach(UIEntity visit)
    {
        loading.GetOrCreateLoadingProcess(UI);
        // A visit that is set again keeps its progress, so no second one is left unfinished. The
        // id is stored because the end of the visit, good or bad, has to find this entity again.
        if (!visit.HasVisitVillageLoadingProgress)
            visit.AddVisitVillageLoadingProgress(progresses.Create(UI).id);
    }
}

public sealed class UnloadCurrentVillageOnVisitVillageSystem(UIContext ui, CommandContext commands)
    : UIAddedSystem(ui, UIMatcher.VisitVillage)
{
    /// <summary>
    /// Only orders the unloading. The board counts as empty when the Village component is gone,
    /// which VillageArrivedSystem watches for.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity visit) => commands.CreateEntity().IsUnloadVillageCommand = true;
}

public sealed class FlagDestroyOnVisitVillageEntitiesWithDestroyOnVisitVillageSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.VisitVillage)
{
    /// <summary>
    /// Other code opts an entity in by giving it DestroyOnVisitVillage; this system need not know
    /// what it is.
    /// </summary>
    readonly IGroup<UIEntity> leftBehind = ui.GetGroup(UIMatcher.DestroyOnVisitVillage);

    protected override void ExecuteOnEach(UIEntity visit)
    {
        foreach (var entity in leftBehind)
            entity.IsDestroy = true;
    }
}

public sealed class AddVillageConfigOnVillageRequestResponseSystem(
    UIContext ui,
    MetaContext meta,
    CommandContext commands,
    IMetaVillageService villages
) : GroupEventSystem<CommandEntity, CommandContext>(commands)
{
    protected override IMatcher<CommandEntity> Matcher => CommandMatcher.RequestVillageResponseCommand;

    protected override void EntityAdded(CommandEntity command)
    {
        // A reply that comes when no visit is running has nowhere to put its config and is
        // ignored, its village data included.
        if (ui.VisitVillageEntity is not { } visit)
            return;

        var reply = command.RequestVillageResponseCommand.value;
        var village = villages.CreateOrReplaceVillageMeta(meta, reply.village, reply.strangerSurvivorConfigs);
        village.IsVillagePerished = reply.village.IsPerished;
        village.IsLoadedPlayerLikedVillage = reply.loadedPlayerLikedVillage;
        // This comes last because it wakes the arrival systems, and by then the village's meta
        // entity is complete.
        visit.ReplaceVisitVillageConfig(village.VillageId.Value);
    }
}

/// <summary>A quick server answers before the old village has left the board, and there is room for only one.</summary>
public abstract class VillageArrivedSystem(UIContext ui, CoreContext core)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.VisitVillageConfig.Added()),
        core.CreateCollector(CoreMatcher.Village.Removed())
    )
{
    protected UIContext UI => ui;

    protected abstract void ExecuteOn(UIEntity visit);

    /// <summary>
    /// Either event can come last, so both conditions are tested each time. If the reply comes
    /// first, HasVillage is still true and nothing happens; the removal of the old village then
    /// wakes the system again and ExecuteOn runs.
    /// </summary>
    protected sealed override void ExecuteOnce()
    {
        if (!core.HasVillage && ui.VisitVillageEntity is { HasVisitVillageConfig: true } visit)
            ExecuteOn(visit);
    }
}

public sealed class UpdateLoadingProgressOnStartLoadVillageSystem(UIContext ui, CoreContext core)
    : VillageArrivedSystem(ui, core)
{
    protected override void ExecuteOn(UIEntity visit)
    {
        // Needs the progress made at the start of the visit, whose id is read without a check.
        var progress = UI.GetEntityWithId(visit.VisitVillageLoadingProgress.UIEntityId);
        progress.ReplaceLoadingProgress(1);
        progress.IsLoadingProgressDone = true;
    }
}

public sealed class StartLoadVillageOnVisitVillageConfigSystem(UIContext ui, CoreContext core, CommandContext commands)
    : VillageArrivedSystem(ui, core)
{
    /// <summary>
    /// The load command takes only the id, since the reply's data was already stored in the meta
    /// context under it.
    /// </summary>
    protected override void ExecuteOn(UIEntity visit) =>
        commands.CreateEntity().AddLoadVillageCommand(visit.VisitVillageConfig.VillageId);
}

/// <summary>
/// Listed after the two systems that read the visit's config and progress, so both have what they
/// need before it is marked.
/// </summary>
public sealed class DestroyFlagVisitVillageOnVisitVillageConfigSystem(UIContext ui, CoreContext core)
    : VillageArrivedSystem(ui, core)
{
    protected override void ExecuteOn(UIEntity visit) => visit.IsDestroy = true;
}

/// <summary>The board is empty by the time the server refuses a village, so the player is sent home.</summary>
public sealed class ReturnHomeOnFailedVisitSystem(MessageContext messages, UIContext ui, ActionContext actions)
    : GroupEventSystem<MessageEntity, MessageContext>(messages)
{
    protected override IMatcher<MessageEntity> Matcher =>
        MessageMatcher.AllOf(MessageMatcher.Message, MessageMatcher.MessageFail);

    protected override void EntityAdded(MessageEntity failed)
    {
        // Only a visit still waiting for its reply can fail here. Once it has a config, the
        // village is known and a failed message no longer concerns it.
        if (ui.VisitVillageEntity is not { HasVisitVillageConfig: false } visit)
            return;

        // Failures of other messages, such as a like or a mail request, leave the visit running.
        switch (failed.Message.Value)
        {
            case RequestVillageMessage or RequestSubVillageMessage or FindMatchMessage or RevengeAttackMessage:
                // The old visit is given up before the way home is ordered, so that the two do not
                // overlap.
                Abandon(visit);
                actions.CreateEntity().IsVisitHomeVillageAction = true;
                break;
            // A failed main village leaves no home to fall back on, so the app is reloaded,
            // without a new tutorial or a new sign-in.
            case RequestMainVillageMessage:
                Abandon(visit);
                ui.ReplaceReloadApp(newStartTutorial: false, newReAuthenticate: false);
                break;
        }
    }

    void Abandon(UIEntity visit)
    {
        if (visit.HasVisitVillageLoadingProgress)
        {
            // The progress would otherwise never be finished, as its visit does not reach the
            // arrival systems.
            ui.TryGetEntityWithId(visit.VisitVillageLoadingProgress.UIEntityId)?.IsDestroy = true;
            visit.RemoveVisitVillageLoadingProgress();
        }
        // Removing the component ends the visit at once for everyone who asks for
        // VisitVillageEntity, while IsDestroy only marks the entity.
        visit.RemoveVisitVillage();
        visit.IsDestroy = true;
        // The job behind the transition screen is told as well, provided there is a screen and its
        // job is of the kind that can be cancelled.
        if (ui is { HasTransitionScreen: true, TransitionScreen.job: TransitionScreenJobBaseBehaviour job })
            job.OnCancelled();
    }
}
