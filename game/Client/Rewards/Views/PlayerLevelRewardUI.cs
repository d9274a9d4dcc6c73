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

    IListenerHandle? listener;

    public static bool HasLootTableIdForLevel(int level) => GetLootTableIdForLevel(level) != "";

    public static string GetLootTableIdForLevel(int level) =>
        Meta.Balance.TryGetPlayerLevel(level)?.rewardLootTableIds is [var first, ..] ? first.value ?? "" : "";

    public void ClaimOldestPlayerLeveReward()
    {
        NewAction().IsClaimPlayerLevelRewardAction = true;
        claimRewardButtonClickedViews.Trigger();
    }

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
        Show(Core.GetGroup(CoreMatcher.PendingPlayerLevelReward).count);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);

    void Show(int count) => (pendingRewardCountViews.Value, pendingRewardAvailableViews.Value) = (count, count > 0);
}
