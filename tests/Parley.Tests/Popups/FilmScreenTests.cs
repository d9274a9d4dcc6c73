/*
 * Checks that a film falls back to its address when the local copy is missing.
 */
namespace Parley.Tests;

public class FilmScreenTests
{
    [Fact]
    public void AFilmWhoseCopyIsGoneComesFromItsAddress()
    {
        using var run = new ParleyRun();
        var image = new SceneObject("Screen").Add(new RawImage());
        var film = new FilmScreen(run.Connect, new SceneObject("Film").Add(new VideoPlayer()), image);
        var (isShown, failures) = (false, new List<string>());

        film.Play("/gone.mov", ParleyLocalTestAPI.DefaultVideoUrl, looping: true, () => isShown = true, failures.Add);
        run.Host.RunUntil(() => isShown);

        Assert.NotNull(image.Texture);
        // The missing copy is reported once, and the address then works without a second failure.
        Assert.Single(failures);
    }
}
