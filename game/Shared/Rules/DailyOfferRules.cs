using System.Text;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What a slot of the daily sale offers on a day. It follows from the date alone, so client and server agree.</summary>
public static class DailyOfferRules
{
    /// <param name="RewardId">The reward of the slot, which may still be one with tiers.</param>
    /// <param name="Index">Which of its choices is on sale; null if it has none.</param>
    public readonly record struct Offer(TemplateId RewardId, int? Index, Costs Price);

    public static int GetDay(int offset, int interval, long now) =>
        interval == 0 ? 0 : (int)((now - offset) / interval);

    public static int GetDay(DailyOfferSlotBalanceValues slot, long now) =>
        GetDay(slot.startUtcSeconds, slot.intervalUtcSeconds, now);

    public static bool DoesRepetitiveOfferMatchDay(RepetitiveDailyOfferOverride repetitiveOffer, int day) =>
        day >= repetitiveOffer.offset
        && (
            repetitiveOffer.interval == 0
                ? day == repetitiveOffer.offset
                : (day - repetitiveOffer.offset) % repetitiveOffer.interval == 0
        );

    /// <summary>
    /// A number that is the same for the same text and value. Halves round up, so the two ends come up half as often.
    /// </summary>
    public static int GetRandomNumberBetween(string seed, int valueNumber, int min, int max)
    {
        var share = MurmurHash2.Hash(Encoding.ASCII.GetBytes(seed), (uint)valueNumber) * (1f / 4294967296f);
        var position = (max - min) * share;
        var whole = (int)position;
        return min + whole + (position - whole >= 0.5f ? 1 : 0);
    }

    public static Offer Find(int slotNumber, int day, RewardBuyer buyer)
    {
        var slot = buyer.Balance.GetDailyOfferSlotByNumber(slotNumber);
        var reward = buyer.Resolve(buyer.Balance.GetRewardData(RewardIdOn(slot, day)));
        int? index =
            reward.balanceValues.type == RewardBalanceValues.Type.IndexReward
                ? GetRandomNumberBetween($"{slot.seed}_{slotNumber}", day, 0, buyer.GetLength(reward) - 1)
                : null;
        return new(new(reward.id), index, buyer.GetCosts(reward, index));
    }

    static TemplateId RewardIdOn(DailyOfferSlotBalanceValues slot, int day)
    {
        var rewardId = slot.overrideDaySetups.TryGetValue(day, out var ofTheDay) ? ofTheDay : slot.rewardId;
        var repeated = slot.repetitiveOverrideSetups.FindLast(setup => DoesRepetitiveOfferMatchDay(setup, day));
        return repeated?.rewardId ?? rewardId;
    }
}
