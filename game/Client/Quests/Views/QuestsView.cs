/*
 * Lists the quests that no slot holds, one QuestView each. The matcher picks quests that are not
 * hidden, and Filter then drops those that are being destroyed or that a slot names, which takes a
 * search among the slots.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The quests that have no slot.</summary>
public sealed class QuestsView : MetaEntityGroupStateView<QuestView>, IQuestEventListener
{
    public Transform? QuestMenuItemParent;

    protected override Transform UseAsParent => QuestMenuItemParent ?? base.UseAsParent;

    /// <summary>
    /// QuestMenuUI counts by this rule too, so a change here also alters the menu's height.
    /// </summary>
    public static bool StandsAlone(MetaEntity quest) =>
        quest is { HasQuest: true, IsHiddenQuest: false, IsDestroy: false }
        && Meta.GetEntitiesWithQuestSlot(quest.Quest.QuestId).Count == 0;

    public void QuestAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override void InitializeListener(IListenerHandle listener) => listener.AddQuestEventListener(this);

    protected override IMatcher<MetaEntity> GetMatcher() =>
        MetaMatcher.AllOf(MetaMatcher.Quest).NoneOf(MetaMatcher.HiddenQuest);

    protected override bool Filter(MetaEntityId entity) => GetEntity(entity) is { } quest && StandsAlone(quest);
}
