using System.Diagnostics;
using Wrenfield.Dunmarrow.ArtBaker.Output;
using Wrenfield.Dunmarrow.ArtBaker.Scenes;

const string Usage = """
    ArtBaker build <folder>                   writes the atlas and the sounds
    ArtBaker preview <picture.png> <names>    shows sprites; a name is a regular expression for their start
    ArtBaker compose <folder>                 draws the pictures that show the art direction
    """;

if (args.Contains("--help"))
{
    Console.WriteLine(Usage);
    return 0;
}

Cache cache = Cache.OfUser();
Studio studio = new(cache);
switch (args)
{
    case ["build", string folder]:
        Stopwatch clock = Stopwatch.StartNew();
        int written = new Baker(cache, studio).Bake(folder);
        Console.WriteLine(
            $"Art: {studio.Traced} models traced, {written} files written, {clock.Elapsed.TotalSeconds:0.0} s"
        );
        return 0;
    case ["preview", string picture, .. string[] patterns] when patterns.Length > 0:
        return Preview.Draw(studio, picture, patterns) ? 0 : Fail("No sprite has such a name.");
    case ["compose", string folder]:
        Pictures.DrawAll(studio, folder);
        return 0;
    default:
        return Fail(Usage);
}

static int Fail(string message)
{
    Console.Error.WriteLine(message);
    return 1;
}
