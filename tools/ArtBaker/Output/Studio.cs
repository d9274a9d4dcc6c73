using System.Collections.Concurrent;
using System.IO.Compression;
using System.IO.Hashing;
using System.Runtime.InteropServices;
using System.Text;

namespace Wrenfield.Dunmarrow.ArtBaker.Output;

/// <summary>
/// Makes the pictures of the catalogue when they are asked for. A model is traced only when its triangles, its lamps,
/// its look or the renderer have changed.
/// </summary>
public sealed class Studio(Cache cache)
{
    readonly ConcurrentDictionary<string, Lazy<Layers>> made = [];
    int traced;

    public int Traced => traced;

    public Layers this[string name] => made.GetOrAdd(name, _ => new(() => Make(name))).Value;

    /// <summary>Makes many pictures at once, on every core.</summary>
    public void Prepare(IReadOnlyCollection<string> names)
    {
        using Progress progress = new("Painting the game's pictures", names.Count);
        Parallel.ForEach(
            Partitioner.Create(names, EnumerablePartitionerOptions.NoBuffering),
            new() { MaxDegreeOfParallelism = Environment.ProcessorCount },
            name =>
            {
                _ = this[name];
                progress.Advance();
            }
        );
    }

    public Layers Trace(Model model, Look look)
    {
        XxHash128 hash = new();
        hash.Append(MemoryMarshal.AsBytes(model.Triangles));
        hash.Append(MemoryMarshal.AsBytes(model.Lamps));
        hash.Append(Encoding.UTF8.GetBytes($"{Renderer.Version} {look}"));
        UInt128 key = hash.GetCurrentHashAsUInt128();
        if (cache.Find(key) is { } known)
            return Unpack(known);

        Interlocked.Increment(ref traced);
        Layers layers = Renderer.Render(model, look);
        cache.Add(key, Pack(layers));
        return layers;
    }

    Layers Make(string name)
    {
        Artwork artwork = Catalogue.ByName.GetValueOrDefault(name)
            ?? throw new KeyNotFoundException($"There is no sprite {name}.");
        try
        {
            return artwork.Make(this);
        }
        catch (Exception fault)
        {
            throw new InvalidOperationException($"The sprite {name} cannot be made.", fault);
        }
    }

    static byte[] Pack(Layers layers)
    {
        MemoryStream packed = new();
        using (BinaryWriter writer = new(new DeflateStream(packed, CompressionLevel.Fastest)))
            foreach (Picture? picture in (Picture?[])[layers.Body, layers.Shadow, layers.Light])
            {
                writer.Write(picture?.Width ?? 0);
                if (picture is null)
                    continue;
                writer.Write(picture.Height);
                writer.Write(picture.Pivot.X);
                writer.Write(picture.Pivot.Y);
                writer.Write(picture.Scale);
                writer.Write(picture.Pixels);
            }
        return packed.ToArray();
    }

    static Layers Unpack(byte[] packed)
    {
        using BinaryReader reader = new(new DeflateStream(new MemoryStream(packed), CompressionMode.Decompress));
        return new(Read()!, Read(), Read());

        Picture? Read()
        {
            int width = reader.ReadInt32();
            if (width == 0)
                return null;
            int height = reader.ReadInt32();
            Vector2 pivot = new(reader.ReadSingle(), reader.ReadSingle());
            float scale = reader.ReadSingle();
            return new(width, height, pivot, reader.ReadBytes(4 * width * height)) { Scale = scale };
        }
    }
}
