using Parley;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Has the game server give the player a quest for each campaign that the publisher runs.</summary>
static class CampaignQuests
{
    /// <summary>Asks which campaigns run. Quests of new ones arrive a moment later.</summary>
    public static void Refresh()
    {
        if (
            Singletons.Client is not { ServiceFactory.HasCampaigns: true, Client: var client }
            || !Core.HasDate
            || Core.Date.Day < Meta.Balance.GetMisc().parleyQuestUnlockDay
        )
            return;

        ParleyConnect.instance?.RequestCampaigns(ParleyDataShunt.GetUserID(), (campaigns, userId, code, _) =>
        {
            // That no campaign runs is an answer too: the quests of those that were withdrawn go.
            campaigns = code switch
            {
                ParleyConnectResponseCode.IOk => campaigns,
                ParleyConnectResponseCode.INoCampaigns => [],
                _ => null,
            };
            if (campaigns is null)
                return;

            if (!string.IsNullOrEmpty(userId))
                ParleyDataShunt.SetUserID(userId);
            client.SendMessage(new SyncParleyCampaignsMessage(client, [.. campaigns.Select(Describe)]));
        });
    }

    static ParleyCampaignConfig Describe(ParleyCampaign campaign) =>
        new()
        {
            campaignId = campaign.id!,
            endTimeUtcSeconds = new DateTimeOffset(campaign.end, TimeSpan.Zero).ToUnixTimeSeconds(),
        };
}
