/*
 * Checks how a survivor strolls about the village: her pace, halts, rests and ways out and back.
 * The constructor picks Mara and the one view bound to her id. Tests run the client and compare
 * her ViewPosition between frames, mostly through NextStep().
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class WalkerTests : IDisposable
{
    readonly TestClient client = TestClient.Start();
    readonly CoreEntity mara;
    readonly SurvivorPathfindingView view;

    public WalkerTests()
    {
        mara = client.Core.GetEntityWithSurvivor(Acting.Mara);
        view = SceneObject.FindAll<SurvivorPathfindingView>().Single(walker => walker.RawValue == mara.id);
    }

    /// <summary>
    /// Two ways to halt her, each with whether she is hidden meanwhile: stopping the time leaves
    /// her in sight, opening the menu hides her. The flag halts on true and releases on false.
    /// </summary>
    public static TheoryData<Action<TestClient, bool>, bool> Halts =>
        new()
        {
            { (client, isOn) => client.Contexts.Input.ReplaceSimulationTimeScale(isOn ? 0 : 1), false },
            { (client, isOn) => client.Play($"{(isOn ? "open" : "close")} BaseEditorMenu"), true },
        };

    Vector2 Place => mara.ViewPosition.Value;

    [Theory]
    [InlineData(false, 1.5f, 1)]
    [InlineData(true, 3.75f, 2)]
    public void AStrollIsFasterWhileTheTimeBarIsDragged(bool isDragged, float cellsASecond, float pace)
    {
        client.UI.IsTimeBarDrag = isDragged;

        // Frames last 1/30 second, so 1.5 cells a second make steps of 0.05, and 3.75 make 0.125.
        Assert.Equal(cellsASecond / 30, NextStep(), 0.01);
        Assert.Equal((pace, false), (view.WalksSpeed.Value, view.Hide.Value));
        Assert.Contains(view.SurvivorRarity.Value, Enum.GetNames<RarityType>());
    }

    /// <summary>
    /// The cases hold delegates, which xUnit can't serialize, so they are listed when the test runs
    /// and not at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Halts), DisableDiscoveryEnumeration = true)]
    public void AWalkerGoesOnFromWhereSheWasHalted(Action<TestClient, bool> halt, bool isHidden)
    {
        NextStep();
        halt(client, true);
        client.Run(3);
        var place = Place;

        client.Wait(2);
        Assert.Equal((place, isHidden), (Place, view.Hide.Value));

        halt(client, false);
        // An ordinary step is 0.05. A longer one would mean that she makes up for the time she
        // stood still.
        Assert.InRange(NextStep(), 0, 0.06f);
        Assert.False(view.Hide.Value);
    }

    [Fact]
    public void SheRestsBetweenHerStrolls()
    {
        NextStep();
        // Runs until a frame leaves her where she was, which is the end of the stroll.
        for (var before = Vector2.Zero; before != Place; client.Run())
            before = Place;
        var restingSince = Time.Now;

        NextStep();

        // The margins allow for the frames it takes to notice that she has stopped and set off.
        Assert.InRange(Time.Now - restingSince, view.idleMin - 0.1, view.idleMax + 0.2);
    }

    [Fact]
    public void NobodyStrollsOverRuins()
    {
        client.Core.IsVillageNeedsRepair = true;
        // Long enough for a stroll under way to end before her place is noted.
        client.Wait(25);
        var place = Place;

        client.Wait(10);

        Assert.Equal((place, true), (Place, view.Hide.Value));
    }

    [Fact]
    public void SheLeavesForAMissionInSightAndRecoversUnseen()
    {
        mara.ReplaceSurvivorStatus(SurvivorStatusType.Mission);
        Assert.Equal(3.75f / 30, NextStep(), 0.02);
        client.RunUntil(() => view.Hide.Value);
        Assert.Equal(new(45, 45), Place);

        mara.ReplaceSurvivorStatus(SurvivorStatusType.Recovering);
        client.Wait(7);
        Assert.Equal((new(45, 45), true), (Place, view.Hide.Value));

        mara.ReplaceSurvivorStatus(SurvivorStatusType.Available);
        // No assert follows: the check is that she is seen again on the near side of x = 30 within
        // a minute.
        client.RunUntil(() => !view.Hide.Value && Place.X < 30, withinSeconds: 60);
    }

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Returns the length of the first move from now on, after waiting through any rest.
    /// </summary>
    float NextStep()
    {
        var before = Place;
        client.RunUntil(() => Place != before);
        return Vector2.Distance(before, Place);
    }
}
