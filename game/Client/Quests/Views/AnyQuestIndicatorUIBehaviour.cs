/*
 * Feeds a badge from two sources. The number of new quests comes ready-made from a context state,
 * while waiting rewards are found by querying the quest entities at each completed or collected
 * event.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.PlayerSetting;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The badge for new quests and for rewards that wait.</summary>
public sealed class AnyQuestIndicatorUIBehaviour
    : UIListenerBaseBehaviour,
        INewQuestIndicatorContextStateListener,
        IQuestCompletedEventListener,
        IQuestCollectedEventListener
{
    public IntViews CountViews = new();
    public BoolViews HasAnyViews = new();
    public BoolViews HasAnyCompletedViews = new();

    /// <summary>
    /// HasAnyViews follows whether the state exists and not its number, so a newCount of 0 would
    /// still set it to true.
    /// </summary>
    public void NewQuestIndicatorChanged(int newCount) => (CountViews.Value, HasAnyViews.Value) = (newCount, true);

    public void NewQuestIndicatorRemoved() => (CountViews.Value, HasAnyViews.Value) = (0, false);

    public void QuestCompletedAddedOrRemoved(ICollection<MetaEntityId> entityIds) => UpdateHasAnyCompletedQuests();

    public void QuestCollectedAddedOrRemoved(ICollection<MetaEntityId> entityIds) => UpdateHasAnyCompletedQuests();

    /// <summary>
    /// Completed quests less the collected ones: with three completed and two of them collected,
    /// one is left and the result is true.
    /// </summary>
    public void UpdateHasAnyCompletedQuests() =>
        HasAnyCompletedViews.Value =
            Meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.QuestCompleted).NoneOf(MetaMatcher.QuestCollected)).count > 0;

    public override void CleanUp() => Views.Clear(CountViews, HasAnyViews, HasAnyCompletedViews);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddNewQuestIndicatorContextStateListener(this);
        listener.AddQuestCompletedEventListener(this);
        listener.AddQuestCollectedEventListener(this);
        // Rewards that are already waiting show at once, without an event to announce them.
        UpdateHasAnyCompletedQuests();
    }
}
