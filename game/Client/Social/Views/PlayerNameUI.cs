/*
 * Shows the user name and display name from the player name context, with a flag for a claimed
 * one, as PlayerNameChanged delivers them.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PlayerNameUI : UIListenerBaseBehaviour, IPlayerNameContextStateListener
{
    public StringViews displayNameViews = new();
    public StringViews userNameViews = new();
    public BoolViews claimedDisplayNameViews = new();

    public void PlayerNameChanged(string newUserName, string newDisplayName, bool newClaimedDisplayName)
    {
        (displayNameViews.Value, userNameViews.Value) = (newDisplayName, newUserName);
        claimedDisplayNameViews.Value = newClaimedDisplayName;
    }

    /// <summary>
    /// Does nothing, so the last names stay visible until a new change overwrites them or
    /// BeforeInitialize clears them.
    /// </summary>
    public void PlayerNameRemoved() { }

    protected override void BeforeInitialize() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener) => listener.AddPlayerNameContextStateListener(this);
}
