/*
 * Puts the daily login state on screen: the reward calendar, the flag for an outstanding reward,
 * the bonuses that memberships add and the state of a single membership. The two group views pass
 * added and removed ids to their base class, which also gets their matcher. DailyLoginBonusView
 * follows one bonus entity and the loaded player, and MembershipUnlockedView looks its membership
 * up by template. Values reach the views through listeners, which are registered on initializing.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The calendar of rewards for coming back.</summary>
public sealed class DailyLoginRewardsUI : UIEntityGroupStateView<DailyLoginRewardUI>, IDailyLoginRewardEventListener
{
    public Transform? parentForItems;

    /// <summary>
    /// A parent set in the scene wins over the one of the base class.
    /// </summary>
    protected override Transform UseAsParent => parentForItems ?? base.UseAsParent;

    public void DailyLoginRewardAddedOrRemoved(ICollection<UIEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddDailyLoginRewardEventListener(this);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.DailyLoginReward;
}

/// <summary>Whether today's reward waits.</summary>
public sealed class DailyLoginUIBehaviour : UIListenerBaseBehaviour, IOutstandingDailyLoginRewardContextStateListener
{
    public BoolViews isOutstandingRewardViews = new();

    public void IsOutstandingDailyLoginRewardChanged(bool newValue) => isOutstandingRewardViews.Value = newValue;

    /// <summary>
    /// Clears what an earlier use left, before the listener is added and can write a value.
    /// </summary>
    protected override void BeforeInitialize() => isOutstandingRewardViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddOutstandingDailyLoginRewardContextStateListener(this);
}

/// <summary>What memberships add to each day.</summary>
public sealed class DailyLoginBonusGroupView
    : UIEntityGroupStateView<DailyLoginBonusView>,
        IDailyLoginBonusMembershipEventListener
{
    public Transform? parent;

    protected override Transform UseAsParent => parent ?? base.UseAsParent;

    /// <summary>
    /// Additions and removals come through the same call, so the ids alone don't tell which of the
    /// two happened.
    /// </summary>
    public void DailyLoginBonusMembershipAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddDailyLoginBonusMembershipEventListener(this);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.DailyLoginBonusMembership;
}

/// <summary>
/// Has listeners on three targets: the bonus entity for membership and reward, the context for the
/// loaded player, and the player entity for the old subscription.
/// </summary>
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

    /// <summary>Who still has the old subscription may change to the present one.</summary>
    public void OnClick()
    {
        // Without the old subscription a click does nothing. With it, a new action entity carries
        // the request, and the views stay as they are.
        if (hasOldSubscriptionViews.Value)
            NewAction().IsSwitchSubscriptionAction = true;
    }

    public void DailyLoginBonusMembershipChanged(MetaEntityId newEntityId) => membershipViews.Value = newEntityId;

    /// <summary>
    /// The last membership stays in the views until a new one replaces it or CleanUp clears them.
    /// </summary>
    public void DailyLoginBonusMembershipRemoved() { }

    public void DailyLoginBonusRewardChanged(TemplateId newTemplateId)
    {
        rewardTemplateIdViews.Value = newTemplateId.value;
        var reward = Meta.Balance.GetReward(newTemplateId);
        if (reward.type == RewardBalanceValues.Type.GemOnly)
        {
            // Here the first loot id names a gem-only reward, whose amount is fixed and can be
            // shown as it is.
            dailyGemAmountViews.Value = Meta.Balance.GetGemOnlyReward(reward.rewardLootTemplateIds[0]).amount;
        }
        else if (reward.type == RewardBalanceValues.Type.NRewardLootPicks)
        {
            // Here the way is longer: the first loot id leads to a loot, and the first reward of
            // that loot to a bag. Both lists must have an entry.
            var loot = Meta.Balance.GetRewardLoot(reward.rewardLootTemplateIds[0]).balanceValues;
            // Shows the least that the bag gives, so a minAmount of 20 is shown as 20 even if more
            // may come.
            dailyGemAmountViews.Value = Meta.Balance.GetRewardBag(loot.rewards[0].id).minAmount;
        }
    }

    public void DailyLoginBonusRewardRemoved() { }

    public void IsLoadedPlayerChanged(bool newValue)
    {
        // The listener sits on a player entity, so it is replaced when another player is loaded
        // and taken away when there is none.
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
        // This one takes no identifier, as the loaded player is a matter of the whole context. Its
        // callback then adds the old subscription listener.
        listener.AddLoadedPlayerContextStateListener(this);
    }

    protected override void CleanUp() =>
        Views.Clear(rewardTemplateIdViews, membershipViews, dailyGemAmountViews, hasOldSubscriptionViews);
}

/// <summary>The state of one membership, whose template the scene file names.</summary>
public sealed class MembershipUnlockedView
    : UIListenerBaseBehaviour,
        IAnyMembershipUnlockedContextStateListener,
        IMembershipEventListener
{
    public string membershipId = "";
    public BoolViews anyMembershipUnlockedViews = new();
    public MembershipView? membershipView;
    public BoolViews dailyLoginBonusExistsViews = new();

    /// <summary>
    /// Made from membershipId in BeforeInitialize, so a later change of that string has no effect
    /// until the next initializing.
    /// </summary>
    TemplateId membershipTemplateId;

    /// <summary>
    /// Looks the membership up afresh on each call, so callers needn't say what changed and may
    /// call it repeatedly.
    /// </summary>
    public void TrySetMembershipViewValue()
    {
        // A player may have no entity for this template. Then the details are emptied, while
        // anyMembershipUnlockedViews keeps its own value.
        if (Meta.TryGetEntityWithMembership(membershipTemplateId) is not { } membership)
        {
            membershipView.TryClear();
            dailyLoginBonusExistsViews.Clear();
            return;
        }
        membershipView?.RawValue = membership.id;
        // True as soon as one UI entity refers to this membership as the source of a daily bonus.
        dailyLoginBonusExistsViews.Value = UI.GetEntitiesWithDailyLoginBonusMembership(membership.id).Count > 0;
    }

    public void IsAnyMembershipUnlockedChanged(bool newValue)
    {
        anyMembershipUnlockedViews.Value = newValue;
        TrySetMembershipViewValue();
    }

    /// <summary>
    /// The ids are ignored, because the lookup by template finds out whether this membership is
    /// concerned.
    /// </summary>
    public void MembershipAddedOrRemoved(ICollection<MetaEntityId> entityIds) => TrySetMembershipViewValue();

    protected override void BeforeInitialize()
    {
        Views.Clear(anyMembershipUnlockedViews, dailyLoginBonusExistsViews);
        membershipView.TryClear();
        // Must be set before Initialize, whose lookup depends on it.
        membershipTemplateId = new(membershipId);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddAnyMembershipUnlockedContextStateListener(this);
        listener.AddMembershipEventListener(this);
        // Fills the views at once, without waiting for a first event.
        TrySetMembershipViewValue();
    }
}
