namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(
    """
        ActiveFeature
        FinishNightEventMessageFeature
        PromotionEventMessageFeature
        RecoveryMessageFeature
        StoreUpdateMessageFeature
        LimitedEventsFeature
        GetMailFeature
        GetClanChatFeature
        BackendPopupEventMessageFeature
        RatingBracketEventMessageFeature
        LeagueEventMessageFeature
        LeagueLeaderboardUpdateFeature
        ScoreLeaderboardUpdateFeature
        FinishMissionEventMessageFeature
        PlayerProfileEventMessageFeature
        MaintenanceEventMessageFeature
        RewardFeature
        RaidEventMessageFeature
        RepairVillageEventMessageFeature
        NewActiveVillageFeature
        RegisterEventMessagesFeature
        RegisterCommunityDataHandlerFeature
        SimpleEventMessageUpdateFeature
        SimpleEventMessageCommandFeature
        VillageReactionFeature
        SetAdFreeModeUnlockedForPlayerBoughtAdFreeModeSystem
        EventMessageContext.DependencyFeature
        EventMessageContext.DestroyFeature
        """
)]
public sealed partial class EventMessageFeature : Feature;

[Children("MarkEventMessageEntitiesAsActiveOnEntityCreatedInitializeSystem")]
public sealed partial class ActiveFeature : Feature;

/// <summary>
/// Marks each message for destruction as soon as it is made, so that it lives for one run of the feature.
/// </summary>
public sealed class MarkEventMessageEntitiesAsActiveOnEntityCreatedInitializeSystem(EventMessageContext events)
    : IInitializeSystem,
        ITearDownSystem
{
    public void Initialize() => events.OnEntityCreated += Mark;

    public void TearDown() => events.OnEntityCreated -= Mark;

    static void Mark(IContext context, IEntity entity)
    {
        // A reset makes the context's own entity anew. That is no message, and must stay.
        if (context.count == 1)
            return;

        var message = (EventMessageEntity)entity;
        message.IsActive = true;
        message.IsDestroy = true;
    }
}

/// <summary>Builds the feature without the rest of the client.</summary>
[Compose(typeof(EventMessageFeature), typeof(ClientServices))]
public static partial class EventMessageFactory;
