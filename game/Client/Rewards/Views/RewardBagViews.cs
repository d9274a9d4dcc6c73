/*
 * Turns reward data into pictures, text keys and view values. RewardItems maps one item to a
 * picture or name, and a whole reward to the picture of its only content or else to a loot figure.
 * Its Combine merges bags with the same group, type and template id, adding the amounts and
 * keeping the highest quality. RewardBagView shows a bag of the balance data by id, while
 * RewardPickView shows a picked one and passes its item on to RewardBagItemIdViews. Both take
 * their pictures from RewardItems, which reads Meta for survivors and bags.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The pictures of what rewards hold.</summary>
public static class RewardItems
{
    /// <summary>
    /// Serves as the fallback and also as the mark of unknown content: PictureOf for a reward
    /// compares against it and then shows the loot figure. A known thing given this picture would
    /// count as unknown.
    /// </summary>
    const string Gift = "ui/sign/gift";

    /// <summary>
    /// The group decides which field is read: type for goods and consumables, templateId for most
    /// others. A shield uses only the bare file name, so "shields/day.json" gives
    /// "icon/shield/day". A group without a case here gets Gift, while LoadMould in RewardBagView
    /// throws for one it does not know.
    /// </summary>
    public static string PictureOf(RewardBagItemId item) =>
        item.group switch
        {
            RewardBagItemGroup.Resource => Goods.IconOf(new(CurrencyAndResourceGroupType.Resource, item.type)),
            RewardBagItemGroup.Currency => Goods.IconOf(new(CurrencyAndResourceGroupType.Currency, item.type)),
            RewardBagItemGroup.Consumable => $"icon/{(ConsumableClass)item.type}",
            RewardBagItemGroup.Weapon => StringViewGearPicture.OfWeapon(new(item.templateId)),
            // A chest's bag names a table of survivors.
            RewardBagItemGroup.Survivor => Meta.TryGetEntityWithSurvivorTemplate(new(item.templateId)) is null
                ? "ui/sign/people"
                : SurvivorPortraitView.PictureOf(new(item.templateId)),
            RewardBagItemGroup.TimeSkipCharge => "icon/time",
            RewardBagItemGroup.VillageWorker => "icon/worker",
            RewardBagItemGroup.VillageShield => $"icon/shield/{Path.GetFileNameWithoutExtension(item.templateId)}",
            RewardBagItemGroup.Portrait or RewardBagItemGroup.Emoji => FacePicture.PictureOf(item.templateId),
            _ => Gift,
        };

    /// <summary>The text key of the thing's name.</summary>
    public static string NameOf(RewardBagItemId item) =>
        item.group switch
        {
            RewardBagItemGroup.Resource => KeyOf("resource", ((ResourceType)item.type).ToString()),
            RewardBagItemGroup.Currency => KeyOf("currency", ((CurrencyType)item.type).ToString()),
            RewardBagItemGroup.TimeSkipCharge or RewardBagItemGroup.VillageWorker =>
                $"{nameof(RewardBagItemGroup)}_{item.group}",
            _ => item.templateId,
        };

    /// <summary>
    /// Returns the picture of what the reward holds if that is one certain thing, else of the bag or chest that it
    /// comes in.
    /// </summary>
    public static string PictureOf(RewardBalanceValues reward) =>
        ContentsOf(reward) is [var only] && only != Gift ? only : $"figure/loot/{LookOf(reward)}";

    /// <summary>
    /// The enum's default value counts as not set and becomes CommonBag. The result's name ends the
    /// figure's path, so each enum member needs a picture of that name.
    /// </summary>
    public static RewardBalanceValues.VisualLootType LookOf(RewardBalanceValues reward) =>
        reward.visualLootType == default ? RewardBalanceValues.VisualLootType.CommonBag : reward.visualLootType;

    /// <summary>The pictures of all that may be in the reward. There is at least one.</summary>
    public static string[] ContentsOf(RewardBalanceValues reward)
    {
        // Lists what could come out, not what will: for loot picks, each row of each table is
        // taken, whatever the pick counts. Types without a case give an empty list. The queries
        // are lazy and run only when the array is built below.
        var pictures = reward.type switch
        {
            RewardBalanceValues.Type.Income => Goods
                .PartsOf(reward.income)
                .Select(part => Goods.IconOf(part.identifier)),
            RewardBalanceValues.Type.RewardBags => reward.rewardBagTemplateIds.Select(PictureOfBag),
            RewardBalanceValues.Type.NRewardLootPicks => reward
                .rewardLootTemplateIds.SelectMany(table => Meta.Balance.GetRewardLoot(table).balanceValues.rewards)
                .Select(row => PictureOfBag(row.id)),
            _ => [],
        };
        // Distinct lets several bags with one picture count as a single certain thing. Pictures a,
        // a become [a], and PictureOf shows a; a, b stay two and lead to the loot figure. An empty
        // list becomes [Gift], which leads there too.
        return [.. pictures.Distinct().DefaultIfEmpty(Gift)];
    }

    /// <summary>
    /// Lowers only the first letter, so "resource" and "BuildingWood" give
    /// "json/resource/buildingWood". The text must not be empty, which an enum's name never is. The
    /// invariant form keeps keys the same under any system language.
    /// </summary>
    static string KeyOf(string kind, string good) => $"json/{kind}/{char.ToLowerInvariant(good[0])}{good[1..]}";

    /// <summary>Joins bags into one for each kind of thing, the goods first.</summary>
    public static List<RewardBag> Combine(IEnumerable<RewardBag> bags) =>
        [
            .. bags.OrderBy(bag => bag.itemId.group is not (RewardBagItemGroup.Currency or RewardBagItemGroup.Resource))
                .GroupBy(bag => (bag.itemId.group, bag.itemId.type, bag.itemId.templateId ?? ""))
                .Select(same => new RewardBag
                {
                    itemId = same.First().itemId,
                    quality = same.Max(bag => bag.quality),
                    amount = same.Sum(bag => bag.amount),
                }),
        ];

    /// <summary>
    /// An id without a bag document gives Gift instead of failing. Beside a known picture it still
    /// counts as a second entry, so the reward no longer passes as one certain thing.
    /// </summary>
    static string PictureOfBag(TemplateId id) =>
        Meta.Balance.TryGetDocument<RewardBagBalanceData>(id) is { } bag ? PictureOf(bag.balanceValues.itemId) : Gift;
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

    /// <summary>Whether the item is also shown by a template of its own, from the dictionary of its group.</summary>
    public bool GetItemMould;
    public AsyncSceneObjectViewInstantiate? ItemMouldView;
    /// <summary>
    /// For resources, consumables and currencies the key is the enum member's name; for weapons,
    /// survivors, portraits and emojis it is the template id.
    /// </summary>
    public MouldDictionary ResourceDictionary = new();
    public MouldDictionary ConsumableDictionary = new();
    public MouldDictionary WeaponDictionary = new();
    public MouldDictionary CurrencyDictionary = new();
    public MouldDictionary SurvivorDictionary = new();
    public MouldDictionary PortraitDictionary = new();
    public MouldDictionary EmojiDictionary = new();

    protected override void Show()
    {
        // Must come before the lookup, and clears the spawned item along with the values so that
        // nothing of the previous bag remains.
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
            ItemMouldView?.Clear();
            return;
        }

        var bag = Meta.Balance.GetRewardBag(Value);
        TemplateId.Value = Value.value;
        CostsViews.Value = bag.costs;
        ItemIdGroupViews.Value = bag.itemId.group;
        ItemIdTypeViews.Value = bag.itemId.type;
        // Names the thing for groups such as Weapon or Survivor. For resources, consumables and
        // currencies, the picture and the mould come from type instead.
        ItemIdTemplateIdViews.Value = bag.itemId.templateId;
        MaxAmountView.Value = bag.maxAmount;
        MinAmountView.Value = bag.minAmount;
        PictureViews.Value = RewardItems.PictureOf(bag.itemId);
        // Runs last, so the plain values are already shown if LoadMould throws for a group without
        // a dictionary. A null ItemMouldView skips the call altogether.
        if (GetItemMould)
            ItemMouldView?.RawValue = LoadMould(bag.itemId.group, bag.itemId.type, bag.itemId.templateId);
    }

    /// <summary>
    /// Turns the item into a dictionary key. Casting type to the group's own enum gives the name to
    /// look up, so the same number leads to different objects in different groups.
    /// </summary>
    IObjectProgressResult? LoadMould(RewardBagItemGroup group, int type, string templateId) =>
        group switch
        {
            RewardBagItemGroup.Resource => ResourceDictionary.GetObject(((ResourceType)type).ToString()),
            RewardBagItemGroup.Consumable => ConsumableDictionary.GetObject(((ConsumableClass)type).ToString()),
            RewardBagItemGroup.Currency => CurrencyDictionary.GetObject(((CurrencyType)type).ToString()),
            RewardBagItemGroup.Weapon => WeaponDictionary.GetObject(templateId),
            RewardBagItemGroup.Survivor => SurvivorDictionary.GetObject(templateId),
            RewardBagItemGroup.Portrait => PortraitDictionary.GetObject(templateId),
            RewardBagItemGroup.Emoji => EmojiDictionary.GetObject(templateId),
            _ => throw new ArgumentOutOfRangeException(
                nameof(group),
                $"ItemIdGroup: {group}, is not supported in RewardBagView"
            ),
        };
}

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

    /// <summary>
    /// Writes each view for a null bag too, so values of an earlier bag cannot linger. Amount
    /// becomes 0, Weapon becomes empty, and ItemId gets null and resets its own views.
    /// </summary>
    protected override void Show()
    {
        Quality.Value = RawValue?.quality.ToString();
        Amount.Value = RawValue?.amount ?? 0;
        Picture.Value = RawValue is null ? null : RewardItems.PictureOf(RawValue.itemId);
        ItemName.Value = RawValue is null ? null : RewardItems.NameOf(RawValue.itemId);
        // A survivor bag that is not new carries experience: with an amount of 40, the 40 is
        // experience and not 40 survivors. A null bag gives false.
        IsExperience.Value = RawValue?.itemId is { group: RewardBagItemGroup.Survivor, isNewSurvivor: false };
        // Lists the groups that are not counted, so a group added to the enum counts as a number
        // of things until it is named here. A null bag matches none of them and gives true, with
        // an amount of 0.
        IsCounted.Value =
            RawValue?.itemId.group
                is not (
                    RewardBagItemGroup.Survivor
                    or RewardBagItemGroup.Weapon
                    or RewardBagItemGroup.VillageShield
                    or RewardBagItemGroup.Portrait
                    or RewardBagItemGroup.Emoji
                );
        // The group is checked first because templateId is also filled for other kinds, such as
        // survivors, and would then be taken for a weapon.
        Weapon.Value = RawValue?.itemId is { group: RewardBagItemGroup.Weapon, templateId: var id }
            ? new(id)
            : TemplateId.Empty;
        ItemId.Show(RawValue?.itemId);
    }
}

/// <summary>
/// Splits one item into single values. It does not update by itself: its owner must call Show on
/// each change, as RewardPickView does, also with null.
/// </summary>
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
        // Falls back to default stats when the item or its survivorStats is missing, so the seven
        // stat views need no null checks of their own.
        var stats = item?.survivorStats ?? new();
        Group.Value = item?.group.ToString();
        // Without an item this is 0, which a real type can be as well, so only Group tells the two
        // apart.
        Type.Value = item?.type ?? 0;
        TemplateId.Value = item?.templateId;
        WeaponsStat.Value = stats.weapons;
        EyesightStat.Value = stats.eyesight;
        CraftingStat.Value = stats.crafting;
        IntelligenceStat.Value = stats.intelligence;
        SpeedStat.Value = stats.speed;
        MoraleStat.Value = stats.morale;
        FoodStat.Value = stats.food;
        // Comparing with true turns the nullable result into a plain bool, so a missing item gives
        // false.
        IsNewSurvivor.Value = item?.isNewSurvivor == true;
        // An item can be there without a survivorLevel; level and experience then both show 0.
        SurvivorLevel.Value = item?.survivorLevel?.level ?? 0;
        SurvivorExperience.Value = item?.survivorLevel?.experience ?? 0;
        IsStartSelectionSurvivor.Value = item?.isStartSelectionSurvivor == true;
        // A missing weapon id becomes empty text, whereas a missing TemplateId is passed on as
        // null.
        DefaultWeaponId.Value = item?.defaultWeaponId ?? "";
    }
}
