using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whose village is being raided, and how that ended once the server has said so.</summary>
public sealed class RaidTargetUIBehaviour
    : UIListenerBaseBehaviour,
        IStrangerPlayerInfoOnVisitContextStateListener,
        IRaidSummaryEventListener
{
    public StringViews DisplayName = new();
    public MetaEntityIdViews Summary = new();

    /// <summary>Whether the raid's summary has come. Until then the stars could still change.</summary>
    public BoolViews HasSummary = new();

    /// <summary>The part of the loot for which the raider's own stores have no room.</summary>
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

        var lost = FindLost(raid);
        (LostViews.Value, HasLostViews.Value) = (lost, lost.IsResources);
    }

    public override void CleanUp() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddStrangerPlayerInfoOnVisitContextStateListener(this);
        listener.AddRaidSummaryEventListener(this);
    }

    static Income FindLost(CoreEntity raid)
    {
        if (!raid.HasAttackingPlayerTotalCollectedResources)
            return Income.Empty;

        var kept = raid.AttackingPlayerCurrentResources.Value - raid.AttackingPlayerStartResources.Value;
        return WalletRules.NotNegative(new(raid.AttackingPlayerTotalCollectedResources.Value - kept));
    }
}
