/*
 * Keeps two records in step: the offers that run now, in the player's account, and a history for
 * each promotion, in the private record. An update first clears expired offers and then starts due
 * ones by priority until the limit on parallel offers is reached. Whether one is due depends on
 * its history, its cooldown and the player's progress. A purchase ends the offer early and is
 * counted in the history, which can keep it from coming back.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Offers for a short time. They begin when a player logs in or has survived a night.</summary>
static class Promotions
{
    const int Hour = 3600;

    extension(PlayerScope scope)
    {
        /// <summary>Ends what is over, and starts what is due. What has started is returned.</summary>
        public List<ActivePromotionConfig> UpdatePromotions(PromotionUpdateEvent occasion)
        {
            // Expired offers go first, because they would otherwise take up places under the limit
            // below and keep their own promotion from starting again. The loop walks a copy, as it
            // removes entries from the dictionary itself.
            var running = scope.Player.promotion.promotions;
            foreach (var (templateId, promotion) in running.ToList())
                if (!scope.IsDuring(promotion.startUtcSeconds, promotion.endUtcSeconds))
                    running.Remove(templateId);

            List<ActivePromotionConfig> started = [];
            var due = scope
                .Balance.GetAllJSONIds()
                .Where(id => id.StartsWith("json/promotions/", StringComparison.Ordinal))
                .Select(id => (Id: new TemplateId(id), Values: scope.Balance.GetPromotion(new(id))))
                .Where(promotion => promotion.Values.updateEvents.Contains(occasion))
                .OrderByDescending(promotion => promotion.Values.priority);
            // The highest priority comes first, so when places are short the lower ones wait for a
            // later update. With a limit of 3 and 2 offers running, one more starts and the loop
            // then stops.
            foreach (var (templateId, values) in due)
            {
                if (running.Count >= scope.Balance.GetMisc().maxParallelPromotions)
                    break;
                if (running.ContainsKey(templateId) || !scope.IsDue(templateId, values))
                    continue;

                // The entry exists by now, since IsDue adds a missing one before it answers.
                // Calling this without that check could throw for a promotion the player has never
                // had.
                var history = scope.Private.promotions[templateId];
                history.started++;
                history.startUtcSeconds = scope.UtcSeconds;
                history.endUtcSeconds = scope.UtcSeconds + (long)(values.durationHours * Hour);
                // The count of starts sets repeated runs apart: the second run of
                // json/promotions/X gets the id X-2. The same object goes into the account and
                // into the returned list.
                started.Add(
                    running[templateId] = new()
                    {
                        id = $"{Path.GetFileName(templateId.value)}-{history.started}",
                        templateId = templateId,
                        startUtcSeconds = history.startUtcSeconds,
                        endUtcSeconds = history.endUtcSeconds,
                        virtualGoodTemplateId = values.defaultVirtualGoodId,
                        rewardType = values.rewardType,
                        priority = values.priority,
                    }
                );
            }
            return started;
        }

        /// <summary>The running offer that sells this good for money.</summary>
        public TemplateId? PromotionOf(TemplateId good) =>
            scope
                .Player.promotion.promotions.Values.FirstOrDefault(running =>
                    running.rewardType == PromotionRewardType.VirtualGood && running.virtualGoodTemplateId == good
                )
                ?.templateId;

        // Adds an empty history for a promotion seen for the first time, even if the answer is no.
        // After a first run, the cooldown is added to the end of the last one: a start at 1000, an
        // end at 4600 and a cooldown of 600 block it until about 5200. The requirements of all
        // phases must hold together, with min and max included; a phase without any is met.
        bool IsDue(TemplateId templateId, PromotionBalanceValues values)
        {
            if (!scope.Private.promotions.TryGetValue(templateId, out var history))
                scope.Private.promotions[templateId] = history = new();

            // What is paid in money is only offered where there is a store.
            return (scope.Server.Settings.HasStore || values.rewardType == PromotionRewardType.ShopItem)
                && history.started < values.maxTriggerCount
                && history.bought < values.maxPurchaseCount
                && (
                    history.started == 0
                    || !scope.IsDuring(history.startUtcSeconds, history.endUtcSeconds + values.cooldownInSeconds)
                )
                && values.phases.triggerPhases.All(phase =>
                    phase.requirement.requirements.All(need =>
                        scope.Counts(need.type) is { } count && count >= need.min && count <= need.max
                    )
                );
        }

        /// <summary>
        /// The player's value for a requirement; null for what the server doesn't count, which is never met.
        /// </summary>
        long? Counts(RequirementType type) =>
            type switch
            {
                RequirementType.PlayerLevel => scope.Player.level.level,
                RequirementType.Day => scope.Day.number,
                RequirementType.DateTimeUtcSeconds => scope.UtcSeconds,
                RequirementType.Gold => scope.Player.currency.gold,
                RequirementType.Gem => scope.Player.currency.gem,
                RequirementType.MaxVillageWorker => scope.Village.workers.maxWorkers,
                _ => null,
            };
    }

    extension(CallContext call)
    {
        // The history keeps the planned end, so an early purchase doesn't bring the cooldown
        // forward. The client is answered even if the offer was no longer running.
        public void EndBoughtPromotion(TemplateId templateId)
        {
            call.Player.promotion.promotions.Remove(templateId);
            if (call.Private.promotions.TryGetValue(templateId, out var history))
                history.bought++;
            call.Reply.Add(new PromotionPurchasedResponse { templateId = templateId });
        }
    }
}

/// <summary>How often a promotion has been offered to the player, and bought, and when it last ran.</summary>
sealed class PromotionHistory
{
    /// <summary>
    /// Held against maxTriggerCount, and also part of the offer's id. While it is 0, the two times
    /// below mean nothing and no cooldown applies.
    /// </summary>
    public int started;
    public int bought;
    public long startUtcSeconds;
    public long endUtcSeconds;
}
