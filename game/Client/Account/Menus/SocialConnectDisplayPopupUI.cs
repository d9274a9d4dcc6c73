/*
 * Fires its trigger views when the switch-account info in the UI context changes, without looking
 * at the name, level or login in it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells when a login turns out to belong to another account.</summary>
public sealed class SocialConnectDisplayPopupUI : UIListenerBaseBehaviour, ISwitchAccountUIInfoContextStateListener
{
    public TriggerViews displaySocialConnectViews = new();

    public void SwitchAccountUIInfoChanged(
        string displayName,
        int level,
        SocialSystemIds socialSystemId,
        SocialSwitchAction socialSwitchAction
    ) => displaySocialConnectViews.Trigger();

    /// <summary>
    /// The end of an offer isn't passed on; only a new or changed one triggers the views.
    /// </summary>
    public void SwitchAccountUIInfoRemoved() { }

    protected override void BeforeInitialize() => displaySocialConnectViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddSwitchAccountUIInfoContextStateListener(this);
}
