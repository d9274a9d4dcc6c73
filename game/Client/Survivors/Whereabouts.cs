using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Where the player will find somebody whom he hasn't met yet.</summary>
static class Whereabouts
{
    public static string Describe(TemplateId survivor) =>
        Meta.Balance.GetSurvivor(survivor).meta.isMercenary ? Localization.Translate("Label_Met_ForHire")
        : FindNight(survivor) is { } night ? Localization.Format("Label_Met_AfterNight", night + 1)
        : Localization.Translate("Label_Met_InChests");

    /// <summary>The night that is still to be won, and whose first win brings this person.</summary>
    static int? FindNight(TemplateId survivor)
    {
        for (var day = Core.Date.Day; Meta.Balance.TryGetNightByDayNumber(day) is { } night; day++)
        {
            if (night.difficulties[0].firstTimeRewardLootIds.Any(reward => Brings(reward, survivor)))
                return day;
        }
        return null;
    }

    static bool Brings(TemplateId reward, TemplateId survivor) =>
        Meta.Balance.GetReward(reward) is { type: RewardBalanceValues.Type.RewardBags } prize
        && prize.rewardBagTemplateIds.Any(bag => Meta.Balance.GetRewardBag(bag).itemId.templateId == survivor.value);
}
