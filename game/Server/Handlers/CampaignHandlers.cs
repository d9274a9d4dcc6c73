namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Quests that belong to a publisher's campaigns. The campaign gives the prize, the game adds a little gold.</summary>
static class CampaignHandlers
{
    const int MaxQuests = 10;
    const int MaxIdLength = 128;
    const int MaxTextLength = 2000;

    public static readonly CallFamily Calls = new() { SyncParleyCampaigns, UpdateParleyReward, CollectParleyQuest };

    /// <summary>What the client knows of a campaign that runs.</summary>
    sealed class Campaign
    {
        public string campaignId = "";
        public long endTimeUtcSeconds = long.MinValue;
    }

    /// <summary>Gives each campaign that is named one quest, and takes away those of the others.</summary>
    public static void SyncParleyCampaigns(CallContext call)
    {
        var running = call
            .Request.Get<Campaign[]>("parleyCampaigns")
            .Where(campaign => call.Server.Settings.HasCampaigns && campaign.endTimeUtcSeconds > call.UtcSeconds)
            .DistinctBy(campaign => campaign.campaignId)
            .ToDictionary(campaign =>
                campaign.campaignId is { Length: > 0 and <= MaxIdLength } id
                    ? id
                    : throw Refusal.BadRequest.Because("parleyCampaigns")
            );

        var quests = call.Player.quest;
        foreach (var quest in quests.quests.Values.Where(IsOfCampaign).ToList())
        {
            // A collected quest stays until its campaign is over, or it could be earned again under the same name.
            var isOver = quest.endTimeUtcSeconds <= call.UtcSeconds;
            if (!running.Remove(quest.parleyCampaignId) && (isOver || !quest.parleyReward.isCollected))
                quests.quests.Remove(quest.questId);
        }

        var room = MaxQuests - quests.quests.Values.Count(IsOfCampaign);
        foreach (var campaign in running.Values.Take(room))
        {
            var quest = new QuestConfig
            {
                questId = new(quests.index++),
                currentQuest = FixedIds.CampaignQuest,
                goalAmount = call.Balance.GetQuest(FixedIds.CampaignQuest).amount,
                endTimeUtcSeconds = (int)Math.Min(campaign.endTimeUtcSeconds, int.MaxValue),
                parleyCampaignId = campaign.campaignId,
                parleyReward = new(),
            };
            quests.quests.Add(quest.questId, quest);
            call.Reply.Add(new NewQuestResponse { quest = quest });
        }
    }

    /// <summary>Keeps the prize's texts for the player. Whether it was collected is for the server to say.</summary>
    public static void UpdateParleyReward(CallContext call)
    {
        var id = call.Request.Get<string>("parleyCampaignId");
        var reward = call.Request.Get<ParleyRewardConfig>("parleyReward");
        var quest = call.Player.quest.quests.Values.FirstOrDefault(quest =>
            IsOfCampaign(quest) && quest.parleyCampaignId == id
        ) ?? throw Refusal.NotAllowed.Because($"No quest belongs to the campaign {id}.");
        string?[] texts =
        [
            reward.name,
            reward.description,
            reward.winningMessage,
            reward.rewardCode,
            reward.rewardUrl,
            reward.rewardImageUrl,
        ];
        Refuse.Unless(texts.All(text => text?.Length is null or <= MaxTextLength), Refusal.BadRequest, "parleyReward");

        reward.isCollected = quest.parleyReward.isCollected;
        quest.parleyReward = reward;
    }

    public static void CollectParleyQuest(CallContext call)
    {
        var id = call.Request.Get<QuestId>("questId");
        var quest = call.Player.quest.quests.GetValueOrDefault(id);
        if (quest is null || !IsOfCampaign(quest) || !call.Server.Settings.HasCampaigns)
            throw Refusal.NotAllowed.Because($"{id} is no campaign's quest.");
        Refuse.Unless(
            Quests.IsFinished(quest),
            Refusal.NotFinished,
            $"{id} stands at {quest.currentAmount} of {quest.goalAmount}."
        );

        // The client asks for the prize each time the player looks at it, so a prize that was collected is no error.
        if (quest.parleyReward.isCollected)
            return;
        quest.parleyReward.isCollected = true;
        var income = new Income(Quests.ValuesOf(call, quest).rewardCurrency);
        call.Earn(income);
        call.Reply.Add(
            new RewardResponse
            {
                loots =
                [
                    new()
                    {
                        id = "",
                        rewardId = quest.currentQuest.value,
                        rewardBags = RewardRules.BagsOf(income),
                    },
                ],
            }
        );
    }

    static bool IsOfCampaign(QuestConfig quest) => !string.IsNullOrEmpty(quest.parleyCampaignId);
}
