/*
 * Reports survivors that are replaced and survivors that level up. The replace feature adds its
 * system in its constructor, while the level feature names its own in the Children attribute. A
 * level-up is recorded when the response arrives, and takes its arguments and costs from a UI
 * entity found by the same survivor template id.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Reports who takes another survivor's place.</summary>
[Unlisted("The game does without it, so the service hears of it only where somebody adds this feature.")]
public sealed class TrackingReplaceSurvivorFeature : Feature
{
    public TrackingReplaceSurvivorFeature(
        CommandContext commands,
        MetaContext meta,
        UIContext ui,
        ITracking tracking,
        ISurvivorReplaceService replacement
    ) => Add(new RecordReplaceSurvivorInitializeSystem(commands, meta, ui, tracking, replacement));
}

sealed class RecordReplaceSurvivorInitializeSystem(
    CommandContext commands,
    MetaContext meta,
    UIContext ui,
    ITracking tracking,
    ISurvivorReplaceService replacement
) : TrackCommandSystem(commands, CommandMatcher.ReplaceSurvivorCommand)
{
    protected override void Track(CommandEntity command)
    {
        // Both values are taken once before the loop, so the events of one command agree: two
        // changes with 7 survivors owned give two events that both say 7.
        var (isAddition, owned) = (replacement.HaveSurvivorOnlyBeenAdded(ui, meta), meta.CountOwnedSurvivors());
        foreach (var change in command.ReplaceSurvivorCommand.Survivor)
            tracking.RecordReplaceSurvivor(change.templateId, emptySlot: isAddition, owned);
    }
}

static class OwnedSurvivors
{
    /// <summary>
    /// An entity must have both components to count. With three survivor templates of which two are
    /// unlocked, the result is 2.
    /// </summary>
    public static int CountOwnedSurvivors(this MetaContext meta) =>
        meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked)).count;
}

[Children(typeof(RecordSurvivorLevelInitializeSystem))]
public sealed partial class TrackingSurvivorLevelFeature : Feature;

sealed class RecordSurvivorLevelInitializeSystem(
    CommandContext commands,
    MetaContext meta,
    UIContext ui,
    ITracking tracking
) : TrackCommandSystem(commands, CommandMatcher.LevelUpSurvivorResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        var id = command.LevelUpSurvivorResponseCommand.value.survivorTemplateId;
        // Without a survivor that has a level, or without stored arguments, nothing is recorded
        // and a pending entity stays unmarked.
        if (
            meta.TryGetEntityWithSurvivorTemplate(id) is not { HasLevel: true } survivor
            || ui.TryGetEntityWithLevelUpSurvivorTracking(id) is not { } pending
        )
            return;

        pending.IsDestroy = true;
        var (args, costs) = (pending.LevelUpSurvivorTracking.Args, pending.LevelUpSurvivorTracking.Costs);
        // A rush has its own event, which doesn't carry the buyResources flag.
        if (args.isRushLevelUpSurvivor)
            tracking.RecordRushSurvivorLevelUp(id, survivor.Level.Value, costs);
        else
            tracking.RecordSurvivorLevelUp(id, survivor.Level.Value, args.buyResources, costs);
    }
}
