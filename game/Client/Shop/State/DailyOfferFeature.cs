/*
 * Sets the offer of each slot at start, when the player's level arrives or changes, and when an
 * offer's day is over. The factory makes the offers, and the systems here decide when. Whether an
 * offer was bought is checked from both sides, on a new offer and on a new claim, so either may
 * arrive first. UI slot numbers start at 1, while the factory and the claims count from 0.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Keeps the sale's offers those of today, and marks those that were bought.</summary>
[Children(
    typeof(UpdateDailyOfferForNewBalanceValuesSystem),
    typeof(UpdateExpiredDailyOffersSystem),
    typeof(UpdateRedeemedForNewDailyOffersSystem),
    typeof(UpdateRedeemedForNewLastClaimedSlotOffersSystem),
    typeof(UpdateDailyOfferForNewPlayerLevelSystem)
)]
public sealed partial class DailyOfferFeature : Feature;

public sealed class UpdateDailyOfferForNewBalanceValuesSystem(MetaContext meta, IDailyOfferFactory factory)
    : IInitializeSystem
{
    public void Initialize()
    {
        // Offers need both the balance data and the player's level. If the level is still missing,
        // UpdateDailyOfferForNewPlayerLevelSystem sets them once it arrives.
        if (meta is { HasBalanceValuesProvider: true, LoadedPlayerEntity.HasLevel: true })
            DailyOffers.SetAll(meta, factory);
    }
}

public sealed class UpdateExpiredDailyOffersSystem(MetaContext meta, UIContext ui, IDailyOfferFactory factory)
    : RealtimeSecondsSystem(meta)
{
    readonly IGroup<UIEntity> offers = ui.GetGroup(DailyOffers.OnSale);

    /// <summary>
    /// An offer lasts through its end second: with an end of 100 it is kept at 100 and replaced at
    /// 101. Only its own slot is renewed, so slot number 3 passes index 2.
    /// </summary>
    protected override void ExecuteEverySecond(long currentUTCSeconds)
    {
        foreach (var offer in offers.GetEntities())
            if (offer.DailyOfferDay.UtcSecondsEnd < currentUTCSeconds)
                factory.SetDailyOffer(offer.DailyOfferSlot.SlotNumber - 1);
    }
}

public sealed class UpdateRedeemedForNewDailyOffersSystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, DailyOffers.OnSale)
{
    /// <summary>
    /// A claim counts only if its number equals the offer's day index. One from an earlier day
    /// leaves the new offer unredeemed.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity offer) =>
        offer.IsDailyOfferRedeemed =
            core.TryGetEntityWithLastClaimedOfferForSlot(offer.DailyOfferSlot.SlotNumber - 1) is { } claimed
            && claimed.LastClaimedOfferForSlot.LastClaimedOfferNumber == offer.DailyOfferDay.DayIndex;
}

public sealed class UpdateRedeemedForNewLastClaimedSlotOffersSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.LastClaimedOfferForSlot)
{
    protected override void ExecuteOnEach(CoreEntity slot)
    {
        var claimed = slot.LastClaimedOfferForSlot;
        // If the slot has no dated offer yet, nothing is marked, and the system above does it when
        // the offer appears.
        if (ui.TryGetEntityWithDailyOfferSlot(claimed.SlotIndex + 1) is { HasDailyOfferDay: true } offer)
            offer.IsDailyOfferRedeemed = claimed.LastClaimedOfferNumber == offer.DailyOfferDay.DayIndex;
    }
}

public sealed class UpdateDailyOfferForNewPlayerLevelSystem(MetaContext meta, IDailyOfferFactory factory)
    : MetaAddedSystem(meta, MetaMatcher.Level)
{
    protected override void ExecuteOnEach(MetaEntity entity)
    {
        // Other entities can have a level too, and theirs must not renew the offers.
        if (entity.IsLoadedPlayer)
            DailyOffers.SetAll(Meta, factory);
    }
}

static class DailyOffers
{
    public static IMatcher<UIEntity> OnSale { get; } =
        UIMatcher.AllOf(UIMatcher.DailyOffer, UIMatcher.DailyOfferSlot, UIMatcher.DailyOfferDay);

    public static void SetAll(MetaContext meta, IDailyOfferFactory factory)
    {
        for (var slot = 0; slot < meta.Balance.GetDailyOffers().slotTemplateIds.Length; slot++)
            factory.SetDailyOffer(slot);
    }
}
