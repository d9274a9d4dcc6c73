using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>A picture that is traced from a model.</summary>
public sealed record Sprite : Artwork
{
    // Exchanges x and y, as the board does with a building that is turned by a quarter.
    static readonly Matrix4x4 mirror = new(0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1);

    public Sprite(string name, Look look, Action<Model> build, int milliseconds = 0)
        : base(name) => (Look, Build, Milliseconds) = (look, build, milliseconds);

    public Look Look { get; init; }

    public Action<Model> Build { get; init; }

    /// <summary>The side, in units of the interface, of the square around the origin that is kept. At 0 all is kept.</summary>
    public int Square { get; init; }

    public override Layers Make(Studio studio)
    {
        Model model = new();
        Build(model);
        Layers layers = studio.Trace(model, Look);
        if (IsOnBoard(Name))
            return layers with { Body = layers.Body with { Anchors = [.. model.Anchors] } };

        Picture body = Square > 0 ? layers.Body.Square((int)(Square * View.InterfaceScale)) : layers.Body;
        return new(body with { Pivot = new Vector2(body.Width, body.Height) / 2 });
    }

    /// <summary>The building after a quarter turn. A mirrored picture would have its light on the wrong side.</summary>
    public Sprite Turned() =>
        this with
        {
            Name = Name + "-turned",
            Build = model => model.Group(() => Build(model)).Apply(mirror),
        };
}
