/*
 * Turns commands about new survivors into a queue of interface entities and presents them singly.
 * The first system copies each command into a waiting entity as it arrives; the second takes one
 * from the queue whenever nothing is being presented.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Survivors who were won wait in line to be presented, one at a time.</summary>
[Children(typeof(CreateSurvivorRewardUIInfosOnNewSurvivorCommandInitializeSystem), typeof(SurvivorRewardUISystem))]
public sealed partial class SurvivorUnlockUIFeature : Feature;

/// <summary>Listens to the group itself, since a command is gone before the interface's next pass.</summary>
public sealed class CreateSurvivorRewardUIInfosOnNewSurvivorCommandInitializeSystem(
    UIContext ui,
    CommandContext commands
) : IInitializeSystem, ITearDownSystem
{
    readonly IGroup<CommandEntity> newcomers = commands.GetGroup(CommandMatcher.NewSurvivorCommand);

    public void Initialize() => newcomers.OnEntityAdded += Queue;

    /// <summary>
    /// Must mirror Initialize, or the group would go on calling a system that has been torn down.
    /// </summary>
    public void TearDown() => newcomers.OnEntityAdded -= Queue;

    void Queue(IGroup<CommandEntity> group, CommandEntity command, int index, IComponent component)
    {
        // The values are copied into an entity of their own, which does not depend on how long the
        // command lives.
        var gain = command.NewSurvivorCommand;
        ui.CreateEntity()
            .AddSurvivorUnlock(
                gain.PlayerSurvivorEntityId,
                gain.VillageSurvivorEntityId,
                gain.IsNew,
                gain.OldLevel,
                gain.NewExperience
            );
    }
}

public sealed class SurvivorRewardUISystem(UIContext ui) : IExecuteSystem
{
    readonly IGroup<UIEntity> waiting = ui.GetGroup(UIMatcher.SurvivorUnlock);
    readonly IGroup<UIEntity> presented = ui.GetGroup(UIMatcher.NewSurvivorInfo);

    public void Execute()
    {
        if (presented.count > 0 || waiting.count == 0)
            return;

        // The flag has to be set before the dependencies are added below, as they read the id of
        // the entity that carries it.
        ui.IsNewSurvivorRewardUI = true;
        var (next, info) = (waiting.GetEntities()[0], ui.CreateEntity());
        var gain = next.SurvivorUnlock;
        info.AddNewSurvivorInfo(
            gain.PlayerSurvivorEntityId,
            gain.VillageSurvivorEntityId,
            gain.IsNew,
            gain.OldLevel,
            gain.NewExperience
        );
        // Both the queued entity and the presented one are tied to the reward interface's entity.
        next.AddDependency(ui.NewSurvivorRewardUIEntity!.id);
        info.AddDependency(ui.NewSurvivorRewardUIEntity.id);
    }
}
