/*
 * Starts buying the first active shop good flagged as ad-free mode, by creating an action with its
 * product id; if there is none, it only logs a warning.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class AdFreeModePopupUI : DioramaBehaviour
{
    public void OpenAdFreeModeView()
    {
        var goods = DioramaContexts.SharedInstance.IAP.GetGroup(
            IAPMatcher.AllOf(IAPMatcher.IAPGoodActive, IAPMatcher.IAPGoodAdFreeMode)
        );
        if (goods.FirstOrDefault() is { } good)
            NewAction().AddStartBuyIAPGoodAction(good.IAPGoodProductId.Value);
        else
            Log.Warning("The store offers no ad-free mode.");
    }
}
