/*
 * Pays out the step rewards of the limited challenge that runs now. The one call checks the
 * challenge, the step, the score and the wanted flags before it marks anything as taken, and
 * grants the loot last.
 */
namespace Wrenfield.Dunmarrow.GameServer;

static class ChallengeHandlers
{
    public static readonly CallFamily Calls = new() { CollectLimitedChallengeReward };

    /// <summary>Each step has a reward for all and one for those with a gold pass. Either can be taken once.</summary>
    public static void CollectLimitedChallengeReward(CallContext call)
    {
        var (index, wanted) = (
            call.Request.Get<int>("rewardIndex"),
            call.Request.Get<LimitedChallengeGoldpassFlag>("collectFlags")
        );
        if (call.RunningChallenge is not { } challenge)
            throw Refusal.OfferIsOver.Because("No challenge runs.");
        var (rewards, progress) = (
            call.Balance.GetLimitedChallenge(challenge.limitedChallengeTemplateId).rewards,
            call.Private.challenge.progress
        );
        // The bound comes from the player's own list of steps, and the same index then reads the
        // balance's rewards, so both must have the same steps.
        Refuse.Unless(index >= 0 && index < progress.collectedRewards.Length, Refusal.BadRequest, "rewardIndex");
        Refuse.Unless(
            progress.score >= rewards[index].scoreNeeded,
            Refusal.NotFinished,
            $"{progress.score} points are too few."
        );
        // A request is taken whole or refused whole. If Normal was taken before, asking for Normal
        // and Goldpass together leaves Normal in the overlap and is refused, while Goldpass alone
        // still passes if the pass was bought.
        Refuse.Unless(
            wanted is not LimitedChallengeGoldpassFlag.None
                && (progress.collectedRewards[index] & wanted) == LimitedChallengeGoldpassFlag.None
                && (progress.hasGoldpassBought || !wanted.HasFlag(LimitedChallengeGoldpassFlag.Goldpass)),
            Refusal.NotAllowed,
            $"{wanted} of step {index} isn't there to be taken."
        );

        // The flags are added to those of earlier calls, so Normal today and Goldpass tomorrow end
        // as both.
        progress.collectedRewards[index] |= wanted;
        List<RewardData> loots = [];
        if (wanted.HasFlag(LimitedChallengeGoldpassFlag.Normal))
            loots.AddRange(call.Grant(rewards[index].rewardId));
        if (wanted.HasFlag(LimitedChallengeGoldpassFlag.Goldpass))
            loots.AddRange(call.Grant(rewards[index].goldPassRewardId));
        call.Reply.Add(new RewardResponse { loots = [.. loots] });
    }
}
