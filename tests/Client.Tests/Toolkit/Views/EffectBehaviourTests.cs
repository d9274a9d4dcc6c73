/*
 * Runs small view behaviours on a headless stage: sprite animation, the app store link, delayed
 * triggers, sounds, random choice, press tweens and particle visibility. A test loads its view
 * from markup or creates it, changes the input it depends on, lets the stage run some frames and
 * then reads the state, the recorded device output or the log. Frames have to pass between a
 * change and its check wherever the view works over time. The local helpers combine such a wait
 * with the reading.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class EffectBehaviourTests : IDisposable
{
    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(false, "wood", true)]
    [InlineData(true, "gold", false)]
    public void AnAnimationShowsItsFramesInTime(bool loop, string last, bool isDone)
    {
        var animator = stage.Load<SimpleSpriteAnimator>(
            $"""
            <SpriteRenderer><SimpleSpriteAnimator>
              <animations><item name="goods" frames="icon/wood, icon/gold" loop="{loop}"/></animations>
            </SimpleSpriteAnimator></SpriteRenderer>
            """
        );
        // The markup lists wood first, yet gold is shown first below, so the frames must be sorted
        // by name before the first reading.
        animator.DoSort();
        // The elements are evaluated from left to right, so the clock reaches 0.15 before it goes
        // on to 0.35.
        Assert.Equal(["icon/gold", "icon/wood"], [ShownAt(0.15f), ShownAt(0.35f)]);

        // An unknown name is only logged and leaves the running animation alone: the looping one
        // is back at gold by 0.55, the other rests on wood and is done.
        animator.Play("none");
        // ShownAt moves the time on, so it has to stand before Done in the tuple.
        Assert.Equal(($"icon/{last}", isDone), (ShownAt(0.55f), animator.Done));
        Assert.EndsWith(": No such animation: none", Assert.Single(stage.Host.Log.Errors).Message);
        stage.ExpectedErrors = 1;

        // Calls need rising times. The clock does not go back, so an earlier time would give the
        // present frame.
        string ShownAt(float seconds)
        {
            stage.RunUntil(() => Time.Now >= seconds);
            return animator.Get<SpriteRenderer>()!.Sprite!.Name;
        }
    }

    [Fact]
    public void TheGamesPageInTheAppStoreIsOpened()
    {
        New<OpenAppStore>().Open();

        var opened = Assert.Single(((HeadlessPlatform)stage.Host.Options.Platform).OpenedUrls);
        // OriginalString is the text as it was passed in, untouched by any normalising in Uri.
        Assert.Equal("market://details?id=com.wrenfield.dunmarrow", opened.OriginalString);
    }

    [Theory]
    [InlineData(12f, true, 0)] // not passed yet
    [InlineData(12.1f, true, 1)]
    [InlineData(null, true, 1)] // the simulation has ended
    [InlineData(20f, false, 0)]
    public void ADelayedTriggerWaitsForTheSimulationsTime(float? now, bool isEnabled, int times)
    {
        var input = DioramaContexts.SharedInstance.Input;
        // The delay counts from this 10, so with SetUp(2) it is due once the time is past 12.
        input.ReplaceSimulationTime(10);
        var delay = stage.Load<TriggerAfterTime>(
            """<TriggerAfterTime setupOnEnableWithTime="1"><TriggerViewEvent/></TriggerAfterTime>"""
        );
        var fired = 0;
        delay.Get<TriggerViewEvent>()!.Triggered.Add(() => fired++);

        // Replaces the 1 from the markup. That delay would be over at 11, and the case of 12 would
        // then fire.
        delay.SetUp(2);
        delay.Enabled = isEnabled;
        if (now is null)
            input.RemoveSimulationTime();
        else
            input.ReplaceSimulationTime(now.Value);
        // Several frames, so that the expected single call also shows that the trigger does not
        // repeat.
        stage.Run(3);

        Assert.Equal(times, fired);
    }

    /// <summary>
    /// The number is the step at which the sound is due: 1 after loading, 2 after the explicit
    /// trigger, 3 after disabling.
    /// </summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("""trigger="OnTrigger" willAttach="true" """, 2)]
    [InlineData("""trigger="OnDisable" is3DSound="true" variationType="Specific" variationName="" """, 3)]
    public void ASoundIsPlayedOnItsOccasionOnly(string settings, int occasion)
    {
        // The service is shared through a static, so it is put in place before the view that plays
        // through it is loaded.
        Singletons.AssetContext = new() { audioService = new SoundboardService() };
        var played = ((RecordingSoundDevice)stage.Host.Options.SoundDevice).Played;

        var sound = stage.Load<EventSound>($"""<EventSound soundGroup="sfx_tick" {settings}/>""");
        AssertPlayedBy(1);
        sound.OnTriggerEventSound();
        AssertPlayedBy(2);
        sound.Enabled = false;
        AssertPlayedBy(3);

        void AssertPlayedBy(int step)
        {
            stage.Run(10);
            // For an occasion of 2 the counts are 0, 1, 1: nothing too early, and no second sound
            // at a later step.
            Assert.Equal(step >= occasion ? 1 : 0, played.Count);
        }
    }

    [Fact]
    public void OneCallReachesEveryChannelAndBus()
    {
        // The extra channel is fetched before the calls, so that they have one besides the music
        // to reach.
        var (sounds, music, other) = (new SoundboardService(), Audio.Music, Audio.Channel("other"));

        sounds.MuteAll();
        sounds.MuteAllBuses();
        // Must follow MuteAllBuses, which would mute this bus again.
        sounds.UnmuteBus("sound");
        sounds.FadeAllToVolume(0.25f, 0.1f);
        // The fade takes 0.1 seconds, so the volumes are read only after enough frames for it to
        // end.
        stage.Run(30);

        Assert.Equal((true, 0.25f, 0.25f), (other.IsMuted, other.Volume, music.Volume));
        Assert.Equal(["sound"], Audio.Buses.Where(bus => !bus.Value.IsMuted).Select(bus => bus.Key));
        sounds.UnmuteAllBuses();
        Assert.DoesNotContain(Audio.Buses.Values, bus => bus.IsMuted);
    }

    /// <summary>
    /// The lower bound is included, the upper one only with withLast, and a last value outside the
    /// range, such as 7, excludes nothing. If three values are equally likely, 100 draws miss one
    /// of them with a chance below 1 in 10^17, so the test is steady in practice.
    /// </summary>
    [Theory]
    [InlineData(1, 3, false, null, new[] { 1, 2 })]
    [InlineData(3, 1, true, 2, new[] { 1, 3 })] // the other way round, and not the last one again
    [InlineData(1, 3, true, 7, new[] { 1, 2, 3 })]
    [InlineData(4, 4, false, 4, new[] { 4 })] // nothing else is possible
    public void AChoiceIsMadeAmongTheRest(int from, int to, bool withLast, int? last, int[] possible) =>
        Assert.Equal(
            possible,
            Enumerable
                .Range(0, 100)
                .Select(_ => RandomHelper.GetRandomIntSafe(from, to, withLast, last))
                .Distinct()
                .Order()
        );

    [Theory]
    [InlineData(true, 0.96f)]
    [InlineData(false, 1)]
    public void APressThroughACoverSqueezesUntilItsReleaseOrTheEnd(bool interactable, float squeezed)
    {
        // The cover finds its tween by the object name Card. The group around both decides whether
        // a press has an effect.
        var cover = stage.Load<ClickTweenOccluder>(
            $"""<Object alpha="1" interactable="{interactable}"><ClickTween name="Card"/><ClickTweenOccluder clickTween="Card"/></Object>"""
        );
        var tween = cover.clickTween!;

        // The order of the elements is the order of the touches, and the last press is left
        // unreleased for the next check.
        Assert.Equal(
            [squeezed, 1, squeezed],
            [After(cover.OnPointerDown), After(cover.OnPointerUp), After(cover.OnPointerDown)]
        );
        // Disabling during the press must restore the full scale, as no release follows.
        Assert.Equal(1, After(_ => tween.Enabled = false));

        // Without a target, a press is logged as an error and does not throw.
        cover.clickTween = null;
        cover.OnPointerDown(new());
        Assert.Contains("clickTween is null.", $"{Assert.Single(stage.Host.Log.Errors)}");
        stage.ExpectedErrors = 1;

        float After(Action<PointerEventData> touch)
        {
            touch(new());
            stage.Run(30);
            return tween.Transform.LocalScale.X;
        }
    }

    /// <summary>
    /// The outer group has alpha 0 and the inner 0.5. The particles are hidden by the outer one
    /// unless the inner group ignores its parents or is named as the only group to ask.
    /// </summary>
    [Theory]
    [InlineData("""alpha="0.5" """, "", false)]
    [InlineData("""alpha="0.5" ignoreParentGroups="true" """, "", true)]
    [InlineData("""alpha="0.5" """, """useSpecificCanvasGroup="true" canvasGroup="Inner" """, true)]
    public void ParticlesHideWithTheGroupsAroundThem(string inner, string settings, bool isVisible)
    {
        var effect = stage.Load<ParticleEffect>(
            $"""<Object alpha="0"><Object name="Inner" {inner}><ParticleEffect><ParticleSystemCanvasGroupEnabler {settings}/></ParticleEffect></Object></Object>"""
        );
        stage.Run(2);
        Assert.Equal(isVisible, effect.Visible);

        // With the outer group at 1 nothing hides the particles any more, so the three cases
        // agree.
        effect.Transform.Root.Get<CanvasGroup>()!.Alpha = 1;
        stage.Run();
        Assert.True(effect.Visible);
    }
}
