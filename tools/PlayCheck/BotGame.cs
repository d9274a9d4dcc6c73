/*
 * Plays the game headless and reports through an exit code. The outer Play owns the host and turns
 * a ScriptException or TimeoutException into a failure, printing the last ten log entries. The
 * inner Play starts the bot through the debug pop-up, then runs frames until one condition after
 * another holds. Each wait starts from the state that the one before it reached, so their order
 * matters.
 */
using System.Diagnostics;
using DioramaEngine.Desktop;
using Wrenfield.Dunmarrow.Diorama;
using Wrenfield.Dunmarrow.DMShared;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>
/// The developers' bot, from the first night to the tenth day, without a window. It gets along with the scripted night, the
/// lessons, a defeat, and the sixth night's hand, which points at an enemy.
/// </summary>
static class BotGame
{
    static CoreContext Core => ViewContexts.Core;

    public static ExitCode Play()
    {
        var watch = Stopwatch.StartNew();
        var options = HostOptions.Headless() with
        {
            StartTime = Launcher.FirstDayOfScripts,
            GameOptions = new Dictionary<string, string> { ["--debug"] = "" },
        };
        // Declared outside the try, so that the catch can still read the log once the using block
        // has disposed of the host.
        var (host, outcome) = (new EngineHost(options), ExitCode.Success);
        try
        {
            using (host)
                Play(host);
            // Quitting may go wrong, too.
            Expect(host.Log.Errors.Count == 0, $"The log has errors. The first: {host.Log.Errors.FirstOrDefault()}");
        }
        catch (Exception failure) when (failure is ScriptException or TimeoutException)
        {
            System.Console.WriteLine($"{failure.Message}\n{string.Join('\n', host.Log.Entries.TakeLast(10))}");
            outcome = ExitCode.Failed;
        }
        System.Console.WriteLine($"bot: {outcome} after {watch.Elapsed:m\\:ss}");
        return outcome;
    }

    static void Play(EngineHost host)
    {
        var game = new Game();
        game.Start(host);
        var script = new PlayScript(host);
        game.Extend(script);
        script.Run(
            """
            offer
            loaded
            guide
            tap HUD_Day.Debug_Button.button
            wait 1s
            tap Debug_PopUp.Panel_Resize.Tools.Bot.toggle
            tap Debug_PopUp.Panel_Resize.Play_Tutorial.button
            """
        );
        // Without this wait, "loaded" might be met by the game that was running before the tap.
        host.RunUntil(() => !game.IsPlaying);
        script.Run("loaded");
        Expect(DioramaContexts.SharedInstance.Tutorial.IsTutorial, "The first night hasn't begun.");

        host.RunUntil(() => IsMorningOf(2), withinSeconds: 1200);
        Expect(ViewContexts.Meta.ActiveTutorialQuestEntity is null, "A lesson is left.");

        host.RunUntil(() => Core is { HasNight: true, IsNightSpawningStart: true }, withinSeconds: 600);
        // The defeat is forced by hand. A lost night doesn't move the date on, so the second
        // morning has to come again.
        Core.MainTargetEntity!.ReplaceHealth(0);
        Core.MainTargetEntity.IsDead = true;
        host.RunUntil(() => !Core.HasNight);
        host.RunUntil(() => IsMorningOf(2), withinSeconds: 60);

        // It builds too little to win by itself for long, so most enemies drop dead.
        var hasTappedEnemy = false;
        host.RunUntil(
            () =>
            {
                hasTappedEnemy |= ViewContexts.UI.IsClickCamoQuestCompleted;
                // Until the tap, a unit that matches Camo is spared (false || !true), so that
                // there is still one to tap. Afterwards all units die. The |= keeps the dead ones
                // dead.
                foreach (var enemy in Core.GetGroup(CoreMatcher.Unit))
                    enemy.IsDead |= hasTappedEnemy || !CoreMatcher.Camo.Matches(enemy);
                return IsMorningOf(10);
            },
            withinSeconds: 4000
        );
        Expect(hasTappedEnemy, "It hasn't tapped the enemy whom the sixth night points at.");
    }

    /// <summary>
    /// The day must match exactly, and the night must be gone.
    /// </summary>
    static bool IsMorningOf(int day) =>
        Core is { HasDate: true, HasNight: false, IsDay: true, Date.Day: var today } && today == day;

    static void Expect(bool isSo, string otherwise)
    {
        if (!isSo)
            throw new ScriptException(otherwise);
    }
}
