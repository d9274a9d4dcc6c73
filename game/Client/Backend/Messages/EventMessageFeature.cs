namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(
    typeof(ActiveFeature),
    typeof(FinishNightEventMessageFeature),
    typeof(PromotionEventMessageFeature),
    typeof(RecoveryMessageFeature),
    typeof(StoreUpdateMessageFeature),
    typeof(LimitedEventsFeature),
    typeof(GetMailFeature),
    typeof(GetClanChatFeature),
    typeof(BackendPopupEventMessageFeature),
    typeof(RatingBracketEventMessageFeature),
    typeof(LeagueEventMessageFeature),
    typeof(LeagueLeaderboardUpdateFeature),
    typeof(ScoreLeaderboardUpdateFeature),
    typeof(FinishMissionEventMessageFeature),
    typeof(PlayerProfileEventMessageFeature),
    typeof(MaintenanceEventMessageFeature),
    typeof(RewardFeature),
    typeof(RaidEventMessageFeature),
    typeof(RepairVillageEventMessageFeature),
    typeof(NewActiveVillageFeature),
    typeof(RegisterEventMessagesFeature),
    typeof(RegisterCommunityDataHandlerFeature),
    typeof(SimpleEventMessageUpdateFeature),
    typeof(SimpleEventMessageCommandFeature),
    typeof(VillageReactionFeature),
    typeof(SetAdFreeModeUnlockedForPlayerBoughtAdFreeModeSystem),
    typeof(EventMessageContext.DependencyFeature),
    typeof(EventMessageContext.DestroyFeature)
)]
public sealed partial class EventMessageFeature : Feature;

[Children(typeof(MarkEventMessageEntitiesAsActiveOnEntityCreatedInitializeSystem))]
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
