/*
 * Ties a pop-up to one waiting action: Init passes the action's id from the arguments to the view,
 * and CleanUp clears that view.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A pop-up that lives while its action waits.</summary>
public abstract class ConfirmationPopUp<TArgs> : UIMenu<TArgs>
{
    public ConfirmableViewBase? ConfirmableActionView;

    public override void Init(TArgs args) => ConfirmableActionView?.RawValue = TargetOf(args);

    /// <summary>
    /// Going back is an answer: it cancels the waiting action, and does nothing when no view is
    /// set.
    /// </summary>
    public override void GoBack() => ConfirmableActionView?.Cancel();

    protected abstract ActionEntityId TargetOf(TArgs args);

    protected override void CleanUp() => ConfirmableActionView.TryClear();
}

public sealed class ConfirmBuyCurrenciesPopUp : ConfirmationPopUp<BuyCurrency_PopUpArgs>
{
    protected override ActionEntityId TargetOf(BuyCurrency_PopUpArgs args) => args.TargetActionId;
}

public sealed class ConfirmBuyResourcesPopUp : ConfirmationPopUp<BuyResources_PopUpArgs>
{
    protected override ActionEntityId TargetOf(BuyResources_PopUpArgs args) => args.TargetActionId;
}
