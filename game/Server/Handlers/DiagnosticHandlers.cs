/*
 * Writes a client's error reports and memory warnings to the player log under the player's id, and
 * changes no game state.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What a client has to say about itself goes into the log.</summary>
static class DiagnosticHandlers
{
    public static readonly CallFamily Calls = new() { ErrorReport, LogException, LogMemoryWarning };

    /// <summary>
    /// Applies to each text field by itself, so an exception report with three fields can be longer
    /// than this.
    /// </summary>
    const int MaxTextLength = 4000;

    public static void ErrorReport(CallContext call) => Log(call, $"{Text(call, "type")}: {Text(call, "details")}");

    public static void LogException(CallContext call) =>
        Log(call, $"{Text(call, "type")}: {Text(call, "message")} {Text(call, "stackTrace")}");

    public static void LogMemoryWarning(CallContext call) =>
        Log(call, $"Low memory: {call.Request.Get<int>("usedMemory")} of {call.Request.Get<int>("totalMemory")} MiB");

    /// <summary>
    /// A missing field becomes an empty text, so an incomplete report is still logged.
    /// </summary>
    static string Text(CallContext call, string name) =>
        CallContext.ForLog(call.Request.GetOr(name, ""), MaxTextLength);

    static void Log(CallContext call, string text) =>
        call.Server.PlayerLog.Write(call.PlayerId, $"{call.PlayerId} reports: {text}");
}
