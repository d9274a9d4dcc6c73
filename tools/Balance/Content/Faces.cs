/*
 * Adds the portraits and emojis to the BalanceTree, together with their shops and the reward bags
 * that hand them out. A portrait's hint does double duty: it is the label for the player and also
 * decides which bag holds the portrait, with an empty hint for those that are open from the start.
 * Emojis are split into two lists instead. AddTo fills the shops first and then, for each bag,
 * adds the content before the bag that points to it.
 */
namespace Balance;

/// <summary>Portraits and emojis: some everybody has, the others are won in seasons and challenges.</summary>
static class Faces
{
    /// <summary>
    /// PortraitsWith compares these labels with the hints in the table, so they also act as keys
    /// for the bags.
    /// </summary>
    const string FromSeasons = "Label_WonInSeasons";
    const string FromChallenges = "Label_WonInChallenges";

    /// <summary>Bags for the rewards of seasons and challenges. Whoever has all that they hold gets gold.</summary>
    public const string SeasonPortrait = "Portrait_Season",
        ChallengePortrait = "Portrait_Challenge",
        Emoji = "Emoji";

    /// <summary>
    /// Changing a hint moves the portrait to another bag, or makes it open if left empty. Rarity
    /// has no influence on the draw, as the weights are all 1.
    /// </summary>
    static readonly (string Name, string Hint, RarityType Rarity)[] portraits =
    [
        ("Portrait_1", "", RarityType.Common),
        ("Portrait_2", "", RarityType.Common),
        ("Portrait_3", "", RarityType.Common),
        ("Portrait_4", "", RarityType.Common),
        ("Portrait_5", FromChallenges, RarityType.Valuable),
        ("Portrait_6", FromChallenges, RarityType.Rare),
        ("Portrait_7", FromSeasons, RarityType.Rare),
        ("Portrait_8", FromSeasons, RarityType.Supreme),
    ];

    static readonly string[] openEmojis = ["Hello", "Thanks", "Help", "Win"];
    /// <summary>
    /// Only these go into the emoji bag, while the shop lists the open ones as well.
    /// </summary>
    static readonly string[] earnedEmojis = ["Love", "Laugh", "Fright", "Party"];

    /// <summary>
    /// Gives Portrait_1 to Portrait_4, the ones with an empty hint.
    /// </summary>
    public static IEnumerable<TemplateId> OpenPortraits => PortraitsWith("");
    public static IEnumerable<TemplateId> OpenEmojis => openEmojis.Select(EmojiId);

    public static void AddTo(BalanceTree tree)
    {
        // Each portrait is added to the tree while the shop's list is read, so the shop gets the
        // ids that Add returns.
        Shops.AddShop(
            tree,
            FixedIds.PortraitShop,
            portraits.Select(each =>
                tree.Add(
                    PortraitId(each.Name),
                    new PlayerPortraitBalanceData
                    {
                        balanceValues = new() { hint = each.Hint, rarity = each.Rarity },
                    }
                )
            )
        );
        Shops.AddShop(
            tree,
            FixedIds.EmojiShop,
            openEmojis.Concat(earnedEmojis).Select(name => tree.Add(EmojiId(name), new EmojiBalanceData()))
        );

        // The season bag gets Portrait_7 and Portrait_8, the challenge bag Portrait_5 and
        // Portrait_6.
        AddPortraitBag(tree, SeasonPortrait, FromSeasons);
        AddPortraitBag(tree, ChallengePortrait, FromChallenges);
        // Has to come before the bag, which needs the id of this content. The four emojis have
        // equal weights.
        var content = tree.Add(
            Id.Of("rewardBagEmojiContent", "Content_Emojis"),
            new RewardBagEmojiContentBalanceData
            {
                balanceValues = new()
                {
                    fallbackBagTemplateId = Id.Bag("Gold"),
                    lootBags =
                    [
                        .. earnedEmojis.Select(name => new RewardBagEmojiContentLootBag
                        {
                            id = EmojiId(name),
                            weight = 1,
                        }),
                    ],
                },
            }
        );
        Rewards.AddBag(
            tree,
            Emoji,
            new() { group = RewardBagItemGroup.Emoji, templateId = content.value },
            quality: RarityType.Valuable
        );
    }

    /// <summary>
    /// The hint must be one that the table uses, or the bag would have nothing but its gold
    /// fallback. The name identifies the bag and, as in "Content_Portrait_Season", its content.
    /// </summary>
    static void AddPortraitBag(BalanceTree tree, string name, string hint)
    {
        var content = tree.Add(
            Id.Of("rewardBagPlayerPortraitContent", $"Content_{name}"),
            new RewardBagPlayerPortraitContentBalanceData
            {
                balanceValues = new()
                {
                    fallbackBagTemplateId = Id.Bag("Gold"),
                    lootBags =
                    [
                        .. PortraitsWith(hint)
                            .Select(id => new RewardBagPlayerPortraitContentLootBag { id = id, weight = 1 }),
                    ],
                },
            }
        );
        Rewards.AddBag(
            tree,
            name,
            new() { group = RewardBagItemGroup.Portrait, templateId = content.value },
            quality: RarityType.Rare
        );
    }

    /// <summary>
    /// Matches the whole hint exactly and keeps the order of the table.
    /// </summary>
    static IEnumerable<TemplateId> PortraitsWith(string hint) =>
        portraits.Where(each => each.Hint == hint).Select(each => PortraitId(each.Name));

    static TemplateId PortraitId(string name) => Id.Of("portraits", name);

    /// <summary>
    /// Adds the prefix that the lists leave out: "Hello" becomes "Emoji_Hello". Portrait names
    /// already carry theirs.
    /// </summary>
    static TemplateId EmojiId(string name) => Id.Of("emojis", $"Emoji_{name}");
}
