/*
 * Keeps the campaign ids with open claims for each user id, in memory and in a text file that
 * outlasts a restart. Init comes first, as it sets the path and loads the file; adding ids, or
 * removing them for a known user, then rewrites the whole file. Each line is a prefix, a tab and
 * an id: a uid line names a user, and the cid lines after it belong to that user.
 */
namespace Parley;

/// <summary>The rewards that were shown to players and not yet confirmed by the backend, in a file of the data folder.</summary>
public class SamplePendingClaimCache
{
    const char Separator = '\t';
    const string UserIdPrefix = "uid";
    const string CampaignIdPrefix = "cid";

    string _cacheFilePath = "";

    /// <summary>Campaign ids by player.</summary>
    public Dictionary<string, List<string>>? PendingClaimsByUserId { get; private set; }

    public void Init(string cacheFilePath)
    {
        ArgumentNullException.ThrowIfNull(cacheFilePath);
        _cacheFilePath = cacheFilePath;
        Load();
    }

    public void AddPendingClaims(string userId, IEnumerable<string?> campaignIds)
    {
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(campaignIds);
        // Copied because the sequence is used twice, here and in the log, and might not give the
        // same items again.
        var added = campaignIds.ToList();
        var pending = ListOf(PendingClaimsByUserId ??= [], userId);
        // With a pending, adding a, b, b and null appends only b. ToList ends the query, which
        // reads pending, before that list grows.
        pending.AddRange(added.OfType<string>().Distinct().Except(pending).ToList());
        Save();
        Log.Info($"Added pending claims: {userId} - {Join(added)}");
    }

    public void RemovePendingClaims(string? userId, IEnumerable<string?>? campaignIds)
    {
        if (
            userId is null
            || campaignIds is null
            || PendingClaimsByUserId?.GetValueOrDefault(userId) is not { } pending
        )
            return;
        // Copied before anything is removed, since the caller may have passed the pending list
        // itself.
        var removed = campaignIds.ToList();
        // Compares references: for the stored list itself the user's entry goes as a whole.
        // Otherwise an emptied list may stay, which Save leaves out.
        if (campaignIds == pending)
            PendingClaimsByUserId.Remove(userId);
        else
            pending.RemoveAll(removed.Contains);
        Save();
        Log.Info($"Removed pending claims: {userId} - {Join(removed)}");
    }

    static string Join(List<string?> ids) => string.Join(", ", ids.Select(id => id ?? "<null>"));

    static List<string> ListOf(Dictionary<string, List<string>> claims, string userId)
    {
        if (!claims.TryGetValue(userId, out var pending))
            claims[userId] = pending = [];
        return pending;
    }

    void Load()
    {
        // Set before reading, so a missing or unreadable file leaves a usable dictionary, with
        // whatever was read before an error.
        PendingClaimsByUserId = [];
        try
        {
            List<string>? pending = null;
            foreach (var line in File.Exists(_cacheFilePath) ? File.ReadLines(_cacheFilePath) : [])
                Read(line, ref pending);
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            Log.Exception(exception);
        }
    }

    /// <summary>
    /// The caller keeps pending from line to line; it is the list of the user named last.
    /// </summary>
    void Read(string line, ref List<string>? pending)
    {
        // Splits at the first tab only, so an id may itself contain tabs.
        var parts = line.Split(Separator, 2);
        if (line.StartsWith(UserIdPrefix, StringComparison.Ordinal))
        {
            if (parts is [_, var userId])
                pending = ListOf(PendingClaimsByUserId!, userId);
            else
                Log.Warning($"Incorrect user ID line format: {line}");
        }
        else if (!line.StartsWith(CampaignIdPrefix, StringComparison.Ordinal))
            Log.Warning($"Incorrect line format: {line}");
        else if (pending is null)
            Log.Warning("Campaign ID line encountered before user ID line.");
        else if (parts is [_, var campaignId])
            pending.Add(campaignId);
        else
            Log.Warning($"Incorrect campaign ID line format: {line}");
    }

    void Save()
    {
        try
        {
            // A user u with the ids a and b gives three lines: uid u, cid a, cid b. The user's
            // line must come first, or Read couldn't tell whose ids follow.
            SafeFile.Write(
                _cacheFilePath,
                System.Text.Encoding.UTF8.GetBytes(
                    string.Concat(
                        PendingClaimsByUserId!
                            .Where(user => user.Value.Count > 0)
                            .SelectMany(user =>
                                user.Value.Select(id => $"{CampaignIdPrefix}{Separator}{id}\n")
                                    .Prepend($"{UserIdPrefix}{Separator}{user.Key}\n")
                            )
                    )
                )
            );
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            Log.Exception(exception);
        }
    }
}
