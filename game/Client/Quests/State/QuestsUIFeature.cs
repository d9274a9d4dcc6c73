namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(TryToCloseQuestMenuSystem))]
public sealed partial class QuestsUIFeature : Feature;

/// <summary>
/// Closes the quest menu when a reward has been collected during the tutorial, so that the player goes on to the next
/// quest.
/// </summary>
public sealed class TryToCloseQuestMenuSystem(MetaContext meta, IMenuService menus)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.QuestCollected.Removed()))
{
    readonly IGroup<MetaEntity> quests = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestBalanceValues)
    );

    protected override void ExecuteOnce()
    {
        // The reward may have gained the player a level. By force, the menu would take that window along.
        if (quests.Any(quest => quest.QuestBalanceValues.Value.tutorial))
            menus.CloseQuestMenu(force: false);
    }
}
