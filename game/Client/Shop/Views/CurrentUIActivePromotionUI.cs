/*
 * Hands the id of the current promotion to promotionView and fires a trigger when that id differs
 * from the one before. Removal empties the view and its flags.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the promotion that is put forward now, and tells when it is another one.</summary>
public sealed class CurrentUIActivePromotionUI : UIListenerBaseBehaviour, IActivePromotionUIContextStateListener
{
    public PromotionView? promotionView;
    public TriggerViews promotionChangedTriggerViews = new();

    /// <summary>Whether a promotion is put forward now.</summary>
    public BoolViews hasPromotionViews = new();

    CoreEntityId targetPromotionId = CoreEntityId.Empty;

    public void ActivePromotionUIChanged(CoreEntityId newTargetPromotion, long newLastTimeSetUtcSeconds)
    {
        // The first promotion fires nothing, as there is none to compare it with. The same id
        // coming again with only a new time fires nothing either. The comparison needs the old id,
        // so it has to stay above the assignment.
        if (targetPromotionId != CoreEntityId.Empty && targetPromotionId != newTargetPromotion)
            promotionChangedTriggerViews.Trigger();
        targetPromotionId = newTargetPromotion;
        hasPromotionViews.Value = true;
        promotionView?.RawValue = newTargetPromotion;
    }

    public void ActivePromotionUIRemoved()
    {
        promotionView.TryClear();
        Views.Clear(promotionChangedTriggerViews, hasPromotionViews);
    }

    /// <summary>
    /// Starts blank, so that nothing of an earlier use shows until ActivePromotionUIChanged fills
    /// the view.
    /// </summary>
    protected override void BeforeInitialize()
    {
        promotionView.TryClear();
        hasPromotionViews.Clear();
    }

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddActivePromotionUIContextStateListener(this);
}
