/*
 * Checks how clips and animator states advance when a headless host is stepped by hand. ClipPlayer
 * is tested alone with its frames and events; Animator is tested with the small controller built
 * by Door, whose states change through parameters, triggers and the end of a clip. Most
 * expectations are texts with one entry per step, so the step of 0.25 s decides what can be seen.
 * The host has to exist before the objects are made and has to be stepped for time to pass.
 */
namespace DioramaEngine.Tests.Motion;

public sealed class AnimatorTests
{
    [Theory]
    [InlineData(false, "start 1 2 half 3 end ended 3 3 3")]
    [InlineData(true, "start 1 2 half 3 start end 0 1 2")]
    public void AClipShowsItsFramesAndRaisesEachEventOnceARound(bool loops, string expected)
    {
        // Four frames of 0.25 s make a clip of 1 s, and each step moves on by one frame. The event
        // at 0.6 is raised in the third step, which goes from 0.5 to 0.75. The fourth step reaches
        // 1 s: without looping it raises end and then Ended, and frame 3 stays; with looping it
        // raises start of the new round, then end, and shows frame 0.
        using var host = new EngineHost(HostOptions.Headless(step: 0.25f));
        var clip = new AnimationClip
        {
            FrameSeconds = 0.25f,
            Loops = loops,
            Events =
            {
                new() { Name = "start" },
                new() { Name = "half", Time = 0.6f },
                new() { Name = "end", Time = 1 },
            },
        };
        clip.Frames.AddRange(Enumerable.Range(0, 4).Select(i => new Sprite(new(1, 1)) { Name = $"{i}" }));
        var renderer = new SceneObject().Add<SpriteRenderer>();
        var player = renderer.SceneObject.Add(new ClipPlayer { Clip = clip });
        var seen = new List<string>();
        // Events and sprite names go into the same list, so the test also shows that events come
        // before the sprite is read in a step.
        player.EventReached.Add(seen.Add);
        player.Ended.Add(() => seen.Add("ended"));

        for (var i = 0; i < 6; i++)
        {
            host.Step();
            seen.Add(renderer.Sprite!.Name);
        }

        Assert.Equal(expected, string.Join(' ', seen));
    }

    [Theory]
    [InlineData("", "Closed Closed Closed Closed")]
    [InlineData("Knock", "Shaking Shaking Closed Closed")] // the trigger is used up, the clip ends
    [InlineData("Level=2", "Closed Closed Closed Closed")]
    [InlineData("Level=3", "Open Open Open Open")]
    [InlineData("Level=3 Locked=1", "Closed Closed Closed Closed")]
    [InlineData("Knock Level=3", "Shaking Shaking Closed Open")] // ways from any state come first
    public void ParametersLeadFromState(string parameters, string expected)
    {
        using var host = new EngineHost(HostOptions.Headless(step: 0.25f));
        var animator = new SceneObject().Add(new Animator { Controller = Door() });
        foreach (var parameter in parameters.Split(' ').Select(text => text.Split('=')))
        {
            // Matches a name with a one-digit value: "Level=3" sets 3. Anything else, a value of
            // two digits included, would be set as a trigger.
            if (parameter is [var name, [var digit]])
                animator.SetInt(name, digit - '0');
            else
                animator.SetTrigger(parameter[0]);
        }

        // The query is lazy: the host is stepped while string.Join reads it. Reading it a second
        // time would step the host four times more.
        var states = Enumerable
            .Range(0, 4)
            .Select(_ =>
            {
                host.Step();
                return animator.CurrentState.Name;
            });

        Assert.Equal(expected, string.Join(' ', states));
    }

    [Fact]
    public void EachAnimatorTellsItsOwnBehavioursAndMovesItsTracks()
    {
        using var host = new EngineHost(HostOptions.Headless(step: 0.25f));
        var door = Door();
        // Both animators share one controller, yet only one Witness may note anything, so each
        // animator needs its own copy of the state's behaviours.
        var (knocked, other) = (
            new SceneObject().Add(new Animator { Controller = door }),
            new SceneObject().Add(new Animator { Controller = door })
        );

        knocked.Play("Shaking");
        host.Step();
        // A quarter second is half way between the keys 0:0 and 0.5:10, which gives 5 degrees.
        Assert.Equal(5, knocked.Transform.LocalEulerAngles.Z);
        // With the step above this makes 0.75 s, so the clip of 0.5 s is over and Shaking has been
        // left.
        host.Run(frames: 2);

        Assert.Equal("enter update exit ", knocked.GetStateBehaviours<Witness>().Single().Seen);
        Assert.Equal("", other.GetStateBehaviours<Witness>().Single().Seen);
    }

    [Fact]
    public void ABakedClipIsAStateOfItsName()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var renderer = new SceneObject().Add<SpriteRenderer>();
        var animator = renderer.SceneObject.Add<Animator>();

        // No controller is set and no step follows: the name alone must lead to the clip, and its
        // first frame must show at once.
        animator.Play(Animator.Hash("unit/Zombie/walk/3"));

        Assert.Equal(("unit/Zombie/walk/3/0", true), (renderer.Sprite?.Name, animator.CurrentState.Loops));
    }

    /// <summary>
    /// Starts in Closed, the first state listed. Knock leads to Shaking from any state, and is
    /// tried before a state's own transitions. Both parts of "Level &gt; 2, !Locked" must hold, so
    /// Level=2 is not enough and Locked=1 keeps the door closed. The way from Shaking back to
    /// Closed has no condition and is taken when the clip ends, after 0.5 s.
    /// </summary>
    static AnimatorController Door() =>
        new()
        {
            Transitions =
            {
                new() { To = "Shaking", When = AnimatorConditions.Parse("Knock") },
            },
            States =
            {
                new()
                {
                    Name = "Closed",
                    Transitions =
                    {
                        new() { To = "Open", When = AnimatorConditions.Parse("Level > 2, !Locked") },
                    },
                },
                new()
                {
                    Name = "Shaking",
                    Clip = new()
                    {
                        Tracks =
                        {
                            new() { Field = ClipField.Rotation, Keys = Curve.Parse("0:0 0.5:10") },
                        },
                    },
                    Transitions = { new() { To = "Closed" } },
                    Behaviours = { new Witness() },
                },
                new() { Name = "Open" },
            },
        };

    sealed class Witness : StateBehaviour
    {
        public string Seen { get; private set; } = "";

        public override void OnEnter(Animator animator, AnimatorStateInfo state) => Seen += "enter ";

        public override void OnUpdate(Animator animator, AnimatorStateInfo state) => Seen += "update ";

        public override void OnExit(Animator animator, AnimatorStateInfo state) => Seen += "exit ";
    }
}
