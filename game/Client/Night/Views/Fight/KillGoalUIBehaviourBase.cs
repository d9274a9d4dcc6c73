/*
 * Shows whether there is a kill goal and its state, once for the info and once for the progress
 * window. Both listeners ignore the flag they are given and pass the entity that UI holds at that
 * moment to Show, where null means no goal. The menu touches no views: its buttons only set a flag
 * on a new action.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Binds its views to the UI entity that stands for the kill goal, while there is one.</summary>
public abstract class KillGoalUIBehaviourBase : UIListenerBaseBehaviour
{
    public BoolViews hasKillGoalViews = new();
    public KillGoalStateViews killGoalStateViews = new();

    protected void Show(UIEntity? goal)
    {
        // The state is filled or cleared before the flag below changes, so whatever reacts to the
        // flag finds the state up to date.
        if (goal is null)
            killGoalStateViews.Clear();
        else
            killGoalStateViews.Value = goal.id;
        hasKillGoalViews.Value = goal is not null;
    }
}

public sealed class KillGoalInfoUIBehaviour : KillGoalUIBehaviourBase, IKillGoalInfoContextStateListener
{
    public void IsKillGoalInfoChanged(bool newValue) => Show(UI.KillGoalInfoEntity);

    protected override void Initialize(IListenerHandle listener) => listener.AddKillGoalInfoContextStateListener(this);
}

public sealed class KillGoalProgressUIBehaviour : KillGoalUIBehaviourBase, IKillGoalWindowContextStateListener
{
    public void IsKillGoalWindowChanged(bool newValue) => Show(UI.KillGoalWindowEntity);

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddKillGoalWindowContextStateListener(this);
}

public sealed class KillGoalProgressUIMenu : DioramaBehaviour
{
    public void CloseMenu() => NewAction().IsCloseKillGoalProgressWindowAction = true;

    public void CollectKillGoalReward() => NewAction().IsCollectKillGoalRewardAction = true;
}
