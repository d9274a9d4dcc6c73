namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PanelsSideBySideTests
{
    [Theory]
    [InlineData(100, 100)] // two on one spot, as at an edge of the screen
    [InlineData(100, 190, 120)] // out of the first one's way stands the second
    [InlineData(300, 210, 280, 250)]
    public void NoBubbleCoversAnother(params int[] wished)
    {
        using var host = new EngineHost(HostOptions.Headless(step: 1f / 30));
        var panels = new PanelsSideBySide();
        var bubble = new Rect(0, 0, Width: 56, Height: 70);

        var places = wished
            .Select(x => x + panels.WayOut(new BoardPin(), bubble with { X = x }, mayRise: false).X)
            .Order()
            .ToList();

        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second - pair.First >= bubble.Width));
    }
}
