/*
 * Shows whether the player has claimed a display name, and takes only that flag from the player
 * name state. The flag is cleared in BeforeInitialize and not on removal, so the last value stays
 * until then.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ClaimedPlayerDisplayNameUI : UIListenerBaseBehaviour, IPlayerNameContextStateListener
{
    public BoolViews claimedDisplayNameViews = new();

    public void PlayerNameChanged(string newUserName, string newDisplayName, bool newClaimedDisplayName) =>
        claimedDisplayNameViews.Value = newClaimedDisplayName;

    public void PlayerNameRemoved() { }

    protected override void BeforeInitialize() => claimedDisplayNameViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddPlayerNameContextStateListener(this);
}
