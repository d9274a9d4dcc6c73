/*
 * Counts the waiting level rewards and claims the oldest through an action. CollectOrAsk compares
 * that reward with the free storage and either opens the rank menu or goes on to
 * ClaimOldestPlayerLeveReward. The response arrives later as a command and fires its own trigger.
 * Listening lasts from OnEnable to OnDisable, and the static helpers can be used without an
 * instance.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How many rewards of reached levels wait, and the button that claims the oldest.</summary>
public sealed class PlayerLevelRewardUI
    : DioramaBehaviour,
        IPendingPlayerLevelRewardEventListener,
        IClaimPlayerLevelRewardResponseCommandGroupEventListener
{
    public IntViews pendingRewardCountViews = new();
    public BoolViews pendingRewardAvailableViews = new();
    public TriggerViews claimRewardResponseViews = new();
    public TriggerViews claimRewardButtonClickedViews = new();

    /// <summary>
    /// Held from OnEnable to OnDisable. It stays null if OnEnable left early for want of a client
    /// context.
    /// </summary>
    IListenerHandle? listener;

    public static bool HasLootTableIdForLevel(int level) => GetLootTableIdForLevel(level) != "";

    /// <summary>
    /// Only the level's first loot table counts. A level without a row, an empty list and a null id
    /// all give "", which HasLootTableIdForLevel reads as no reward.
    /// </summary>
    public static string GetLootTableIdForLevel(int level) =>
        Meta.Balance.TryGetPlayerLevel(level)?.rewardLootTableIds is [var first, ..] ? first.value ?? "" : "";

    /// <summary>What the full stores would lose of that level's reward, if it were collected now.</summary>
    public static Income FindLost(int level) =>
        GetLootTableIdForLevel(level) is { Length: > 0 } id
            ? WalletRules.NotNegative(Meta.Balance.GetReward(new(id)).income - Core.FreeStorage())
            : Income.Empty;

    /// <summary>Collects the oldest reward. If some of it would be lost, the level's own window asks first.</summary>
    public void CollectOrAsk()
    {
        // The lowest level counts as the oldest. With levels 4 and 6 waiting, FindLost(4) is
        // asked; if that reward brings 50 of a good and there is room for 30, 20 would be lost and
        // the menu opens with 5. The cast to a nullable makes Min return null for an empty group
        // instead of throwing, and the claim branch is taken.
        var waiting = Core.GetGroup(CoreMatcher.PendingPlayerLevelReward);
        if (
            waiting.Min(reward => (int?)reward.PendingPlayerLevelReward.Value) is { } level
            && FindLost(level) != Income.Empty
        )
            Singletons.MenuService.OpenRank_Menu(level + 1, asGlobalPopup: true);
        else
            ClaimOldestPlayerLeveReward();
    }

    /// <summary>
    /// The action names no level, so whoever handles it picks the reward. The click trigger fires
    /// at once, without waiting for the response.
    /// </summary>
    public void ClaimOldestPlayerLeveReward()
    {
        NewAction().IsClaimPlayerLevelRewardAction = true;
        claimRewardButtonClickedViews.Trigger();
    }

    /// <summary>
    /// Takes the ids as the full set of waiting rewards, not only the changed ones, in line with
    /// the group count used in OnEnable.
    /// </summary>
    public void PendingPlayerLevelRewardAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Show(entityIds.Count);

    public void ClaimPlayerLevelRewardResponseCommandAdded(
        CommandEntityId entityId,
        ClaimPlayerLevelRewardResponseCommandComponent component
    ) => claimRewardResponseViews.Trigger();

    public void ClaimPlayerLevelRewardResponseCommandRemoved(
        CommandEntityId entityId,
        ClaimPlayerLevelRewardResponseCommandComponent component
    ) { }

    protected override void OnEnable()
    {
        if (Singletons.ClientContext is null)
            return;

        ListenerHandles.Take(ref listener).AddPendingPlayerLevelRewardEventListener(this);
        listener.AddClaimPlayerLevelRewardResponseCommandGroupEventListener(this);
        // Reads the count directly, so the views are right before the first event comes in.
        Show(Core.GetGroup(CoreMatcher.PendingPlayerLevelReward).count);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);

    /// <summary>
    /// Both views come from one count and cannot disagree: 0 gives false, 3 gives true.
    /// </summary>
    void Show(int count) => (pendingRewardCountViews.Value, pendingRewardAvailableViews.Value) = (count, count > 0);
}
