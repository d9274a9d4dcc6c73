using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The pictures of what rewards hold.</summary>
public static class RewardItems
{
    const string Gift = "ui/sign/gift";

    public static string PictureOf(RewardBagItemId item) =>
        item.group switch
        {
            RewardBagItemGroup.Resource => Goods.IconOf(new(CurrencyAndResourceGroupType.Resource, item.type)),
            RewardBagItemGroup.Currency => Goods.IconOf(new(CurrencyAndResourceGroupType.Currency, item.type)),
            RewardBagItemGroup.Consumable => $"icon/{(ConsumableClass)item.type}",
            RewardBagItemGroup.Weapon => StringViewGearPicture.OfWeapon(new(item.templateId)),
            // The bag of a chest names a table of survivors instead of one survivor.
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

    /// <summary>A chest draws its people from one bag, so they don't share the bag's quality.</summary>
    public static RarityType QualityOf(RewardBag bag) =>
        bag.itemId is { group: RewardBagItemGroup.Survivor, templateId: var survivor }
        && Meta.Balance.TryGetDocument<SurvivorBalanceData>(new(survivor)) is { } person
            ? person.balanceValues.meta.rarity
            : bag.quality;

    /// <summary>
    /// Returns the picture of what the reward holds if that is one certain thing, else of the bag or chest that it
    /// comes in.
    /// </summary>
    public static string PictureOf(RewardBalanceValues reward) =>
        ContentsOf(reward) is [var only] && only != Gift ? only : $"figure/loot/{LookOf(reward)}";

    public static RewardBalanceValues.VisualLootType LookOf(RewardBalanceValues reward) =>
        reward.visualLootType == default ? RewardBalanceValues.VisualLootType.CommonBag : reward.visualLootType;

    /// <summary>The pictures of all that may be in the reward. There is at least one.</summary>
    public static string[] ContentsOf(RewardBalanceValues reward)
    {
        var pictures = reward.type switch
        {
            RewardBalanceValues.Type.Income => Goods
                .PartsOf(reward.income)
                .Select(part => Goods.IconOf(part.identifier)),
            RewardBalanceValues.Type.RewardBags => reward.rewardBagTemplateIds.Select(PictureOfBag),
            RewardBalanceValues.Type.NRewardLootPicks => reward
                .rewardLootTemplateIds.SelectMany(table => Meta.Balance.GetRewardLoot(table).balanceValues.rewards)
                .Select(row => PictureOfBag(row.id)),
            // Higher tiers bring more of the same things, so the first tier has a picture of each.
            RewardBalanceValues.Type.RewardTiers => reward
                .rewardTiers.Take(1)
                .SelectMany(tier => ContentsOf(Meta.Balance.GetReward(tier.rewardTemplateId))),
            _ => [],
        };
        return [.. pictures.Distinct().DefaultIfEmpty(Gift)];
    }

    static string KeyOf(string kind, string good) => $"json/{kind}/{char.ToLowerInvariant(good[0])}{good[1..]}";

    /// <summary>One bag for each good that the income holds.</summary>
    public static IEnumerable<RewardBag> BagsOf(Income income) =>
        Goods
            .PartsOf(income)
            .Select(part => new RewardBag
            {
                itemId = new()
                {
                    group =
                        part.identifier.group == CurrencyAndResourceGroupType.Currency
                            ? RewardBagItemGroup.Currency
                            : RewardBagItemGroup.Resource,
                    type = part.identifier.type,
                },
                amount = part.amount,
            });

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

    static string PictureOfBag(TemplateId id) =>
        Meta.Balance.TryGetDocument<RewardBagBalanceData>(id) is { } bag ? PictureOf(bag.balanceValues.itemId) : Gift;
}
