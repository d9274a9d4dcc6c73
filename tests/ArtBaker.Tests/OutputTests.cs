/*
 * Checks what the baker keeps and writes: the studio's stored traces, the atlas with its JSON
 * index, and files that are rewritten only on a difference. All tests work in a temporary folder,
 * and xUnit makes a new instance of the class for each test, so none sees the files of another.
 * Trace is the shared way to put one small box through a studio and learn whether it was traced or
 * read back.
 */
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.ArtBaker.Tests;

public sealed class OutputTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("art-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void TracesAModelOnlyWhenItHasChangedOrItsCopyIsDamaged()
    {
        (int traced, Layers first) = Trace(Palette.Wood);
        Assert.Equal(1, traced);

        (traced, Layers again) = Trace(Palette.Wood);
        Assert.Equal(0, traced);
        Assert.Equal(first.Body.Pixels, again.Body.Pixels);
        Assert.Equal((first.Shadow!.Pivot, first.Shadow.Scale), (again.Shadow!.Pivot, again.Shadow.Scale));

        // Another paint makes another model, so the copy stored for the wooden box must not be
        // used for it.
        Assert.Equal(1, Trace(Palette.Red).Traced);

        // Cuts the last byte off all stored files. The studio has to notice the damage and trace
        // again instead of failing or returning broken pixels.
        foreach (FileInfo file in folder.GetFiles("*", SearchOption.AllDirectories))
            File.WriteAllBytes(file.FullName, File.ReadAllBytes(file.FullName)[..^1]);
        (traced, again) = Trace(Palette.Wood);
        Assert.Equal(1, traced);
        Assert.Equal(first.Body.Pixels, again.Body.Pixels);
    }

    [Fact]
    public void TheIndexLeadsToThePixelsOfEveryLayer()
    {
        // A few name prefixes keep the test quick and still cover scenery, scaffolds, an effect,
        // buttons and portraits.
        string[] starts =
        [
            "building/Fence/1/x",
            "building/Lantern",
            "building/scaffold/4",
            "building/scaffold/5",
            "effect/spark/",
            "ui/button/",
            "portrait/Dog",
        ];
        Artwork[] artworks = [.. Catalogue.All.Where(artwork => starts.Any(artwork.Name.StartsWith))];
        Studio studio = new(new(folder.FullName));

        Atlas atlas = new(artworks, studio);

        JsonNode index = JsonNode.Parse(atlas.Index())!;
        Picture[] pages = [.. atlas.Pages.Select(page => page.Paint())];
        // Compares the sizes in page order, because the sprites' page numbers are used below as
        // positions in this same list.
        Assert.Equal(
            pages.Select(page => (page.Width, page.Height)),
            index["pages"]!.AsArray().Select(page => ((int)page!["width"]!, (int)page["height"]!))
        );
        // The two scaffold levels get a board of their own each. Sorting the names leaves the
        // order of the pages open.
        Assert.Equal(
            [
                "board-building-scaffold-4-0.png",
                "board-building-scaffold-5-0.png",
                "board-scenery-0.png",
                "interface-0.png",
            ],
            index["pages"]!.AsArray().Select(page => (string)page!["file"]!).Order(StringComparer.Ordinal)
        );
        // An artwork can yield several named pictures, such as a body and its ~shadow, and each
        // needs its own index entry.
        foreach (
            (string name, Picture picture) in artworks.SelectMany(artwork => studio[artwork.Name].Named(artwork.Name))
        )
        {
            JsonNode entry = index["sprites"]![name]!;
            (Picture page, int left, int top) = (pages[(int)entry["page"]!], (int)entry["x"]!, (int)entry["y"]!);
            // A pixel takes 4 bytes, so a picture at x = 10 starts at byte 40 of the page's row.
            // Its whole row must follow from there unchanged.
            for (int y = 0; y < picture.Height; y++)
                Assert.True(page.Row(top + y)[(4 * left)..].StartsWith(picture.Row(y)), name);
        }
        Assert.Equal(5, (int)index["clips"]!["effect/spark"]!["frames"]!);
        Assert.Equal(2, (float)index["sprites"]!["building/Fence/1/x~shadow"]!["scale"]!);
        Assert.Equal("[[-0.3,-0.3,1.2]]", index["sprites"]!["building/Lantern"]!["anchors"]!["lamp"]!.ToJsonString());
    }

    [Fact]
    public void WritesAFileOnlyWhenItDiffers()
    {
        // The folder sounds doesn't exist yet, so the first Update has to make it as well.
        string file = Path.Combine(folder.FullName, "sounds", "step.wav");

        Assert.True(Files.Update(file, [1, 2]));
        Assert.False(Files.Update(file, [1, 2]));
        // Same length, other content: comparing sizes alone would miss this change.
        Assert.True(Files.Update(file, [1, 3]));
        Assert.Equal([1, 3], File.ReadAllBytes(file));
    }

    (int Traced, Layers Layers) Trace(Paint paint)
    {
        // Model and studio are new on each call, so a result can be reused only through the
        // folder, and Traced counts the work of this call alone: 1 for a trace, 0 for a stored
        // copy.
        Model model = new();
        model.Box(0.3f, 0.3f, 0.3f).Paint(paint);
        Studio studio = new(new(folder.FullName));
        Layers layers = studio.Trace(model, Look.Building);
        return (studio.Traced, layers);
    }
}
