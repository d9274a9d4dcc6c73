/*
 * Covers quests, their slots and the story's days and stars. Quest tests deal a quest into the
 * story slot with Deal and then send progress and collect commands to it; story tests feed in
 * progress records or star counts and tick the world so that it picks the current day. All quests
 * dealt here share one id, one slot and a goal of 3, so dealing again addresses the same quest.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class QuestTests
{
    static readonly TemplateId slotId = new("json/questSlots/QuestSlot_Story");
    static readonly QuestId questId = new(100);

    /// <summary>
    /// Each row gives the quest's type, its level and the progress it must show on arrival. The
    /// goal is 3, so the night milestone is the one row that completes at once.
    /// </summary>
    [Theory]
    [InlineData(QuestTypes.BuildMilestone, 1, 1)] // the level plays no part
    [InlineData(QuestTypes.UpgradeMilestone, 0, 1)]
    [InlineData(QuestTypes.UpgradeMilestone, 1, 0)] // the upgrade has only begun
    [InlineData(QuestTypes.UpgradeMilestoneProgress, 1, 1)]
    [InlineData(QuestTypes.UpgradeMilestoneProgress, 2, 0)]
    [InlineData(QuestTypes.SurvivorUnlockMilestone, 0, 2)]
    [InlineData(QuestTypes.SurvivorsUpgradeMilestone, 5, 0)]
    [InlineData(QuestTypes.SurvivorUpgradeMilestone, 0, 0)] // names nobody
    [InlineData(QuestTypes.NightMilestone, 0, 3)] // reached, so at its goal
    [InlineData(QuestTypes.KillCollect, 0, 0)]
    public void AMilestoneCountsWhatIsAlreadyThere(QuestTypes type, int level, int amount)
    {
        var village = new SmallVillage();
        // The upgrade is started and not waited for. The tower therefore stays at its old level,
        // which is why a plain upgrade milestone for level 1 reads 0 while the progress kind
        // already reads 1.
        village.Send(village.Upgrade(Tower, Mara));

        var quest = Deal(
            village,
            Quest(
                new()
                {
                    type = type,
                    level = level,
                    buildingClass = BuildingClass.Tower,
                }
            )
        );

        // Completion is expected exactly when the amount equals the goal of 3.
        Assert.Equal((amount, amount == 3), (quest.QuestProgress.CurrentAmount, quest.IsQuestCompleted));
    }

    [Fact]
    public void ProgressOnlyGrowsAndIsPaidOnce()
    {
        var village = new SmallVillage();
        var config = Quest(new() { type = QuestTypes.KillCollect, rewardCurrency = CurrencyConfig.Gold(7) });
        var quest = Deal(village, config);
        Action<CommandEntity> collect = command => command.AddCompleteFinishedQuestCommand(questId, village.Now);

        // The later report of 1 must not lower the 2 already reached. The collect comes too early,
        // at 2 of 3, so the gold stays at 50.
        village.Send(Progress(2), Progress(1), collect);
        Assert.Equal((2, 50), (quest.QuestProgress.CurrentAmount, village.Wallet.Gold));

        // With the goal reached, two collects in one go may pay only once, bringing 50 to 57.
        village.Send(Progress(3), collect, collect);
        // Dealing the same quest again returns the same entity, already paid. The collect that
        // follows must therefore bring nothing.
        Assert.Same(quest, Deal(village, config));
        village.Send(collect);

        Assert.Equal(57, village.Wallet.Gold);
        Assert.Equal(2, village.World.Meta.QuestsOverview.PreviousQuestProgress);

        static Action<CommandEntity> Progress(int amount) =>
            command => command.AddCollectQuestProgressCommand(questId, amount, slotId);
    }

    [Fact]
    public void AQuestKeepsTheProgressThatArrivesTogetherWithIt()
    {
        var village = new SmallVillage();

        // Both commands go out in one Send. The quest has to exist before its progress is applied,
        // or the 2 would be lost.
        village.Send(
            command => command.AddNewQuestCommand(Quest(new()), new() { unlocked = true }, slotId),
            command => command.AddCollectQuestProgressCommand(questId, 2, slotId)
        );

        Assert.Equal(2, village.World.Meta.GetEntityWithQuest(questId).QuestProgress.CurrentAmount);
    }

    [Fact]
    public void ASlotCanDealTheSameTemplateAgainAndLosesAQuestThatRunsOut()
    {
        var village = new SmallVillage();
        var meta = village.World.Meta;
        var config = Quest(new());
        // A new village already holds one quest. Reusing its template checks that the slot takes
        // the new quest although the template is the one it has.
        config.currentQuest = Assert.Single(meta.GetEntities(MetaMatcher.Quest)).QuestTemplateId.Value;
        config.endTimeUtcSeconds = (int)village.World.UtcSeconds + 10;

        var quest = Deal(village, config);
        // Exactly one quest remains, so the old one was replaced and not kept beside the new.
        Assert.Same(quest, Assert.Single(meta.GetEntities(MetaMatcher.Quest)));
        Assert.Equal(config.currentQuest, quest.QuestTemplateId.Value);
        // Reaching the end time is enough for the quest to go, and the slot must not keep pointing
        // to it.
        village.World.Wait(10);

        Assert.Empty(meta.GetEntities(MetaMatcher.Quest));
        Assert.True(meta.GetEntityWithQuestSlotTemplateId(slotId).QuestSlot.QuestId.IsEmpty());
    }

    [Fact]
    public void StoryAnswersWaitForTheVillageAndThenSetStarsDaysAndPlayers()
    {
        var world = new TestWorld();
        var (player, village) = TestWorld.NewAccount();
        var nights = world.Balance.GetStory(village.days).days;
        PlayerId ann = new("ann"),
            bob = new("bob");
        // These records are created before any account is loaded and must survive 100 ticks
        // without a village to apply them to. The third night doesn't exist in the balance data,
        // so its star must not count.
        world
            .Updates.CreateEntity()
            .AddGetStoryProgressUpdate(
                village.days,
                new()
                {
                    [0] = new() { nightTemplateId = nights[0].night, difficulties = [true, true, true] },
                    [1] = new() { nightTemplateId = nights[1].night, difficulties = [true, true, false] },
                    [2] = new() { nightTemplateId = new("json/nights/Gone"), difficulties = [true, false, false] },
                }
            );
        // Four players are placed: the player and two others on day 15, and one on a day far
        // beyond the story's end. Only another player on a real day may be shown.
        world
            .Updates.CreateEntity()
            .AddStoryPlayerUpdate(
                village.days,
                new()
                {
                    [new(player._id)] = 15,
                    [ann] = 15,
                    [bob] = 15,
                    [new("far")] = 9999,
                }
            );
        world.Tick(100);

        world.Load(player, village).Tick();

        var story = world.Meta.SelectedStoryEntity!;
        var days = world.Meta.GetEntitiesWithDayOfStory(story.id).ToArray();
        // Three stars from the first night and two from the second make 5; the unknown night adds
        // none. Each night can give three.
        Assert.Equal((5, nights.Count * 3), (story.TotalStarCount.Current, story.TotalStarCount.Max));
        Assert.Equal(days[..2], days.Where(day => day.IsDayUnlocked));
        Assert.Same(days[1], Assert.Single(days, day => day.IsCurrentDay));
        // Day 15 shows a single player. The account's own entry is passed over, and ann is
        // expected there, not bob.
        Assert.Equal(world.Meta.GetEntityWithPlayerId(ann).id, days[15].DayPlayer.PlayerEntityId);
        // A pack ends after index 14, so day 15 starts the next one at 0.
        Assert.Equal((14, 0), (days[14].PartOfDayPack.Index, days[15].PartOfDayPack.Index));
        Assert.Empty(world.Updates.GetEntities(UpdateMatcher.StoryPlayerUpdate));
    }

    [Fact]
    public void AStoryThatIsWonLeadsBackToTheNightsWithTheFewestStars()
    {
        var world = new SmallVillage().World;
        var days = world.Meta.GetEntitiesWithDayOfStory(world.Meta.SelectedStoryEntity!.id).ToArray();
        // The current mark is moved to the last day by hand, taken off the old day first so that
        // only one day carries it.
        days[0].IsCurrentDay = false;
        days[^1].IsCurrentDay = true;
        // Every day but the last gets stars: 2 on the first, 1 on the others. The last is left as
        // loaded, so it is not yet won and must stay current.
        foreach (var day in days[..^1])
            day.ReplaceStarCount(day == days[0] ? 2 : 1);
        world.Tick();
        Assert.True(days[^1].IsCurrentDay);

        days[^1].ReplaceStarCount(1);
        world.Tick();
        // Now all are won. Several days have just one star, and the earliest of them is chosen;
        // the first day is passed over for having 2.
        Assert.Same(days[1], Assert.Single(days, day => day.IsCurrentDay));
    }

    /// <summary>
    /// With two stars, difficulties 0 and 1 are won and 2 is next, while 3 lies outside the three
    /// levels and must give false instead of failing. Checkpoint stories go by the longest streak:
    /// the night has index 5, so a streak of 5 has not yet beaten it and one of 6 has.
    /// </summary>
    [Theory]
    [InlineData(StoryType.Difficulties, 1, 0, false)] // it has two stars
    [InlineData(StoryType.Difficulties, 2, 0, true)]
    [InlineData(StoryType.Difficulties, 3, 0, false)]
    [InlineData(StoryType.Checkpoint, 0, 5, true)]
    [InlineData(StoryType.Checkpoint, 0, 6, false)]
    public void AFirstTimeRewardIsForWhatWasNeverWon(StoryType type, int difficulty, int longestStreak, bool isOnOffer)
    {
        var storyId = TestWorld.ReadNewVillage().days;
        var world = new SmallVillage(tune: balance => balance.GetStory(storyId).storyType = type).World;
        var nightId = world.Balance.GetStory(storyId).days[5].night;
        // All three difficulties carry the same reward, so the answer can depend only on stars,
        // streak and difficulty.
        var level = new NightDifficultyConfig { firstTimeRewardLootIds = [new("json/loot")] };
        world.Meta.GetEntityWithDayTemplateId(nightId).ReplaceStarCount(2);

        Assert.Equal(
            isOnOffer,
            world.Services.StoryService.IsFirstTimeRewardAvailable(
                world.Meta,
                world.Core,
                new() { difficulties = [level, level, level] },
                nightId,
                difficulty,
                longestStreak
            )
        );
    }

    /// <summary>
    /// The goal of 3 is what the tests count against, and the fixed id is why two quests from here
    /// count as the same one.
    /// </summary>
    static QuestConfig Quest(QuestBalanceValues values) =>
        new()
        {
            questId = questId,
            questBalanceValues = values,
            goalAmount = 3,
        };

    /// <summary>
    /// Returns whatever entity holds the id after the command has run: a new one, or the existing
    /// one if the quest was already dealt.
    /// </summary>
    static MetaEntity Deal(SmallVillage village, QuestConfig quest)
    {
        village.Send(command => command.AddNewQuestCommand(quest, new() { unlocked = true }, slotId));
        return village.World.Meta.GetEntityWithQuest(quest.questId);
    }
}
