namespace Wrenfield.Dunmarrow.DMShared.Command;

static class LimitedChallenges
{
    /// <summary>A new challenge takes over the entity of the last one, and with it the entities of its rewards.</summary>
    public static void Activate(
        MetaContext meta,
        ActiveLimitedChallengeClientConfig config,
        LimitedChallengeClientConfig progress,
        IUtcTimeService time
    )
    {
        var challenge = meta.ActiveLimitedChallengeEntity ?? meta.CreateEntity();
        meta.ReplaceActiveLimitedChallenge(
            challenge,
            config.startTimeUtcMinutes,
            config.endTimeUtcMinutes,
            config.rewardIndex,
            config.limitedChallengeTemplateId
        );
        challenge.ReplaceStartEndRealTime(
            time.UTCMinutesToSeconds(config.startTimeUtcMinutes),
            time.UTCMinutesToSeconds(config.endTimeUtcMinutes)
        );
        meta.ReplaceActiveLimitedChallengePlayerConfig(challenge, progress.score, progress.hasGoldpassBought);
    }
}
