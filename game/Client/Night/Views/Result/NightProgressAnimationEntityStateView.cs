/*
 * Shows the last and the next day number of the night's progress animation for one UI entity, and
 * hands the same entity to an optional nested view. PlayedAnimation reports back by setting a flag
 * on that entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightProgressAnimationEntityStateView
    : UIEntityStateView,
        INightProgressAnimationContextStateListener
{
    public IntViews LastDayViews = new();
    public IntViews NextDayViews = new();
    public UIEntityStateView? FromToView;

    /// <summary>
    /// Does nothing when the entity is already gone.
    /// </summary>
    public void PlayedAnimation() => UI.TryGetEntityWithId(RawValue)?.IsNightProgressAnimationPlayed = true;

    public void NightProgressAnimationChanged(int newLastDayNumber, int newNextDayNumber, bool newWon) =>
        (LastDayViews.Value, NextDayViews.Value) = (newLastDayNumber, newNextDayNumber);

    public void NightProgressAnimationRemoved() => Views.Clear(LastDayViews, NextDayViews);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddNightProgressAnimationContextStateListener(this);
        FromToView?.Setup(identifier);
    }

    protected override void CleanUp()
    {
        // Empties the numbers without waiting for a reported removal.
        NightProgressAnimationRemoved();
        FromToView.TryClear();
    }
}
