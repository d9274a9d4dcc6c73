/*
 * Product panel for the goldpass, which adds to ProductPanel a view that tells whether the
 * player's active limited challenge already has the goldpass.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GoldpassView : ProductPanel, IActiveLimitedChallengePlayerConfigAnyStateListener
{
    public StringViews VisualisationIdViews = new();
    public BoolViews hasGoldpassAlreadyBoughtViews = new();

    protected override StringViews Visualisation => VisualisationIdViews;

    /// <summary>
    /// The config also reports the score, so this runs for score changes too and then writes the
    /// bought flag again.
    /// </summary>
    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    ) => hasGoldpassAlreadyBoughtViews.Value = newHasGoldpassBought;

    /// <summary>
    /// With no active challenge there is no goldpass that could have been bought, so the mark goes.
    /// </summary>
    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId) =>
        hasGoldpassAlreadyBoughtViews.Clear();

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceActiveLimitedChallengePlayerConfigAnyStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        hasGoldpassAlreadyBoughtViews.Clear();
    }
}
