/*
 * Copies the offer of one mission entity into views: template, first reward, difficulty, duration
 * and whether it ends with the day. InitializeListener registers for three components of the
 * entity, and each change handler writes its own views. The removal handlers leave the views
 * alone, so the values last until CleanUp clears them.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a mission offers. It keeps showing that while the mission is under way.</summary>
public sealed class CoreEntityIdAvailableMissionView
    : CoreEntityStateView,
        IMissionStateListener,
        IMissionRewardStateListener,
        IAvailableMissionStateListener
{
    public StringViews missionTemplateId = new();
    public StringViews rewardId = new();
    public IntViews difficulty = new();
    public IntViews duration = new();
    public BoolViews endOfDayFinish = new();

    public void MissionChanged(MissionId newMissionId, TemplateId newMissionTemplateId, TemplateId newDifficulty) =>
        missionTemplateId.Value = newMissionTemplateId.value;

    public void MissionRemoved() { }

    /// <summary>
    /// Shows the first reward only. An empty array gives null.
    /// </summary>
    public void MissionRewardChanged(string[] newRewardIds) => rewardId.Value = newRewardIds.FirstOrDefault();

    public void MissionRewardRemoved() { }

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
        difficulty.Value = (int)newDifficultyType;
        duration.Value = newDuration.seconds;
        endOfDayFinish.Value = newEndOfDayFinish;
    }

    /// <summary>
    /// Must stay empty. Clearing the views here would blank the offer as soon as the component is
    /// taken off the entity, although the view is meant to go on showing it.
    /// </summary>
    public void AvailableMissionRemoved() { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddMissionStateListener(identifier, this);
        listener.AddMissionRewardStateListener(identifier, this);
        listener.AddAvailableMissionStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // The one place where old values go, since no removal handler clears them.
        Views.Clear(missionTemplateId, rewardId, difficulty, duration, endOfDayFinish);
    }
}
