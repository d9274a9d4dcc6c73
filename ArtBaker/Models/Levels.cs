namespace Wrenfield.Dunmarrow.ArtBaker.Models;

static class Levels
{
    /// <summary>A building at each of its levels, counted from 1, as it stands and after a quarter turn.</summary>
    public static IEnumerable<Sprite> Of(string building, int count, Action<Model, int> build, string state = "") =>
        from level in Enumerable.Range(1, count)
        let sprite = new Sprite($"building/{building}/{level}{state}", Look.Building, model => build(model, level))
        from view in (Sprite[])[sprite, sprite.Turned()]
        select view;
}
