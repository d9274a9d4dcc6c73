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

public sealed partial class ActiveFeature : Feature;

public sealed partial class FinishNightEventMessageFeature : Feature;

public sealed partial class PromotionEventMessageFeature : Feature;

public sealed partial class RecoveryMessageFeature : Feature;

public sealed partial class StoreUpdateMessageFeature : Feature;

public sealed partial class LimitedEventsFeature : Feature;

public sealed partial class GetMailFeature : Feature;

public sealed partial class GetClanChatFeature : Feature;

public sealed partial class BackendPopupEventMessageFeature : Feature;

public sealed partial class RatingBracketEventMessageFeature : Feature;

public sealed partial class LeagueEventMessageFeature : Feature;

public sealed partial class LeagueLeaderboardUpdateFeature : Feature;

public sealed partial class ScoreLeaderboardUpdateFeature : Feature;

public sealed partial class FinishMissionEventMessageFeature : Feature;

public sealed partial class PlayerProfileEventMessageFeature : Feature;

public sealed partial class MaintenanceEventMessageFeature : Feature;

public sealed partial class RewardFeature : Feature;

public sealed partial class RaidEventMessageFeature : Feature;

public sealed partial class RepairVillageEventMessageFeature : Feature;

public sealed partial class NewActiveVillageFeature : Feature;

public sealed partial class RegisterEventMessagesFeature : Feature;

public sealed partial class RegisterCommunityDataHandlerFeature : Feature;

public sealed partial class SimpleEventMessageUpdateFeature : Feature;

public sealed partial class SimpleEventMessageCommandFeature : Feature;

public sealed partial class VillageReactionFeature : Feature;
