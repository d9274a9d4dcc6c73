/*
 * Holds the reasons for refusing a call and the means to do so. A rule calls Refuse.Unless, or
 * throws what Because returns; the RefusedException then leaves the handler and reaches
 * CallRunner.Run, which logs it and replies with the reason and its detail.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Why a call changed nothing. The name is the key in the reply; the player reads the text <c>Error_</c> + name.</summary>
public enum Refusal
{
    /// <summary>
    /// Renaming a member changes the key that clients receive and the text that they look up, so a
    /// name can't change on the server alone.
    /// </summary>
    BadRequest,
    /// <summary>
    /// CallRunner replies with this when a fault occurs, giving its log number, or when the data
    /// file fails.
    /// </summary>
    InternalError,
    NotAllowed,
    NotAvailable,
    /// <summary>
    /// A true repeat isn't refused: this is for an id that comes again with a different digest.
    /// </summary>
    RequestIdReused,
    CanNotAfford,
    RequirementNotMet,
    UnknownBuilding,
    InvalidPosition,
    AlreadyUpgrading,
    NotFinished,
    SurvivorNotAvailable,
    NoSurvivorAssigned,
    NoWorkerAvailable,
    NightInProgress,
    NoNightInProgress,
    CanNotStartNightYet,
    NightNotUnlocked,
    DifficultyNotUnlocked,
    CanNotAffordNightRetry,
    VillageNeedsRepair,
    ShieldOnCooldown,
    NeedUnitsToStartRaid,
    CanNotBeAttacked,
    VillageIsShielded,
    OwnerIsPlaying,
    AttackCanNotBeRevenged,
    SubVillageNotUnlocked,
    OfferIsOver,
    StorageFull,
    InvalidWeaponId,
    CanNotUpgradeWeapon,
    CanNotAffordWeaponUpgrade,
    NoReplacementWeaponAvailable,
    PurchaseNotVerified,
    PlayerIsNotInClan,
    PlayerAlreadyIsInClan,
    PlayerCannotAffordClanCreation,
    InvalidClanName,
    InvalidClanDescription,
    ClanDoesNotExists,
    ClanIsNotOpen,
    ClanIsOpen,
    ClanIsClosed,
    ClanIsFull,
    PlayerCannotJoinBecauseOfTrophies,
    AlreadyAppliedToClan,
    PlayerAlreadyInvited,
    ClanApplicationNotFound,
    ClanInvitationNotFound,
    InsufficientPermission,
    IsSamePlayer,
    PlayersAreInSameClan,
    PlayersAreNotInSameClan,
    ClanRoleIsNotAllowed,
    WrongRoleForLeaderTransfer,
    InvalidMemberCount,
    MessageContentMissing,
    ChatMessageContentTooBig,
    ChatMessageSpamTime,
    InvalidEmojiTemplateId,
    ClanProjectNotAvailableForVoting,
    ClanProjectSlotNotUnlocked,
    CanNotVoteForClanProject,
    CanNotRevokeVoteForClanProject,
    CanNotAffordClanProjectCostsDebit,
    UnitShopItemNotFound,
    UnitTrainingQueueFull,
    UnitStorageFull,
    CanNotAffordUnitTraining,
    TrainingQueueBroken,
    UnitUpgradeMaxQueueLenghtReached,
    NoUnitUpgradeInQueue,
    InvalidLeaderboard,
    NotSocial,
    ServerIsUnderMaintenance,
}

/// <summary>Ends a call. All that it changed before is undone.</summary>
/// <param name="record">What the client needs to know beyond the reason.</param>
sealed class RefusedException(Refusal refusal, string detail, object? record = null) : Exception(detail)
{
    public Refusal Refusal => refusal;

    /// <summary>Goes to the client.</summary>
    public object Detail => record ?? detail;
}

static class Refuse
{
    /// <summary>
    /// Only makes the exception. The caller throws it, which also fits behind ?? where a lookup
    /// gave null.
    /// </summary>
    public static RefusedException Because(this Refusal refusal, string detail) => new(refusal, detail);

    /// <summary>
    /// The detail is built even when the condition holds, so it should cost little. The attribute
    /// tells the compiler that the condition is true afterwards, which spares null checks.
    /// </summary>
    public static void Unless([DoesNotReturnIf(false)] bool condition, Refusal refusal, string detail)
    {
        if (!condition)
            throw refusal.Because(detail);
    }
}
