/*
 * Spreads one reward bag, named by a template id, over a set of views. Show either clears
 * everything for an empty id or looks the bag up in the balance data and copies its fields, with
 * the picture coming from RewardItems. If GetItemMould is set, LoadMould then picks a dictionary
 * by the item's group and hands the load result to ItemMouldView.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
    /// The resource, consumable and currency dictionaries are keyed by the enum member's name, the
    /// others by template id. Renaming such an enum member therefore means renaming its key as
    /// well.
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
        // Handled before the lookup, since an empty id names no bag. The spawned item is cleared
        // too, or it would outlast the bag it belongs to.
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
        // The number means nothing without the group, which decides whether it is a ResourceType,
        // a ConsumableClass or a CurrencyType.
        ItemIdTypeViews.Value = bag.itemId.type;
        ItemIdTemplateIdViews.Value = bag.itemId.templateId;
        MaxAmountView.Value = bag.maxAmount;
        MinAmountView.Value = bag.minAmount;
        PictureViews.Value = RewardItems.PictureOf(bag.itemId);
        // Set the flag only where each bag's group has a dictionary, because LoadMould throws for
        // others, such as VillageShield. When ItemMouldView is null, the right side is not
        // evaluated and nothing is loaded.
        if (GetItemMould)
            ItemMouldView?.RawValue = LoadMould(bag.itemId.group, bag.itemId.type, bag.itemId.templateId);
    }

    /// <summary>
    /// Uses type for resources, consumables and currencies, and templateId for the rest; the other
    /// argument is ignored. A number without an enum member turns into its digits, so 99 would be
    /// looked up as "99".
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
