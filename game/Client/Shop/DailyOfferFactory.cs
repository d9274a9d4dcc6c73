namespace Wrenfield.Dunmarrow.Diorama;

public interface IDailyOfferFactory
{
    /// <summary>Puts today's offer of a slot, counted from 0, into the sale.</summary>
    UIEntity SetDailyOffer(int slotNumber);
}

public sealed class DailyOfferFactory(UIContext ui, MetaContext meta, IUtcTimeService time, IRewardService rewards)
    : IDailyOfferFactory
{
    public UIEntity SetDailyOffer(int slotNumber)
    {
        // The sale's first place belongs to the reward for coming back, so the offers begin at the second.
        if (ui.TryGetEntityWithDailyOfferSlot(slotNumber + 1) is not { } entry)
            (entry = ui.CreateEntity()).AddDailyOfferSlot(slotNumber + 1);

        var slot = meta.Balance.GetDailyOfferSlotByNumber(slotNumber);
        var day = DailyOfferRules.GetDay(slot, time.NowInSeconds);
        var offer = DailyOfferRules.Find(slotNumber, day, rewards.Buyer);
        var start = slot.startUtcSeconds + slot.intervalUtcSeconds * day;
        entry.ReplaceDailyOffer(offer.RewardId, offer.Price, offer.Index);
        entry.ReplaceDailyOfferDay(day, start, start + slot.intervalUtcSeconds - 1);
        entry.ReplaceShopMenuSubCategory(slot.subCategory);
        entry.ReplaceShopMenuItemTemplateId(offer.RewardId);
        return entry;
    }
}

public sealed partial class ClientServices
{
    public IDailyOfferFactory DailyOfferFactory =>
        field ??= new DailyOfferFactory(UIContext, MetaContext, UtcTimeService, RewardService);
}
