/*
 * Keeps the number on the quest badge in the player settings in step with the quest entities. A
 * quest that is not completed gets a marker unless its key is already stored as seen. Leaving the
 * quest menu, or completing the quest, stores that key and takes the marker off. The last system
 * counts the marked quests and the claimable ones whenever either group changes. Keys and matchers
 * come from NewMarkers, which the survivor badge uses too.
 */
namespace Wrenfield.Dunmarrow.Diorama.Settings;

[Children(
    typeof(SetNewQuestIndicatorSystem),
    typeof(RemoveNewQuestIndicatorSystem),
    typeof(RemoveCompletedQuestIndicatorSystem),
    typeof(UpdateNewQuestIndicatorSystem)
)]
public sealed partial class QuestIndicatorFeature : Feature;

public sealed class SetNewQuestIndicatorSystem(MetaContext meta, IPlayerSettingsService settings)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Quest).NoneOf(MetaMatcher.QuestCompleted))
{
    protected override void ExecuteOnEach(MetaEntity entity) => settings.MarkUnlessSeen(entity);
}

/// <summary>
/// Reacts to the removal of the menu and not to its opening, so the markers can still be seen while
/// the player looks through the list.
/// </summary>
public sealed class RemoveNewQuestIndicatorSystem(UIContext ui, MetaContext meta, IPlayerSettingsService settings)
    : ChangeSystem(ui.CreateCollector(UIMatcher.QuestMenu.Removed()))
{
    protected override void ExecuteOnce()
    {
        foreach (var quest in meta.GetGroup(NewMarkers.NewQuests))
            settings.NoteSeen(quest);
    }
}

public sealed class RemoveCompletedQuestIndicatorSystem(MetaContext meta, IPlayerSettingsService settings)
    : MetaAddedSystem(meta, NewMarkers.CompletedQuests)
{
    protected override void ExecuteOnEach(MetaEntity entity) => settings.NoteSeen(entity);
}

/// <summary>Quests that wait to be claimed count beside the new ones.</summary>
public sealed class UpdateNewQuestIndicatorSystem(MetaContext meta, PlayerSettingContext settings)
    : ChangeSystem(
        meta.CreateCollector(NewMarkers.CompletedQuests.AddedOrRemoved()),
        meta.CreateCollector(NewMarkers.NewQuests.AddedOrRemoved())
    )
{
    protected override void ExecuteOnce()
    {
        // Completion takes the marker off, so a quest moves from the first group to the second: 2
        // new and 1 to claim give 3.
        var count = meta.GetGroup(NewMarkers.NewQuests).count + meta.GetGroup(NewMarkers.CompletedQuests).count;
        // A count of zero is expressed by the absence of the component, never by a stored 0, and
        // the check avoids removing what is not there.
        if (count > 0)
            settings.ReplaceNewQuestIndicator(count);
        else if (settings.HasNewQuestIndicator)
            settings.RemoveNewQuestIndicator();
    }
}
