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
        var player = client.Meta.LoadedPlayerEntity!;
        var before = player.Level.Value;
        player.ReplaceLevel(before + 2);
        player.ReplacePreviousLevel(before);
        client.Run(3);
        Assert.Null(client.UI.Rank_MenuEntity);

        client.StartFight();
        client.WinFight();
        client.LeaveNightResult();
        client.RunUntil(() => client.UI.HasRank_Menu);
        Assert.Equal(before + 1, client.UI.Rank_Menu.rankMenuLevel);

        client.Host.Press("Rank_Menu.Panel_Resize.Button_Close.button");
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
        Assert.True(level > before + 1, "That must bring several levels.");
        Assert.Equal(Enumerable.Range(before + 1, level - before), Celebrated());

        client.RestartWith((player, _) => player.level.level = level + 1);
        Assert.Equal([level + 1], Celebrated());
        client.Restart();
        Assert.Equal([], Celebrated());

        List<int> Celebrated()
        {
            List<int> levels = [];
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
}
