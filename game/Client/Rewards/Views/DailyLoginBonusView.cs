/*
 * Shows one daily bonus entity: its membership, its reward template and a gem amount looked up in
 * the balance data. Two listeners follow the bonus entity itself, while a third follows which
 * player is loaded and moves a fourth, for the old subscription, onto that player. The flag from
 * this last one decides whether a click does anything.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DailyLoginBonusView
    : UIEntityStateView,
        IDailyLoginBonusMembershipStateListener,
        IDailyLoginBonusRewardStateListener,
        ILoadedPlayerContextStateListener,
        IOldSubscriptionStateListener
{
    public StringViews rewardTemplateIdViews = new();
    public MembershipViews membershipViews = new();
    public IntViews dailyGemAmountViews = new();
    public BoolViews hasOldSubscriptionViews = new();

    protected override bool UpdateOnEqualValue => true;

    /// <summary>Offers the present subscription to a player who still has the old one.</summary>
    public void OnClick()
    {
        // The click only raises an action entity, and changes no view here.
        if (hasOldSubscriptionViews.Value)
            NewAction().IsSwitchSubscriptionAction = true;
    }

    public void DailyLoginBonusMembershipChanged(MetaEntityId newEntityId) => membershipViews.Value = newEntityId;

    /// <summary>
    /// The views keep the last membership until another comes or CleanUp clears them.
    /// </summary>
    public void DailyLoginBonusMembershipRemoved() { }

    public void DailyLoginBonusRewardChanged(TemplateId newTemplateId)
    {
        rewardTemplateIdViews.Value = newTemplateId.value;
        var reward = Meta.Balance.GetReward(newTemplateId);
        // The amount is reached by a path that depends on the reward type, and both paths need at
        // least one loot template id. Other types set no amount.
        if (reward.type == RewardBalanceValues.Type.GemOnly)
        {
            dailyGemAmountViews.Value = Meta.Balance.GetGemOnlyReward(reward.rewardLootTemplateIds[0]).amount;
        }
        else if (reward.type == RewardBalanceValues.Type.NRewardLootPicks)
        {
            var loot = Meta.Balance.GetRewardLoot(reward.rewardLootTemplateIds[0]).balanceValues;
            // A bag's amount can vary, so its lower bound is shown: a minAmount of 50 gives 50,
            // whatever its upper bound.
            dailyGemAmountViews.Value = Meta.Balance.GetRewardBag(loot.rewards[0].id).minAmount;
        }
    }

    public void DailyLoginBonusRewardRemoved() { }

    public void IsLoadedPlayerChanged(bool newValue)
    {
        // The old subscription belongs to the player entity, so its listener must follow a change
        // of player.
        if (Meta.LoadedPlayerEntity is { } player)
            listener?.ReplaceOldSubscriptionStateListener(player.id, this);
        else
            listener?.TryRemoveOldSubscriptionStateListener();
    }

    public void OldSubscriptionChanged(bool newHasOldSubscription, bool newDeclinedSubscriptionSwitch) =>
        hasOldSubscriptionViews.Value = newHasOldSubscription;

    public void OldSubscriptionRemoved() => hasOldSubscriptionViews.Value = false;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddDailyLoginBonusMembershipStateListener(identifier, this);
        listener.AddDailyLoginBonusRewardStateListener(identifier, this);
        listener.AddLoadedPlayerContextStateListener(this);
    }

    protected override void CleanUp() =>
        Views.Clear(rewardTemplateIdViews, membershipViews, dailyGemAmountViews, hasOldSubscriptionViews);
}
