using DioramaEngine.Desktop;
using Wrenfield.Dunmarrow;
using Wrenfield.Dunmarrow.PlayCheck;

const string usualScript = "first-playable";

if (args is not [var picture, .. { Length: <= 1 } script])
{
    Console.Error.WriteLine("PlayCheck <picture.png> [script]");
    return (int)ExitCode.WrongUsage;
}

var options = new LaunchOptions { Script = script.FirstOrDefault(usualScript), Shot = picture };
List<HostLog> logs = [];
var outcome = Launcher.Run(new Game(), options, Judge);

// Each start is judged before it quits, and quitting may go wrong too.
if (logs.Exists(log => log.Errors.Count > 0))
    outcome = ExitCode.Failed;
Console.WriteLine($"{options.Script}: {outcome}");
return (int)outcome;

void Judge(EngineHost host)
{
    logs.Add(host.Log);
    if (host.Log.Errors is [var first, ..] errors)
        throw new ScriptException($"The log has {errors.Count} errors. The first: {first}");
    // A missing picture, sound or text lets a player go on, but must not be released.
    if (host.Log.Warnings is [var earliest, ..] warnings)
        throw new ScriptException($"The log has {warnings.Count} warnings. The first: {earliest}");
    if (!Screen.Capture().Pixels.Chunk(4).Select(pixel => BitConverter.ToInt32(pixel)).Distinct().Skip(1).Any())
        throw new ScriptException("The picture has only one colour.");

    TestCard.Check(host.Options);
}
