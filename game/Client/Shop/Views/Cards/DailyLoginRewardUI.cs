/*
 * Mirrors the state of one daily reward entry into view fields for the card's visuals.
 * InitializeListener subscribes the card to its entry, after which each callback copies its new
 * value into the matching field, and CleanUp empties the state fields again. Claiming runs the
 * other way: ClaimReward only raises an action, and the answer comes back as a response command
 * that fires claimDailyLoginRewardResponseViews.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One day of the calendar of rewards for coming back.</summary>
public sealed class DailyLoginRewardUI
    : UIEntityStateView,
        IDailyLoginRewardAlreadyCollectedStateListener,
        IDailyLoginRewardIndexStateListener,
        IDailyLoginRewardIsOutstandingStateListener,
        IDailyLoginRewardNotCollectableStateListener,
        IDailyLoginRewardTimeUntilNextDayStateListener,
        IDailyLoginRewardIsBagStateListener,
        IDailyLoginRewardIsLootStateListener,
        IDailyLoginRewardIsRewardStateListener,
        IClaimDailyLoginRewardResponseCommandGroupEventListener,
        IDailyLoginRewardDisplayIdStateListener
{
    public BoolViews alreadyCollectedViews = new();
    public IntViews indexViews = new();

    /// <summary>Whether the day's reward can be collected now.</summary>
    public BoolViews outstandingViews = new();
    /// <summary>
    /// Driven by its own listener, not computed from outstandingViews, so don't assume that the two
    /// are opposites.
    /// </summary>
    public BoolViews notCollectableViews = new();
    /// <summary>
    /// Separates a known waiting time, even one of 0, from no time at all. It changes together with
    /// timeUntilCollectableViews.
    /// </summary>
    public BoolViews hasTimeUntilCollectableViews = new();
    public GameTimeViews timeUntilCollectableViews = new();
    /// <summary>
    /// The bag, loot and reward flags come from three separate listeners, and nothing here makes
    /// one exclude the others.
    /// </summary>
    public BoolViews isBagViews = new();
    public BoolViews isLootViews = new();
    public BoolViews isRewardViews = new();
    public TriggerViews claimDailyLoginRewardResponseViews = new();
    public StringViews displayIdViews = new();

    /// <summary>Claims today's reward, whichever day this is.</summary>
    public void ClaimReward() => NewAction().IsClaimDailyLoginRewardAction = true;

    public void IsDailyLoginRewardAlreadyCollectedChanged(bool newValue) => alreadyCollectedViews.Value = newValue;

    public void DailyLoginRewardIndexChanged(int newValue) => indexViews.Value = newValue;

    public void DailyLoginRewardIndexRemoved() => indexViews.Clear();

    public void IsDailyLoginRewardIsOutstandingChanged(bool newValue) => outstandingViews.Value = newValue;

    public void IsDailyLoginRewardNotCollectableChanged(bool newValue) => notCollectableViews.Value = newValue;

    /// <summary>
    /// Sets the flag and the time in one step: 3600 gives true and a game time made from 3600. A
    /// value of 0 still gives true; only the removal takes the flag back.
    /// </summary>
    public void DailyLoginRewardTimeUntilNextDayChanged(int newValue) =>
        (hasTimeUntilCollectableViews.Value, timeUntilCollectableViews.Value) = (true, new(newValue));

    public void DailyLoginRewardTimeUntilNextDayRemoved() =>
        Views.Clear(hasTimeUntilCollectableViews, timeUntilCollectableViews);

    public void IsDailyLoginRewardIsBagChanged(bool newValue) => isBagViews.Value = newValue;

    public void IsDailyLoginRewardIsLootChanged(bool newValue) => isLootViews.Value = newValue;

    public void IsDailyLoginRewardIsRewardChanged(bool newValue) => isRewardViews.Value = newValue;

    public void ClaimDailyLoginRewardResponseCommandAdded(
        CommandEntityId entityId,
        ClaimDailyLoginRewardResponseCommandComponent component
    ) => claimDailyLoginRewardResponseViews.Trigger();

    /// <summary>
    /// Resets the trigger when the response command goes away, so that the next response starts
    /// from a cleared state.
    /// </summary>
    public void ClaimDailyLoginRewardResponseCommandRemoved(
        CommandEntityId entityId,
        ClaimDailyLoginRewardResponseCommandComponent component
    ) => claimDailyLoginRewardResponseViews.Clear();

    public void DailyLoginRewardDisplayIdChanged(string newValue) => displayIdViews.Value = newValue;

    public void DailyLoginRewardDisplayIdRemoved() => displayIdViews.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // Each state needs its interface, its callback and its registration here; without the
        // registration the callback isn't subscribed and its field stays empty.
        listener.AddDailyLoginRewardAlreadyCollectedStateListener(identifier, this);
        listener.AddDailyLoginRewardIndexStateListener(identifier, this);
        listener.AddDailyLoginRewardIsOutstandingStateListener(identifier, this);
        listener.AddDailyLoginRewardNotCollectableStateListener(identifier, this);
        listener.AddDailyLoginRewardTimeUntilNextDayStateListener(identifier, this);
        listener.AddDailyLoginRewardIsBagStateListener(identifier, this);
        listener.AddDailyLoginRewardIsLootStateListener(identifier, this);
        listener.AddDailyLoginRewardIsRewardStateListener(identifier, this);
        // Takes no identifier, unlike its neighbours: the response isn't tied to this entry, so
        // the card reacts whichever day was claimed.
        listener.AddClaimDailyLoginRewardResponseCommandGroupEventListener(this);
        listener.AddDailyLoginRewardDisplayIdStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        Views.Clear(alreadyCollectedViews, indexViews, outstandingViews, notCollectableViews);
        Views.Clear(isBagViews, isLootViews, isRewardViews, displayIdViews);
        // Reuses the removal callback so that the flag and the time are cleared as a pair here
        // too.
        DailyLoginRewardTimeUntilNextDayRemoved();
    }
}
