/*
 * Loads scene templates written as XML and checks what they become once the engine runs. Both
 * tests parse the same Camp template, which mixes sprites, particles, a rope and an animated
 * guard, and load it into a headless host. The first steps the host by hand around animator inputs
 * and reads back sprite, flash and blend; the second fills the scene and compares the thread's
 * allocation counter before and after a run of frames.
 */
namespace DioramaEngine.Tests.Rendering;

public sealed class WorldTemplateTests
{
    const string Camp = """
        <Object name="Camp">
          <SpriteRenderer name="Fire" sortingLayer="Effects" material="sprite add">
            <ClipPlayer clip="effect/fire" loops="true"/>
            <LightPool radius="2.8" flicker="0.1"/>
          </SpriteRenderer>
          <ParticleEffect name="Smoke" clip="effect/smoke" rate="30" life="1..2" direction="80..100" sizeOverLife="0:0.5 1:1" colorOverLife="0:#FFFFFF 1:#FFFFFF00"/>
          <LineRenderer name="Rope" points="0,0; 1,2"/>
          <SpriteRenderer name="Guard">
            <Animator>
              <controller>
                <states>
                  <AnimatorState name="Walking" directionSet="unit/Zombie/walk">
                    <transitions><AnimatorTransition to="Hit" when="Hurt"/></transitions>
                  </AnimatorState>
                  <AnimatorState name="Hit">
                    <clip><tracks><ClipTrack field="Flash" keys="0:1 0.2:0:OutQuad"/></tracks></clip>
                  </AnimatorState>
                </states>
              </controller>
            </Animator>
          </SpriteRenderer>
        </Object>
        """;

    [Fact]
    public void AFileCanDescribeWhatMovesInTheWorld()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var camp = host.Load(Template.Parse(Camp)).Transform;
        var guard = camp.Find("Guard")!.Get<SpriteRenderer>()!;

        guard.Get<Animator>()!.SetFloat("DirZ", 1);
        host.Step();
        // The trigger comes one step after DirZ, so the guard has already taken a walking sprite.
        // Hit animates nothing but Flash, so "walk/2/0" stays on show while Flash reads 1, its key
        // at time 0.
        guard.Get<Animator>()!.SetTrigger("Hurt");
        host.Step();

        Assert.Empty(host.Log.Entries);
        Assert.Equal(("unit/Zombie/walk/2/0", 1), (guard.Sprite?.Name, guard.Flash));
        Assert.Equal(BlendMode.Add, camp.Find("Fire")!.Get<SpriteRenderer>()!.Material?.Blend);
    }

    [Fact]
    public void ABusyNightLeavesNoGarbage()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var camera = new SceneObject { Tag = "MainCamera" }
            .Add<Camera>()
            .SceneObject;
        camera.Add<TouchCamera>();
        camera.Add<Vignette>();
        camera.Add(new Lighting { Ambient = Color.Blue, Darkness = 0.5f });
        camera.Add(new ColorGrading { From = ColorTable.Create(Color.Red) });
        host.Load(Template.Parse(Camp));
        Audio.Follow("amb_fire", camera.Transform);
        Audio.Music.Start("night");
        for (var i = 0; i < 2000; i++)
        {
            var walker = new SceneObject().Add<SpriteRenderer>();
            walker.SceneObject.Add<Animator>().Play($"unit/Zombie/walk/{i % 8}");
            // The tweens loop without end, so none finishes and drops out during the measured
            // frames.
            Tween.Move(walker.Transform, new(i % 9, i % 5, 0), 1).SetLoops(-1, LoopKind.Yoyo);
        }
        // These frames run ahead of the measurement, so what is allocated only until the scene
        // settles doesn't count.
        host.Run(frames: 100);

        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Run(frames: 100);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Guards against measuring an empty stage: 4000 is two quads for each of the 2000 walkers.
        Assert.InRange(Stage.Current.List.QuadCount, 4000, 10_000);
    }
}
