/*
 * Plays against the local test campaigns of Parley to check that campaign quests are there after a
 * restart while campaigns exist, and are gone after the next once the service returns none.
 */
using Parley;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class CampaignQuestTests
{
    [Fact]
    public void TheQuestsOfWithdrawnCampaignsGoOnceNoneIsLeft()
    {
        using var client = new TestClient(options: "--test-services").Loaded();
        client.Balance.GetMisc().parleyQuestUnlockDay = 0;
        OpenQuests();
        client.Restart();
        Assert.NotEmpty(Quests());

        client.Balance.GetMisc().parleyQuestUnlockDay = 0;
        // From here on the service answers with no campaigns, so opening the quests fetches an
        // empty list.
        ParleyConnectInternal.baseInstance!.LocalTestAPI.RequestCampaignsCampaignCount = 0;
        OpenQuests();

        client.Restart();
        Assert.Empty(Quests());

        IEnumerable<MetaEntity> Quests() =>
            client
                .Meta.GetGroup(MetaMatcher.QuestTemplateId)
                .Where(quest => quest.QuestTemplateId.Value == FixedIds.CampaignQuest);

        void OpenQuests() => client.Play("tap \"HUD_Day.Quest.Quest Button.button\"\nwait 3s");
    }
}
