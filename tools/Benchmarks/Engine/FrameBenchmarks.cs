/*
 * Measures one engine frame, with and without drawing, against a bare Raylib loop that draws a
 * comparable picture. Open builds the window, the host and the scene once, and runs the engine
 * warm. Each measurement is then a single frame, and Present swaps the buffers after it, outside
 * the measured time. The engine benchmarks go through Step, which also notes the memory allocated
 * in the frame, and Close prints the last of these figures.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Engines;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using DioramaEngine;
using DioramaEngine.Desktop;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace Wrenfield.Dunmarrow.Benchmarks.Engine;

/// <summary>
/// The main thread's share of a frame with 2,000 moving sprites and a menu of 300 buttons. It needs a display. On
/// software GL set <c>LP_NUM_THREADS=0</c>: only then does all waiting for the pixels lie between the measurements.
/// </summary>
[MedianColumn, Config(typeof(FrameByFrame))]
public class FrameBenchmarks
{
    /// <summary>
    /// PlaceOf spreads these over 50 columns and 40 rows, so another number changes the shape of
    /// the crowd.
    /// </summary>
    const int Walkers = 2000;
    const int Buttons = 300;
    const string Picture = "unit/Zombie/walk/0/0";

    /// <summary>
    /// The captions run from 1000 to 1299, so all have four digits.
    /// </summary>
    readonly string[] captions = [.. Enumerable.Range(1000, Buttons).Select(number => $"{number}")];
    Preflight preflight = null!;
    GameWindow window = null!;
    EngineHost host = null!;
    Sprite walker = null!;
    Texture2D page;
    /// <summary>
    /// Moves only the plain loop. The engine's walkers follow Time.Frame.
    /// </summary>
    int frame;
    /// <summary>
    /// Overwritten by each Step, so only the last frame's value is left at the end.
    /// </summary>
    long garbage;

    [GlobalSetup]
    public void Open()
    {
        // The obstacles are looked for before a window is opened, so the failure comes with an
        // explanation.
        preflight = new();
        if (preflight.Obstacle is { } obstacle)
            throw new InvalidOperationException(Preflight.Explain(obstacle));

        window = new("Frame benchmark", 1280, 720);
        host = new(HostOptions.Headless() with { DrawDevice = window.Device });
        new SceneObject { Tag = "MainCamera" }
            .Add<Camera>()
            .OrthographicSize = 14.4f;
        walker = Sprites.Get(Picture);
        // The plain loop needs a Raylib texture of its own, taken from the same picture. Loading
        // it requires the graphics context that the window has opened.
        page = Raylib.LoadTexture(Path.Combine(host.Options.ContentFolder, "art", $"{walker.Texture.Name}.png"));
        for (var i = 0; i < Walkers; i++)
            new SceneObject()
                .Add(new Walker(i))
                .SceneObject.Add(new SpriteRenderer { Sprite = walker, CastsShadow = false });

        var buttons = captions.Select(caption => $"""<Button style="small confirm" size="62,44" text="{caption}"/>""");
        host.Load(
            Template.Parse(
                $"""<Grid anchor="stretch" columns="20" cellSize="62,44" gap="2">{string.Concat(buttons)}</Grid>"""
            )
        );

        // This run is long enough for the compiler to reach its final code.
        Stage.Current.ShowsFrames = false;
        host.Run(frames: 1000);
        // Any log entry stops the benchmark, because a scene that reports problems may not be
        // doing the work to be measured.
        if (host.Log.Entries is [var first, ..])
            throw new InvalidOperationException(first.Message);
    }

    /// <summary>
    /// Runs after each measured frame and isn't timed itself.
    /// </summary>
    [IterationCleanup]
    public void Present()
    {
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
    }

    [GlobalCleanup]
    public void Close()
    {
        // The benchmark library's own count would add its bookkeeping, since each measurement is a single call.
        Console.WriteLine($"// Garbage of the engine's last frame: {garbage} bytes");
        // The host goes first because it draws on the window's device.
        host.Dispose();
        window.Dispose();
        preflight.Dispose();
    }

    /// <summary>Draws the same quads without objects, sorting, layout or text layout.</summary>
    [Benchmark(Baseline = true)]
    public void PlainRaylibLoop()
    {
        frame++;
        Raylib.ClearBackground(Color.Black);
        var source = new Rectangle(walker.Rect.Min, walker.Rect.Size);
        // One unit is 25 pixels, as with the camera: 720 pixels / (2 * 14.4) = 25. Adding (640,
        // 360) puts the origin in the middle of the window.
        for (var i = 0; i < Walkers; i++)
            Raylib.DrawTexturePro(
                page,
                source,
                new(PlaceOf(i, frame) * 25 + new Vector2(640, 360), walker.Bounds.Size * 25),
                default,
                0,
                Color.White
            );

        var panel = new NPatchInfo
        {
            Source = source,
            Left = 8,
            Top = 8,
            Right = 8,
            Bottom = 8,
            Layout = NPatchLayout.NinePatch,
        };
        // The steps of 64 and 46 are the grid's cells of 62 by 44 plus its gap of 2. Button 21
        // lands in column 1 and row 1, at (64, 46).
        for (var i = 0; i < Buttons; i++)
            Raylib.DrawTextureNPatch(page, panel, new(i % 20 * 64, i / 20 * 46, 62, 44), default, 0, Color.White);
        for (var i = 0; i < Buttons; i++)
            Raylib.DrawText(captions[i], i % 20 * 64 + 8, i / 20 * 46 + 12, 20, Color.White);
        // Raylib collects quads in a batch. Without this call the last of them would not be sent
        // within the measurement.
        Rlgl.DrawRenderBatchActive();
    }

    [Benchmark]
    public void WholeFrame() => Step(draws: true);

    /// <summary>
    /// The difference from WholeFrame is the cost of drawing.
    /// </summary>
    [Benchmark]
    public void UpToTheDrawList() => Step(draws: false);

    /// <summary>
    /// Each walker circles its place in the crowd with a radius of 0.4. At 3 degrees a frame, one
    /// round takes 120 frames.
    /// </summary>
    static Vector2 PlaceOf(int number, int frame) =>
        new Vector2(number % 50 - 24.5f, (number / 50 - 19.5f) * 0.65f)
        + 0.4f * Directions.FromDegrees(number + 3 * frame);

    void Step(bool draws)
    {
        host.Service<Stage>().ShowsFrames = draws;
        // Counts this thread only, so what other threads allocate doesn't appear.
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Step();
        garbage = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    sealed class Walker(int number) : DioramaBehaviour
    {
        protected override void OnUpdate() => Transform.LocalPosition = new(PlaceOf(number, Time.Frame), 0);
    }

    sealed class FrameByFrame : ManualConfig
    {
        /// <summary>
        /// Monitoring makes one call per iteration, so that Present follows every frame.
        /// Collections aren't forced between iterations, so the engine's garbage is collected when
        /// the runtime chooses.
        /// </summary>
        public FrameByFrame() =>
            AddJob(
                Job.Default.WithStrategy(RunStrategy.Monitoring)
                    .WithToolchain(InProcessEmitToolchain.Instance)
                    .WithGcForce(false)
                    .WithWarmupCount(40)
                    .WithIterationCount(100)
            );
    }
}
