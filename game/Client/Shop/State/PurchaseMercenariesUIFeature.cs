/*
 * Refreshes the mercenary offers when a command or the opening of their page calls for it. Systems
 * built on OnCommandSystem listen to a command group from Initialize to TearDown, and their
 * OnCommand runs inside the group's event. The commands for a new or destroyed survivor leave
 * behind an action entity that asks for the update, while a level-up rewrites the costs and levels
 * of the entries in place. The page system ties the entries to the page's id.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Keeps the list of mercenaries current while it is open.</summary>
[Children(
    typeof(AddUpdateAvailableMercenariesActionOnDestroySurvivorCommandInitializeSystem),
    typeof(AddUpdateAvailableMercenariesActionOnNewSurvivorCommandInitializeSystem),
    typeof(AddDependencyToMercenaryInfosOnShopMenuMercenariesUISystem),
    typeof(UpdateMercenaryInfosOnPlayerLevelUpCommandInitializeSystem)
)]
public sealed partial class PurchaseMercenariesUIFeature : Feature;

/// <summary>Acts while the command is being created, because it may be gone before the interface's turn.</summary>
public abstract class OnCommandSystem(CommandContext commands, IMatcher<CommandEntity> trigger)
    : IInitializeSystem,
        ITearDownSystem
{
    readonly IGroup<CommandEntity> group = commands.GetGroup(trigger);

    /// <summary>
    /// Commands that entered the group before this call raise no event here, so it has to run
    /// before the first one that matters.
    /// </summary>
    public void Initialize() => group.OnEntityAdded += Added;

    /// <summary>
    /// Must name the same handler as Initialize, or the group would go on calling this system after
    /// teardown.
    /// </summary>
    public void TearDown() => group.OnEntityAdded -= Added;

    protected abstract void OnCommand(CommandEntity command);

    void Added(IGroup<CommandEntity> group, CommandEntity command, int index, IComponent component) =>
        OnCommand(command);
}

public sealed class AddUpdateAvailableMercenariesActionOnDestroySurvivorCommandInitializeSystem(
    CommandContext commands,
    ActionContext actions
) : OnCommandSystem(commands, CommandMatcher.DestroySurvivorCommand)
{
    protected override void OnCommand(CommandEntity command) =>
        actions.CreateEntity().IsUpdateAvailableMercenariesAction = true;
}

public sealed class AddUpdateAvailableMercenariesActionOnNewSurvivorCommandInitializeSystem(
    CommandContext commands,
    ActionContext actions
) : OnCommandSystem(commands, CommandMatcher.NewSurvivorCommand)
{
    protected override void OnCommand(CommandEntity command) =>
        actions.CreateEntity().IsUpdateAvailableMercenariesAction = true;
}

public sealed class AddDependencyToMercenaryInfosOnShopMenuMercenariesUISystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.ShopMenuMercenariesUI)
{
    readonly IGroup<UIEntity> entries = ui.GetGroup(UIMatcher.MercenaryInfo);

    protected override void ExecuteOnEach(UIEntity page)
    {
        foreach (var entry in entries)
            entry.ReplaceDependency(page.id);
    }
}

public sealed class UpdateMercenaryInfosOnPlayerLevelUpCommandInitializeSystem(
    CommandContext commands,
    UIContext ui,
    MetaContext meta,
    IMercenaryService mercenaries
) : OnCommandSystem(commands, CommandMatcher.PlayerLevelUpCommand)
{
    readonly IGroup<UIEntity> entries = ui.GetGroup(UIMatcher.MercenaryInfo);

    protected override void OnCommand(CommandEntity command)
    {
        // The loop writes costs and level but not MercenaryInfo, so the group it walks keeps its
        // members.
        foreach (var entry in entries)
        {
            var offer = meta.GetEntityWithId(entry.MercenaryInfo.MercenaryMetaEntityId);
            var record = meta.Balance.GetMercenary(offer.MercenaryShopItem.TemplateId);
            // The player level passed on is the command's NextLevel, not one read from the stored
            // player, since this runs while the command is being created.
            var level = Actions.Mercenaries.LevelOf(record, command.PlayerLevelUpCommand.NextLevel, mercenaries);
            entry.ReplaceMercenaryCostsInfo(level.costs);
            entry.ReplaceMercenaryLevelInfo(level.level.level);
        }
    }
}
