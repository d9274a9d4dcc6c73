/*
 * Shows the predicted trophy gain of a night, once as a number and once as a combined win/lose
 * text.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows how many trophies a win tonight would bring.</summary>
public sealed class NightTrophiesRatingDifferenceView
    : UIListenerBaseBehaviour,
        IPrognosticNightTrophiesRatingContextStateListener
{
    public IntViews trophiesDifferenceOnWinViews = new();

    /// <summary>Stays 0: a lost night takes nothing.</summary>
    public IntViews trophiesDifferenceOnLoseViews = new();
    public StringViews trophiesDifferenceWinLoseViews = new();

    public void PrognosticNightTrophiesRatingChanged(float newTrophiesGainOnWin)
    {
        // The cast drops the fraction instead of rounding, and the text repeats it so that both
        // agree: a gain of 12.7 gives 12 and, with the lose view at 0, "+12/0".
        trophiesDifferenceOnWinViews.Value = (int)newTrophiesGainOnWin;
        trophiesDifferenceWinLoseViews.Value = $"+{(int)newTrophiesGainOnWin}/{trophiesDifferenceOnLoseViews.Value}";
    }

    /// <summary>
    /// Without a prediction there is nothing to show, so the removal shares the full reset.
    /// </summary>
    public void PrognosticNightTrophiesRatingRemoved() => CleanUp();

    public override void CleanUp() =>
        Views.Clear(trophiesDifferenceOnWinViews, trophiesDifferenceOnLoseViews, trophiesDifferenceWinLoseViews);

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddPrognosticNightTrophiesRatingContextStateListener(this);
}
