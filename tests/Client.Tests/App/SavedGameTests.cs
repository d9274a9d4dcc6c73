/*
 * Starts the game on prepared files: an earlier saved game, a part of it, or garbage.
 * PlayEarlierGame copies the database and the preferences into the data folder before the client
 * starts, and sets the clock to the time at which that game was left. Other tests leave files out
 * or spoil them, answer the popup that follows, and restart once more where the choice has to
 * last.
 */
using System.Text;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>What the player meets when something has happened to the files that hold his village.</summary>
public sealed class SavedGameTests
{
    /// <summary>
    /// The date of the stored game, which was made by playing the game's first version until the third day.
    /// </summary>
    static readonly DateTimeOffset LeftAt = new(2025, 4, 15, 9, 6, 0, TimeSpan.Zero);

    [Fact]
    public void AGameThatTheFirstVersionSavedIsPlayedOn()
    {
        using var client = PlayEarlierGame();

        // Days count from zero, so the third day is 2.
        Assert.Equal((2, 3), (client.Core.Date.Day, client.Core.GetGroup(CoreMatcher.Survivor).count));
        Assert.Equal(102, client.Owned.currency.gold);
        Assert.Contains("Plant", client.Building("Plant").BuildingTemplate.TemplateId.value);

        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.LeaveNightResult();
        Assert.Equal(3, client.Restart().Core.Date.Day);
    }

    [Theory]
    [InlineData("preferences.json")]
    [InlineData("device-id.txt")]
    public void OneOfTheTwoFilesWithTheDevicesIdIsEnough(string broken)
    {
        using var client = PlayEarlierGame();
        var player = client.Services.Client.UserId;

        // The file is spoiled while the game is down, between the end of one run and the start of
        // the next. The player is recognised by the id in the other file.
        client.Restart(() => File.WriteAllText(PathOf(broken), "{"));

        Assert.Equal(player, client.Services.Client.UserId);
    }

    [Theory]
    [InlineData("Play_On_Button", 2)]
    [InlineData("Start_Anew_Button", 0)]
    public void AVillageWhoseOwnerIsForgottenIsOfferedBeforeANewGameBegins(string choice, int day)
    {
        // Only the database is copied, so nothing on the device tells which player the village
        // belongs to, and the game has to ask.
        using var client = new TestClient(() => CopyEarlierGame("server.db"), start: LeftAt);

        client.Play($"wait {choice}");
        Assert.Contains("day 3", One<SavedGamePopup>().bodyViews.Value);
        client.Play($"tap {choice}");

        Assert.Equal(day, client.Loaded().Core.Date.Day);
        // The second start must lead to the same village without asking again, so the choice
        // itself has been saved.
        Assert.Equal(day, client.Restart().Core.Date.Day);
    }

    [Fact]
    public void ADamagedFileIsNamedAndLeftAloneUntilACopyTakesItsPlace()
    {
        var garbage = Encoding.UTF8.GetBytes(new string('?', 5000));
        using var client = new TestClient(
            () => File.WriteAllBytes(PathOf(LocalTransport.FileName), garbage),
            start: LeftAt
        );

        client.Play("wait Quit_Button");
        // The file is compared byte by byte after ten seconds of waiting, since nothing may be
        // written to it before the player has decided.
        client.Wait(10);
        Assert.Equal(PathOf(LocalTransport.FileName), One<SavedGamePopup>().fileViews.Value);
        Assert.Equal(garbage, File.ReadAllBytes(PathOf(LocalTransport.FileName)));

        // The copy replaces the file while the popup is open; playing on then works without a new
        // start of the client.
        CopyEarlierGame("server.db");
        client.Play("tap Play_On_Button");
        Assert.Equal(2, client.Loaded().Core.Date.Day);
    }

    [Fact]
    public void ADamagedFileIsKeptBesideANewGame()
    {
        using var client = new TestClient(() =>
        {
            File.WriteAllText(PathOf(LocalTransport.FileName), "garbage");
            // An earlier damaged file already has the first name, so the new one must move to the
            // next free name and overwrite nothing.
            File.WriteAllText(PathOf("server.db.damaged"), "older garbage");
        });

        client.Play("tap Start_Anew_Button");
        client.Loaded();

        Assert.Equal("older garbage", File.ReadAllText(PathOf("server.db.damaged")));
        Assert.Equal("garbage", File.ReadAllText(PathOf("server.db.damaged2")));
    }

    [Fact]
    public void AFileThatIsSetAsideWhileItIsOpenMakesRoomForANewGame()
    {
        using var client = PlayEarlierGame();
        client.ExpectsErrors = true;

        ((LocalTransport)NakamaInstance.Instance.Transport).SetAside();
        // Losing its file makes the running game fail and stop, which is why errors are expected;
        // the game that follows begins at day 0.
        client.RunUntil(() => !client.Main.IsPlaying, withinSeconds: 60);

        Assert.Equal(0, client.Loaded().Core.Date.Day);
    }

    static TestClient PlayEarlierGame() =>
        new TestClient(() => CopyEarlierGame("server.db", "preferences.json"), start: LeftAt).Loaded();

    static void CopyEarlierGame(params string[] files)
    {
        foreach (var file in files)
            File.Copy(
                Path.Combine(AppContext.BaseDirectory, "App/EarlierSavedGame", file),
                PathOf(file),
                overwrite: true
            );
    }

    /// <summary>
    /// The folder is asked for at each call, so this is used only within a client's start callback
    /// or while a client exists.
    /// </summary>
    static string PathOf(string file) => Path.Combine(EngineApplication.DataFolder, file);
}
