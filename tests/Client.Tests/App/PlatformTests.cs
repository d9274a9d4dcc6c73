/*
 * Checks small platform services one by one: versions, screen density, text helpers, the crash
 * marker, notifications, timers and the animation states of a body. Most need no game, only the
 * headless engine host that the class holds. The test runner creates the class anew for each case,
 * so each gets a fresh host, which Dispose ends. Time passes only when a test runs frames on the
 * host or advances its own clock.
 */
using Microsoft.Extensions.Time.Testing;
using static Wrenfield.Dunmarrow.Diorama.StringExtensions;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PlatformTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless());

    /// <summary>
    /// The result is the difference of the first parts that differ: 10 - 9 gives 1, and 2 - 5 gives
    /// -3. A fourth part does not count, and a star equals any version.
    /// </summary>
    [Theory]
    [InlineData("1.10.0", "1.9.9", 1)] // as numbers, not as text
    [InlineData("1.2.9", "1.5", -3)]
    [InlineData("2.5.7.9", "2.5.7", 0)]
    [InlineData("*", "3", 0)]
    public void ComparesVersions(string a, string b, int order) =>
        Assert.Equal(order, Version.Parse(a).CompareTo(Version.Parse(b)));

    [Theory]
    [InlineData("")]
    [InlineData("2..7")]
    [InlineData("1.*")]
    [InlineData("70000")]
    public void RefusesWhatIsNoVersion(string text) => Assert.ThrowsAny<SystemException>(() => Version.Parse(text));

    /// <summary>
    /// The size is scaled by 260 / dpi and rounded down to a whole multiple of the reduced aspect
    /// ratio. For 2340 x 1080, which is 13:6, 2340 * 260 / 395 is about 1540, which holds 118 steps
    /// of 13, so the result is 1534 x 708.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 400, 1560, 702)]
    [InlineData(2340, 1080, 395, 1534, 708)]
    public void LowersTheDensityInStepsOfTheAspectRatio(int width, int height, int dpi, int newWidth, int newHeight)
    {
        Screen.Resize(width, height, dpi);
        var device = new DioramaDevice(30);

        device.SetDPI(260);

        Assert.Equal(new Int2(newWidth, newHeight), device.Resolution);
    }

    /// <summary>
    /// The limit of 10 includes the dots: eight letters remain with one pair of them, six with two.
    /// </summary>
    [Theory]
    [InlineData(LimitMode.Start, "ABCDEFGH..")]
    [InlineData(LimitMode.End, "..MNOPQRST")]
    [InlineData(LimitMode.Edges, "ABCD..QRST")]
    [InlineData(LimitMode.Center, "..HIJKLM..")]
    public void ShortensTexts(LimitMode mode, string shortened) =>
        Assert.Equal(shortened, "ABCDEFGHIJKLMNOPQRST".Limit(10, mode));

    [Fact]
    public void FindsEachPlaceOfAText()
    {
        Assert.Equal([0, 3], "aabaa".AllIndicesOf("aa"));
        // The result is not enumerated here, so the empty text has to be refused by the call
        // itself.
        Assert.Throws<ArgumentException>(() => "aabaa".AllIndicesOf(""));
    }

    [Fact]
    public void TheCrashMarkerIsAwayWhileTheGameIsInTheBackground()
    {
        var handler = new CrashHandler();
        handler.SaveCrashFile(new() { sessionId = "s1" });

        handler.OnApplicationPause(true);
        Assert.False(handler.DoesCrashFileExists);
        handler.OnApplicationPause(false);
        // A new handler reads the marker, which shows that resuming wrote it back to disk.
        Assert.Equal("s1", new CrashHandler().ReadCrashFile().sessionId);

        // A file cut off in the middle of writing yields the shared empty marker instead of an
        // exception.
        File.WriteAllText(handler.CrashFilePath, """{"sessi""");
        Assert.Same(CrashFile.Empty, handler.ReadCrashFile());
    }

    [Fact]
    public void ANotificationThatFallsDueLeavesTheOthersWithItsId()
    {
        var service = new DummyLocalNotificationService(new SceneObject().Add<FrameEvent>());
        var now = host.WallClock.GetLocalNow().DateTime;
        // Both carry the id 0, so removal by id would take the later one as well.
        service.Schedule(new(0, "Soon", "", now.AddSeconds(1)));
        service.Schedule(new(0, "Later", "", now.AddSeconds(5)));

        host.Run(60);

        Assert.Equal("Later", Assert.Single(service.Scheduled).title);
    }

    [Fact]
    public void ATimerRunsOnlyItsLatestCallbackAndOnlyOnce()
    {
        var (clock, calls) = (new FakeTimeProvider(), "");
        var timer = new ThreadSafeTimer(clock);
        timer.Initialize(100, () => calls += "first");
        timer.Initialize(200, () => calls += "second");

        // One jump passes the due times of both callbacks, so the first would show up in the text
        // if it were still pending.
        clock.Advance(TimeSpan.FromSeconds(1));

        Assert.Equal(("second", true), (calls, timer.IsRunning));
    }

    [Fact]
    public void ABodyFinishesItsAttackUnlessItTurns()
    {
        DioramaAnimationClips Clips(string action) =>
            new()
            {
                LeftAnimation = Sprites.GetClip($"unit/Zombie/{action}/5"),
                RightAnimation = Sprites.GetClip($"unit/Zombie/{action}/1"),
            };
        var (walk, attack) = (Clips("walk"), Clips("attack"));
        var body = new DioramaAnimatorStateMachine(
            new SceneObject().Add<Animator>(),
            walk,
            walk,
            attack,
            new(),
            new(),
            null
        );
        // Until a speed has been set the body stays idle, whatever state is asked for.
        Assert.Equal(UnitAnimationStates.Idle, body.UpdateState(UnitAnimationStates.Walk, 1, 0));
        body.ChangeAnimationSpeed(1);

        Assert.Equal(UnitAnimationStates.Walk, body.UpdateState(UnitAnimationStates.Walk, 1, 0));
        Assert.Equal(UnitAnimationStates.Attack, body.UpdateState(UnitAnimationStates.Attack, 1, 0));
        // Walking on in the same direction has to wait for the attack to end, while the turn to -1
        // below breaks it off at once.
        Assert.Equal(UnitAnimationStates.Attack, body.UpdateState(UnitAnimationStates.Walk, 1, 0));
        Assert.Equal(UnitAnimationStates.Walk, body.UpdateState(UnitAnimationStates.Walk, -1, 0));
    }

    public void Dispose() => host.Dispose();
}
