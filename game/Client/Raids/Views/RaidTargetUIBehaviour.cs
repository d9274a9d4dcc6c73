using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whose village is being raided, and how that ended once the server has said so.</summary>
public sealed class RaidTargetUIBehaviour
    : UIListenerBaseBehaviour,
        IStrangerPlayerInfoOnVisitContextStateListener,
        IRaidUniqueAnyStateListener,
        IRaidSummaryEventListener
{
    public StringViews DisplayName = new();
    public MetaEntityIdViews Summary = new();

    /// <summary>Whether the raid's summary has come. Until then the stars could still change.</summary>
    public BoolViews HasSummary = new();

    /// <summary>
    /// For what the raider's own stores have no room: before the raid, of all that the village holds; after it, of the
    /// loot.
    /// </summary>
    public IncomeViews LostViews = new();
    public BoolViews HasLostViews = new();

    public void StrangerPlayerInfoOnVisitChanged(
        string newDisplayName,
        int newLevel,
        TemplateId newPortraitTemplateId,
        float newTrophies,
        bool newIsVip
    ) => DisplayName.Value = newDisplayName;

    public void StrangerPlayerInfoOnVisitRemoved() => DisplayName.Clear();

    public void RaidChanged(CoreEntityId entityId, bool newIsShadowVillage)
    {
        if (Core.GetEntityWithId(entityId) is { HasTotalRaidResources: true } raid)
            ShowLost(raid, raid.TotalRaidResources.Value);
    }

    public void RaidRemoved(CoreEntityId entityId) => Views.Clear(LostViews, HasLostViews);

    public void RaidSummaryAddedOrRemoved(ICollection<MetaEntityId> entityIds)
    {
        if (Core.RaidEntity is not { HasRaidStarted: true } raid)
            return;

        // The summaries of earlier raids may have come too, so only one that ended after the start of this raid counts.
        var start = raid.RaidStarted.RaidEndUtcSeconds - Meta.Balance.GetRaid().raidDurationSeconds;
        var ending = entityIds
            .Select(Meta.GetEntityWithId)
            .FirstOrDefault(entity =>
                Meta.IsSelf(entity.RaidSummary.attackerPlayerId) && entity.RaidSummary.finishUtcSeconds >= start
            );
        Summary.Value = ending?.id ?? MetaEntityId.Empty;
        HasSummary.Value = ending is not null;

        ShowLost(raid, raid.TotalRaidResources.Value - raid.RemainingTotalRaidResources.Value);
    }

    public override void CleanUp() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddStrangerPlayerInfoOnVisitContextStateListener(this);
        listener.AddRaidUniqueAnyStateListener(this);
        listener.AddRaidSummaryEventListener(this);
    }

    void ShowLost(CoreEntity raid, ResourceConfig loot)
    {
        var owned = raid.AttackingPlayerStartResources.Value;
        var kept = RaidRules.AddLoot(owned, loot, raid.AttackingPlayerStorage.Value) - owned;
        var lost = WalletRules.NotNegative(new(loot - kept));
        (LostViews.Value, HasLostViews.Value) = (lost, lost.IsResources);
    }
}
