/*
 * Swaps the balance documents that events override, by telling the overrider first and the balance
 * after it. The login answer replaces the whole set, while a change during play removes and adds
 * single overrides.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(ActiveLimitedEventsResponseSystem), typeof(LimitedEventChangedSystem))]
public sealed partial class LimitedEventsCommandFeature : Feature;

sealed class ActiveLimitedEventsResponseSystem(
    CommandContext commands,
    MetaContext meta,
    ITemplateIdOverrider overrider
) : LoginCommandSystem(commands, CommandMatcher.CurrentActiveLimitedEventCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Old overrides are cleared first, so applying the answer twice ends in the same state.
        overrider.RemoveEventTemplateIdOverrides();
        overrider.SetEventTemplateIdOverrides(command.CurrentActiveLimitedEventCommand.templateIdOverrides);
        // Documents cached before this point may have been resolved without the new overrides.
        meta.Balance.ClearCache();
    }
}

/// <summary>
/// Puts the documents of an event in place, or takes them back, when it begins or ends during play.
/// </summary>
sealed class LimitedEventChangedSystem(CommandContext commands, MetaContext meta, ITemplateIdOverrider overrider)
    : CommandSystem(commands, CommandMatcher.LimitedEventChangedMessageCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var change = command.LimitedEventChangedMessageCommand;
        // Expired ones go before new ones are added, so a template that is in both lists ends up
        // with its new override.
        foreach (var old in change.expiredLimitedEventsTemplateIdOverrides.Keys)
            overrider.RemoveEventTemplateIdOverride(old);
        overrider.AddEventTemplateIdOverrides(new(change.newLimitedEventsTemplateIdOverrides));
        meta.Balance.EventRemoved(change.expiredLimitedEventsTemplateIdOverrides);
        meta.Balance.EventAdded(change.newLimitedEventsTemplateIdOverrides);
    }
}
