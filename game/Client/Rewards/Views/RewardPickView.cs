/*
 * Spreads one reward bag over views that a scene can bind to. RewardPickView derives the quality,
 * picture, name and flags from the bag, mostly through RewardItems, and hands the item id to
 * RewardBagItemIdViews, which shows its plain fields. Both set their views on each call, also for
 * a missing bag, so nothing of an earlier bag is left.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A bag that the server has picked.</summary>
public sealed class RewardPickView : ReferenceTypeView<RewardBag>
{
    public RewardBagItemIdViews ItemId = new();
    public StringViews Quality = new();
    public IntViews Amount = new();
    public StringViews Picture = new();
    public StringViews ItemName = new();

    /// <summary>Whether the amount is experience, for a survivor who is already there.</summary>
    public BoolViews IsExperience = new();

    /// <summary>
    /// Whether the amount is a number of things. Otherwise the bag holds one thing with a name, and its amount means
    /// something else.
    /// </summary>
    public BoolViews IsCounted = new();

    /// <summary>The weapon in the bag; empty for anything else.</summary>
    public TemplateIdViews Weapon = new();

    protected override void Show()
    {
        // For a survivor with balance data this is the survivor's own rarity, which can differ
        // from the quality of the bag.
        Quality.Value = RawValue is null ? null : RewardItems.QualityOf(RawValue).ToString();
        Amount.Value = RawValue?.amount ?? 0;
        Picture.Value = RawValue is null ? null : RewardItems.PictureOf(RawValue.itemId);
        ItemName.Value = RawValue is null ? null : RewardItems.NameOf(RawValue.itemId);
        // A missing bag does not match the pattern and gives false.
        IsExperience.Value = RawValue?.itemId is { group: RewardBagItemGroup.Survivor, isNewSurvivor: false };
        // A missing bag has a null group, which is none of those listed, so this is true then and
        // the amount is 0.
        IsCounted.Value =
            RawValue?.itemId.group
                is not (
                    RewardBagItemGroup.Survivor
                    or RewardBagItemGroup.Weapon
                    or RewardBagItemGroup.VillageShield
                    or RewardBagItemGroup.Portrait
                    or RewardBagItemGroup.Emoji
                );
        // The id is passed on for the weapon group alone, because other groups use templateId for
        // other things, such as a survivor.
        Weapon.Value = RawValue?.itemId is { group: RewardBagItemGroup.Weapon, templateId: var id }
            ? new(id)
            : TemplateId.Empty;
        ItemId.Show(RawValue?.itemId);
    }
}

[SceneData]
public sealed class RewardBagItemIdViews
{
    public StringViews Group = new();
    public IntViews Type = new();
    public StringViews TemplateId = new();
    public IntViews WeaponsStat = new();
    public IntViews EyesightStat = new();
    public IntViews CraftingStat = new();
    public IntViews IntelligenceStat = new();
    public IntViews SpeedStat = new();
    public IntViews MoraleStat = new();
    public IntViews FoodStat = new();
    public BoolViews IsNewSurvivor = new();
    public IntViews SurvivorLevel = new();
    public FloatViews SurvivorExperience = new();
    public BoolViews IsStartSelectionSurvivor = new();
    public StringViews DefaultWeaponId = new();

    /// <summary>
    /// Accepts null: the texts for group and template then become null, the numbers 0 and the flags
    /// false.
    /// </summary>
    public void Show(RewardBagItemId? item)
    {
        var stats = item?.survivorStats ?? new();
        Group.Value = item?.group.ToString();
        Type.Value = item?.type ?? 0;
        TemplateId.Value = item?.templateId;
        WeaponsStat.Value = stats.weapons;
        EyesightStat.Value = stats.eyesight;
        CraftingStat.Value = stats.crafting;
        IntelligenceStat.Value = stats.intelligence;
        SpeedStat.Value = stats.speed;
        MoraleStat.Value = stats.morale;
        FoodStat.Value = stats.food;
        IsNewSurvivor.Value = item?.isNewSurvivor == true;
        SurvivorLevel.Value = item?.survivorLevel?.level ?? 0;
        SurvivorExperience.Value = item?.survivorLevel?.experience ?? 0;
        IsStartSelectionSurvivor.Value = item?.isStartSelectionSurvivor == true;
        DefaultWeaponId.Value = item?.defaultWeaponId ?? "";
    }
}
