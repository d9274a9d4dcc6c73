namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What a subscription brings while it runs: a membership, with its boosts and its mercenary.</summary>
static class Subscriptions
{
    /// <summary>The test store's subscriptions last this long, and are renewed once.</summary>
    public const int TestPeriodSeconds = 7 * 24 * 3600;

    /// <summary>So long after the paid time a store may still send the receipt of the next payment.</summary>
    const int RenewalSeconds = 7 * 24 * 3600;

    /// <summary>Accounts keep product ids without dots.</summary>
    public static string KeyOf(string productId) => productId.Replace('.', '_');

    extension(PlayerScope scope)
    {
        public SubscriptionEventType Subscribe(string productId, TemplateId membership, long endUtcSeconds)
        {
            var (key, now) = (KeyOf(productId), scope.UtcSeconds);
            var old = scope.Player.subscriptions.GetValueOrDefault(key);
            if (old?.subscriptionEndUtcSeconds >= endUtcSeconds)
                return SubscriptionEventType.StillRunning;

            var start = old?.subscriptionStartUtcSeconds ?? now;
            scope.Player.subscriptions[key] = new()
            {
                subscriptionStartUtcSeconds = start,
                subscriptionEndUtcSeconds = endUtcSeconds,
                rewardId = membership,
            };
            scope.Player.memberships[membership] = new()
            {
                membershipStartUtcSeconds = start,
                membershipEndUtcSeconds = endUtcSeconds,
                lastRewardsClaimedUtcSeconds = scope
                    .Player.memberships.GetValueOrDefault(membership)
                    ?.lastRewardsClaimedUtcSeconds
                    ?? 0,
            };
            var boosts = (scope.Player.experienceBoost ??= new()).experienceBoostTemplateIds ??= [];
            boosts.AddRange(
                scope.Balance.BenefitsOf(membership, MembershipValueType.ExperienceBoost).Except(boosts).ToArray()
            );
            return old is null ? SubscriptionEventType.Started : SubscriptionEventType.Refreshed;
        }

        /// <summary>Whether a survivor for hire comes with memberships alone, of which none runs.</summary>
        public bool IsForOtherMembers(TemplateId offer)
        {
            var bringing = scope
                .Balance.GetMembershipShop()
                .shopItems.Where(id => scope.Balance.BenefitsOf(id, MembershipValueType.Mercenary).Contains(offer))
                .ToArray();
            return bringing.Length > 0
                && !bringing.Any(id =>
                    scope.Player.memberships.GetValueOrDefault(id)?.membershipEndUtcSeconds > scope.UtcSeconds
                );
        }

        /// <summary>What memberships add to the reward of the day.</summary>
        public List<RewardData> GrantDailyBonuses()
        {
            List<RewardData> loots = [];
            foreach (var (id, membership) in scope.Player.memberships)
            {
                if (membership.membershipEndUtcSeconds <= scope.UtcSeconds)
                    continue;
                membership.lastRewardsClaimedUtcSeconds = scope.UtcSeconds;
                foreach (var bonus in scope.Balance.BenefitsOf(id, MembershipValueType.DailyLoginBonus))
                    loots.AddRange(scope.Grant(scope.Balance.GetDailyLoginBonus(bonus).meta.rewardTemplateId));
            }
            return loots;
        }

        /// <summary>Ends a subscription and returns when it ran out; null if there was none.</summary>
        public long? Unsubscribe(string productId)
        {
            if (!scope.Player.subscriptions.Remove(KeyOf(productId), out var ended))
                return null;

            scope.Player.memberships.Remove(ended.rewardId);
            foreach (var boost in scope.Balance.BenefitsOf(ended.rewardId, MembershipValueType.ExperienceBoost))
                scope.Player.experienceBoost?.experienceBoostTemplateIds.Remove(boost);
            foreach (var offer in scope.Balance.BenefitsOf(ended.rewardId, MembershipValueType.Mercenary))
                if (scope.Balance.TryGetDocument<MercenaryBalanceData>(offer) is { } mercenary)
                    scope.SendAway(mercenary.mercenary);
            return ended.subscriptionEndUtcSeconds;
        }

        /// <summary>Ends what has run out while the player was away and no store can renew.</summary>
        public void EndOldSubscriptions()
        {
            foreach (var (key, subscription) in scope.State.Account.Peek.subscriptions.ToArray())
                if (subscription.subscriptionEndUtcSeconds < scope.UtcSeconds && !scope.CanRenew(key, subscription))
                    scope.Unsubscribe(key);
        }

        bool CanRenew(string key, SubscriptionConfig subscription) =>
            (
                scope.Server.Settings.ReceiptVerifiers.Count > 0
                && scope.UtcSeconds < subscription.subscriptionEndUtcSeconds + RenewalSeconds
            ) || (scope.Server.Settings.HasTestStore && scope.UtcSeconds < scope.EndOfTestSubscription(key));

        /// <summary>
        /// When a subscription of the test store ends, after its only renewal; 0 if the store has sold none.
        /// </summary>
        public long EndOfTestSubscription(string key) =>
            scope.State.Private.Peek.testSubscriptions.TryGetValue(key, out var start)
                ? start + 2 * TestPeriodSeconds
                : 0;

        void SendAway(TemplateId mercenary)
        {
            foreach (var (id, _) in scope.Survivors.Where(entry => entry.Value.templateId == mercenary).ToArray())
            {
                scope.PauseJobOf(id, scope.Private.lastAcceptedTime);
                scope.Survivors.Remove(id);
            }

            // The mercenary is locked. An unlocked one could be called back into the village for nothing, but not be
            // hired again.
            scope.Player.survivor.survivors.GetValueOrDefault(mercenary)?.unlocked = false;
        }
    }
}
