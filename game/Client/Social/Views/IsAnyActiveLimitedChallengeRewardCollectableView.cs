/*
 * Works out a single flag: whether some step of the limited challenge has a reward waiting at the
 * player's score and gold pass. Both listeners are of the "any" kind, so they are added without an
 * entity id. The player's config supplies the challenge, score and pass, which are stored; changes
 * to rewards only cause the flag to be computed again from them.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether a reward of the challenge waits to be collected.</summary>
public sealed class IsAnyActiveLimitedChallengeRewardCollectableView
    : UIListenerBaseBehaviour,
        IActiveLimitedChallengePlayerConfigAnyStateListener,
        IActiveLimitedChallengeRewardAnyStateListener
{
    public BoolViews IsAnyRewardCollectable = new();

    /// <summary>
    /// These three come from the last player config. They are kept because the reward callbacks
    /// bring no score and no pass to compute with.
    /// </summary>
    MetaEntityId limitedChallengeId;
    int score;
    bool hasGoldpass;

    public void UpdateViews() =>
        IsAnyRewardCollectable.Value = ChallengeSteps
            .Of(limitedChallengeId)
            .Any(step => step.Waiting(score, hasGoldpass) is not null);

    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    )
    {
        (limitedChallengeId, score, hasGoldpass) = (entityId, newScore, newHasGoldpassBought);
        // Must follow the assignment above, as UpdateViews reads the stored fields and takes no
        // arguments.
        UpdateViews();
    }

    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId) => CleanUp();

    /// <summary>
    /// The arguments are not needed: collecting one reward may still leave another waiting, so all
    /// steps are looked at again.
    /// </summary>
    public void ActiveLimitedChallengeRewardChanged(
        MetaEntityId entityId,
        MetaEntityId newActiveLimitedChallengeEntityId,
        int newChallengeRewardIndex,
        LimitedChallengeReward newReward,
        LimitedChallengeGoldpassFlag newIsCollected
    ) => UpdateViews();

    public void ActiveLimitedChallengeRewardRemoved(MetaEntityId entityId) => UpdateViews();

    public override void CleanUp()
    {
        IsAnyRewardCollectable.Clear();
        (limitedChallengeId, score, hasGoldpass) = (MetaEntityId.Empty, 0, false);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddActiveLimitedChallengePlayerConfigAnyStateListener(this);
        listener.AddActiveLimitedChallengeRewardAnyStateListener(this);
    }
}
