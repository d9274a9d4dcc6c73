/*
 * Lists the past maps of one player. PlayerStateViewToPastMapsOfPlayerView hands its player's
 * entity id to the group view, whose setter and entity event both lead to a new pass through
 * Filter.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PastMapsOfPlayerView : MetaEntityGroupStateView<PastMapOfPlayerView>, IPastMapOfPlayerEventListener
{
    [SceneIgnore]
    public MetaEntityId PlayerEntityId
    {
        get;
        set
        {
            // Has to come before the pass over the known entities, since Filter compares them with
            // this property.
            field = value;
            ComponentAddedOrRemoved(GetEntityIds());
        }
    }

    public void PastMapOfPlayerAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.PastMapOfPlayer;

    /// <summary>
    /// Checks for the component before reading its player, so entities without it drop out.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasPastMapOfPlayer: true } map && map.PastMapOfPlayer.PlayerEntityId == PlayerEntityId;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplacePastMapOfPlayerEventListener(this);
}

public sealed class PlayerStateViewToPastMapsOfPlayerView : PlayerStateView
{
    public PastMapsOfPlayerView? pastMapsOfPlayerView;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        pastMapsOfPlayerView?.PlayerEntityId = identifier;

    /// <summary>
    /// An Empty id makes the filter let go of the previous player's maps.
    /// </summary>
    protected override void CleanUp() => Alive(pastMapsOfPlayerView)?.PlayerEntityId = MetaEntityId.Empty;
}
