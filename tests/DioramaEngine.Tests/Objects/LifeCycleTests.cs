/*
 * Checks when the engine calls a behaviour, how routines and several hosts behave, and how
 * transforms keep their pose. Diary notes each callback in the list it is given and can run an
 * action during an update or a disable, which lets a test interfere in the middle of a frame.
 * Tests that watch the order pass the shared list; a Diary given an empty list of its own only
 * acts. A host must be made before the objects, because they belong to the current one.
 */
using System.Collections;

namespace DioramaEngine.Tests.Objects;

public sealed class LifeCycleTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so this list starts empty every
    /// time.
    /// </summary>
    readonly List<string> calls = [];

    [Theory]
    [InlineData("nothing", "Wake Enable Start Update Late Update Late")]
    [InlineData("disable", "Wake Enable Start Update Late Disable")]
    [InlineData("toggle", "Wake Enable Start Update Late Disable Enable Update Late")] // no second start
    [InlineData("destroy", "Wake Enable Start Update Late Update Late Disable Destroy")] // at the end of the frame
    [InlineData("destroy now", "Wake Enable Start Update Late Disable Destroy")]
    [InlineData("move below inactive", "Wake Enable Start Update Late Disable")]
    public void CallbacksComeInOrder(string change, string expected)
    {
        using var host = new EngineHost(HostOptions.Headless());
        var target = new SceneObject();
        var diary = target.Add(new Diary(calls));
        // This step brings the first five entries of each row; the change and the second step
        // account for the rest.
        host.Step();

        switch (change)
        {
            case "disable":
                diary.Enabled = false;
                break;
            case "toggle":
                target.SetActive(false);
                target.SetActive(true);
                break;
            case "destroy":
                EngineObject.Destroy(target);
                break;
            case "destroy now":
                EngineObject.DestroyNow(target);
                break;
            case "move below inactive":
                // The target stays active itself and is disabled only because its new parent is
                // inactive.
                target.Transform.SetParent(new SceneObject(active: false).Transform);
                break;
        }
        host.Step();

        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Theory]
    [InlineData(false, "Disable Disable")]
    [InlineData(true, "Disable Disable Destroy Destroy")]
    public void AChildIsDisabledThoughACallbackOfItsParentGetsToItFirst(bool destroys, string expected)
    {
        using var host = new EngineHost(HostOptions.Headless());
        var parent = new SceneObject();
        var child = new SceneObject("Child", parent.Transform);
        // This action runs while the parent is being switched off, before that reaches the child.
        // Two diaries on the child show that each is disabled exactly once, and that both are
        // disabled before either is destroyed.
        parent.Add(
            new Diary([]) { Disabled = destroys ? () => EngineObject.DestroyNow(child) : () => child.SetActive(false) }
        );
        child.Add(new Diary(calls));
        child.Add(new Diary(calls));
        // Drops what the diaries noted when they were added, so that only the switching off is
        // compared.
        calls.Clear();

        parent.SetActive(false);

        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Fact]
    public void AnUpdateMayRemoveOthersAndThrowWithoutStoppingTheRest()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var first = new SceneObject("Child", new SceneObject("Root").Transform).Add(new Diary([]));
        var removed = new SceneObject().Add(new Diary([]) { Updated = () => calls.Add("removed") });
        new SceneObject().Add(new Diary([]) { Updated = () => calls.Add("last") });
        // Set last because it needs the behaviour it removes. The first object is updated first,
        // so "removed" must not be noted in this same frame, while "last" must be, despite the
        // exception.
        first.Updated = () =>
        {
            EngineObject.DestroyNow(removed);
            throw new InvalidOperationException("Broken.");
        };

        host.Step();

        Assert.Equal(["last"], calls);
        // The one logged error has to name the object by its path, so that the broken behaviour
        // can be found.
        Assert.Contains("Root/Child", Assert.Single(host.Log.Errors).Message);
    }

    [Fact]
    public void RoutinesWaitInScaledTimeAndEndWithTheirObject()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var owner = new SceneObject().Add(new Diary([]));
        // At double speed a wait of 1 s takes 15 frames of 1/30 s, hence the notes at 0, 15 and
        // 30. Without the switching off, 45, 60 and 75 would follow.
        Time.Scale = 2;
        owner.StartRoutine(Count());

        host.Run(frames: 40);
        owner.SceneObject.SetActive(false);
        host.Run(frames: 40);

        Assert.Equal(["0", "15", "30"], calls);

        IEnumerator Count()
        {
            while (true)
            {
                calls.Add($"{Time.Frame}");
                yield return Wait.Seconds(1);
            }
        }
    }

    [Fact]
    public void HostsOnOneThreadKeepApart()
    {
        using var first = new EngineHost(HostOptions.Headless(step: 0.1f));
        _ = new SceneObject("Only here");
        // Making a host makes it the current one, which the static Time and SceneObject.Find
        // answer for.
        using var second = new EngineHost(HostOptions.Headless(step: 0.2f));

        second.Run(frames: 5);
        Assert.Equal((1, null), (Time.Now, SceneObject.Find("Only here")));

        // Stepping makes the first host current again. Its clock shows one step of its own, not
        // the second that passed in the other.
        first.Step();
        Assert.Equal((0.1f, "Only here"), (Time.Now, SceneObject.Find("Only here")?.Name));
    }

    [Fact]
    public void ReparentingKeepsThePoseInTheWorld()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var (parent, child) = (new SceneObject().Transform, new SceneObject().Transform);
        (parent.Position, parent.LocalScale, parent.LocalEulerAngles) = (new(1, 0, 0), new(2), new(0, 0, 90));
        child.Position = new(1, 4, 0);

        // The child is 4 above the parent. Seen from a parent turned by 90 degrees that is 4 along
        // x, and its scale of 2 halves it to 2,0,0.
        child.SetParent(parent);
        // Moving the parent takes the child along in the world, from 1,4,0 to 2,4,0, and leaves
        // its local position as it was.
        parent.Position += Vector3.UnitX;

        Assert.Equal(0, Vector3.Distance(new(2, 0, 0), child.LocalPosition), 1e-4);
        Assert.Equal(0, Vector3.Distance(new(2, 4, 0), child.Position), 1e-4);
    }

    sealed class Diary(List<string> calls) : DioramaBehaviour
    {
        public Action? Updated { get; set; }
        public Action? Disabled { get; set; }

        protected override void OnWake() => calls.Add("Wake");

        protected override void OnEnable() => calls.Add("Enable");

        protected override void OnStart() => calls.Add("Start");

        /// <summary>
        /// The note comes before the action, so it is kept even if the action throws.
        /// </summary>
        protected override void OnUpdate()
        {
            calls.Add("Update");
            Updated?.Invoke();
        }

        protected override void OnLateUpdate() => calls.Add("Late");

        protected override void OnDisable()
        {
            calls.Add("Disable");
            Disabled?.Invoke();
        }

        protected override void OnDestroy() => calls.Add("Destroy");
    }
}
