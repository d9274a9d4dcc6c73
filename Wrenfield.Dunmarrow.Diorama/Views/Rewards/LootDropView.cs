/*
 * Shows a dropped reward: its collection state, the look of its container and a picture of its
 * content. The three state callbacks copy their flags, while RewardChanged works out the look and
 * picture from the balance values. Listeners are added after those of ResourceView.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A bag or chest that an enemy has dropped.</summary>
public sealed class LootDropView
    : ResourceView,
        ICollectedStateListener,
        ICollectableStateListener,
        IBeingCollectedStateListener,
        IRewardStateListener
{
    public BoolViews isCollected = new();
    public BoolViews isCollectable = new();
    public BoolViews isBeingCollected = new();
    public RewardBalanceDataViews reward = new();
    public StringViews visualLootTypeViews = new();

    /// <summary>The picture of what is inside.</summary>
    public StringViews contentViews = new();

    public void IsCollectedChanged(bool newValue) => isCollected.Value = newValue;

    public void IsCollectableChanged(bool newValue) => isCollectable.Value = newValue;

    public void IsBeingCollectedChanged(bool newValue) => isBeingCollected.Value = newValue;

    public void RewardChanged(RewardBalanceData newValue)
    {
        var look = newValue.balanceValues.visualLootType;
        reward.Value = new() { RewardBalanceData = newValue };
        // A reward without a look of its own is shown as a common bag, so the view never gets the
        // name None from here.
        visualLootTypeViews.Value = (
            look == RewardBalanceValues.VisualLootType.None ? RewardBalanceValues.VisualLootType.CommonBag : look
        ).ToString();
        // A reward that is a single good shows that good's icon; mixed or other rewards have no
        // one picture and show the gift.
        contentViews.Value = RewardItems.GoodOf(newValue.balanceValues) ?? "ui/sign/gift";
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
    }
}
