/*
 * Keeps a scene tab subscribed to whichever leaderboard the context has selected. OnEnable takes a
 * listener handle and follows the selection, each new selection moves the state listener to that
 * entity, and OnDisable gives the handle back. This class only ever sets IsSelectedViews to false.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A tab that a scene places by hand. It is never lit by itself.</summary>
public sealed class LeaderboardTabUiBehaviour
    : DioramaBehaviour,
        ISelectedLeaderboardContextStateListener,
        ILeaderboardStateListener
{
    public LeaderboardConfig leaderboardConfig = new();
    public BoolViews IsSelectedViews = new();

    /// <summary>
    /// Held between OnEnable and OnDisable; the selection callbacks use ?. and so do nothing
    /// without it.
    /// </summary>
    IListenerHandle? listener;

    public void Select() { }

    public void SelectedLeaderboardChanged(MetaEntityId newLeaderboardEntityId) =>
        listener?.ReplaceLeaderboardStateListener(newLeaderboardEntityId, this);

    public void SelectedLeaderboardRemoved() => listener?.TryRemoveLeaderboardStateListener();

    public void LeaderboardChanged(
        string newShortCode,
        bool newAroundMe,
        bool newIsSocial,
        int newMinRating,
        int newUpdateAfterSeconds
    ) { }

    public void LeaderboardRemoved() => IsSelectedViews.Value = false;

    protected override void OnEnable()
    {
        IsSelectedViews.Value = false;
        ListenerHandles.Take(ref listener).AddSelectedLeaderboardContextStateListener(this);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}
