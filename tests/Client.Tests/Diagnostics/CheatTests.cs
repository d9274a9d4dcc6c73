/*
 * Tests the developer's cheats with the "--debug" option, and their absence without it. One test
 * presses the buttons of the cheats page, one calls the cheats directly, and one builds the
 * editors for cheat arguments from their text descriptors. The tests start their own clients,
 * because the options differ.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class CheatTests
{
    [Fact]
    public void GoldFromTheCheatsPageIsThereAfterTheReload()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        var before = client.Core.PlayerCurrenciesEntity!.Gold.Amount;

        Singletons.DebugGUI.Open(true);
        client.Run(2);
        client.Host.Press("DebugUI.Cheats.button");
        client.Wait(0.5f);
        Assert.True(client.Shows("DebugUI.Execute.button")); // the server's own cheats are listed below
        client.Host.Press("\"DebugUI.Get Gold.button\"");
        // The cheat reloads the game. Waiting for play to stop first keeps Loaded from being
        // satisfied by the old session, and the amount is then read from the new one.
        client.RunUntil(() => !client.Main.IsPlaying);
        client.Loaded();

        Assert.Equal(before + 1000, client.Core.PlayerCurrenciesEntity!.Gold.Amount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANightEndsAsTheDeveloperWants(bool isWon)
    {
        using var client = new TestClient(options: "--debug").Loaded();
        client.StartNight();
        client.RunUntil(() => client.Core.HasNight);

        if (isWon)
            Singletons.ClientCheats!.WinNight(null);
        else
            Singletons.ClientCheats!.LoseNight(null);

        client.RunUntil(() => isWon ? client.Core.HasWin : client.Core.HasDefeat);
        // The night's end has to be survived as well: an error in the seconds after it would come
        // up here.
        client.Wait(5);
    }

    [Fact]
    public void AnArgumentsEditorFollowsFromItsDescriptor()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        string[] ids = ["json/nights/Night_01", "json/units/Walker"];

        // No kind and an unknown kind both give null, but a TemplateId without a folder after it
        // throws.
        Assert.Null(CheatArgumentFactory.Parse("amount", ids));
        Assert.Null(CheatArgumentFactory.Parse("amount_Colour", ids));
        Assert.Throws<IndexOutOfRangeException>(() => CheatArgumentFactory.Parse("id_TemplateId", ids));

        // "TemplateId_nights" narrows the ids to that folder, so Night_01 is its first choice and
        // the Walker is left out.
        string[] kinds = ["Number", "Day", "ActiveSurvivorId", "WeaponId", "TemplateId_nights", "ClanProjectCostType"];
        var arguments = kinds.Select(kind => CheatArgumentFactory.Parse($"it_{kind}", ids)!).ToList();
        new SceneObject("Editors").Add(new Editors { Arguments = arguments });
        client.Run(2);
        // Nobody has touched the editors, so these are the starting values, in the order of kinds.
        Assert.Equal([0, 5, 1, 1, "json/nights/Night_01", "None"], arguments.Select(each => each.GetSerializedValue()));
    }

    [Fact]
    public void WithoutTheOptionThereIsNothingToCheatWith()
    {
        using var client = TestClient.Start();

        Assert.IsType<NoClientCheats>(Singletons.ClientCheats);
        Assert.Null(Singletons.BackendCheats);
        Assert.IsType<EmptyConsole>(Singletons.Console);
        Assert.False(Directory.Exists(FileLogger.LogFolderPath));
    }

    /// <summary>
    /// Draws the editors in a window of their own, since they can be drawn only from within OnGui.
    /// </summary>
    sealed class Editors : DioramaBehaviour
    {
        public required List<ICheatArgument> Arguments { get; init; }

        protected override void OnGui()
        {
            using var window = Gui.Window("Editors", new(0, 0, 600, 400));
            foreach (var argument in Arguments)
            {
                using (Gui.Row())
                    argument.Draw();
            }
        }
    }
}
