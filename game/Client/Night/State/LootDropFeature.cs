/*
 * Sends the stored auto-defend choice as a command when a night is added, and keeps the number of
 * uncollected loot drops on the UI context. The floating texts and raid resources add no logic
 * here: each system only hands its matcher to the one-shot base class.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(CreateAutoDefendCommandSystem))]
public sealed partial class AutoDefendUIFeature : Feature;

public sealed class CreateAutoDefendCommandSystem(
    CoreContext core,
    CommandContext commands,
    IPlayerSettingsService settings
) : AddedSystem(core, CoreMatcher.Night)
{
    /// <summary>
    /// The command is created even when the choice is off; with nothing stored it is off.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity night) =>
        commands.CreateEntity().AddAutoDefendCommand(settings.Get("AutoDefend", false));
}

[Children(typeof(UncollectedLootDropCountSystem))]
public sealed partial class LootDropFeature : Feature;

public sealed class UncollectedLootDropCountSystem(CoreContext core, UIContext ui)
    : ChangeSystem(core.CreateCollector(Lying.AddedOrRemoved()))
{
    readonly IGroup<CoreEntity> lying = core.GetGroup(Lying);

    static IMatcher<CoreEntity> Lying =>
        CoreMatcher
            .AllOf(CoreMatcher.LootDrop, CoreMatcher.Dropped)
            .NoneOf(CoreMatcher.Collected, CoreMatcher.StartEndTime);

    /// <summary>
    /// Counted anew, not added up: with three drops lying, one that is collected leaves the group
    /// and two are written.
    /// </summary>
    protected override void ExecuteOnce() => ui.ReplaceUncollectedLootDropCount(lying.count);
}

[Children(typeof(FlagFloatingTextImmediatelyWithDestroySystem))]
public sealed partial class FloatingTextFeature : Feature;

public sealed class FlagFloatingTextImmediatelyWithDestroySystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.FloatingText);

[Children(typeof(FlagFloatingRaidResourceImmediatelyWithDestroySystem))]
public sealed partial class FloatingRaidResourceFeature : Feature;

public sealed class FlagFloatingRaidResourceImmediatelyWithDestroySystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.FloatingRaidResource);
