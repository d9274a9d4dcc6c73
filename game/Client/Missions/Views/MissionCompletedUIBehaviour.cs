/*
 * Fills the result screen from the finished mission and from the accounts of its survivors.
 * OnEnable finds the mission through the finish info, follows its components, shows the party and
 * the loot, and fires a trigger at the end. Later changes of experience or recovery run
 * ShowReturned again, which compares the present state with the values from before the mission.
 * The screen is left through OnOkClick, called directly or by OnUpdate once a loot case has
 * opened. OnDisable returns the three listener handles and forgets the mission.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How a mission went, what it brought, and how its one or two survivors came home.</summary>
public sealed class MissionCompletedUIBehaviour
    : DioramaBehaviour,
        IActiveMissionStateListener,
        IAvailableMissionStateListener,
        IMissionRewardStateListener,
        IMissionSuccessfulStateListener,
        IExperienceGainStateListener,
        IMissionFailedStateListener,
        IMissionFailRewardTypeStateListener,
        IMissionSmallFailRewardStateListener,
        IMissionMediumFailRewardStateListener,
        IExperienceStateListener,
        IRecoveryGameTimesStateListener
{
    public StringViews firstSurvivorTypeViews = new();
    public StringViews firstSurvivorWeaponViews = new();
    public BoolViews firstSurvivorActiveViews = new();
    /// <summary>
    /// Despite its name, this tells whether the survivor has recovery times, so it is true for one
    /// who came home hurt.
    /// </summary>
    public BoolViews firstSurviorKilledOnMissionViews = new();
    public FloatViews firstSurvivorExperienceBeforeMissionViews = new();
    public IntViews firstSurvivorLevelBeforeMissionViews = new();
    public IntViews firstSurvivorLevelViews = new();
    public BoolViews firstSurvivorRoseViews = new();
    public FloatViews firstSurvivorExperienceViews = new();
    public FloatViews firstSurvivorMaxExperienceViews = new();
    /// <summary>
    /// True when the survivor's account has no MaxExperience, as ShowReturned decides.
    /// </summary>
    public BoolViews firstSurvivorMaxLevelReachedViews = new();

    public StringViews secondSurvivorTypeViews = new();
    public StringViews secondSurvivorWeaponViews = new();
    public BoolViews secondSurvivorActiveViews = new();
    public BoolViews secondSurviorKilledOnMissionViews = new();
    public FloatViews secondSurvivorExperienceBeforeMissionViews = new();
    public IntViews secondSurvivorLevelBeforeMissionViews = new();
    public IntViews secondSurvivorLevelViews = new();
    public BoolViews secondSurvivorRoseViews = new();
    public FloatViews secondSurvivorExperienceViews = new();
    public FloatViews secondSurvivorMaxExperienceViews = new();
    public BoolViews secondSurvivorMaxLevelReachedViews = new();

    public IntViews difficultyViews = new();
    public FloatViews successChanceViews = new();
    public FloatViews experienceViews = new();
    public StringViews missionIdViews = new();
    public BoolViews missionSuccessViews = new();
    public StringViews rewardIdViews = new();
    public TriggerViews finishMissionResponseViews = new();
    public BoolViews missionFailedViews = new();
    public StringViews missionFailRewardTypeViews = new();
    public StringViews missionFailRewardIdViews = new();
    public StringViews rewardItemGroupViews = new();

    /// <summary>Whether some of the loot lies in a case, which can be opened.</summary>
    public BoolViews hasCasesViews = new();

    MissionId missionId;
    IListenerHandle? listener;
    IListenerHandle? firstSurvivorListener;
    IListenerHandle? secondSurvivorListener;
    /// <summary>
    /// Runs parallel to the party of the finish info, so a position here is the same position
    /// there. Members who could not be found keep the default id.
    /// </summary>
    CoreEntityId[] survivorEntityIds = [];
    /// <summary>
    /// Set when a case is asked for and polled by OnUpdate, which then confirms the result once.
    /// </summary>
    bool isOpeningCase;

    /// <summary>
    /// Bundles the views of one survivor so that the same code can fill either side. Many arguments
    /// share a type, so a swapped pair would still compile and show values in the wrong place. Keep
    /// the order of the record.
    /// </summary>
    SurvivorViews First =>
        new(
            firstSurvivorTypeViews,
            firstSurvivorWeaponViews,
            firstSurvivorActiveViews,
            firstSurviorKilledOnMissionViews,
            firstSurvivorExperienceBeforeMissionViews,
            firstSurvivorLevelBeforeMissionViews,
            firstSurvivorLevelViews,
            firstSurvivorRoseViews,
            firstSurvivorExperienceViews,
            firstSurvivorMaxExperienceViews,
            firstSurvivorMaxLevelReachedViews
        );

    SurvivorViews Second =>
        new(
            secondSurvivorTypeViews,
            secondSurvivorWeaponViews,
            secondSurvivorActiveViews,
            secondSurviorKilledOnMissionViews,
            secondSurvivorExperienceBeforeMissionViews,
            secondSurvivorLevelBeforeMissionViews,
            secondSurvivorLevelViews,
            secondSurvivorRoseViews,
            secondSurvivorExperienceViews,
            secondSurvivorMaxExperienceViews,
            secondSurvivorMaxLevelReachedViews
        );

    /// <summary>
    /// Gives 0 when the balance has no entry for that level.
    /// </summary>
    public static float GetMaxExperienceForSurvivorLevel(TemplateId survivorTemplateId, int level) =>
        Meta.Balance.TryGetSurvivorLevel(survivorTemplateId, level)?.expNeededForLevelUp ?? 0;

    /// <summary>
    /// Sends the ids of the whole party, including members beyond the two that are shown.
    /// </summary>
    public void OnOkClick() => NewAction().AddConfirmMissionCompletedAction(missionId, survivorEntityIds);

    /// <summary>
    /// The case opens between this screen and the menu below it. As soon as it is there, the loot is taken and this
    /// screen closes.
    /// </summary>
    public void OpenLootCaseMenu()
    {
        // Set ahead of the test below, so that a press still leads to the confirmation in OnUpdate
        // when the case menu is already open.
        isOpeningCase = true;

        // After a second press the case would lie on itself.
        if (UI.IsLoot_Case_Menu || UI.Mission_CompletedEntity is not { } completed)
            return;

        Singletons.MenuService.OpenLoot_Case_Menu(asGlobalPopup: true);
        var lootCase = UI.Loot_Case_MenuEntity!;
        // Puts the case into the stack between two menus. If this screen lay on menu A, the case
        // now lies on A and this screen on the case. The old lower entry must be read before the
        // replacement below overwrites it. Without such an entry, only the link from this screen
        // to the case is made.
        if (completed.HasUIMenuStackDependency)
            lootCase.AddUIMenuStackDependency(completed.UIMenuStackDependency.LowerStackEntry);
        completed.ReplaceUIMenuStackDependency(lootCase.id);
    }

    public void ActiveMissionChanged(GameTime newStartTime, GameTime newEndTime, float newSuccessChance) =>
        successChanceViews.Value = newSuccessChance;

    public void ActiveMissionRemoved() { }

    public void AvailableMissionChanged(
        GameTime newDuration,
        bool newEndOfDayFinish,
        Costs newStartCosts,
        GameTime newAvailableUntil,
        MissionDifficultyType newDifficultyType,
        float newSuccessChanceBase,
        float newSuccessChanceForAdditionalSurvivor,
        float newSuccessChanceForFirstSurvivor,
        float newFirstSurvivorLevelBonusChance,
        float newSecondSurvivorLevelBonusChance,
        float newIntelligenceStatBonusChance
    ) => difficultyViews.Value = (int)newDifficultyType;

    public void AvailableMissionRemoved() { }

    public void MissionRewardChanged(string[] newRewardIds) => rewardIdViews.Value = newRewardIds.FirstOrDefault();

    public void MissionRewardRemoved() { }

    public void IsMissionSuccessfulChanged(bool newValue) => missionSuccessViews.Value = newValue;

    public void IsMissionFailedChanged(bool newValue) => missionFailedViews.Value = newValue;

    public void ExperienceGainChanged(float newValue) => experienceViews.Value = newValue;

    public void ExperienceGainRemoved() { }

    public void MissionFailRewardTypeChanged(MissionFailRewardType newValue)
    {
        missionFailRewardTypeViews.Value = newValue.ToString();
        // The reward ids sit in a different component for each type, so the matching listener is
        // chosen only once the type is known. Types other than Medium and Small add no listener,
        // and the reward view keeps its value.
        if (listener is null || Core.TryGetEntityWithMission(missionId) is not { } mission)
            return;

        if (newValue == MissionFailRewardType.Medium)
            listener.ReplaceMissionMediumFailRewardStateListener(mission.id, this);
        else if (newValue == MissionFailRewardType.Small)
            listener.ReplaceMissionSmallFailRewardStateListener(mission.id, this);
    }

    public void MissionFailRewardTypeRemoved() { }

    public void MissionSmallFailRewardChanged(string[] newRewardIds) =>
        missionFailRewardIdViews.Value = newRewardIds.FirstOrDefault();

    public void MissionSmallFailRewardRemoved() { }

    public void MissionMediumFailRewardChanged(string[] newRewardIds) =>
        missionFailRewardIdViews.Value = newRewardIds.FirstOrDefault();

    public void MissionMediumFailRewardRemoved() { }

    // The screen may stand before the mission's experience has reached the survivors.
    public void ExperienceChanged(float newValue) => ShowReturned();

    public void ExperienceRemoved() { }

    /// <summary>
    /// The times themselves are not used. ShowReturned asks the account whether it has any.
    /// </summary>
    public void RecoveryGameTimesChanged(GameTime newStartRecoveryGameTime, GameTime newEndRecoveryGameTime) =>
        ShowReturned();

    public void RecoveryGameTimesRemoved() { }

    protected override void OnEnable()
    {
        // Cleared before the checks, so that a missing info or mission leaves an empty screen and
        // not the last result.
        Views.ClearAllOf(this);
        if (
            Singletons.ClientContext is null
            || UI.FinishMissionInfoEntity is not { } info
            || Core.TryGetEntityWithMission(info.FinishMissionInfo.MissionId) is not { } mission
        )
            return;

        // Needed before Follow, because the handler for the fail reward type looks the mission up
        // by this field.
        missionId = info.FinishMissionInfo.MissionId;
        Follow(mission);
        if (mission is { HasActiveMission: true, HasAvailableMission: true, HasMissionReward: true })
            missionIdViews.Value = mission.Mission.MissionTemplateId.value;
        ShowSurvivors(info.FinishMissionInfo.SurvivorMissionInfos);
        var loots = info.HasFinishedMissionRewardInfo ? info.FinishedMissionRewardInfo.Loots : [];
        // Only the first bag of the first loot gives the item group. If that loot has no bags, the
        // view stays cleared, even when a later loot has some.
        if (loots is [{ rewardBags: [var bag, ..] }, ..])
            rewardItemGroupViews.Value = bag.itemId.group.ToString();
        // One loot that is not buy pop-up data is enough. Without loot this is false.
        hasCasesViews.Value = loots.Any(loot => !Singletons.RewardService.IsBuyPopupRewardData(loot));
        // Fired last, when the views above have been filled for whatever reacts to it.
        finishMissionResponseViews.Trigger();
    }

    protected override void OnUpdate()
    {
        // Waits while the case entity exists but has no menu reference yet. A missing entity does
        // not hold it up, so the result is then confirmed at once.
        if (!isOpeningCase || UI.Loot_Case_MenuEntity is { HasUIMenuReference: false })
            return;

        // Reset before confirming, or the next update would send the confirmation again.
        isOpeningCase = false;
        OnOkClick();
    }

    protected override void OnDisable()
    {
        isOpeningCase = false;
        ListenerHandles.Return(ref listener);
        ListenerHandles.Return(ref firstSurvivorListener);
        ListenerHandles.Return(ref secondSurvivorListener);
        // Inactive survivors are skipped by ShowReturned. The other views keep their values until
        // OnEnable clears them all.
        Views.Clear(firstSurvivorActiveViews, secondSurvivorActiveViews);
        (missionId, survivorEntityIds) = (MissionId.Empty, []);
    }

    void Follow(CoreEntity mission)
    {
        var handle = ListenerHandles.Take(ref listener);
        handle.AddActiveMissionStateListener(mission.id, this);
        handle.AddAvailableMissionStateListener(mission.id, this);
        handle.AddExperienceGainStateListener(mission.id, this);
        handle.AddMissionRewardStateListener(mission.id, this);
        handle.AddMissionSuccessfulStateListener(mission.id, this);
        handle.AddMissionFailedStateListener(mission.id, this);
        handle.AddMissionFailRewardTypeStateListener(mission.id, this);
    }

    void ShowSurvivors(SurvivorMissionInfo[] party)
    {
        // Sized for the whole party at the start, so that a member who is skipped does not shift
        // the ids of those after him.
        survivorEntityIds = new CoreEntityId[party.Length];
        foreach (var (index, before) in party.Index())
        {
            if (
                Core.TryGetEntityWithSurvivor(before.SurvivorId) is not { } survivor
                || Meta.AccountOf(survivor) is not { } account
            )
                continue;

            survivorEntityIds[index] = survivor.id;
            // The id is stored before this test on purpose: in a party of three, the third has no
            // views but is still part of the confirmation.
            if (index > 1)
                continue;

            var views = index == 0 ? First : Second;
            views.Type.Value = account.SurvivorTemplate.TemplateId.value;
            // A survivor with no weapon equipped is shown with the default weapon of his template.
            views.Weapon.Value = Meta.TryGetEntityWithEquippedBy(account.id)?.WeaponTemplate.Value.value
                ?? Meta.Balance.GetSurvivor(account.SurvivorTemplate.TemplateId).meta.defaultWeaponTemplateId;
            views.IsActive.Value = true;
            views.ExperienceBefore.Value = before.ExperienceBeforeFinishMission;
            views.LevelBefore.Value = before.LevelBeforeFinishMission;
            // Each side has a handle of its own, since the same two listeners are added for two
            // different accounts.
            var handle = ListenerHandles.Take(ref index == 0 ? ref firstSurvivorListener : ref secondSurvivorListener);
            handle.AddRecoveryGameTimesStateListener(account.id, this);
            handle.AddExperienceStateListener(account.id, this);
        }
        // Shows the present state at once, without waiting for a change. It has to follow the
        // loop, which sets the active flags and the earlier levels that it reads.
        ShowReturned();
    }

    void ShowReturned()
    {
        // The change handlers are not told whose account changed, so both sides are read again
        // each time.
        foreach (var (index, id) in survivorEntityIds.Take(2).Index())
        {
            var views = index == 0 ? First : Second;
            // A survivor who is no longer active or has no account is passed over, and his side
            // keeps what it last showed.
            if (
                !views.IsActive.Value
                || Core.TryGetEntityWithId(id) is not { HasActiveSurvivor: true } survivor
                || Meta.AccountOf(survivor) is not { } account
            )
                continue;

            views.IsHurt.Value = account.HasRecoveryGameTimes;
            views.Level.Value = account.Level.Value;
            // With level 3 before the mission, a present level of 4 counts as risen and 3 does
            // not.
            views.HasRisen.Value = account.Level.Value > views.LevelBefore.Value;
            views.Experience.Value = account.Experience.Value;
            // An account without MaxExperience is taken to be at the level cap, and its maximum is
            // then shown as 0.
            views.IsAtLevelCap.Value = !account.HasMaxExperience;
            views.MaxExperience.Value = account.HasMaxExperience ? account.MaxExperience.Value : 0;
        }
    }

    /// <summary>
    /// Names the views of one side by what ShowSurvivors and ShowReturned put in them. It holds
    /// references only, so writing through a fresh copy reaches the public fields.
    /// </summary>
    readonly record struct SurvivorViews(
        StringViews Type,
        StringViews Weapon,
        BoolViews IsActive,
        BoolViews IsHurt,
        FloatViews ExperienceBefore,
        IntViews LevelBefore,
        IntViews Level,
        BoolViews HasRisen,
        FloatViews Experience,
        FloatViews MaxExperience,
        BoolViews IsAtLevelCap
    );
}
