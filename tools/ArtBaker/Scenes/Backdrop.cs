using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>A picture that fills the screen or a large part of it, composed from baked sprites.</summary>
/// <param name="Detail">Less than 1 for a picture that is only shown small, such as on a card.</param>
sealed record Backdrop(string Name, Action<Stage> Draw, int Width = 1280, int Height = 720, float Detail = 1)
    : Artwork(Name)
{
    public static IEnumerable<Backdrop> All() =>
        [
            new("picture/loading", stage => NightPicture.Battle(stage)),
            new("picture/village", stage => Pictures.Life(stage)),
            new("picture/nightfall", Moods.Nightfall, Detail: 0.5f),
            new("picture/victory", Moods.Victory),
            new("picture/defeat", Moods.Defeat),
            new("picture/peace", PeacePicture.Draw),
            new("picture/valley", ValleyPicture.Draw),
            Map(0, ("building/Wreck/1", 150, 120, 0.7f), ("building/Campfire", -150, -90, 0.7f)),
            Map(1, ("building/Bus", 130, 125, 0.7f), ("building/Well", -130, -100, 0.8f)),
            Map(2, ("building/ruin/3", 140, 120, 0.7f), ("building/Campfire", -110, -110, 0.7f)),
        ];

    static Backdrop Map(int kind, params (string Name, float X, float Y, float Size)[] sights) =>
        new($"picture/map-{kind}", stage => MapPicture.Draw(stage, kind, sights), MapPicture.Width, MapPicture.Height);

    public override Layers Make(Studio studio)
    {
        float density = View.Density(onBoard: true) * Detail;
        using Stage stage = new(studio, Width, Height, density);
        Draw(stage);
        return new(stage.ToPicture() with { Scale = View.InterfaceScale / density });
    }
}
