/*
 * Shows the player's trophies and the three values behind them as whole numbers. Subscribing takes
 * two steps: Initialize waits for the player id, and PlayerIdChanged then listens to the rating on
 * that player's entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the player's trophies are made of.</summary>
public sealed class TrophiesSourcesView
    : UIListenerBaseBehaviour,
        IPlayerIdContextStateListener,
        IPlayerTrophiesRatingStateListener
{
    public IntViews trophiesViews = new();
    public IntViews powerRatingViews = new();
    public IntViews activityBonusViews = new();
    public IntViews pvpBonusViews = new();

    /// <summary>
    /// The listener needs an entity id, which the player id itself is not, so it comes from
    /// Core.PlayerIdEntity. That entity must exist by the time this is called.
    /// </summary>
    public void PlayerIdChanged(PlayerId newValue) =>
        listener?.ReplacePlayerTrophiesRatingStateListener(Core.PlayerIdEntity!.id, this);

    public void PlayerIdRemoved() => listener?.TryRemovePlayerTrophiesRatingStateListener();

    /// <summary>
    /// Each cast drops the fraction by itself, so shown parts can add up to less than expected:
    /// 10.6 and 5.6 appear as 10 and 5, though their sum would appear as 16.
    /// </summary>
    public void PlayerTrophiesRatingChanged(
        float newTrophies,
        float newPowerRating,
        float newActivityBonus,
        float newPvpBonus
    )
    {
        (trophiesViews.Value, powerRatingViews.Value) = ((int)newTrophies, (int)newPowerRating);
        (activityBonusViews.Value, pvpBonusViews.Value) = ((int)newActivityBonus, (int)newPvpBonus);
    }

    public void PlayerTrophiesRatingRemoved() => CleanUp();

    public override void CleanUp() => Views.Clear(trophiesViews, powerRatingViews, activityBonusViews, pvpBonusViews);

    protected override void Initialize(IListenerHandle listener) => listener.AddPlayerIdContextStateListener(this);
}
