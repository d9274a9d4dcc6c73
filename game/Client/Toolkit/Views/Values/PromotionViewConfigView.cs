/*
 * Spreads the configuration of a promotion over pictures, texts, flags and a row of reward cards.
 * Show treats the first entry of PromotionBenefits as the main one and the next three as benefits
 * one to three, giving each a picture and the latter three texts as well. The cards come from the
 * main entry's rewards, summed by rarity and shown through the pooled items in cards. Clear
 * empties the outputs, and both it and OnDestroy clear the cards. The picture and mould views are
 * optional, so they are checked with Alive before use.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PromotionViewConfigView : ReferenceTypeView<PromotionViewConfig>
{
    const string CardInfoViewMouldName = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/CardInfoView.mould";

    public AsyncSpriteView? MainImage;
    public AsyncSpriteView? SecondMainImage;
    public AsyncSceneObjectViewInstantiate? MainMould;
    public FloatViews MainImageScale = new();

    public AsyncSpriteView? BenefitOneImage;
    public AsyncSpriteView? SecondBenefitOneImage;
    public AsyncSceneObjectViewInstantiate? BenefitOneMould;
    public FloatViews BenefitOneScale = new();
    public StringViews BenefitOneCountText = new();
    public StringViews Benefit1 = new();

    public AsyncSpriteView? BenefitTwoImage;
    public AsyncSpriteView? SecondBenefitTwoImage;
    public AsyncSceneObjectViewInstantiate? BenefitTwoMould;
    public FloatViews BenefitTwoScale = new();
    public StringViews BenefitTwoCountText = new();
    public StringViews Benefit2 = new();

    public AsyncSpriteView? BenefitThreeImage;
    public AsyncSpriteView? SecondBenefitThreeImage;
    public AsyncSceneObjectViewInstantiate? BenefitThreeMould;
    public FloatViews BenefitThreeScale = new();
    public StringViews BenefitThreeCountText = new();
    public StringViews Benefit3 = new();

    /// <summary>How many benefits there are beside the main one.</summary>
    public IntViews BenefitsCount = new();
    public AsyncSpriteView? Portrait;
    public BoolViews HasPortrait = new();
    public StringViews Title = new();
    public StringViews Description = new();
    public BoolViews HasDescription = new();
    public StringViews SurvivorId = new();

    /// <summary>The saving is no part of the configuration: whoever knows the price sets it.</summary>
    public IntViews SavePercentage = new();
    public AsyncSpriteView? WeaponCategory;
    public BoolViews ShowPedestal = new();
    public StringViews PedestalTitle = new();
    public IntViews PromotionValue = new();
    /// <summary>
    /// When set, Show returns before it touches the cards, so cards that are already there stay
    /// until Clear or OnDestroy.
    /// </summary>
    public bool DontCreateCardInfos;

    /// <summary>
    /// Has to be cleared before new cards are shown and when the view goes away, or old cards would
    /// remain beside the new ones or outlive their owner.
    /// </summary>
    readonly PooledValueItems<RewardCardInfo> cards = new();

    public Transform CardInfoParent
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// SavePercentage is emptied here too, although Show doesn't write it, so whoever sets it must
    /// do so again after a Clear.
    /// </summary>
    public override void Clear()
    {
        // The empty configuration goes in first, so that the clearing below has the last word on
        // the outputs it covers.
        RawValue = new();
        ClearPicture(MainImage, SecondMainImage, MainMould, MainImageScale);
        ClearPicture(BenefitOneImage, SecondBenefitOneImage, BenefitOneMould, BenefitOneScale);
        Views.Clear(BenefitOneCountText, Benefit1);
        ClearPicture(BenefitTwoImage, SecondBenefitTwoImage, BenefitTwoMould, BenefitTwoScale);
        Views.Clear(BenefitTwoCountText, Benefit2);
        ClearPicture(BenefitThreeImage, SecondBenefitThreeImage, BenefitThreeMould, BenefitThreeScale);
        Views.Clear(BenefitThreeCountText, Benefit3, HasPortrait);
        Alive(Portrait)?.Clear();
        Views.Clear(Title, Description, SurvivorId, SavePercentage);
        Alive(WeaponCategory)?.Clear();
        Views.Clear(ShowPedestal, PedestalTitle, HasDescription, PromotionValue);
        cards.Clear();
    }

    protected override void Show()
    {
        // Without the loader service nothing is written, not even the texts.
        if (Singletons.AssetLoaderService is null)
            return;

        // A null configuration is shown as a new, default one.
        var config = RawValue ?? new();
        var benefits = config.PromotionBenefits;
        // Places beyond the end of the list become null. With two entries, one is set, two and
        // three are null, and BenefitsCount is 1.
        var (one, two, three) = (
            benefits.ElementAtOrDefault(1),
            benefits.ElementAtOrDefault(2),
            benefits.ElementAtOrDefault(3)
        );
        ShowPicture(benefits.ElementAtOrDefault(0), MainImage, SecondMainImage, MainMould, MainImageScale);
        ShowPicture(one, BenefitOneImage, SecondBenefitOneImage, BenefitOneMould, BenefitOneScale);
        ShowTexts(one, BenefitOneCountText, Benefit1);
        ShowPicture(two, BenefitTwoImage, SecondBenefitTwoImage, BenefitTwoMould, BenefitTwoScale);
        ShowTexts(two, BenefitTwoCountText, Benefit2);
        ShowPicture(three, BenefitThreeImage, SecondBenefitThreeImage, BenefitThreeMould, BenefitThreeScale);
        ShowTexts(three, BenefitThreeCountText, Benefit3);
        Alive(Portrait)?.Load(config.Portrait);
        // The flag lets a scene react to a missing portrait, whatever the load above does.
        HasPortrait.Value = !config.Portrait.IsEmpty;
        Title.Value = config.Title;
        Description.Value = config.Description;
        SurvivorId.Value = config.SurvivorId;
        Alive(WeaponCategory)?.Load(config.WeaponCategory);
        ShowPedestal.Value = config.ShowPedestal;
        PedestalTitle.Value = config.PedestalTitle;
        HasDescription.Value = !string.IsNullOrEmpty(config.Description);
        // The main entry isn't counted; for an empty list, Math.Max turns -1 into 0. Entries
        // beyond the fourth are counted although they have no place of their own.
        BenefitsCount.Value = Math.Max(0, benefits.Count - 1);
        PromotionValue.Value = config.PromotionValue;
        if (DontCreateCardInfos)
            return;

        cards.Clear();
        // Only the main entry's rewards become cards; without such an entry the list is empty.
        cards.Show(SumByRarity(benefits.FirstOrDefault()?.CardRewards ?? []), CardInfoViewMouldName, CardInfoParent);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        cards.Clear();
    }

    /// <summary>
    /// Loads either the mould or the two images, as UseMould says, and sets the scale in both
    /// cases.
    /// </summary>
    static void ShowPicture(
        PromotionBenefit? benefit,
        AsyncSpriteView? image,
        AsyncSpriteView? secondImage,
        AsyncSceneObjectViewInstantiate? mould,
        FloatViews scale
    )
    {
        // A missing benefit leaves the picture and scale as they are; emptying them is the work of
        // ClearPicture.
        if (benefit is null)
            return;

        if (benefit.UseMould)
        {
            Alive(mould)?.Load(benefit.BenefitMould);
        }
        else
        {
            Alive(image)?.Load(benefit.BenefitImage);
            Alive(secondImage)?.Load(benefit.SecondBenefitImage);
        }
        scale.Value = benefit.BenefitScale;
    }

    static void ClearPicture(
        AsyncSpriteView? image,
        AsyncSpriteView? secondImage,
        AsyncSceneObjectViewInstantiate? mould,
        FloatViews scale
    )
    {
        Alive(image)?.Clear();
        Alive(secondImage)?.Clear();
        Alive(mould)?.Clear();
        scale.Clear();
    }

    /// <summary>
    /// Unlike ShowPicture, this also writes for a missing benefit, so the texts of an unused place
    /// become empty.
    /// </summary>
    static void ShowTexts(PromotionBenefit? benefit, StringViews count, StringViews text) =>
        (count.Value, text.Value) = (benefit?.BenefitCountText ?? "", benefit?.BenefitLocaText ?? "");

    /// <summary>
    /// Returns the rarity unchanged so that it can serve as the grouping key, and throws for any
    /// outside these four.
    /// </summary>
    static RarityType Supported(RarityType rarity) =>
        rarity is RarityType.Common or RarityType.Rare or RarityType.Luxurios or RarityType.Supreme
            ? rarity
            : throw new ArgumentException($"PromotionViewConfigView doesn't support the rarity: {rarity}");

    /// <summary>
    /// Rewards of Rare 5, Common 0 and Rare 3 give one card, Rare 8: amounts are added within a
    /// rarity, sums of 0 are dropped and the rest is sorted by the enum's numeric order. The rarity
    /// is checked before the sums are filtered, so an unsupported one throws even with an amount of
    /// 0.
    /// </summary>
    static List<RewardCardInfo> SumByRarity(List<RewardCardInfo> cards) =>
        [
            .. cards
                .GroupBy(
                    card => Supported(card.RarityType),
                    (rarity, all) => new RewardCardInfo(rarity, all.Sum(card => card.CardAmount))
                )
                .Where(sum => sum.CardAmount != 0)
                .OrderBy(sum => sum.RarityType),
        ];
}
