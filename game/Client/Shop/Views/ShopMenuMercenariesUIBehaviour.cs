/*
 * Tells the shop's mercenary page whether the village can take another survivor, and fires a
 * trigger when a new survivor is shown as a reward. Both come from context flags: the limit flag
 * is inverted into a view, the reward flag only sets off the trigger.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether a hired survivor would find a bed, and when one has come.</summary>
public sealed class ShopMenuMercenariesUIBehaviour
    : UIListenerBaseBehaviour,
        ISurvivorLimitReachedContextStateListener,
        INewSurvivorRewardUIContextStateListener
{
    public BoolViews survivorSpotAvailabeForMercenaryViews = new();
    public TriggerViews triggerNewMercenaryViews = new();

    public void OnCloseClick() => NewAction().IsCloseShopMenuAction = true;

    public void IsSurvivorLimitReachedChanged(bool newValue) => survivorSpotAvailabeForMercenaryViews.Value = !newValue;

    public void IsNewSurvivorRewardUIChanged(bool newValue)
    {
        // The flag's fall back to false must not announce a second survivor.
        if (newValue)
            triggerNewMercenaryViews.Trigger();
    }

    public override void CleanUp() => Views.Clear(survivorSpotAvailabeForMercenaryViews, triggerNewMercenaryViews);

    protected override void Initialize(IListenerHandle listener)
    {
        // Read by hand first, so that the view has a value even before the limit changes.
        IsSurvivorLimitReachedChanged(Core.IsSurvivorLimitReached);
        listener.AddSurvivorLimitReachedContextStateListener(this);
        listener.AddNewSurvivorRewardUIContextStateListener(this);
    }
}
