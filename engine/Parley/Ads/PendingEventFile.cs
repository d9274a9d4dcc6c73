/*
 * Saves impressions grouped by user and reads them back. The order of the lines carries the
 * meaning: Write puts a user line before his events and an event line before its values, and Read
 * remembers the current list and event as it goes down the file. TryTake puts the remaining lines
 * into that event. File errors are logged instead of thrown, so Read may return only what came
 * before the error.
 */
using System.Globalization;
using System.Text;

namespace Parley;

/// <summary>
/// The impressions on disk: one value a line, after its name and a tab. A player's events follow his id, and an event's
/// values its own.
/// </summary>
static class PendingEventFile
{
    const char Separator = '\t';
    /// <summary>
    /// The keys are part of the saved format, so a changed key makes lines saved earlier
    /// unreadable. Read knows user and event lines by how they start, so no other key may begin
    /// with uid or eid.
    /// </summary>
    const string UserIdPrefix = "uid";
    const string EventIdPrefix = "eid";
    const string SessionIdPrefix = "ses";
    const string TextureIdPrefix = "tid";
    const string SurfaceIdPrefix = "sid";
    const string SceneObjectNamePrefix = "gon";
    const string CampaignIdPrefix = "cid";
    const string AssetImageUrlPrefix = "aiu";
    const string LoadCountPrefix = "ldc";
    const string ScreenTimePrefix = "sct";

    /// <summary>A line that makes no sense is left out, with a warning.</summary>
    public static Dictionary<string, List<ParleyInGameAdImpressionEvent>> Read(string file)
    {
        var eventsByUserId = new Dictionary<string, List<ParleyInGameAdImpressionEvent>>();
        if (!File.Exists(file))
            return eventsByUserId;

        List<ParleyInGameAdImpressionEvent>? events = null;
        ParleyInGameAdImpressionEvent? current = null;
        try
        {
            foreach (var line in File.ReadLines(file))
            {
                // Only the first tab splits. A line of sct, 100 and 250 gives the key sct and a
                // value that still holds the second tab, which TryTake splits.
                var parts = line.Split(Separator, 2);
                if (line.StartsWith(UserIdPrefix, StringComparison.Ordinal))
                {
                    // A user line that comes again continues the list he already has.
                    if (parts is not [_, var userId])
                        Log.Warning($"Incorrect user ID line format: {line}");
                    else if (!eventsByUserId.TryGetValue(userId, out events))
                        eventsByUserId[userId] = events = [];
                }
                else if (line.StartsWith(EventIdPrefix, StringComparison.Ordinal))
                {
                    // An event before the first valid user line ends the reading, while other bad
                    // lines only cause a warning. The result is then empty, since no list exists
                    // yet. Ids are compared within one user's list, so two users may have the same
                    // event id.
                    if (parts is not [_, var eventId])
                        Log.Warning($"Incorrect event ID line format: {line}");
                    else if (events is null)
                        throw new InvalidDataException($"The event {eventId} belongs to no user.");
                    else if (events.Exists(known => known.EventId == eventId))
                        Log.Warning($"Event ID {eventId} already encountered. Ignoring...");
                    else
                        events.Add(current = new(eventId));
                }
                else if (current is null)
                {
                    Log.Warning("Ignoring line, because there is no current event.");
                }
                else if (parts is not [var key, var value] || !TryTake(current, key, value))
                {
                    Log.Warning($"Incorrect event data line format: {line}");
                }
            }
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception) || exception is InvalidDataException)
        {
            // Events read before the error are kept, and the last of them may lack values.
            Log.Exception(exception);
        }
        return eventsByUserId;
    }

    /// <summary>Tells how many events were written.</summary>
    public static int Write(string file, Dictionary<string, List<ParleyInGameAdImpressionEvent>> eventsByUserId)
    {
        var (text, count) = (new StringBuilder(), 0);
        foreach (var (userId, events) in eventsByUserId)
        {
            if (events.Count == 0)
                continue;

            Line(UserIdPrefix, userId);
            foreach (var pending in events)
            {
                // An event with null in one of these is neither written nor counted, but an empty
                // string passes. SessionId and SurfaceId are optional: their line is left out if
                // there is no value, and Read then leaves the property as the constructor set it.
                if (
                    pending
                    is not {
                        EventId: not null,
                        TextureId: not null,
                        SceneObjectName: not null,
                        CampaignId: not null,
                        AssetImageUrl: not null,
                        ScreenTimes: not null
                    }
                )
                    continue;

                count++;
                Line(EventIdPrefix, pending.EventId);
                if (!string.IsNullOrEmpty(pending.SessionId))
                    Line(SessionIdPrefix, pending.SessionId);
                Line(TextureIdPrefix, pending.TextureId);
                if (!string.IsNullOrEmpty(pending.SurfaceId))
                    Line(SurfaceIdPrefix, pending.SurfaceId);
                Line(SceneObjectNamePrefix, pending.SceneObjectName);
                Line(CampaignIdPrefix, pending.CampaignId);
                Line(AssetImageUrlPrefix, pending.AssetImageUrl);
                Line(LoadCountPrefix, pending.LoadCount);
                foreach (var (start, end) in pending.ScreenTimes)
                    Line(ScreenTimePrefix, $"{start}{Separator}{end}");
            }
        }

        try
        {
            // Also called when there are no events: the text is then empty, and Read makes an
            // empty dictionary of it.
            SafeFile.Write(file, Encoding.UTF8.GetBytes(text.ToString()));
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            Log.Warning($"The impressions are lost, since they can't be saved: {exception.Message}");
        }
        // Counted while the text was built, so a failed save doesn't lower it.
        return count;

        // The invariant culture matches the one TryTake parses the load count with. A value has to
        // stay on one line, since Read goes line by line, but it may contain tabs.
        void Line(string key, object value) => text.Append(CultureInfo.InvariantCulture, $"{key}{Separator}{value}\n");
    }

    /// <summary>
    /// Returns false only for an unknown key, about which Read then warns. A number that can't be
    /// parsed is warned of here and still returns true, so there is one warning, and the event
    /// keeps what it had. Lines with sct add up, while a repeated line of another key replaces the
    /// earlier value.
    /// </summary>
    static bool TryTake(ParleyInGameAdImpressionEvent current, string key, string value)
    {
        switch (key)
        {
            case SessionIdPrefix:
                current.SessionId = value;
                return true;
            case TextureIdPrefix:
                current.TextureId = value;
                return true;
            case SurfaceIdPrefix:
                current.SurfaceId = value;
                return true;
            case SceneObjectNamePrefix:
                current.SceneObjectName = value;
                return true;
            case CampaignIdPrefix:
                current.CampaignId = value;
                return true;
            case AssetImageUrlPrefix:
                current.AssetImageUrl = value;
                return true;
            case LoadCountPrefix:
                if (int.TryParse(value, CultureInfo.InvariantCulture, out var count))
                    current.LoadCount = count;
                else
                    Log.Warning($"Incorrect load count string format: {value}");
                return true;
            case ScreenTimePrefix:
                if (
                    value.Split(Separator, 2) is [var from, var to]
                    && long.TryParse(from, CultureInfo.InvariantCulture, out var start)
                    && long.TryParse(to, CultureInfo.InvariantCulture, out var end)
                )
                    current.ScreenTimes.Add(new(start, end));
                else
                    Log.Warning($"Incorrect screen time string format: {value}");
                return true;
            default:
                return false;
        }
    }
}
