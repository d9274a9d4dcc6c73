/*
 * Plays through the quest display of a running test client and checks what the player sees and
 * what is stored. xUnit builds a new instance of the class for every test, so none inherits
 * another's client, and Dispose ends it. Several tests restart with a plant already in the
 * village, which leaves one finished quest waiting in the slot. They then press cards or change
 * the quest entity directly, let frames pass, and read the menu, the badge and the owned gold. The
 * slot's quest is looked up anew at every use of Current, so it follows a collected quest to its
 * successor and survives a restart.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class QuestTests : IDisposable
{
    const string Collect = "QuestSlotMenuItemUI.CollectButton";

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void AQuestIsCollectedOnceAndTheNextTakesItsPlace()
    {
        // With the plant standing from the start, the quest is complete at once; the first
        // assertion relies on that: one quest shown, and it is completed.
        client.RestartWith(village => village.Put("Plant_00", new(23, 16)));
        // Gold is read before collecting, because both later checks expect exactly this amount
        // plus 10.
        var (gold, badge) = (client.Owned.currency.gold, Showing.One<AnyQuestIndicatorUIBehaviour>());
        Assert.Equal((1, true), (badge.CountViews.Value, badge.HasAnyCompletedViews.Value));
        client.Play($"tap \"HUD_Day.Quest.Quest Button.button\"\nwait {Collect}\nwait 0.5s");
        var card = Showing.One<QuestMenu>().All<QuestView>().Single();

        card.OnCompleteFinishedQuestClicked();
        client.Run(6); // no press comes sooner
        // The second click reaches the same card while the menu is still closing. If it counted,
        // the gold would rise by 20 instead of 10 or the next quest would be skipped.
        card.OnCompleteFinishedQuestClicked();
        client.RunUntil(() => !client.UI.IsQuestMenu);
        client.Wait(1);

        Assert.False(badge.HasAnyCompletedViews.Value);
        AssertMovedOn();
        // The same check after a restart shows that the gold and the change of quest were both
        // saved, not just displayed.
        client.Restart();
        AssertMovedOn();

        void AssertMovedOn() =>
            Assert.Equal(
                (gold + 10, "json/quests/Quest_Build_Lumbermill_01"),
                (client.Owned.currency.gold, Current.QuestTemplateId.Value.value)
            );
    }

    [Fact]
    public void ALevelGainedByTheRewardOfALessonIsCelebratedOverTheMenuThatCloses()
    {
        client.RestartWith(village => village.Put("Plant_00", new(23, 16)));
        // The rank menu is opened by script on top of the quest menu, so the result does not
        // depend on how much experience the reward brings.
        client.Play($"tap \"HUD_Day.Quest.Quest Button.button\"\nwait {Collect}\nwait 0.5s\nopen Rank_Menu\nwait 0.5s");

        Showing.One<QuestMenu>().All<QuestView>().Single().OnCompleteFinishedQuestClicked();
        client.Wait(2);
        // Collecting closes the quest menu underneath within these two seconds; the rank menu must
        // not be closed along with it.
        Assert.NotNull(client.UI.Rank_MenuEntity);

        client.Play("close Rank_Menu\nwait 1s");
        Assert.False(client.UI.IsQuestMenu);
    }

    [Fact]
    public void AQuestThatKeepsItsPlaceLeavesTheDisplayOnceItIsCollected()
    {
        client.RestartWith(village => village.Put("Plant_00", new(23, 16)));
        Assert.True(client.Shows("HUD_Day/Open_Button"));

        // Setting the flag directly leaves the quest in its slot with no successor, which a click
        // on the card would not do. The button and the badge must then go by the flag, not by
        // whether the slot is filled.
        Current.IsQuestCollected = true;
        client.Run(3);

        Assert.False(client.Shows("HUD_Day/Open_Button"));
        Assert.False(Showing.One<AnyQuestIndicatorUIBehaviour>().HasAnyViews.Value);
    }

    [Fact]
    public void AQuestStandsInItsSlotOrInTheListUnlessItIsHidden()
    {
        var free = Add(50, isHidden: false);
        Add(51, isHidden: true);
        client.Play("tap \"HUD_Day.Quest.Quest Button.button\"\nwait 1s");

        var menu = Showing.One<QuestMenu>();
        // Quest 50 is alone in the list: 51 is hidden, and the slot's own quest must not appear a
        // second time here.
        Assert.Equal([free.id], menu.All<QuestsView>().Single().All<QuestView>().Select(card => card.RawValue));
        Assert.Equal([Current.id], menu.All<QuestSlotView>().Select(slot => slot.Quest!.RawValue));

        MetaEntity Add(int id, bool isHidden) =>
            client.Services.QuestFactory.CreateQuest(
                client.Meta,
                new()
                {
                    questId = new(id),
                    questBalanceValues = new() { titleLocaId = "Label_DailyQuest", amount = 1 },
                    goalAmount = 1,
                },
                client.Services.UtcTimeService,
                isHidden
            )!;
    }

    [Fact]
    public void ACampaignsQuestShowsItsPrizeAndIsCollectedOnce()
    {
        var id = new QuestId(90);
        client.RestartWith(
            (player, _) =>
                player.quest.quests[id] = new()
                {
                    questId = id,
                    currentQuest = FixedIds.CampaignQuest,
                    currentAmount = 3,
                    goalAmount = 3,
                    parleyCampaignId = "hats",
                    parleyReward = new(),
                }
        );
        // Campaigns bring their quests into the game by themselves.
        var quest = client.Services.QuestFactory.CreateQuest(
            client.Meta,
            new()
            {
                questId = id,
                currentQuest = FixedIds.CampaignQuest,
                currentAmount = 3,
                goalAmount = 3,
            },
            client.Services.UtcTimeService,
            hiddenQuest: false
        )!;
        var gold = client.Owned.currency.gold;

        // The second round repeats the whole collection of the same quest. The expected gold stays
        // at the starting amount plus 15 in both rounds, so a second payment would fail the test
        // although the prize is shown again.
        for (var i = 0; i < 2; i++)
        {
            client.Play("tap \"HUD_Day.Quest.Quest Button.button\"\nwait 1s");
            var card = Showing.One<QuestMenu>().All<QuestView>()[0]; // above the game's own
            Assert.Equal(quest.id, card.RawValue);
            card.OnCompleteFinishedQuestClicked();
            client.Play("wait ParleyRewardPopup\nwait 1s");
            // The first time, the gold that comes with the prize has to be taken from a pop-up of its own.
            if (i == 0)
                client.Play("tap Buy_PopUp.Dark_Background.Click_To_Continue_Button.button\nwait gone BuyPopUp");
            client.Play("tap ParleyRewardPopup.Panel_Resize.Claim_Button.button\nwait gone ParleyRewardPopup");
            Assert.Equal(gold + 15, client.Owned.currency.gold);
            client.Play("tap HUD_Day.Quest.Close_Button.button\nwait gone QuestMenu");
        }
    }

    [Fact]
    public void AGuideThatFindsNoWaySaysWhyAndOnlyOneRunsAtATime()
    {
        // A bare entity with both flags set stands for a guide that is already running.
        var other = client.Meta.CreateEntity();
        other.AddQuest(new(60));
        other.IsActiveTutorialQuest = other.IsGuideQuest = true;

        // The slot's quest gets a goal for which no guide can be found here, so the start has to
        // fail.
        Current.ReplaceQuestBalanceValues(new() { type = QuestTypes.DismantleWeaponCollect, amount = 1 });

        client.Act(action => action.AddStartQuestTutorialAction(Current.Quest.QuestId));

        // The running guide is ended even though the new one fails, and the failed one does not
        // keep its flag either.
        Assert.False(other.IsGuideQuest);
        Assert.False(Current.IsGuideQuest);
        Assert.Contains("QuestTutorialFailed_DismantleWeaponCollect", client.Log);
    }

    /// <summary>
    /// Goes from the single slot to its quest id and from there to the entity. Single throws when
    /// there is no slot or more than one.
    /// </summary>
    MetaEntity Current =>
        client.Meta.GetEntityWithQuest(client.Meta.GetGroup(MetaMatcher.QuestSlot).Single().QuestSlot.QuestId);
}
