/*
 * Product panel for the ad-free mode, which adds to ProductPanel a view that tells whether the
 * mode is already unlocked.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class AdFreeModeView : ProductPanel, IAdFreeModeUnlockedAnyStateListener
{
    public StringViews VisualisationIdViews = new();
    public BoolViews hasAdFreeModeAlreadyBoughtViews = new();

    protected override StringViews Visualisation => VisualisationIdViews;

    /// <summary>
    /// The entity id is not looked at: the flag counts whichever meta entity carries it.
    /// </summary>
    public void IsAdFreeModeUnlockedChanged(MetaEntityId entityId, bool newValue) =>
        hasAdFreeModeAlreadyBoughtViews.Value = newValue;

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceAdFreeModeUnlockedAnyStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // Cleared so that a panel used again doesn't start with the last answer.
        hasAdFreeModeAlreadyBoughtViews.Clear();
    }
}
