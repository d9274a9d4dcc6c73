/*
 * Shows how a night ended and its figures, and tells the views once when both the statistics and
 * the reward have arrived. The two come from separate listeners in either order, so each sets its
 * flag and calls TryShow, which acts only when both are set. Removed statistics take back the
 * flags and the lasting sign, which makes room for the next night.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The night's figures, and the moment when both they and the reward are there.</summary>
public sealed class FinishNightUIBehaviour
    : UIListenerBaseBehaviour,
        IWinContextStateListener,
        IDefeatContextStateListener,
        INightStatisticsContextStateListener,
        IRewardResponseCommandGroupEventListener
{
    public TriggerViews isWinViews = new();
    public TriggerViews isDefeatViews = new();
    public TriggerViews receivedRewardAndStatisticsViews = new();
    public BoolViews isReceivedRewardAndStatisticsViews = new();
    public IntViews killedUnitsDuringNightViews = new();
    public FloatViews gainedExperienceDuringNightViews = new();
    public IntViews playerLevelAtNightStartViews = new();
    public FloatViews playerExperienceAtNightStartViews = new();

    /// <summary>
    /// These two hold what has arrived and not yet been shown. If the reward comes first, hasReward
    /// waits as true until the statistics set the other.
    /// </summary>
    bool hasStatistics;
    bool hasReward;

    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) => isWinViews.Trigger();

    public void WinRemoved() { }

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) => isDefeatViews.Trigger();

    public void DefeatRemoved() { }

    public void NightStatisticsChanged(
        int newKilledUnitsDuringNight,
        float newGainedExperienceDuringNight,
        float newPlayerExperienceAtNightStart,
        int newPlayerLevelAtNightStart
    )
    {
        killedUnitsDuringNightViews.Value = newKilledUnitsDuringNight;
        gainedExperienceDuringNightViews.Value = newGainedExperienceDuringNight;
        playerExperienceAtNightStartViews.Value = newPlayerExperienceAtNightStart;
        playerLevelAtNightStartViews.Value = newPlayerLevelAtNightStart;
        hasStatistics = true;
        TryShow();
        // Runs with every change of the statistics, whether or not the reward is there yet.
        RewardedFilm.RecordOffer("FinishNight");
    }

    public void NightStatisticsRemoved()
    {
        isReceivedRewardAndStatisticsViews.Clear();
        // A reward still waiting is dropped as well, so it cannot pair up with the statistics of a
        // later night.
        hasStatistics = hasReward = false;
    }

    public void RewardResponseCommandAdded(CommandEntityId entityId, RewardResponseCommandComponent component)
    {
        hasReward = true;
        TryShow();
    }

    /// <summary>
    /// The end of the command does not take the reward back: the flag keeps it until the statistics
    /// arrive.
    /// </summary>
    public void RewardResponseCommandRemoved(CommandEntityId entityId, RewardResponseCommandComponent component) { }

    protected override void BeforeInitialize()
    {
        // Resets the flags and the lasting sign, which is why that view is missing from the list
        // below.
        NightStatisticsRemoved();
        Views.Clear(
            isWinViews,
            isDefeatViews,
            receivedRewardAndStatisticsViews,
            killedUnitsDuringNightViews,
            gainedExperienceDuringNightViews,
            playerLevelAtNightStartViews,
            playerExperienceAtNightStartViews
        );
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddWinContextStateListener(this);
        listener.AddNightStatisticsContextStateListener(this);
        listener.AddRewardResponseCommandGroupEventListener(this);
        listener.AddDefeatContextStateListener(this);
    }

    void TryShow()
    {
        if (!hasStatistics || !hasReward)
            return;
        // Both flags are used up here, so a second reward on its own triggers nothing; it takes a
        // new pair.
        hasStatistics = hasReward = false;
        receivedRewardAndStatisticsViews.Trigger();
        // The trigger marks the moment, while this value stays true until the statistics are
        // removed.
        isReceivedRewardAndStatisticsViews.Value = true;
    }
}
