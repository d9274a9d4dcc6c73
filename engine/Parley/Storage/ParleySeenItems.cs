/*
 * Keeps a seen-item database and its log flags in a Slot taken from the current engine host. The
 * static methods pass through Database, which opens the file in the data folder on first use, and
 * those that change or save it report the step afterwards through Log. Marks and clears stay in
 * memory until a saving method runs. A save writes the whole database, so it also covers earlier
 * unsaved changes.
 */
namespace Parley;

[Flags]
public enum ParleySeenItemsLogFlags
{
    None = 0,
    SetSeen = 1,
    SetNotSeen = 2,
    Clear = 4,
    SaveToDisk = 8,
    Everything = SetSeen | SetNotSeen | Clear | SaveToDisk,
}

/// <summary>The types of items that can be seen, and what an item of each is known by.</summary>
public static class ParleySeenItemTypes
{
    /// <summary>
    /// This is the key under which the marks stand in the saved JSON, so changing the value would
    /// lose sight of those already on disk.
    /// </summary>
    public const string CampaignShowcaseData = "CampaignShowcaseData";

    /// <summary>
    /// A null key can't be marked and never counts as seen, so one campaign without an id keeps the
    /// check for all of them false.
    /// </summary>
    public static string? GetCampaignShowcaseDataKey(ParleyCampaignShowcaseData campaign) => campaign.id;
}

/// <summary>What the player has been shown, in this run and before. It is only kept when somebody saves it.</summary>
public static class ParleySeenItems
{
    const string LogColor = "#FF9900";

    public static ParleySeenItemsLogFlags LogFlags
    {
        get => Slot.Current.LogFlags;
        set => Slot.Current.LogFlags = value;
    }

    static ParleySeenItemDatabase Database =>
        Slot.Current.Database ??= new(Path.Combine(EngineApplication.DataFolder, "ParleySeenItemDatabase.idb"));

    public static bool HasBeenSeen(string type, string? item) => Database.HasBeenSeen(type, item);

    /// <inheritdoc cref="ParleySeenItemDatabase.HaveAllBeenSeen"/>
    public static bool HaveAllBeenSeen<T>(string type, IEnumerable<T> items, Func<T, string?> getItemKey) =>
        Database.HaveAllBeenSeen(type, items, getItemKey);

    /// <summary>
    /// An empty list gives false until some campaign has been marked, whether as seen or not, and
    /// true from then on.
    /// </summary>
    public static bool HaveAllShowcaseCampaignsBeenSeen(List<ParleyCampaignShowcaseData> campaigns) =>
        HaveAllBeenSeen(
            ParleySeenItemTypes.CampaignShowcaseData,
            campaigns,
            ParleySeenItemTypes.GetCampaignShowcaseDataKey
        );

    public static void SetSeenWithoutSavingToDisk(string type, string? item, bool seen)
    {
        Database.SetSeenWithoutSavingToDisk(type, item, seen);
        LogSet(type, item, seen);
    }

    public static void SetSeenAndSaveToDisk(string type, string? item, bool seen)
    {
        Database.SetSeenAndSaveToDisk(type, item, seen);
        // The logs come after the write, so if that throws, nothing is reported as saved although
        // the mark stays in memory.
        LogSet(type, item, seen);
        LogSaved();
    }

    public static void ClearWithoutSavingToDisk()
    {
        Database.ClearWithoutSavingToDisk();
        LogCleared();
    }

    public static void ClearAndSaveToDisk()
    {
        Database.ClearAndSaveToDisk();
        LogCleared();
        LogSaved();
    }

    public static void SaveToDisk()
    {
        Database.SaveToDisk();
        LogSaved();
    }

    static void LogSet(string type, string? item, bool seen) =>
        Log(
            seen ? ParleySeenItemsLogFlags.SetSeen : ParleySeenItemsLogFlags.SetNotSeen,
            $"Set {type} {item} {(seen ? "seen" : "not seen")}."
        );

    static void LogCleared() => Log(ParleySeenItemsLogFlags.Clear, "Cleared.");

    static void LogSaved() => Log(ParleySeenItemsLogFlags.SaveToDisk, "Saved to disk.");

    /// <summary>
    /// Callers pass one flag each. With LogFlags at SetSeen | Clear, which is 5, a save (8) isn't
    /// logged.
    /// </summary>
    static void Log(ParleySeenItemsLogFlags required, string content) =>
        LogUtils.ConditionalLog(LogFlags.HasFlag(required), LogColor, nameof(ParleySeenItems), content);

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public ParleySeenItemsLogFlags LogFlags { get; set; }
        public ParleySeenItemDatabase? Database { get; set; }
    }
}
