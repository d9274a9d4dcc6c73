/*
 * Keeps one mission's card in step with its entity. InitializeListener subscribes the card to
 * mission, energy, ad and clock changes; the callbacks write into the bound views and into a few
 * private fields that later callbacks and clicks read back. hasActiveMission and missionFinished
 * together pick what a tap does. The speed-up takes a longer path: the click goes to the ad-free
 * button, its responses start the film, and a watched film sends the action. CleanUp clears the
 * views so that the card can be bound again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The card of one mission. A tap prepares it, rushes it or collects what it has brought.</summary>
public sealed class MissionMenuItemUI
    : CoreEntityStateView,
        IMissionStateListener,
        IActiveMissionStateListener,
        IMissionFinishedStateListener,
        IAvailableMissionStateListener,
        IRemainingMissionTimeStateListener,
        IMissionRewardStateListener,
        IGameTimeContextStateListener,
        IEnergyMissionSpeedUpContextStateListener,
        IRewardAdReadyContextStateListener
{
    public GameTimeViews missionTimeViews = new();
    public IntViews missionAvailabilityViews = new();
    public IntViews minimumRewardCountViews = new();
    public IntViews maximumRewardCountViews = new();
    public BoolViews maximumRewardAvailableViews = new();
    public IntViews difficultyViews = new();
    public StringViews missionIdViews = new();
    public BoolViews activeMissionViews = new();
    public BoolViews finishedMissionViews = new();
    public BoolViews standardMissionTypeViews = new();
    public GameTimeViews remainingMissionTimeViews = new();
    public FloatViews remainingMissionProgressViews = new();
    public StringViews firstSurvivorTypeViews = new();
    public BoolViews firstSurvivorActiveViews = new();
    public StringViews secondSurvivorTypeViews = new();
    public BoolViews secondSurvivorActiveViews = new();
    public StringViews rewardIdViews = new();
    public BoolViews speedUpMissionAvailableViews = new();
    public BoolViews speedUpMissionEnabledViews = new();
    public CostsViews rushMissionCostViews = new();
    public TriggerViews finishMissionButtonClickedViews = new();
    public IntViews missionSpeedUpSeconds = new();
    public BoolViews endOfDayFinish = new();
    public AdFreeModeUnlockedButton requestNoAdsPurchasedButton = new();
    public IndicatorIdView IndicatorIdView = new();

    bool hasActiveMission;
    bool missionFinished;
    /// <summary>
    /// Set by ActiveMissionChanged and read by RemainingMissionTimeChanged, which is told only the
    /// time left and needs the whole length to work out the progress.
    /// </summary>
    GameTime missionDuration;
    GameTime availableUntil;
    int energyAmount;

    /// <summary>
    /// MissionChanged must set this before the survivor lookup in ActiveMissionChanged or the slot
    /// lookup in ShowAvailability can find this mission's data. MissionRemoved and
    /// InitializeListener put it back to Empty.
    /// </summary>
    [SceneIgnore]
    public MissionId MissionId { get; set; }

    public void OnClick()
    {
        // Finished is tested first because a finished mission can still have its active state, and
        // the tap would then rush it instead of collecting.
        if (missionFinished)
        {
            NewAction().AddFinishMissionAction(MissionId, Core.GameTime.Value, newIsRushMission: false);
            finishMissionButtonClickedViews.Trigger();
        }
        else if (hasActiveMission)
        {
            NewAction().AddRushMissionAction(MissionId);
        }
        else
        {
            // Preparation is opened by the entity's id, while the finish and rush actions take the
            // MissionId.
            NewAction().AddOpenMissionPreparationAction(RawValue);
        }
    }

    /// <summary>
    /// Nothing is sped up here. Once the button raises SuccessResponsesReceived,
    /// UpdateRequestNoAdsPurchased asks for the film.
    /// </summary>
    public void OnSpeedUpMissionClick()
    {
        Log.Info("[Ads] ShowRewardedAd to refill time skip");
        RewardedFilm.RecordOffer(nameof(AdRewardType.SpeedUpMission));
        requestNoAdsPurchasedButton.AdFreeModeUnlocked();
    }

    public void UpdateRequestNoAdsPurchased(IServerResponse[] responses) =>
        RewardedFilm.Play(
            responses,
            (watched, cancelled) =>
            {
                Log.Info("[Ads] Show speed up mission ad");
                Singletons.Advertisement.ShowSpeedupMissionAd(watched, cancelled);
            },
            WatchedAd,
            OnCanceled,
            noFilm: () =>
            {
                Log.Info("[Ads] Speed up mission no reward ad available");
                Singletons.MenuService.OpenNoAdAvailablePopup(asGlobalPopup: true);
            }
        );

    /// <summary>
    /// The speed-up action is sent from this callback alone, which ties it to a film reported as
    /// watched; OnCanceled just logs.
    /// </summary>
    public void WatchedAd()
    {
        Log.Info("[Ads] watched Ad for Speed Up Mission");
        NewAction().AddSpeedUpMissionAction(MissionId);
    }

    public void OnCanceled() => Log.Info("[Ads] Ad Watch for Speed Up Mission canceled");

    public void MissionChanged(MissionId newMissionId, TemplateId newMissionTemplateId, TemplateId newDifficulty)
    {
        MissionId = newMissionId;
        IndicatorIdView.IndicatorId = $"MissionIndicator{newMissionId.value}";
        var template = Meta.Balance.GetMission(newMissionTemplateId).meta;
        // Both ends of the range get the same count: a template with three loot ids shows 3 as
        // minimum and as maximum.
        minimumRewardCountViews.Value = maximumRewardCountViews.Value = template.rewardLootIds.Count;
        standardMissionTypeViews.Value = template.missionType != MissionType.Limited;
        missionIdViews.Value = newMissionTemplateId.value;
    }

    public void MissionRemoved()
    {
        MissionId = MissionId.Empty;
        IndicatorIdView.IndicatorId = "";
        minimumRewardCountViews.Value = maximumRewardCountViews.Value = 0;
        maximumRewardAvailableViews.Value = standardMissionTypeViews.Value = false;
        missionIdViews.Value = "";
    }

    public void ActiveMissionChanged(GameTime newStartTime, GameTime newEndTime, float newSuccessChance)
    {
        hasActiveMission = true;
        // The finished flag may have arrived before this callback, so it has a say here too.
        // IsMissionFinishedChanged applies the same rule from the other side, and the order of the
        // two does not matter.
        activeMissionViews.Value = !missionFinished;
        missionDuration = newEndTime - newStartTime;
        // Index 0 fills the first pair of views and any later index the second, so a third
        // survivor would overwrite the second.
        foreach (var (index, survivor) in Core.GetEntitiesWithOnMission(MissionId).Index())
        {
            var (type, active) =
                index == 0
                    ? (firstSurvivorTypeViews, firstSurvivorActiveViews)
                    : (secondSurvivorTypeViews, secondSurvivorActiveViews);
            // A survivor without an account entry gives a null type here, yet is still shown as
            // active.
            type.Value = Meta.AccountOf(survivor)?.SurvivorTemplate.TemplateId.value;
            active.Value = true;
        }
        missionSpeedUpSeconds.Value = MissionRules.GetSpeedUpSeconds(missionDuration, Meta.Balance.GetMissionSpeedUp());
    }

    public void ActiveMissionRemoved()
    {
        hasActiveMission = false;
        activeMissionViews.Value = false;
    }

    public void IsMissionFinishedChanged(bool newValue)
    {
        finishedMissionViews.Value = missionFinished = newValue;
        activeMissionViews.Value = hasActiveMission && !newValue;
    }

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
    )
    {
        missionTimeViews.Value = newDuration;
        availableUntil = newAvailableUntil;
        ShowAvailability();
        difficultyViews.Value = (int)newDifficultyType;
        endOfDayFinish.Value = newEndOfDayFinish;
    }

    public void AvailableMissionRemoved() { }

    public void GameTimeChanged(GameTime newValue) => ShowAvailability();

    public void GameTimeRemoved() { }

    public void RemainingMissionTimeChanged(GameTime newValue)
    {
        remainingMissionTimeViews.Value = newValue;
        // Progress is the share of time already passed: a length of 600 seconds with 150 left
        // gives 1 - 0.25 = 0.75. A length of zero, as before any active mission is known, shows 1
        // and avoids the division.
        remainingMissionProgressViews.Value = missionDuration > GameTime.Zero ? 1 - newValue / missionDuration : 1;
        rushMissionCostViews.Value = Singletons.CurrenciesAndResourcesService.GetRequiredCostForRushMission(
            newValue,
            GameTime.Zero,
            Meta
        );
    }

    public void RemainingMissionTimeRemoved() { }

    /// <summary>
    /// An empty array sets the id to null, and of several ids only the first is shown.
    /// </summary>
    public void MissionRewardChanged(string[] newRewardIds) => rewardIdViews.Value = newRewardIds.FirstOrDefault();

    public void MissionRewardRemoved() { }

    public void EnergyMissionSpeedUpChanged(EnergyConfig newValue)
    {
        energyAmount = newValue.amount;
        UpdateAdRewardReady();
    }

    public void EnergyMissionSpeedUpRemoved() => speedUpMissionAvailableViews.Clear();

    /// <summary>
    /// The new value itself is not read; the change only prompts a fresh look at
    /// RewardedFilm.IsOffered and the stored energy.
    /// </summary>
    public void IsRewardAdReadyChanged(bool newValue) => UpdateAdRewardReady();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        IndicatorIdView.Initialize(listener);
        MissionId = MissionId.Empty;
        hasActiveMission = false;
        // CleanUp takes this handler off again. If it stayed, a card bound twice would run it
        // twice for each response and ask for two films.
        requestNoAdsPurchasedButton.SuccessResponsesReceived += UpdateRequestNoAdsPurchased;
        listener.AddMissionStateListener(identifier, this);
        listener.AddActiveMissionStateListener(identifier, this);
        listener.AddMissionFinishedStateListener(identifier, this);
        listener.AddAvailableMissionStateListener(identifier, this);
        listener.AddRemainingMissionTimeStateListener(identifier, this);
        listener.AddMissionRewardStateListener(identifier, this);
        listener.AddGameTimeContextStateListener(this);
        listener.AddEnergyMissionSpeedUpContextStateListener(this);
        listener.AddRewardAdReadyContextStateListener(this);
        // Sets both speed-up views even if no energy change has come yet; energyAmount is then 0
        // and the speed-up shows as not available.
        UpdateAdRewardReady();
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        IndicatorIdView.CleanUp();
        // The list is kept by hand: a view field added to the class has to be added here as well,
        // or a reused card starts with the last mission's value.
        Views.Clear(
            missionTimeViews,
            missionAvailabilityViews,
            minimumRewardCountViews,
            maximumRewardCountViews,
            maximumRewardAvailableViews,
            difficultyViews,
            missionIdViews,
            activeMissionViews,
            finishedMissionViews,
            standardMissionTypeViews,
            remainingMissionTimeViews,
            remainingMissionProgressViews,
            firstSurvivorTypeViews,
            firstSurvivorActiveViews,
            secondSurvivorTypeViews,
            secondSurvivorActiveViews,
            rewardIdViews,
            speedUpMissionAvailableViews,
            speedUpMissionEnabledViews,
            rushMissionCostViews,
            finishMissionButtonClickedViews,
            missionSpeedUpSeconds,
            endOfDayFinish
        );
        (energyAmount, missionFinished) = (0, false);
        requestNoAdsPurchasedButton.SuccessResponsesReceived -= UpdateRequestNoAdsPurchased;
    }

    /// <summary>A slot replaces its offer when its own time is up, however long the mission could wait.</summary>
    void ShowAvailability()
    {
        // The earliest time wins. With an offer until second 900 and a slot that rolls at 600, end
        // is 600: at 540 the card shows 60 seconds, and at 650 it shows 0 rather than -50. Without
        // a slot the offer's own time stands.
        var end = Meta.GetEntitiesWithMissionSlot(MissionId)
            .Aggregate(availableUntil, (end, slot) => GameTime.ClampMax(end, slot.MissionSlot.NextRollGameTime));
        missionAvailabilityViews.Value = Math.Max((end - Core.GameTime.Value).seconds, 0);
    }

    // Without a service for films there is nothing to pay a speed-up with.
    void UpdateAdRewardReady()
    {
        var isEnabled = Meta.Balance.GetMissionSpeedUp().enabled && RewardedFilm.IsOffered;
        speedUpMissionEnabledViews.Value = isEnabled;
        // Enabled and available differ on purpose of display: with 0 charges the feature stays
        // enabled but not available, and one charge is enough to make it so.
        speedUpMissionAvailableViews.Value = isEnabled && energyAmount >= 1;
    }
}
