/*
 * Turns reward data into bound views and picture paths. RewardItems holds the shared mapping from
 * an item or income to its picture. RewardBagView looks up a bag in the balance data by template
 * id, while RewardPickView shows a bag it is given and passes the item's details to
 * RewardBagItemIdViews. Each Show writes its views afresh, with fallbacks for a missing value, so
 * nothing of the previous bag is left.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The pictures of what rewards hold.</summary>
public static class RewardItems
{
    const string Gift = "ui/sign/gift";

    /// <summary>
    /// The group decides how the rest of the id is read: type is a resource, a currency or a
    /// consumable class, whereas weapons and survivors go by templateId. Weapons are drawn by their
    /// weapon type, so different weapons of one type share a picture. Groups not listed get the
    /// gift.
    /// </summary>
    public static string PictureOf(RewardBagItemId item) =>
        item.group switch
        {
            RewardBagItemGroup.Resource => Goods.IconOf(new(CurrencyAndResourceGroupType.Resource, item.type)),
            RewardBagItemGroup.Currency => Goods.IconOf(new(CurrencyAndResourceGroupType.Currency, item.type)),
            RewardBagItemGroup.Consumable => $"icon/{(ConsumableClass)item.type}",
            RewardBagItemGroup.Weapon => $"icon/weapon/{Meta.Balance.GetWeapon(new(item.templateId)).weaponTypeId}",
            RewardBagItemGroup.Survivor => SurvivorPortraitView.PictureOf(new(item.templateId)),
            RewardBagItemGroup.TimeSkipCharge => "icon/time",
            RewardBagItemGroup.VillageWorker => "icon/worker",
            RewardBagItemGroup.VillageShield => "ui/sign/shield",
            _ => Gift,
        };

    /// <summary>The icon of the one good that is all of the reward; null for any other reward.</summary>
    public static string? GoodOf(RewardBalanceValues reward) =>
        reward.type == RewardBalanceValues.Type.Income && Goods.PartsOf(reward.income) is [var only]
            ? Goods.IconOf(only.identifier)
            : null;
}

/// <summary>A bag of the balance data: what it may hold, and how much.</summary>
public sealed class RewardBagView : TemplateIdView
{
    public StringViews TemplateId = new();
    public CostsViews CostsViews = new();
    public EnumViews ItemIdGroupViews = new();
    public IntViews ItemIdTypeViews = new();
    public StringViews ItemIdTemplateIdViews = new();
    public IntViews MaxAmountView = new();
    public IntViews MinAmountView = new();
    public StringViews PictureViews = new();

    protected override void Show()
    {
        // An empty id has no bag to look up, so the views are cleared before the balance data is
        // asked.
        if (Value.IsEmpty())
        {
            Views.Clear(
                TemplateId,
                CostsViews,
                ItemIdGroupViews,
                ItemIdTypeViews,
                ItemIdTemplateIdViews,
                MaxAmountView,
                MinAmountView,
                PictureViews
            );
            return;
        }

        var bag = Meta.Balance.GetRewardBag(Value);
        TemplateId.Value = Value.value;
        CostsViews.Value = bag.costs;
        ItemIdGroupViews.Value = bag.itemId.group;
        ItemIdTypeViews.Value = bag.itemId.type;
        ItemIdTemplateIdViews.Value = bag.itemId.templateId;
        MaxAmountView.Value = bag.maxAmount;
        MinAmountView.Value = bag.minAmount;
        PictureViews.Value = RewardItems.PictureOf(bag.itemId);
    }
}

/// <summary>A bag that the server has picked.</summary>
public sealed class RewardPickView : ReferenceTypeView<RewardBag>
{
    public RewardBagItemIdViews ItemId = new();
    public StringViews Quality = new();
    public IntViews Amount = new();
    public StringViews Picture = new();

    /// <summary>Otherwise it is one thing with a name, and its amount means something else.</summary>
    public BoolViews IsCounted = new();

    protected override void Show()
    {
        // A missing bag gives a null quality and picture and an amount of 0, and the null item
        // goes on to ItemId.Show, which accepts it.
        Quality.Value = RawValue?.quality.ToString();
        Amount.Value = RawValue?.amount ?? 0;
        Picture.Value = RawValue is null ? null : RewardItems.PictureOf(RawValue.itemId);
        IsCounted.Value = RawValue?.itemId.group is not (RewardBagItemGroup.Survivor or RewardBagItemGroup.Weapon);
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

    public void Show(RewardBagItemId? item)
    {
        // The fallback covers both a missing item and an item without stats, so the stat lines
        // below need no null checks.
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
        // Comparing with true turns the null of a missing item into false.
        IsNewSurvivor.Value = item?.isNewSurvivor == true;
        // Level and experience are missing together when the item has no survivorLevel, and both
        // then show 0.
        SurvivorLevel.Value = item?.survivorLevel?.level ?? 0;
        SurvivorExperience.Value = item?.survivorLevel?.experience ?? 0;
        IsStartSelectionSurvivor.Value = item?.isStartSelectionSurvivor == true;
        // A missing weapon id becomes an empty string, unlike Group and TemplateId above, which
        // are set to null.
        DefaultWeaponId.Value = item?.defaultWeaponId ?? "";
    }
}
