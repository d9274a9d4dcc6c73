/*
 * Shows whether the account is connected to Facebook, following the listener, and turns a button
 * press into an action entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Links the account to Facebook, or asks whether to part from it.</summary>
public sealed class FacebookConnectUI : UIListenerBaseBehaviour, IFacebookConnectedContextStateListener
{
    public BoolViews FacebookConnectedViews = new();

    /// <summary>
    /// Sends the same action whether connected or not; the view changes only when the connected
    /// state does.
    /// </summary>
    public void FacebookConnect() =>
        DioramaContexts.SharedInstance.Action.CreateEntity().IsManageFacebookConnectAction = true;

    public void IsFacebookConnectedChanged(bool newValue) => FacebookConnectedViews.Value = newValue;

    public override void CleanUp() => FacebookConnectedViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddFacebookConnectedContextStateListener(this);
}
