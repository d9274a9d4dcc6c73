/*
 * Checks what the day screen tells the player: why a building can't be placed, where the icons on
 * the time bar go, the power of the village, and whether work tools are free or on offer. The
 * placement tests go through the shop by taps and drags, while the others set values on the client
 * or call the spreading of the icons directly.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class DayDisplayTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData("21,17", "In the way: Farmhouse")]
    [InlineData("24,17", null)]
    public void ABuildingThatDoesNotFitSaysWhy(string cell, string? reason)
    {
        client.Play("tap HUD_Day.Element_Content.Bottom_Left.Shop_Button.button\nwait 1s\ntap card:Plant\nwait 1.5s");

        client.Play($"drag ghost to cell:{cell} in 0.5\nwait 0.5s");

        var told = SceneObject.FindAll<PlacementObstacleUI>().Select(ViewStage.TextsOf);
        // Without a reason no message may exist at all, not even an empty one.
        Assert.Equal(reason is null ? [] : [reason], told.Select(text => text.Trim()));
    }

    [Fact]
    public void ABuildingThatFitsNowhereSaysWhatMakesRoom()
    {
        // A single building that starts at cell 0,0 and is as large as the board leaves no cell
        // free.
        var lake = client.Core.CreateEntity();
        lake.IsBuilding = true;
        lake.AddGridPosition(new(0, 0));
        lake.AddGridSize(client.Core.GameBoard.GridSize);

        client.Play("tap HUD_Day.Element_Content.Bottom_Left.Shop_Button.button\nwait 1s\ntap card:Plant\nwait 1.5s");

        Assert.StartsWith("No free place.", ViewStage.TextsOf(Showing.One<PlacementObstacleUI>()).Trim());
    }

    /// <summary>
    /// Icons closer than 40 are spread around their mean: 50, 50 and 52 have the mean 50.667, so
    /// they go to 10.667, 50.667 and 90.667. A group that would pass an end is pushed back inside,
    /// so two at 0 go to 0 and 40, and two at 200 go to 160 and 200. Nine icons would need 8 gaps
    /// of 40, or 320, which is more than 200, so the gap shrinks to 200 / 8 = 25.
    /// </summary>
    [Theory]
    [InlineData(new float[] { 0, 100 }, new float[] { 0, 100 })]
    [InlineData(new float[] { 50, 50, 52 }, new[] { 10.667f, 50.667f, 90.667f })]
    [InlineData(new float[] { 0, 0, 200 }, new float[] { 0, 40, 200 })] // the first stays on the bar
    [InlineData(new float[] { 100, 200, 200 }, new float[] { 100, 160, 200 })]
    [InlineData(new float[] { 0, 0, 0, 0, 0, 0, 0, 0, 0 }, new float[] { 0, 25, 50, 75, 100, 125, 150, 175, 200 })]
    public void JobsThatEndTogetherHangSideBySide(float[] wanted, float[] places) =>
        Assert.Equal(places, TimeBarIconSpread.Spread(wanted, spacing: 40, length: 200), (a, b) =>
            Math.Abs(a - b) < 0.01f
        );

    [Fact]
    public void ThePowerOfTheVillageShowsUntilAMenuHidesIt()
    {
        var power = One<VillageTotalPowerRatingUIBehaviour>();
        client.Wait(1);
        // The cast cuts off the decimals, because the label shows a whole number.
        Assert.Equal([$"{(int)client.Core.VillageEntity!.CorePowerRating.Value}"], power.RealTexts());

        client.Services.MenuService.OpenWiki();
        client.Wait(1);

        // The display is hidden by its alpha, so the component can still be read.
        Assert.Equal(0, power.Get<CanvasGroup>()!.Alpha);
    }

    [Theory]
    [InlineData(0, 3, false, true)] // the last offer is the fourth
    [InlineData(1, 4, true, false)]
    public void ToolsAreOnOfferUntilTheLastIsBought(int free, int all, bool hasFree, bool isOnOffer)
    {
        var counter = One<VillageWorkersUIBehaviour>();

        client.Core.ReplaceMaxVillageWorkers(all);
        client.Run();
        client.Core.ReplaceRemainingVillageWorkers(free);
        client.Run();

        // The first flag is expected to follow the number of free tools and the second the
        // maximum: at 3 there is still an offer, at 4 there is none.
        Assert.Equal((hasFree, isOnOffer), (counter.workToolAvailable.Value, counter.workerShopItemsAvailable.Value));
    }
}
