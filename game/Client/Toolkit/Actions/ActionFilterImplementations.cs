/*
 * Supplies the error keys and the small steps from which action filters are built. A filter chains
 * Require and Exists with &&, so the first step that returns false ends the chain, and the error
 * it has just written is the one the caller gets. A step that passes writes an empty error, so a
 * chain that succeeds ends without one. The properties give the steps the contexts, prices, wallet
 * and clock without a parameter, which keeps the filters static and callable from buttons and
 * systems alike.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The bool is the verdict, the error only its explanation, and a refusal may come with an empty
/// error. MessageActionSystem hands the error on to its handler, CommandActionSystem discards it,
/// and both take a null delegate as permission for every action.
/// </summary>
public delegate bool ActionFilter(ActionEntity entity, out FilterActionError error);

/// <summary>
/// Whether an action can be done now, and if not, why. Buttons ask <c>Can…</c> with plain values to enable themselves;
/// systems ask <c>Filter…Action</c> with the action. The first step that fails names the error.
/// </summary>
public static partial class ActionFilterImplementations
{
    /// <summary>
    /// With nameof the value of a key is its own name, and the player's text is looked up from it:
    /// ClanIsFull gives "ClanIsFull" and so the text "Error_ClanIsFull". Renaming a constant, even
    /// to change its spelling, therefore also changes which text is looked up, and the texts must
    /// be renamed with it.
    /// </summary>
    public const string LoadedPlayerDoesNotExists = nameof(LoadedPlayerDoesNotExists);
    public const string PlayerIsNotInClan = nameof(PlayerIsNotInClan);
    public const string PlayerAlreadyIsInClan = nameof(PlayerAlreadyIsInClan);
    public const string ClanHasNoPublicClanInfo = nameof(ClanHasNoPublicClanInfo);
    public const string ClanNameMissing = nameof(ClanNameMissing);
    public const string ClanDescriptionMissing = nameof(ClanDescriptionMissing);
    public const string NoWeaponSelected = nameof(NoWeaponSelected);
    public const string NoReplacementWeaponAvailable = nameof(NoReplacementWeaponAvailable);
    public const string ClanFiltersMissing = nameof(ClanFiltersMissing);
    public const string PlayerCannotAffordClanCreation = nameof(PlayerCannotAffordClanCreation);
    /// <summary>
    /// ClanIsNotOpen and ClanIsClosed are different keys with different texts, so swapping one for
    /// the other changes what the player reads.
    /// </summary>
    public const string ClanIsNotOpen = nameof(ClanIsNotOpen);
    public const string ClanDoesNotExists = nameof(ClanDoesNotExists);
    public const string PlayerCannotJoinBecauseOfTrophies = nameof(PlayerCannotJoinBecauseOfTrophies);
    public const string ClanIsFull = nameof(ClanIsFull);
    public const string InvalidMemberCount = nameof(InvalidMemberCount);
    public const string InvalidInputCharacters = nameof(InvalidInputCharacters);
    public const string InputIsTooShort = nameof(InputIsTooShort);
    public const string InputIsTooLong = nameof(InputIsTooLong);
    public const string InsufficientPermission = nameof(InsufficientPermission);
    public const string MessageContentMissing = nameof(MessageContentMissing);
    public const string ChatMessageSpamTime = nameof(ChatMessageSpamTime);
    public const string ChatMessageContentTooBig = nameof(ChatMessageContentTooBig);
    public const string ClanRoleIsNotAllowed = nameof(ClanRoleIsNotAllowed);
    public const string PlayersAreNotInSameClan = nameof(PlayersAreNotInSameClan);
    public const string ClanInvitationNotFound = nameof(ClanInvitationNotFound);
    public const string ClanInvitationExpired = nameof(ClanInvitationExpired);
    public const string InvalidClanName = nameof(InvalidClanName);
    public const string InvalidClanDescription = nameof(InvalidClanDescription);
    public const string IsSamePlayer = nameof(IsSamePlayer);
    public const string PlayerAlreadyInvited = nameof(PlayerAlreadyInvited);
    public const string PlayersAreInSameClan = nameof(PlayersAreInSameClan);
    public const string ClanIsOpen = nameof(ClanIsOpen);
    public const string ClanApplicationNotFound = nameof(ClanApplicationNotFound);
    public const string ClanApplicationIsNotValid = nameof(ClanApplicationIsNotValid);
    public const string AlreadyAppliedToClan = nameof(AlreadyAppliedToClan);
    public const string WrongRoleForLeaderTransfer = nameof(WrongRoleForLeaderTransfer);
    public const string ClanIsClosed = nameof(ClanIsClosed);
    public const string InvalidSurvivorTemplate = nameof(InvalidSurvivorTemplate);
    public const string SurvivorNotUpgradeable = nameof(SurvivorNotUpgradeable);
    public const string CanNotAffordSurvivorUpgrade = nameof(CanNotAffordSurvivorUpgrade);
    public const string InvalidWeaponId = nameof(InvalidWeaponId);
    public const string CanNotUpgradeWeapon = nameof(CanNotUpgradeWeapon);
    public const string CanNotAffordWeaponUpgrade = nameof(CanNotAffordWeaponUpgrade);
    public const string CanNotAffordSurvivorReplace = nameof(CanNotAffordSurvivorReplace);
    public const string NoSurvivorHaveBeenReplaced = nameof(NoSurvivorHaveBeenReplaced);
    public const string InvalidReplaceSurvivorCount = nameof(InvalidReplaceSurvivorCount);
    public const string QuestNotCompleted = nameof(QuestNotCompleted);
    public const string InvalidEmojiTemplateId = nameof(InvalidEmojiTemplateId);
    public const string NoNightFound = nameof(NoNightFound);
    public const string NightNotUnlocked = nameof(NightNotUnlocked);
    public const string DifficultyNotUnlocked = nameof(DifficultyNotUnlocked);
    public const string NoSurvivorAssigned = nameof(NoSurvivorAssigned);
    public const string UnitStorageFull = nameof(UnitStorageFull);
    public const string ShopItemLocked = nameof(ShopItemLocked);
    public const string CanNotCollectNoneReward = nameof(CanNotCollectNoneReward);
    public const string CanNotCollectGoldpassReward = nameof(CanNotCollectGoldpassReward);
    public const string NormalRewardWasAlreadyCollected = nameof(NormalRewardWasAlreadyCollected);
    public const string GoldpassRewardWasAlreadyCollected = nameof(GoldpassRewardWasAlreadyCollected);
    public const string NotEnoughScore = nameof(NotEnoughScore);
    public const string CanNotAffordNightRetry = nameof(CanNotAffordNightRetry);

    /// <summary>
    /// These are read through Singletons at each use and not kept in fields, so a filter sees the
    /// contexts and services that are set at the moment of the call.
    /// </summary>
    static CoreContext Core => Singletons.ECS.DioramaContexts.Contexts.core;
    static MetaContext Meta => Singletons.ECS.DioramaContexts.Contexts.meta;
    static UIContext UI => Singletons.ECS.DioramaContexts.UI;
    static IBalanceValuesProvider Balance => Singletons.BalanceValuesProvider;
    static ICurrenciesAndResourcesService Wallet => Singletons.CurrenciesAndResourcesService;
    /// <summary>
    /// Whole seconds in UTC. Two reads within one filter can differ, so keep the value in a local
    /// where several steps must agree.
    /// </summary>
    static long Now => Singletons.UtcTimeService.NowInSeconds;

    /// <param name="key">Null refuses without telling the player.</param>
    static bool Require(bool condition, string? key, out FilterActionError error)
    {
        // Require(false, ClanIsFull, out e) returns false with e.error "ClanIsFull".
        // Require(false, null, out e) also returns false, but e.IsEmpty is true, so callers must
        // go by the returned bool. Empty is the default struct, whose formatStrings is null, while
        // new(key) carries an empty array.
        error = condition || key is null ? FilterActionError.Empty : new(key);
        return condition;
    }

    /// <summary>
    /// NotNullWhen lets the steps after &amp;&amp; use the found object without a null check. Keep
    /// Exists in front of them, because the arguments of a later Require are evaluated before its
    /// call and would dereference null.
    /// </summary>
    static bool Exists([NotNullWhen(true)] object? found, string key, out FilterActionError error) =>
        Require(found is not null, key, out error);

    /// <summary>
    /// For a filter, or a branch of one, that has nothing to check but must still assign its out
    /// parameter.
    /// </summary>
    static bool Pass(out FilterActionError error) => Require(true, null, out error);
}
