/*
 * Shows one past map of a player with its year, and whether it is the most current one. Two
 * listeners on the same entity feed the views independently, and VisitMap uses the map entity they
 * have stored to send the switch action.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A map on which a player had a village in one year.</summary>
public sealed class PastMapOfPlayerView
    : PastMapOfPlayerStateView,
        IPastMapOfPlayerStateListener,
        IMostCurrentMapOfPlayerStateListener
{
    public PlayerStateViews PlayerStateViews = new();
    public MapStateViews MapStateViews = new();
    public BoolViews IsMostCurrentMapViews = new();
    public IntViews YearNumberViews = new();

    /// <summary>Opens that map in the interface.</summary>
    public void VisitMap()
    {
        // The view stores the entity id, whereas the action wants the MapId, so the entity is
        // looked up on each call. An unknown entity or one without a MapId ends the call with no
        // action.
        if (Meta.TryGetEntityWithId(MapStateViews.Value) is { HasMapId: true } map)
            NewAction().AddSwitchWorldmapAction(map.MapId.Value);
    }

    public void PastMapOfPlayerChanged(MetaEntityId newPlayerEntityId, MetaEntityId newMapEntityId, int newYearNumber)
    {
        (PlayerStateViews.Value, MapStateViews.Value) = (newPlayerEntityId, newMapEntityId);
        YearNumberViews.Value = newYearNumber;
    }

    /// <summary>
    /// Leaves the most-current mark alone, which has its own removal callback.
    /// </summary>
    public void PastMapOfPlayerRemoved() => Views.Clear(PlayerStateViews, MapStateViews, YearNumberViews);

    /// <summary>
    /// Neither id is read: being called for this entity is already the answer.
    /// </summary>
    public void MostCurrentMapOfPlayerChanged(MetaEntityId newPlayerEntityId, MetaEntityId newMapEntityId) =>
        IsMostCurrentMapViews.Value = true;

    public void MostCurrentMapOfPlayerRemoved() => IsMostCurrentMapViews.Value = false;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplacePastMapOfPlayerStateListener(identifier, this);
        listener.ReplaceMostCurrentMapOfPlayerStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}
