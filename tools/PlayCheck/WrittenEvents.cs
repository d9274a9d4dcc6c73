/*
 * Checks what a finished game has left in its data folder. Without the debug option neither
 * developer folder may exist; with it, CheckOrder reads the event file line by line and holds each
 * event against those before it. The first fault throws a ScriptException.
 */
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>A player's game writes nothing for developers. With <c>--debug</c> it writes events that fit together.</summary>
static class WrittenEvents
{
    static readonly string[] foldersForDevelopers = ["Analytics", "Logs"];

    public static void Check(EngineHost host)
    {
        if (host.Options.GameOptions.ContainsKey("--debug"))
            CheckOrder(File.ReadLines(Path.Combine(host.DataFolder, "Analytics", "events.jsonl")));
        else if (
            Array.Find(foldersForDevelopers, name => Directory.Exists(Path.Combine(host.DataFolder, name))) is { } own
        )
            throw new ScriptException($"A player's game has written the folder {own}.");
    }

    static void CheckOrder(IEnumerable<string> lines)
    {
        // Holds names, base ids and building sites of the events read so far; the prefix "site "
        // keeps building ids apart from the rest.
        HashSet<string> earlier = [];
        foreach (var line in lines)
        {
            var happened = JsonNode.Parse(line)!.AsObject();
            var name = (string)happened["event"]!;
            // The set is empty only at the first line, so just that one has to be gameStarted.
            Require(earlier.Count > 0 || name == "gameStarted", "it comes before the start");
            Require(happened.Last().Key == "clientVersion", "the client's version isn't its last detail");
            // A missing or null parentId passes; any other must equal the baseId of an earlier
            // line.
            if (happened["parentId"] is { } parent)
                Require(earlier.Contains($"{parent}"), "it is part of an event that comes later or never");
            if (name == "finishBuildingConstruction")
                Require(earlier.Contains($"site {happened["buildingId"]}"), "nobody began that building");
            if (name is "nightWin" or "nightLoose")
                // A new player finds himself in the scripted first night, which nobody starts.
                Require(earlier.Contains("startNight") || earlier.Contains("finishTutorialStep"), "no night has begun");

            // Added only after the checks, so that no event can count as its own parent or
            // predecessor.
            earlier.Add(name);
            earlier.Add($"{happened["baseId"]}");
            if (name == "startBuildingConstruction")
                earlier.Add($"site {happened["buildingId"]}");

            void Require(bool condition, string fault)
            {
                if (!condition)
                    throw new ScriptException($"The event {name} is wrong: {fault}.");
            }
        }
    }
}
