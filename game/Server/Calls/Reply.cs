namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The records that answer a call, in the order in which the client applies them.</summary>
sealed class Reply(string requestId)
{
    readonly List<object> records = [];
    readonly Dictionary<string, object> others = [];
    readonly Dictionary<string, object> topLevel = new() { ["requestId"] = requestId };
    CommunityData? communityData;
    string? repeated;

    public CommunityData Community => communityData ??= new();

    public static string Refusing(string requestId, Refusal refusal, object detail) =>
        Json.SerializeCompact(new { requestId, error = new Dictionary<string, object> { [KeyOf(refusal)] = detail } });

    /// <summary>
    /// Adds a record to the reply. It is written when the call ends, with the values that it has then.
    /// </summary>
    public void Add(IServerResponse record) => Add(record.GetType().Name, record);

    /// <summary>Adds a record whose class only the client has.</summary>
    public void Add(string type, object content) => records.Add(new { type, content });

    /// <summary>Adds a named value beside the records, for the few calls whose answer is no record.</summary>
    public void AddScriptData(string name, object value) => others[name] = value;

    /// <summary>Adds a named value at the top of the reply, where the client looks for the rows of a leaderboard.</summary>
    public void AddTopLevel(string name, object value) => topLevel[name] = value;

    /// <summary>Answers with an earlier reply instead.</summary>
    public void Repeat(string text) => repeated = text;

    /// <summary>Some of the client's messages look for a key of their own, whose text is a code.</summary>
    static string KeyOf(Refusal refusal) =>
        refusal switch
        {
            Refusal.PurchaseNotVerified => "verificationError",
            Refusal.InvalidLeaderboard => "leaderboardShortCode",
            Refusal.NotSocial => "currentUser",
            Refusal.ServerIsUnderMaintenance => "ServerIsUnderMaintenanceError",
            _ => refusal.ToString(),
        };

    public string ToText()
    {
        if (repeated is not null)
            return repeated;

        var scriptData = new Dictionary<string, object>(others)
        {
            ["liveResponse"] = new { requestId, response = records },
        };
        if (communityData is not null)
            scriptData["communityData"] = communityData;
        return Json.SerializeCompact(new Dictionary<string, object>(topLevel) { ["scriptData"] = scriptData });
    }
}
