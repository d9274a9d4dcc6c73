/*
 * Sends shop purchases, reward claims and subscription choices to the server. The messages carry
 * only ids and choices and take no callbacks, so nothing here tells the caller how a request
 * ended. Those for buying, and the claim of the daily login reward, set ValidateEconomy; the other
 * claims and the subscription messages keep the base class's setting.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The day goes along with the slot, because the index alone doesn't say which day's offer the
/// player chose.
/// </summary>
public sealed class BuyDailyOfferMessage(IClient client, int slotIndex, int dailyOfferDayNumber)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override bool ValidateEconomy => true;
    protected override RequestParameters Parameters =>
        [("slotIndex", slotIndex), ("dailyOfferDayNumber", dailyOfferDayNumber)];
}

public sealed class BuyGoldPackageMessage(IClient client, TemplateId goldPackageTemplateId)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override bool ValidateEconomy => true;
    protected override RequestParameters Parameters => [("goldPackageTemplateId", goldPackageTemplateId)];
}

public sealed class BuyMercenaryMessage(IClient client, TemplateId mercenaryTemplateId)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override bool ValidateEconomy => true;
    protected override RequestParameters Parameters => [("mercenaryTemplateId", mercenaryTemplateId)];
}

public sealed class BuyPromotionMessage(IClient client, string promotionId) : NakamaTypeNamedLogEventMessage(client)
{
    protected override bool ValidateEconomy => true;
    protected override RequestParameters Parameters => [("promotionId", promotionId)];
}

/// <summary>
/// The class name says case, but the key sent is "shopLootCrateId".
/// </summary>
public sealed class BuyShopLootCaseMessage(IClient client, TemplateId shopLootCrateId)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override bool ValidateEconomy => true;
    protected override RequestParameters Parameters => [("shopLootCrateId", shopLootCrateId)];
}

/// <summary>
/// Sends no day and no amount, so the server has to work out which reward is due.
/// </summary>
public sealed class ClaimDailyLoginRewardMessage(IClient client) : NakamaTypeNamedLogEventMessage(client)
{
    protected override bool ValidateEconomy => true;
}

public sealed class ClaimPlayerLevelRewardMessage(IClient client, int level) : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("level", level)];
}

public sealed class ClaimAdRewardMessage(IClient client) : NakamaTypeNamedLogEventMessage(client);

public sealed class EndSubscriptionsMessage(IClient client, string[] ids) : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("ids", ids)];
}

/// <summary>
/// Carries both answers: a refusal is sent too, as a flag that isn't set.
/// </summary>
public sealed class SwitchSubscriptionMessage(IClient client, bool acceptSubscriptionSwitch)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("acceptSubscriptionSwitch", Flag(acceptSubscriptionSwitch))];
}
