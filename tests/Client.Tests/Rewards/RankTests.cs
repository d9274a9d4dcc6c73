/*
 * Checks that gained levels are celebrated and that their rewards are paid out. Every test starts
 * its own client and disposes of it at the end. The tests set levels, experience or unclaimed
 * rewards on the player or in the saved state, let the client run, and read the rank menu that
 * opens. The reward tests go on to compare what is owned and what flies across the screen.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class RankTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LevelsGainedByNightAreCelebratedOneAfterAnotherAtDaybreak(bool restarts)
    {
        using var client = TestClient.Start();
        client.StartNight();
        if (restarts)
            client.Restart();
        // Fetched after the possible restart, since the player is loaded anew by it.
        var player = client.Meta.LoadedPlayerEntity!;
        var before = player.Level.Value;
        player.ReplaceLevel(before + 2);
        // The gap between the previous and the current level is what remains to be celebrated:
        // here two levels.
        player.ReplacePreviousLevel(before);
        client.Run(3);
        // During the night the celebration has to wait.
        Assert.Null(client.UI.Rank_MenuEntity);

        client.StartFight();
        client.WinFight();
        client.LeaveNightResult();
        client.RunUntil(() => client.UI.HasRank_Menu);
        Assert.Equal(before + 1, client.UI.Rank_Menu.rankMenuLevel);

        client.Host.Press("Rank_Menu.Panel_Resize.Button_Close.button");
        // Waiting for the menu alone would be satisfied by the first one while it closes, so the
        // level is part of the condition.
        client.RunUntil(() =>
            client.UI is { HasRank_Menu: true, Rank_Menu.rankMenuLevel: var level } && level == before + 2
        );
    }

    [Fact]
    public void EachLevelIsCelebratedAfterASlowFrameAndAfterARestart()
    {
        using var client = TestClient.Start();
        client.SetFrameRate(10);
        var before = client.Meta.LoadedPlayerEntity!.Level.Value;
        client.Meta.LoadedPlayerEntity.ReplaceExperience(300);
        client.Run(4);
        var level = client.Meta.LoadedPlayerEntity.Level.Value;
        // Guards the setup: with a single level gained, the order of several could not be checked.
        Assert.True(level > before + 1, "That must bring several levels.");
        // Range takes a start and a count: from level 1 to 4 it gives 2, 3, 4.
        Assert.Equal(Enumerable.Range(before + 1, level - before), Celebrated());

        // The saved level is raised without its celebration, which must be made up for after
        // loading.
        client.RestartWith((player, _) => player.level.level = level + 1);
        Assert.Equal([level + 1], Celebrated());
        client.Restart();
        // What was celebrated before the restart must not come again.
        Assert.Equal([], Celebrated());

        List<int> Celebrated()
        {
            List<int> levels = [];
            // Closes one menu after another and ends once a second passes without a new one.
            // Destroying the menu makes way for the next level; without it the loop would not end.
            for (client.Wait(1); client.UI.Rank_MenuEntity is { } menu; client.Wait(1))
            {
                levels.Add(menu.Rank_Menu.rankMenuLevel);
                menu.IsDestroy = true;
            }
            return levels;
        }
    }

    [Fact]
    public void ALevelSaysWhatFullStoresWouldLoseOfItsReward()
    {
        using var client = TestClient.Start();
        // Far more than the stores hold, so they are full and the reward finds no room.
        client.Services.CurrenciesAndResourcesService.Add(ResourceConfig.All(10_000));
        client.Run(2);

        // The next level is the first one with a better reward.
        const int completed = 14;
        client.Core.CreateEntity().AddPendingPlayerLevelReward(client.Core.PlayerId.Value, completed);
        client.Run(2);
        client.Play("tap \"HUD_Day.Element_Content.Top Left.Level_Rewards_Button.button\"");
        client.RunUntil(() => client.UI.Rank_MenuEntity is { HasUIMenuReference: true });

        var menu = (Rank_Menu)client.UI.Rank_MenuEntity!.UIMenuReference.UIMenu;
        Assert.True(menu.LacksRoomViews.Value);
        Assert.Equal(
            client.Balance.TryGetPlayerLevel(completed)!.rewardLootTableIds[0].value,
            menu.RewardIdViews.Value
        );
    }

    [Fact]
    public void ACollectedRewardIsCreditedOnceAndTheStoresTakeInWhatTheyCan()
    {
        using var client = TestClient.Start();
        const int completed = 2;
        client.RestartWith((player, _) => player.level.levelsToClaimReward = [completed]);
        var reward = client.Balance.GetReward(new(PlayerLevelRewardUI.GetLootTableIdForLevel(completed))).income;
        // Leaves room for all but 5 of the reward's stone. With 100 free and a reward of 30, 75
        // are added and 25 stay free.
        var lackingRoom = client.Core.FreeStorage().resource.stone - reward.resource.stone + 5;
        client.Services.CurrenciesAndResourcesService.Add(ResourceConfig.Of(ResourceType.Stone, lackingRoom));
        // Read after the stores were filled, so the difference later holds the reward alone.
        var before = client.Owned;

        client.Services.MenuService.OpenRank_Menu(completed + 1, asGlobalPopup: true);
        client.Play("tap Rank_Menu.Panel_Resize.Collect_Button.button");
        // A second claim right behind the button's own; the reward must still be credited once.
        client.Actions.CreateEntity().IsClaimPlayerLevelRewardAction = true;
        client.RunUntil(() => client.UI.GetGroup(UIMatcher.CollectableResourceInfo).count > 0);
        // Summed while the goods are in flight, because their entities exist only for a time.
        var flown = client
            .UI.GetGroup(UIMatcher.CollectableResourceInfo)
            .Sum(each => each.CollectableResourceInfo.Amount);
        client.Wait(1);

        var credited = client.Owned - before;
        Assert.Equal(reward.currency, credited.currency);
        Assert.Equal(reward.resource.stone - 5, credited.resource.stone);
        // Only what is really credited may fly: the 5 stone without room are not part of the sum.
        Assert.Equal(reward.currency.gold + reward.currency.gem + credited.resource.stone, flown);
        Assert.False(client.UI.IsLoot_Case_Menu || client.UI.HasRank_Menu);
        client.Restart();
        // Only the currency is compared after the restart, to show that it was saved and not paid
        // again.
        Assert.Equal(reward.currency, client.Owned.currency - before.currency);
    }

    [Fact]
    public void ARewardFliesFromTheLevelEvenInASlowFrame()
    {
        using var client = TestClient.Start();
        client.RestartWith((player, _) => player.level.levelsToClaimReward = [2]);
        client.SetFrameRate(10);

        client.Play("tap \"HUD_Day.Element_Content.Top Left.Level_Rewards_Button.button\"");
        client.RunUntil(() => SceneObject.FindAll<FlightView>().Any());
        // One more frame gives new flights their starting point before it is read.
        client.Run();

        var level = ((RectTransform)Showing.One<PlayerLevelUI>().Transform).ScreenRect();
        // The start of every flight must lie within the level display on the screen, even at ten
        // frames a second.
        Assert.All(SceneObject.FindAll<FlightView>().Select(flight => flight.route.From.Value), start =>
            Assert.True(level.Contains(new(start.X, start.Y)))
        );
    }
}
