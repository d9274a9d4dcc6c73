/*
 * Shows how the last night ended, from which day to which it led, and whether its animation should
 * play. The result and the wish to play come through two separate listeners, so either can be
 * removed without the other. When the animation is over, PlayedAnimation marks the entity that
 * holds the result.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the last night did to the player's place in the story.</summary>
public sealed class NightProgressAnimationUI
    : UIListenerBaseBehaviour,
        INightProgressAnimationContextStateListener,
        IPlayNightProgressAnimationUniqueStateListener
{
    public BoolViews WonViews = new();
    public BoolViews LostViews = new();
    public IntViews FromDayViews = new();
    public IntViews ToDayViews = new();
    public BoolViews IsPlayingViews = new();

    /// <summary>
    /// Without an entity the assignment is skipped, so a late call does no harm.
    /// </summary>
    public void PlayedAnimation() => UI.NightProgressAnimationEntity?.IsNightProgressAnimationPlayed = true;

    /// <summary>
    /// A night lost between days 3 and 4 gives won false, lost true, from 3 and to 4.
    /// </summary>
    public void NightProgressAnimationChanged(int newLastDayNumber, int newNextDayNumber, bool newWon) =>
        (WonViews.Value, LostViews.Value, FromDayViews.Value, ToDayViews.Value) = (
            newWon,
            !newWon,
            newLastDayNumber,
            newNextDayNumber
        );

    public void NightProgressAnimationRemoved() => Views.Clear(WonViews, LostViews, FromDayViews, ToDayViews);

    /// <summary>
    /// That the component is there is enough: its flag is not read, so false starts the animation
    /// too.
    /// </summary>
    public void PlayNightProgressAnimationChanged(UIEntityId entityId, bool newTheoreticallyUnnecessary) =>
        IsPlayingViews.Value = true;

    public void PlayNightProgressAnimationRemoved() => IsPlayingViews.Clear();

    public override void CleanUp() => Views.Clear(WonViews, LostViews, FromDayViews, ToDayViews, IsPlayingViews);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddNightProgressAnimationContextStateListener(this);
        listener.AddPlayNightProgressAnimationUniqueStateListener(this);
    }
}
