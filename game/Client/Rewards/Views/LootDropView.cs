/*
 * Shows a dropped reward with its collecting state and a picture of its content. RewardChanged
 * fills the list of possible pictures, and the start of collecting narrows it to the rolled one if
 * that is known. While collecting lasts, OnUpdate calls ShowContent to move through the list.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A bag or chest that an enemy has dropped.</summary>
public sealed class LootDropView
    : ResourceView,
        ICollectedStateListener,
        ICollectableStateListener,
        IBeingCollectedStateListener,
        IRewardStateListener
{
    /// <summary>
    /// Each picture stays for about 0.11 seconds.
    /// </summary>
    const float PicturesPerSecond = 9;

    public BoolViews isCollected = new();
    public BoolViews isCollectable = new();
    public BoolViews isBeingCollected = new();
    public RewardBalanceDataViews reward = new();
    public StringViews visualLootTypeViews = new();

    /// <summary>The picture of what is inside. Until the server has rolled it, all that it may be flick past.</summary>
    public StringViews contentViews = new();

    string[] contents = [];

    /// <summary>
    /// Finds the bag by matching this reward's id with the loots in StartDayInfo, and is null while
    /// that info or a match is missing.
    /// </summary>
    RewardBag? Rolled =>
        UI.HasStartDayInfo
            ? UI
                .StartDayInfo.Value.rewardLoots?.FirstOrDefault(loot => loot.id == reward.Value?.RewardBalanceData.id)
                ?.bag
            : null;

    public void IsCollectedChanged(bool newValue) => isCollected.Value = newValue;

    public void IsCollectableChanged(bool newValue) => isCollectable.Value = newValue;

    public void IsBeingCollectedChanged(bool newValue)
    {
        // Comes before the flag is passed on, so the views of that flag find the right picture
        // already in place. With a single entry the flicking stands still.
        if (newValue && Rolled is { } bag)
            contents = [RewardItems.PictureOf(bag.itemId)];
        ShowContent();
        isBeingCollected.Value = newValue;
    }

    public void RewardChanged(RewardBalanceData newValue)
    {
        reward.Value = new() { RewardBalanceData = newValue };
        visualLootTypeViews.Value = RewardItems.LookOf(newValue.balanceValues).ToString();
        // Starts again from all possible contents, as a new reward makes an earlier roll void.
        contents = RewardItems.ContentsOf(newValue.balanceValues);
        ShowContent();
    }

    public void RewardRemoved() => reward.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddRewardStateListener(identifier, this);
        listener.AddCollectedStateListener(identifier, this);
        listener.AddCollectableStateListener(identifier, this);
        listener.AddBeingCollectedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(isCollected, isCollectable, isBeingCollected);
        reward.Clear();
        contents = [];
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Before collecting, the picture changes only by the callbacks.
        if (isBeingCollected.Value)
            ShowContent();
    }

    void ShowContent()
    {
        // The check also keeps the remainder from dividing by zero. With 4 pictures at 1.5
        // seconds, 13.5 is cut to 13, and 13 % 4 picks index 1.
        if (contents.Length > 0)
            contentViews.Value = contents[(int)(Time.UnscaledNow * PicturesPerSecond) % contents.Length];
    }
}
