/*
 * Turns the configuration of a building or a promotion into loads and values on child views. Each
 * Show reads RawValue, takes a default config in place of null and writes the parts to their
 * views. The building view also listens for the season while it is enabled, and a season change
 * runs the same Show again. The promotion view spreads its list of benefits over four fixed slots
 * and turns the card rewards of the first benefit into pooled items, which it clears when it is
 * destroyed.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class BuildingViewConfigView : ReferenceTypeView<BuildingViewConfig>;

/// <summary>Shows a building's pictures and effects, in the present season's variant where it has one.</summary>
public class BuildingViewConfigUIView : BuildingViewConfigView, ISeasonContextStateListener
{
    public AsyncSpriteView? TopSpriteView;
    public AsyncSpriteView? BottomSpriteView;
    public Vector2Views TopSpriteScaleViews = new();
    public Vector2Views BottomSpriteScaleViews = new();
    public Vector2Views UIOffsetTopViews = new();
    public Vector2Views UIOffsetBottomViews = new();
    public Vector2Views ParticleSystemOffsetViews = new();
    public AsyncAnimatorControllerView? AnimatorControllerView;
    public AsyncSceneObjectViewInstantiate? ParticleSystemView;
    public AsyncSceneObjectViewInstantiate? ParticleSystemUIView;
    public AsyncSceneObjectViewInstantiate? SeasonObjectView;

    IListenerHandle? listener;
    /// <summary>
    /// The season last reported, kept because Show also runs when only the config changes.
    /// </summary>
    TemplateId season;

    /// <summary>
    /// The field is set before Show, which reads it through InSeason.
    /// </summary>
    public void SeasonChanged(TemplateId newSeasonTemplateId)
    {
        season = newSeasonTemplateId;
        Show();
    }

    /// <summary>
    /// Goes the same way as a change: with the empty id InSeason gives null, so the plain sprites
    /// return and the season object is loaded with the empty path.
    /// </summary>
    public void SeasonRemoved() => SeasonChanged(TemplateId.Empty);

    protected override void Show()
    {
        // A null config is shown as a fresh one, so the views are still written to and do not keep
        // the pictures of the building before.
        var config = RawValue ?? new();
        Alive(AnimatorControllerView)?.Load(config.AnimatorController);
        // The plain sprite is used when InSeason gives null, be it for want of a season, of a
        // dictionary or of a path in it. The bottom sprite follows the same rule.
        Alive(TopSpriteView)?.Load(InSeason(config.SeasonTopSpriteDictionary) ?? config.TopSprite);
        TopSpriteScaleViews.Value = config.TopSpriteScale;
        BottomSpriteScaleViews.Value = config.BottomSpriteScale;
        UIOffsetTopViews.Value = config.UIOffsetTop;
        UIOffsetBottomViews.Value = config.UIOffsetBottom;
        Alive(BottomSpriteView)?.Load(InSeason(config.SeasonBottomSpriteDictionary) ?? config.BottomSprite);
        Alive(ParticleSystemView)?.Load(config.ParticleSystem);
        Alive(ParticleSystemUIView)?.Load(config.ParticleSystemUI);
        ParticleSystemOffsetViews.Value = config.ParticleOffset;
        // There is no plain object to fall back on here, so without a seasonal one the empty path
        // is loaded in its place.
        Alive(SeasonObjectView)?.Load(InSeason(config.SeasonMouldDictionary) ?? AssetPath.Empty);
    }

    /// <summary>
    /// Taken here and returned in OnDisable through the same field, so the two must stay a pair.
    /// </summary>
    protected override void OnEnable() => ListenerHandles.Take(ref listener).AddSeasonContextStateListener(this);

    protected override void OnDisable() => ListenerHandles.Return(ref listener);

    /// <summary>
    /// The season is tested first, so the empty id is not looked up as a key.
    /// </summary>
    AssetPath? InSeason(AssetPathDictionary? bySeason) => season.IsEmpty() ? null : bySeason?.GetObject(season.value);
}

public sealed class BuildingViewConfigSpriteView : BuildingViewConfigUIView;

/// <summary>The views of one benefit of a promotion.</summary>
[SceneData]
public sealed class PromotionBenefitViews
{
    public AsyncSpriteView? Image;
    public AsyncSpriteView? SecondImage;
    public AsyncSceneObjectViewInstantiate? Mould;
    public FloatViews Scale = new();
    public StringViews CountText = new();
    public StringViews Text = new();

    /// <summary>
    /// Null stands for a slot without a benefit. It becomes a default benefit, so the slot is
    /// overwritten and not left with its last content.
    /// </summary>
    public void Show(PromotionBenefit? benefit)
    {
        benefit ??= new();
        // The mould and the two images exclude each other. The side not in use is loaded with the
        // empty path, so a change of UseMould does not leave both on show.
        EngineObject.Alive(Mould)?.Load(benefit.UseMould ? benefit.BenefitMould : AssetPath.Empty);
        EngineObject.Alive(Image)?.Load(benefit.UseMould ? AssetPath.Empty : benefit.BenefitImage);
        EngineObject.Alive(SecondImage)?.Load(benefit.UseMould ? AssetPath.Empty : benefit.SecondBenefitImage);
        Scale.Value = benefit.BenefitScale;
        CountText.Value = benefit.BenefitCountText;
        Text.Value = benefit.BenefitLocaText;
    }
}

public sealed class PromotionViewConfigView : ReferenceTypeView<PromotionViewConfig>
{
    const string CardInfoViewMouldName = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/CardInfoView.mould";

    public PromotionBenefitViews Main = new();
    public PromotionBenefitViews BenefitOne = new();
    public PromotionBenefitViews BenefitTwo = new();
    public PromotionBenefitViews BenefitThree = new();

    /// <summary>Those beside the main one.</summary>
    public IntViews BenefitsCount = new();
    public AsyncSpriteView? Portrait;
    public BoolViews HasPortrait = new();
    public StringViews Title = new();
    public StringViews Description = new();
    public BoolViews HasDescription = new();
    public StringViews SurvivorId = new();
    public AsyncSpriteView? WeaponCategory;
    public BoolViews ShowPedestal = new();
    public StringViews PedestalTitle = new();
    public IntViews PromotionValue = new();
    public bool DontCreateCardInfos;

    readonly PooledValueItems<RewardCardInfo> cards = new();

    public Transform CardInfoParent
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var config = RawValue ?? new();
        var benefits = config.PromotionBenefits;
        // Past the end of the list this gives null. Two benefits fill Main and BenefitOne, and the
        // other two slots are shown as empty.
        Main.Show(benefits.ElementAtOrDefault(0));
        BenefitOne.Show(benefits.ElementAtOrDefault(1));
        BenefitTwo.Show(benefits.ElementAtOrDefault(2));
        BenefitThree.Show(benefits.ElementAtOrDefault(3));
        // The first benefit is not counted: four give 3. Max keeps an empty list at 0, where the
        // subtraction alone would give -1.
        BenefitsCount.Value = Math.Max(0, benefits.Count - 1);
        Alive(Portrait)?.Load(config.Portrait);
        HasPortrait.Value = !config.Portrait.IsEmpty;
        Title.Value = config.Title;
        Description.Value = config.Description;
        HasDescription.Value = config.Description != "";
        SurvivorId.Value = config.SurvivorId;
        Alive(WeaponCategory)?.Load(config.WeaponCategory);
        ShowPedestal.Value = config.ShowPedestal;
        PedestalTitle.Value = config.PedestalTitle;
        PromotionValue.Value = config.PromotionValue;
        // With the flag set the getter of CardInfoParent is not run either, so no parent is looked
        // up for the cards.
        if (!DontCreateCardInfos)
            cards.Show(
                SumByRarity(benefits.FirstOrDefault()?.CardRewards ?? []),
                CardInfoViewMouldName,
                CardInfoParent
            );
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        cards.Clear();
    }

    /// <summary>
    /// Rewards of 2 and 3 cards in one rarity and 1 in another become two entries, 5 and 1, in the
    /// order of the rarity values. The filter looks at the sums, so a rarity that adds up to 0 gets
    /// no item.
    /// </summary>
    static List<RewardCardInfo> SumByRarity(List<RewardCardInfo> cards) =>
        [
            .. cards
                .GroupBy(
                    card => card.RarityType,
                    (rarity, all) => new RewardCardInfo(rarity, all.Sum(card => card.CardAmount))
                )
                .Where(sum => sum.CardAmount != 0)
                .OrderBy(sum => sum.RarityType),
        ];
}
