/*
 * Checks the daily login gift from the claim to the calendar that shows it. The first test plays
 * through the interface and moves the clock to the next day, while the calendar test writes the
 * player's state directly and reads the seven entries back. Others create entries through the
 * factory or stage a membership view on its own. Entries are found by their index, which counts
 * from 0.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class DailyLoginTests : IDisposable
{
    const string Gift = "HUD_Day.Element_Content.Top_Right.Login_Gift_Button.button";

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void TheGiftIsClaimedOnceADayAndTheNextOneCountsDown()
    {
        var wood = client.Owned.resource.wood;
        client.Play($"tap {Gift}\nwait 1s\ntap DailyLoginRewardUI.Claim_Button.button\nwait BuyPopUp");

        Assert.Equal(wood + 90, client.Owned.resource.wood);
        Assert.False(client.Shows("DailyLoginRewardUI.Claim_Button.button"));
        // Sends the claim a second time without the button, which is gone by now; the wood must
        // stay at the 90 gained once.
        client.Act(action => action.IsClaimDailyLoginRewardAction = true);
        Assert.Equal(wood + 90, client.Owned.resource.wood);
        client.Wait(1);
        // Index 1 is the second day, the next gift to come, and it counts down to the end of the
        // current day.
        Assert.Equal(client.Services.UtcTimeService.SecondsLeftUntilNextDay(), SecondsLeft(1));
        client.AssertSurvivesARestart();

        // Skips just the time that is left. The next gift must then be waiting, with its countdown
        // removed and not merely at zero.
        client.Skip(TimeSpan.FromSeconds(client.Services.UtcTimeService.SecondsLeftUntilNextDay()));
        client.Wait(2);
        Assert.Equal(
            (true, false),
            (Entry(1).IsDailyLoginRewardIsOutstanding, Entry(1).HasDailyLoginRewardTimeUntilNextDay)
        );
    }

    // How many were collected, and whether one waits: the state of each of the seven days.
    [Theory]
    [InlineData(0, true, "!......")]
    [InlineData(9, true, "xx!....")]
    [InlineData(9, false, "xx.....")]
    [InlineData(6, false, "xxxxxx.")]
    [InlineData(7, true, "!......")] // the calendar begins anew
    public void TheCalendarShowsWhatWasCollectedAndWhatWaits(int collected, bool isOutstanding, string days)
    {
        var player = client.Core.PlayerIdEntity!;
        player.ReplaceDailyLoginClaimedUtcSeconds(client.Services.UtcTimeService.NowInSeconds);
        player.IsOutstandingDailyLoginReward = isOutstanding;
        // The total keeps growing while the calendar has seven days, so the remainder counts: 9
        // collected is 7 + 2, which shows two collected days and the third waiting, and 7 starts
        // again with none.
        player.ReplaceDailyLoginNumberOfTimesRewarded(collected);
        client.Run(2);

        Assert.Equal(days, string.Concat(Enumerable.Range(0, 7).Select(StateOf)));

        // The arms are tried in order. An entry with none of the three states becomes a question
        // mark, which no expected string contains, so it fails the comparison visibly.
        char StateOf(int index) =>
            Entry(index) switch
            {
                { IsDailyLoginRewardAlreadyCollected: true, IsDailyLoginRewardNotCollectable: false } => 'x',
                { IsDailyLoginRewardIsOutstanding: true, IsDailyLoginRewardNotCollectable: false } => '!',
                { IsDailyLoginRewardNotCollectable: true } => '.',
                _ => '?',
            };
    }

    [Fact]
    public void AnEntryShowsTheItemOfItsBagAndRefusesOtherKinds()
    {
        var bag = new TemplateId("json/rewardBags/Bag_pistol_2");
        // Index 100 lies beyond the calendar's 0 to 6, so it cannot meet an existing entry.
        Create(100, LootTableOrBagType.Bag);

        // The entry shows the weapon inside the bag, not the id of the bag it was created with.
        Assert.Equal(
            ("json/weapons/pistol_2", true),
            (Entry(100).DailyLoginRewardDisplayId.Value, Entry(100).IsDailyLoginRewardIsBag)
        );
        // The number 9 is cast to force a kind the factory does not know. The name of the rejected
        // parameter is checked too, so renaming it breaks this line.
        Assert.Throws<ArgumentOutOfRangeException>("type", () => Create(101, (LootTableOrBagType)9));

        void Create(int index, LootTableOrBagType type) =>
            client.Services.DailyLoginFactory.Create(
                client.UI,
                client.Meta,
                bag,
                index,
                client.UI.DailyLoginRewardInfosEntity!.id,
                type
            );
    }

    [Theory]
    [InlineData("json/memberships/Membership_Patron", true)]
    [InlineData("json/memberships/None", false)]
    public void AMembershipShowsWhetherItAddsToTheGift(string id, bool adds)
    {
        var view = client.Stage<MembershipUnlockedView>(
            $"""<MembershipUnlockedView membershipId="{id}"><MembershipView bind="membershipView"/></MembershipUnlockedView>"""
        );
        client.Run();

        Assert.Equal(adds, view.dailyLoginBonusExistsViews.Value);
        // Without a bonus the inner view must stay empty, not just be hidden.
        Assert.Equal(adds, !view.membershipView!.RawValue.IsEmpty());
    }

    /// <summary>
    /// The lookup gives null for an unknown index, so a missing entry fails at the caller.
    /// </summary>
    UIEntity Entry(int index) => client.UI.TryGetEntityWithDailyLoginRewardIndex(index)!;

    int SecondsLeft(int index) => Entry(index).DailyLoginRewardTimeUntilNextDay.Value;
}
