/*
 * Plays a story headless with a SoundRecorder as its sound device, then writes what was recorded
 * to artifacts/sound. A story may restart the game, so each pass of the loop is one start with its
 * own host, recorder and script. The line reached, the data folder, the clock and the file count
 * carry over between passes.
 */
using DioramaEngine.Desktop;
using DayPhases = Wrenfield.Dunmarrow.Diorama.DayPhases;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>
/// A story that is heard and not seen, so it needs neither a window nor a sound card. Each part of its days becomes a
/// file of sound and a page of figures.
/// </summary>
static class RecordedStory
{
    /// <param name="name">Of a story, or the file of one.</param>
    public static ExitCode Play(string name)
    {
        var game = new PlayedGame();
        var usual = HostOptions.Headless();
        var story = Story.Open(name, usual.ContentFolder);
        var data = Directory.CreateTempSubdirectory("recorded-story-");
        var options = usual with
        {
            DataFolder = data.FullName,
            GameOptions = LaunchOptions.Parse(game, story.Options).GameOptions,
            StartTime = Launcher.FirstDayOfScripts,
        };
        var folder = Path.Combine("artifacts", "sound", story.Name);
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);

        var written = 0;
        try
        {
            for (var restart = new ScriptRestart(LinesPlayed: 0, Away: TimeSpan.Zero); restart is not null; )
            {
                // A save prepared for this line gets a new folder, named after the line. Otherwise
                // the next start goes on with the data that the last one left.
                if (story.SaveAfter(restart.LinesPlayed) is [_, ..] save)
                {
                    options = options with { DataFolder = Path.Combine(data.FullName, $"{restart.LinesPlayed}") };
                    game.PrepareSave(save, options.DataFolder);
                }
                var recorder = new SoundRecorder();
                using var host = new EngineHost(options with { SoundDevice = recorder });
                // The recorder adds each frame to its latest recording, so one must be begun
                // before Record runs. A repeated name begins nothing new.
                host.Hook(FrameStep.LateUpdate, () => recorder.Begin(DayPhases.Now?.ToString() ?? "Loading"));
                host.Hook(FrameStep.EndOfFrame, recorder.Record);
                game.Start(host);
                var script = new PlayScript(host) { ShotFolder = data.FullName };
                script.Commands["restart"] = script.Restart;
                game.Extend(script);
                script.RunFile(story.File, restart.LinesPlayed);

                // The count runs on over restarts: after 01 to 03, the next start writes 04.
                foreach (var recording in recorder.Recordings)
                    recording.Write(Path.Combine(folder, $"{++written:00}-{recording.Name}.wav"));
                restart = script.Restarts;
                // The next start's clock stands where this one stopped, plus the time away.
                options = options with { StartTime = host.WallClock.GetUtcNow() + (restart?.Away ?? default) };
            }
            return ExitCode.Success;
        }
        catch (ScriptException exception)
        {
            Console.Error.WriteLine(exception.Message);
            return ExitCode.Failed;
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
}
