/*
 * Describes images and promotions as plain data without behaviour: a PromotionViewConfig lists its
 * PromotionBenefit entries, and each of those may list cards as RewardCardInfo.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// No field has an initial value, so a new config has FillAmount 0 and its flags false until they
/// are set.
/// </summary>
[SceneData]
public class ImageViewConfig
{
    public bool RaycastTarget;
    public ImageType Type;
    public bool UseSpriteMesh;
    public bool PreserveAspect;
    public bool FillCenter;
    public FillMethod FillMethod;
    public int FillOrigin;
    public float FillAmount;
    public bool FillClockwise;
}

/// <summary>
/// PromotionViewConfigPair copies these fields shallowly, so the copy and its source share one
/// PromotionBenefits list.
/// </summary>
[SceneData]
public class PromotionViewConfig
{
    /// <summary>The benefits that are shown. The first is the main one.</summary>
    public List<PromotionBenefit> PromotionBenefits = [];
    public AssetPath Portrait;
    public string Title = "";
    public string Description = "";
    public string SurvivorId = "";
    public AssetPath WeaponCategory;
    public bool ShowPedestal;
    public string PedestalTitle = "";
    public int PromotionValue;
}

[SceneData]
public class PromotionBenefit
{
    public bool UseMould;
    public AssetPath BenefitImage;
    public AssetPath SecondBenefitImage;
    public AssetPath BenefitMould;
    /// <summary>
    /// Starts at 1, since the default of 0 would leave no size.
    /// </summary>
    public float BenefitScale = 1;
    public string BenefitCountText = "";
    public string BenefitLocaText = "";
    public List<RewardCardInfo> CardRewards = [];
}

[SceneData]
public record struct RewardCardInfo(RarityType RarityType, int CardAmount);
