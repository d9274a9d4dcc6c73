/*
 * Follows tweens through time on a headless host and checks their values, their completion and the
 * smoothness of the easing functions. The first test looks up a setting by name, applies it to a
 * fresh tween and samples value and completion mark every two steps. The second compares ending a
 * tween by hand with destroying its target. The last needs no host, since it calls the easing
 * functions directly.
 */
namespace DioramaEngine.Tests.Motion;

public sealed class TweenTests
{
    /// <summary>
    /// Each action gets a linear tween from 2 to 6 and changes one thing. InQuad gives 0.25 at half
    /// time, so 2 + 4 x 0.25 = 3. The curve is stretched over the duration and is 2 at its middle,
    /// so 2 + 4 x 2 = 10. Relative ends at 2 + 6 = 8, and by speed the 1 means one unit a second.
    /// </summary>
    static readonly Dictionary<string, Action<Tween>> settings = new()
    {
        ["plain"] = _ => { },
        ["eased"] = tween => tween.SetEase(Ease.InQuad),
        ["curve"] = tween => tween.SetEase(Curve.Parse("0:0 1:2 2:1")),
        ["delayed"] = tween => tween.SetDelay(0.5f),
        ["relative"] = tween => tween.SetRelative(),
        ["by speed"] = tween => tween.SetSpeedBased(),
        ["restart"] = tween => tween.SetLoops(-1),
        ["yoyo"] = tween => tween.SetLoops(2, LoopKind.Yoyo),
        ["incremental"] = tween => tween.SetLoops(2, LoopKind.Incremental),
        ["paused"] = _ => Time.Scale = 0,
        ["paused, unscaled"] = tween => (Time.Scale, _) = (0, tween.SetUnscaled()),
    };

    // From 2 to 6 in 1 s, seen every half second.
    [Theory]
    [InlineData("plain", "4 6! 6 6")]
    [InlineData("eased", "3 6! 6 6")]
    [InlineData("curve", "10 6! 6 6")]
    [InlineData("delayed", "2 4 6! 6")]
    [InlineData("relative", "5 8! 8 8")]
    [InlineData("by speed", "2.5 3 3.5 4")]
    [InlineData("restart", "4 2 4 2")]
    [InlineData("yoyo", "4 6 4 2!")]
    [InlineData("incremental", "4 6 8 10!")]
    [InlineData("paused", "2 2 2 2")]
    [InlineData("paused, unscaled", "4 6! 6 6")]
    public void AValueTakesItsCourse(string setting, string expected)
    {
        using var host = new EngineHost(HostOptions.Headless(step: 0.25f));
        var (value, mark) = (2f, "");
        settings[setting]
            (Tween.Value(() => value, next => value = next, 6, 1).SetEase(Ease.Linear).OnComplete(() => mark += "!"));

        var seen = new List<string>();
        // The mark is cleared after each sample, so "!" stands only at the half second in which
        // the tween completed.
        for (var i = 0; i < 4; i++, mark = "")
        {
            host.Run(frames: 2);
            seen.Add(FormattableString.Invariant($"{value}{mark}"));
        }

        Assert.Equal(expected, string.Join(' ', seen));
    }

    [Fact]
    public void KillingCompletesOnlyIfAskedAndADestroyedTargetNeverDoes()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var completed = new List<string>();
        var (killed, finished, destroyed) = (Grow("killed"), Grow("finished"), Grow("destroyed"));

        Tween.KillAll(killed);
        Tween.KillAll(finished, complete: true);
        EngineObject.DestroyNow(destroyed.SceneObject);
        // Longer than the tweens' one second, so one that was still alive would complete and be
        // listed.
        host.Run(frames: 40);

        Assert.Equal(["finished"], completed);
        // The killed one never left its first scale; the finished one was set to its end value.
        Assert.Equal((1, 3), (killed.LocalScale.X, finished.LocalScale.X));

        Transform Grow(string name)
        {
            var target = new SceneObject(name).Transform;
            Tween.Scale(target, 3, 1).OnComplete(() => completed.Add(name));
            return target;
        }
    }

    [Fact]
    public void NoEaseJumps()
    {
        // Step is the one ease meant to jump. A linear ease changes by 0.001 between samples, so
        // 0.05 leaves room for steep ones.
        foreach (var ease in Enum.GetValues<Ease>().Where(ease => ease != Ease.Step))
            for (var i = 0; i < 1000; i++)
                Assert.True(Math.Abs(ease.Apply((i + 1) / 1000f) - ease.Apply(i / 1000f)) < 0.05f, $"{ease} at {i}");
    }
}
