/*
 * Turns a balance tree into a set of named texts and brings a folder in line with it. Write first
 * lets Render build all files in memory, then writes those that differ, and last deletes what it
 * doesn't know in its own folders. Inside Render the order of the steps decides what the hash
 * covers: documents, account and index come before it, the first night and the texts after it.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Xml.Linq;

namespace Balance;

/// <summary>Writes the tree as files. The same data give the same bytes on every machine.</summary>
public static class TreeWriter
{
    /// <summary>
    /// These names are relative to the output folder and use forward slashes. The rules also report
    /// their findings under them.
    /// </summary>
    public const string PlayerFile = "account/offlinePlayer.json";
    public const string VillageFile = "account/offlineVillage.json";
    public const string EnglishFile = "texts/en/Game.xml";

    /// <summary>Their files are empty until somebody translates; the game then shows English.</summary>
    static readonly string[] OtherLanguages = ["es", "fr", "it", "pt-BR", "ru", "tr", "zh-Hans", "zh-Hant"];

    /// <summary>
    /// Write deletes any file in these folders that Render didn't make, so nothing written by hand
    /// may be kept there. The index and the hash lie outside and are only overwritten.
    /// </summary>
    static readonly string[] OwnFolders = ["Assets/json", "account", BalanceFolder.FirstNight, "texts"];

    /// <summary>The client may hold these documents but must not need them.</summary>
    static readonly Type[] ServerOnly =
    [
        typeof(NatureSpawnBalanceData),
        typeof(QuestFactoryBalanceData),
        typeof(QuestSlotCycleBalanceData),
        typeof(QuestGeneratorRewardsSetupBalanceData),
        typeof(MissionsPerSlotBalanceData),
        typeof(MissionSlotsSetupBalanceData),
        typeof(RatingBracketBalanceData),
        typeof(ShadowVillagesBalanceData),
        typeof(VillageTemplateBalanceData),
        typeof(LimitedChallengesSetupBalanceData),
        typeof(LimitedEventsSetupBalanceData),
    ];

    /// <summary>Touches only the files that differ and removes those no longer made. Returns how many that were.</summary>
    public static int Write(BalanceTree tree, string folder)
    {
        // Rendering comes before the first change on disk, so an exception in it leaves the folder
        // as it was.
        var files = Render(tree);
        var changes = 0;
        foreach (var (name, text) in files)
        {
            var path = Path.Combine(folder, name);
            // Skipping equal files keeps their time stamps and leaves them out of the count.
            if (File.Exists(path) && File.ReadAllText(path) == text)
                continue;

            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
            changes++;
        }

        // CreateDirectory returns the existing folder or makes a missing one, so GetFiles can't
        // fail on a folder that isn't there yet.
        foreach (
            var path in OwnFolders.SelectMany(own =>
                Directory.CreateDirectory(Path.Combine(folder, own)).GetFiles("*", SearchOption.AllDirectories)
            )
        )
        {
            // Windows gives backslashes here, but the keys have forward slashes. Without the
            // replacement the files just written would be taken for leftovers and deleted.
            if (files.ContainsKey(Path.GetRelativePath(folder, path.FullName).Replace('\\', '/')))
                continue;

            path.Delete();
            changes++;
        }
        return changes;
    }

    static SortedDictionary<string, string> Render(BalanceTree tree)
    {
        // Ordinal order is the same under every culture. The hash joins the files in this order,
        // so it depends on that.
        var files = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var document in tree.Documents)
            Add(BalanceFolder.AssetPathOf(new(document.id)), Json.SerializeFast(document));
        Add(PlayerFile, Json.Serialize(tree.NewAccount.Player));
        Add(VillageFile, Json.Serialize(tree.NewAccount.Village));
        Add("index.json", Index(tree));
        // The hash is taken before the texts are added. A new wording must not make saved games and replays look
        // foreign.
        Add("hash.txt", Hash(files));

        if (Tuning.StartsWithTutorialNight)
        {
            var newcomer = NewAccount.Make(tree, withTutorialNight: true);
            Add($"{BalanceFolder.FirstNight}/{PlayerFile}", Json.Serialize(newcomer.Player));
            Add($"{BalanceFolder.FirstNight}/{VillageFile}", Json.Serialize(newcomer.Village));
        }

        Add(EnglishFile, TextFile(tree.Texts, new Dictionary<string, string>()));
        Add("texts/de/Game.xml", TextFile(tree.Texts, German.Words));
        foreach (var language in OtherLanguages)
            Add($"texts/{language}/Game.xml", "<Texts />");
        return files;

        // Line endings are made equal and one is added at the end, so the bytes don't depend on
        // the platform. A name that occurs twice throws, for instance when two documents lead to
        // the same path.
        void Add(string name, string text) => files.Add(name, text.ReplaceLineEndings("\n") + "\n");
    }

    /// <summary>
    /// Puts each document on a line of its own, in the tree's order, so a changed document changes
    /// one line.
    /// </summary>
    static string Index(BalanceTree tree)
    {
        var lines = tree.Documents.Select(document =>
            JsonSerializer.Serialize(
                new
                {
                    document.id,
                    type = document.GetType().Name,
                    serverOnly = ServerOnly.Contains(document.GetType()),
                }
            )
        );
        return $"[\n{string.Join(",\n", lines)}\n]";
    }

    /// <summary>
    /// Names count as well as contents, so a renamed file changes the hash even if its text stays
    /// the same.
    /// </summary>
    static string Hash(SortedDictionary<string, string> files) =>
        Convert.ToHexStringLower(
            SHA256.HashData(Encoding.UTF8.GetBytes(string.Concat(files.Select(file => $"{file.Key}\n{file.Value}"))))
        );

    /// <summary>
    /// XElement escapes characters such as &amp; and &lt; in keys and texts. The English file
    /// passes an empty word list, the German one its own words.
    /// </summary>
    static string TextFile(SortedDictionary<string, Phrase> texts, IReadOnlyDictionary<string, string> words) =>
        new XElement(
            "Texts",
            texts.Select(text => new XElement("Text", new XAttribute("key", text.Key), text.Value.In(words)))
        ).ToString();
}
