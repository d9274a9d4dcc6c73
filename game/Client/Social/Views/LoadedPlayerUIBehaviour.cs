/*
 * Follows whether a player is loaded, passes his entity to PlayerViews and then listens for that
 * entity's PlayerId. The id arrives in PlayerIdChanged and is kept in playerId, which
 * ShowPlayerProfile hands to PlayerLinks. Losing the id or cleaning up sets it back to Empty.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows whoever plays, with the way to his profile.</summary>
public sealed class LoadedPlayerUIBehaviour
    : UIListenerBaseBehaviour,
        ILoadedPlayerContextStateListener,
        IPlayerIdStateListener
{
    public PlayerStateViews PlayerViews = new();
    public BoolViews hasPlayerViews = new();

    PlayerId playerId;

    public void ShowPlayerProfile() => PlayerLinks.ShowProfile(playerId);

    public void IsLoadedPlayerChanged(bool newValue)
    {
        // Has to be set before the subscription, which takes the entity id from PlayerViews.Value.
        PlayerViews.Value = newValue ? Meta.LoadedPlayerEntity!.id : MetaEntityId.Empty;
        if (newValue)
            listener?.ReplacePlayerIdStateListener(PlayerViews.Value, this);
        else
            listener?.TryRemovePlayerIdStateListener();
    }

    public void PlayerIdChanged(PlayerId newValue) => (playerId, hasPlayerViews.Value) = (newValue, true);

    public void PlayerIdRemoved() => (playerId, hasPlayerViews.Value) = (PlayerId.Empty, false);

    public override void CleanUp()
    {
        Views.ClearAllOf(this);
        playerId = PlayerId.Empty;
    }

    protected override void Initialize(IListenerHandle listener) => listener.AddLoadedPlayerContextStateListener(this);
}
