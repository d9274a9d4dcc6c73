using System.IO.Hashing;
using System.Text.Json;
using Wrenfield.Dunmarrow.ArtBaker.Scenes;
using Wrenfield.Dunmarrow.ArtBaker.Sounds;

namespace Wrenfield.Dunmarrow.ArtBaker.Output;

/// <summary>
/// Writes all that the game loads. Nothing but this program's code decides the result, so a bake that the same
/// assembly has made before, in any checkout, is only copied.
/// </summary>
sealed class Baker(Cache cache, Studio studio)
{
    static readonly UInt128 edition = XxHash128.HashToUInt128(typeof(Baker).Module.ModuleVersionId.ToByteArray());
    static readonly string[] ownFiles =
    [
        "board-*.png",
        "figures-*.png",
        "emblems-*.png",
        "interface-*.png",
        "picture-*.png",
        "grade/*.png",
        "sounds/*.wav",
        "parley/*",
    ];

    /// <summary>Brings a folder up to date and tells how many files had to be written.</summary>
    public int Bake(string folder)
    {
        Dictionary<string, byte[]> files;
        using (cache.Reserve())
            files = Recall() ?? Make();

        foreach (string subject in (string[])["grade", "sounds", "parley"])
            Directory.CreateDirectory(Path.Combine(folder, subject));
        foreach (string file in ownFiles.SelectMany(pattern => Directory.GetFiles(folder, pattern)))
            if (!files.ContainsKey(Path.GetRelativePath(folder, file).Replace('\\', '/')))
                File.Delete(file);
        return files.Count(file => Files.Update(Path.Combine(folder, file.Key), file.Value));
    }

    Dictionary<string, byte[]>? Recall()
    {
        if (cache.Find(edition) is not { } list)
            return null;

        Dictionary<string, byte[]> files = [];
        foreach ((string name, UInt128 key) in JsonSerializer.Deserialize<Dictionary<string, UInt128>>(list)!)
        {
            if (cache.Find(key) is not { } content)
                return null;
            files.Add(name, content);
        }
        return files;
    }

    Dictionary<string, byte[]> Make()
    {
        studio.Prepare([.. Catalogue.ByName.Keys]);
        Atlas atlas = new(Catalogue.All, studio);
        using Progress progress = new("Packing pictures and sounds", atlas.Pages.Count + Sound.All.Count);
        (string Name, UInt128 Key, byte[] Content)[] files =
        [
            .. atlas.Pages.AsParallel().AsOrdered().Select(page => Counted(() => Encode(page))),
            .. Sound
                .All.AsParallel()
                .AsOrdered()
                .Select(sound => Counted(() => Keep(sound.File, sound.Make().ToWav()))),
            .. KitMedia.All().Select(media => Keep(media.File, media.Make(studio))),
            .. ColorTables.All().Select(table => Keep(table.File, table.Content)),
            Keep(Atlas.IndexFile, atlas.Index()),
        ];
        cache.Add(
            edition,
            JsonSerializer.SerializeToUtf8Bytes(files.ToDictionary(file => file.Name, file => file.Key))
        );
        cache.DropUnused();
        return files.ToDictionary(file => file.Name, file => file.Content);

        (string, UInt128, byte[]) Counted(Func<(string, UInt128, byte[])> make)
        {
            var file = make();
            progress.Advance();
            return file;
        }
    }

    (string, UInt128, byte[]) Encode(Page page)
    {
        Picture picture = page.Paint();
        UInt128 key = picture.Hash();
        return (page.File, key, cache.GetOrAdd(key, picture.ToPng));
    }

    (string, UInt128, byte[]) Keep(string name, byte[] content)
    {
        UInt128 key = XxHash128.HashToUInt128(content);
        return (name, key, cache.GetOrAdd(key, () => content));
    }
}
