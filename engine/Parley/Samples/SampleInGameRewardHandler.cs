using System.Collections;

namespace Parley;

/// <summary>
/// Shows the rewards that the game owes for redeemed prizes, one after the other, and claims each until the backend has
/// confirmed it, also after a restart. To give the player the goods is left to the game.
/// </summary>
public class SampleInGameRewardHandler : DioramaBehaviour
{
    const float RetrySeconds = 120;

    readonly Queue<RewardQueueItem> _rewardQueue = new();
    readonly SamplePendingClaimCache _cache = new();

    [SceneField]
    ParleyInGameRewardPopup _rewardPopup { get; set; } = null!;

    public virtual void NotifyReward(string userId, ParleyInGameRewardData reward)
    {
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(reward);
        _rewardQueue.Enqueue(new(userId, reward));
        Log.Info($"{reward.campaignName} - {reward.currencyAmount} {reward.currency?.name} queued.");
    }

    protected override void OnStart()
    {
        _cache.Init(Path.Combine(EngineApplication.DataFolder, "ParleyPendingClaims.idb"));
        foreach (var (userId, campaignIds) in _cache.PendingClaimsByUserId!)
        {
            if (campaignIds.Count > 0)
                Claim(userId, [.. campaignIds]);
        }
    }

    protected override void OnUpdate()
    {
        if (ParleyPopups.IsAPopupActive() || !_rewardQueue.TryDequeue(out var next))
            return;
        if (next is not { UserId: { } userId, Reward.campaignId: { } campaignId })
        {
            Log.Warning("Missing reward data.");
            return;
        }
        if (_cache.PendingClaimsByUserId!.GetValueOrDefault(userId)?.Contains(campaignId) == true)
            return;
        _rewardPopup.Show(next.Reward);
        _cache.AddPendingClaims(userId, [campaignId]);
        Claim(userId, [campaignId]);
    }

    // What is confirmed is only what was sent: other rewards may have become pending meanwhile.
    void Claim(string? userId, IEnumerable<string>? campaignIds) =>
        ParleyConnect.instance?.ClaimInGameRewards(userId, campaignIds, OnClaimInGameRewardsCompleted);

    void OnClaimInGameRewardsCompleted(
        string? userId,
        IEnumerable<string>? campaignIds,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        if (IsDestroyed)
            return;
        if (responseCode == ParleyConnectResponseCode.ENetworkError)
            StartRoutine(ClaimLater(userId, campaignIds));
        else if (responseCode == ParleyConnectResponseCode.IOk)
            _cache.RemovePendingClaims(userId, campaignIds);
        else
            Log.Error(message ?? "");
    }

    IEnumerator ClaimLater(string? userId, IEnumerable<string>? campaignIds)
    {
        yield return Wait.UnscaledSeconds(RetrySeconds);
        Claim(userId, campaignIds);
    }

    readonly record struct RewardQueueItem(string UserId, ParleyInGameRewardData Reward);
}
