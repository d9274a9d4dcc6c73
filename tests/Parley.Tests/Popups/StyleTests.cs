namespace Parley.Tests;

public class StyleTests
{
    /// <summary>
    /// The kit's styles name classes that the engine doesn't have. The engine's tests load all others.
    /// </summary>
    [Fact]
    public void EveryStyleOfTheKitLoads()
    {
        using var host = new EngineHost(HostOptions.Headless());
        Assert.Empty(Theme.Current.Errors);
        var styles = Theme.Current.Styles.Where(style => style.Name.StartsWith("kit")).ToList();
        Assert.NotEmpty(styles);
        foreach (var (owner, name) in styles)
        {
            // Styles without an owner are for pop-ups, and one of them names the animators of both orientations.
            var tag = owner == "" ? nameof(ParleyPopup) : owner;
            var template = Template.Parse(
                $"""
                <{tag} style="{name}">
                  <Object name="Landscape"><Animator/></Object>
                  <Object name="Portrait"><Animator/></Object>
                </{tag}>
                """,
                $"{owner}.{name}"
            );
            Assert.Empty(ContentCheck.Check(template));
            host.Load(template);
        }
        host.Step();
        Assert.Empty(host.Log.Errors);
    }
}
