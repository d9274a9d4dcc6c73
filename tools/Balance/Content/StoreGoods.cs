/*
 * Describes the goods sold for money and puts them, with what they grant, into the tree. AddTo
 * builds each good through Add and lists them under one fixed id. On the way AddMembership and
 * Promotions.AddBundle supply the rewards that two of the goods refer to. OnSale gives Shops the
 * entries for the treasure page and repeats the names used in AddTo, so a renamed good must change
 * in both places.
 */
namespace Balance;

/// <summary>What is sold for money. Only a server with a store lists these, and the plain game lacks nothing without.</summary>
static class StoreGoods
{
    /// <summary>
    /// The person in Survivors, the terms without a price in Shops and the benefit of the
    /// membership meet through this one name.
    /// </summary>
    public const string Mercenary = "Sabine";

    /// <summary>
    /// AddMembership adds the template under this id and AddTo lists it in the membership shop, so
    /// both take it from here.
    /// </summary>
    static readonly TemplateId Membership = Id.Of("memberships", "Membership_Patron");

    /// <summary>The shop's treasure page and its page of offers. Promotions bring their own goods.</summary>
    public static IEnumerable<CurrencyShopItemConfig> OnSale =>
        ((string[])["Gems_Small", "Gems_Big", "Patron", "AdFree", "Challenge_Pass"]).Select(
            name => new CurrencyShopItemConfig
            {
                shopItemType = CurrencyShopItemType.IAPGood,
                templateId = Id.Of("virtualGoods", name),
            }
        );

    /// <summary>
    /// Building the array already fills the tree, since each Add runs as its element is evaluated.
    /// Patron and Defender_Bundle first add what they grant, because the good needs that id among
    /// its values.
    /// </summary>
    public static void AddTo(BalanceTree tree)
    {
        // A product id holds no underscore. "adremover" or "goldpass" inside one switches that feature on.
        TemplateId[] goods =
        [
            Add(tree, "Gems_Small", new() { productId = "wrenfield.gems.small", gemAmount = 20 }),
            Add(
                tree,
                "Gems_Big",
                new()
                {
                    productId = "wrenfield.gems.big",
                    gemAmount = 120,
                    isBestOffer = true,
                }
            ),
            Add(
                tree,
                "Patron",
                new()
                {
                    productId = "wrenfield.patron",
                    gemAmount = 30,
                    type = VirtualGoodBalanceValues.VirtualGoodType.Subscription,
                    rewardId = AddMembership(tree).value,
                }
            ),
            Add(
                tree,
                "AdFree",
                new()
                {
                    productId = "wrenfield.adremover",
                    type = VirtualGoodBalanceValues.VirtualGoodType.NonConsumable,
                    isAdFreeModeGood = true,
                }
            ),
            Add(tree, "Challenge_Pass", new() { productId = "wrenfield.goldpass", isLimitedGoldpassGood = true }),
            Add(
                tree,
                "Defender_Bundle",
                new()
                {
                    productId = "wrenfield.bundle.defender",
                    // This bundle holds nothing that could be lost for lack of room, because the store has charged the
                    // player by then.
                    rewardId = Promotions
                        .AddBundle(
                            tree,
                            "Defender",
                            Id.Bag("heavy_2"),
                            Id.Bag("assault_2"),
                            Rewards.AddBag(tree, "Bundle_Gold", Rewards.Gold, 250, 250)
                        )
                        .value,
                }
            ),
        ];
        // This list also holds Defender_Bundle, which OnSale leaves out.
        tree.Add(
            FixedIds.VirtualGoods,
            new VirtualGoodsBalanceData { balanceValues = new() { virtualGoodTemplateIds = goods } }
        );
        // The template behind this id went into the tree while the Patron good was built above, so
        // here it is just listed.
        Shops.AddShop(tree, FixedIds.MembershipShop, [Membership]);
    }

    /// <summary>
    /// Writes the ids and the picture into the object passed in, so callers leave those fields out.
    /// Each good needs an object of its own: a second call with the same one would overwrite the
    /// ids of the first.
    /// </summary>
    public static TemplateId Add(BalanceTree tree, string name, VirtualGoodBalanceValues good)
    {
        var id = Id.Of("virtualGoods", name);
        good.virtualGoodId = good.titleId = id.value;
        good.visualizationId = PictureOf(name);
        return tree.Add(id, new VirtualGoodBalanceData { balanceValues = good });
    }

    /// <summary>
    /// Gold packages in Shops take their pictures from here too, for example
    /// figure/good/Gold_Small.
    /// </summary>
    public static string PictureOf(string good) => $"figure/good/{good}";

    /// <summary>Gems each day, faster levels, and a guard who stays as long as it lasts.</summary>
    static TemplateId AddMembership(BalanceTree tree)
    {
        // The daily gems go through a chain: this amount, the reward that picks it, the login
        // bonus that gives the reward, and the membership that names the bonus. Each link needs
        // the id of the one before, which fixes the order. These 3 gems are apart from the 30 that
        // the Patron good itself carries.
        var gems = tree.Add(
            Id.Of("gemOnlyRewards", "Gems_Patron"),
            new GemOnlyRewardBalanceData
            {
                balanceValues = new() { amount = 3, quality = RarityType.Valuable },
            }
        );
        var reward = Rewards.Add(
            tree,
            "Patron_Daily",
            new()
            {
                visualLootType = RewardBalanceValues.VisualLootType.RareBag,
                type = RewardBalanceValues.Type.GemOnly,
                rewardLootTemplateIds = [gems],
                pickCounts = [1],
            }
        );
        var daily = tree.Add(
            Id.Of("dailyLoginBonuses", "Bonus_Patron"),
            new DailyLoginBonusBalanceData { balanceValues = new() { meta = new() { rewardTemplateId = reward } } }
        );
        // The multiplier is a factor: 100 points of experience become 120, for player and
        // survivors alike.
        var boost = tree.Add(
            Id.Of("experienceBoosts", "Boost_Patron"),
            new ExperienceBoostBalanceData
            {
                balanceValues = new()
                {
                    meta = new()
                    {
                        experienceMultiplier = 1.2f,
                        boostPlayerExperience = true,
                        boostSurvivorExperience = true,
                    },
                },
            }
        );
        // The id returned here becomes the rewardId of the Patron good.
        return tree.Add(
            Membership,
            new MembershipBalanceData
            {
                balanceValues = new()
                {
                    meta = new()
                    {
                        memberships =
                        [
                            Benefit(MembershipValueType.Mercenary, Shops.MercenaryId(Mercenary)),
                            Benefit(MembershipValueType.ExperienceBoost, boost),
                            Benefit(MembershipValueType.DailyLoginBonus, daily),
                        ],
                    },
                },
            }
        );

        static MembershipValue Benefit(MembershipValueType type, TemplateId id) =>
            new() { type = type, templateId = id };
    }
}
