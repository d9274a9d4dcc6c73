using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>A picture that fills the screen, composed from baked sprites.</summary>
sealed record Backdrop(string Name, Action<Stage> Draw) : Artwork(Name)
{
    public static IEnumerable<Backdrop> All() =>
        [
            new("picture/loading", stage => NightPicture.Battle(stage)),
            new("picture/village", stage => Pictures.Life(stage)),
        ];

    public override Layers Make(Studio studio)
    {
        float density = View.Density(onBoard: true);
        using Stage stage = new(studio, 1280, 720, density);
        Draw(stage);
        return new(stage.ToPicture() with { Scale = View.InterfaceScale / density });
    }
}
