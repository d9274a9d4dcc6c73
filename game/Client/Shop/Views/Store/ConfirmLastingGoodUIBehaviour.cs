/*
 * Ties the confirmation screen to the question entity for lasting goods: when the question appears
 * or changes, the purchase it names is followed, and when it goes, following stops.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What is bought once and lasts. Its question stays open until it is closed here.</summary>
public abstract class ConfirmLastingGoodUIBehaviour
    : ConfirmProductUIBehaviour,
        IConfirmPurchaseIAPGoodUIInfoContextStateListener
{
    /// <summary>
    /// Without an open question this does nothing. Otherwise it only marks the entity for
    /// destruction.
    /// </summary>
    public void Close() => UI.ConfirmPurchaseIAPGoodUIInfoEntity?.IsDestroy = true;

    public void ConfirmPurchaseIAPGoodUIInfoChanged(
        IAPEntityId newPurchaseEntityId,
        IAPEntityId newIAPGoodEntityId,
        string newProductId
    ) => Follow(newPurchaseEntityId, newIAPGoodEntityId, newProductId);

    public void ConfirmPurchaseIAPGoodUIInfoRemoved() => StopFollowing();

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceConfirmPurchaseIAPGoodUIInfoContextStateListener(this);
}

public sealed class ConfirmAdFreeModeUIBehaviour : ConfirmLastingGoodUIBehaviour
{
    public AdFreeModeView? adFreeModeView;

    protected override ProductPanel? Panel => adFreeModeView;

    /// <summary>
    /// Confirm and cancel differ: confirming is held back while an answer is awaited, cancelling is
    /// not.
    /// </summary>
    public void OnConfirmPurchaseAdFreeMode() => Confirm(action => action.IsConfirmPurchaseIAPGoodAction = true);

    public void OnCancelPurchaseAdFreeMode() => NewAction().IsCancelPurchaseIAPGoodAction = true;
}
