/*
 * Drives one promotion view on a bare view stage: setting its raw value builds card views, which
 * can be counted once the stage has run, and clearing the view takes the cards and the saving
 * back.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PromotionCardTests : IDisposable
{
    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void APromotionSumsTheCardsOfItsMainBenefitByRarity()
    {
        var view = New<PromotionViewConfigView>();

        // Common comes twice, as 3 and 2, so three rewards make two cards: Common 5, then Supreme
        // 1.
        view.RawValue = Promotion(new(RarityType.Common, 3), new(RarityType.Supreme, 1), new(RarityType.Common, 2));
        stage.RunUntil(() => view.All<CardInfoView>().Count == 2);

        Assert.Equal(
            [new(RarityType.Common, 5), new(RarityType.Supreme, 1)],
            view.All<CardInfoView>().Select(card => card.RawValue)
        );
        Assert.Equal(
            "PromotionViewConfigView doesn't support the rarity: Valuable",
            Assert
                .Throws<ArgumentException>(() => view.RawValue = Promotion(new RewardCardInfo(RarityType.Valuable, 1)))
                .Message
        );
        // Set to 30 first, so that the zero after Clear proves a reset and not merely a starting
        // value.
        view.SavePercentage.Value = 30;
        view.Clear();
        Assert.Equal((0, 0), (view.All<CardInfoView>().Count, view.SavePercentage.Value));

        static PromotionViewConfig Promotion(params RewardCardInfo[] cards) =>
            new() { PromotionBenefits = { new() { CardRewards = [.. cards] } } };
    }
}
