/*
 * Grants reward bags by changing the player and village records. The Apply for a whole reward
 * hands each bag to the Apply for one bag, which branches on the item's group. Some branches also
 * rewrite the bag: weapon ids, a survivor's state, or gold in place of a survivor's cards. So a
 * bag has to be sent on after it was applied, and applying it again grants it again. Hire starts
 * without a bag but shares AddWeapon and TryMoveIn with the unlocking of a survivor.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.DMShared;

public static partial class RewardRules
{
    /// <summary>Grants every bag, also those of an advert: the caller keeps such a reward back until it is claimed.</summary>
    public static void Apply(
        RewardData reward,
        PlayerConfig player,
        VillageConfig village,
        IBalanceValuesProvider balance,
        long nowUtcSeconds
    )
    {
        // Order matters: of two bags with the same new survivor, the first unlocks him and the
        // second becomes experience. When a bag throws, those before it stay granted.
        foreach (var bag in reward.rewardBags)
            Apply(bag, player, village, balance, nowUtcSeconds);
    }

    /// <summary>
    /// Grants the bag and writes into it what the client needs to do the same: the ids of new weapons, the state of a
    /// survivor. It charges nothing.
    /// </summary>
    public static void Apply(
        RewardBag bag,
        PlayerConfig player,
        VillageConfig village,
        IBalanceValuesProvider balance,
        long nowUtcSeconds
    )
    {
        var item = new TemplateId(bag.itemId.templateId);
        switch (bag.itemId.group)
        {
            case RewardBagItemGroup.Resource or RewardBagItemGroup.Currency:
                // IncomeOf throws for a type outside its enum before the wallet is touched.
                WalletRules.CreditWithinStorage(player, village, IncomeOf(bag), balance);
                break;
            case RewardBagItemGroup.Consumable:
                AddConsumables(bag, village.consumable, balance);
                break;
            case RewardBagItemGroup.Weapon:
                // Each unit becomes a weapon of its own, held by nobody: an amount of 3 adds three
                // records and puts three ids into the bag. The spread runs the lazy query here,
                // and with it AddWeapon.
                bag.ids =
                [
                    .. Enumerable
                        .Range(0, bag.amount)
                        .Select(_ => TextOf(AddWeapon(player, item, TemplateId.Empty, balance))),
                ];
                break;
            // This guarded case must stay above the plain one. UnlockSurvivor replaces the whole
            // record and would throw a known survivor back to the level of his template.
            case RewardBagItemGroup.Survivor when IsUnlocked(player, item):
                AddSurvivorCards(bag, player, village, balance);
                break;
            case RewardBagItemGroup.Survivor:
                UnlockSurvivor(bag.itemId, player, village, balance);
                break;
            case RewardBagItemGroup.Portrait:
                AddOnce(player.portraits.unlocked, item);
                break;
            case RewardBagItemGroup.Emoji:
                AddOnce(player.emojis.unlocked, item);
                break;
            case RewardBagItemGroup.TimeSkipCharge:
                var energy = player.energy.timeSkip;
                energy.amount = WalletRules.AddTimeSkipCharges(
                    energy.amount,
                    bag.amount,
                    balance.GetTime().energyBalanceValues
                );
                break;
            case RewardBagItemGroup.VillageWorker:
                village.workers.maxWorkers += bag.amount;
                break;
            case RewardBagItemGroup.VillageShield:
                ShieldRules.Buy(village.shield, item, balance, nowUtcSeconds);
                break;
            case RewardBagItemGroup.None:
                break;
            default:
                // Groups without a case of their own, such as Blueprint, end here, while None
                // passes silently.
                throw CannotGrant(bag.itemId);
        }
    }

    /// <summary>What a bag of resources or currency holds.</summary>
    public static Income IncomeOf(RewardBag bag) =>
        bag.itemId.group switch
        {
            RewardBagItemGroup.Resource when Enum.IsDefined((ResourceType)bag.itemId.type) => new(
                ResourceConfig.Of((ResourceType)bag.itemId.type, bag.amount)
            ),
            RewardBagItemGroup.Currency when Enum.IsDefined((CurrencyType)bag.itemId.type) => new(
                CurrencyConfig.Of((CurrencyType)bag.itemId.type, bag.amount)
            ),
            _ => throw CannotGrant(bag.itemId),
        };

    /// <summary>
    /// The template with which a village starts a kind of consumable that it doesn't hold yet.
    /// </summary>
    public static TemplateId FirstConsumableOf(ConsumableClass kind, IBalanceValuesProvider balance) =>
        balance
            .GetAllJSONIds()
            .Where(id => id.StartsWith("json/consumables/", StringComparison.Ordinal))
            .Select(id => balance.GetConsumable(new(id)))
            .First(consumable => consumable.consumableType == kind)
            .firstLevelConsumableTemplateId;

    internal static NotImplementedException CannotGrant(RewardBagItemId item) =>
        new(
            item.group switch
            {
                RewardBagItemGroup.Blueprint => $"Can't grant something from type:{(BlueprintType)item.type}",
                RewardBagItemGroup.Resource or RewardBagItemGroup.Currency =>
                    $"Can't grant something from type:{item.type}",
                _ => $"Can't grant something from group:{item.group}",
            }
        );

    /// <summary>
    /// A missing record and a record that is still locked both count as not unlocked.
    /// </summary>
    static bool IsUnlocked(PlayerConfig player, TemplateId survivor) =>
        player.survivor.survivors.GetValueOrDefault(survivor) is { unlocked: true };

    /// <summary>
    /// A second grant of the same item changes nothing, so the list keeps one entry for it.
    /// </summary>
    static void AddOnce(List<TemplateId> unlocked, TemplateId item)
    {
        if (!unlocked.Contains(item))
            unlocked.Add(item);
    }

    static void AddConsumables(RewardBag bag, ConsumablesConfig stock, IBalanceValuesProvider balance)
    {
        var kind = (ConsumableClass)bag.itemId.type;
        // The new stock needs its template before the next step, which reads the maximum from it.
        // If no consumable of this kind exists, First throws and no entry is stored.
        if (!stock.consumables.TryGetValue(kind, out var consumable))
            stock.consumables[kind] = consumable = new() { templateId = FirstConsumableOf(kind, balance) };
        // The limit comes from the template that the village holds, not from the bag. RoomFor
        // reads the same one: with 8 held, a maximum of 10 and a bag of 5, it gives 2, and
        // FindLost reports 3.
        var most = balance.GetConsumable(consumable.templateId).maxAmount;
        consumable.amount = ConsumableRules.LimitAmount(Amount.Add(consumable.amount, bag.amount), most);
        ConsumableRules.EquipInFreeSlot(stock, kind);
    }

    /// <summary>
    /// The bearer is written into the weapon only. Who passes a survivor must also put the returned
    /// id into his record, since the link is kept on both sides.
    /// </summary>
    static WeaponId AddWeapon(
        PlayerConfig player,
        TemplateId templateId,
        TemplateId bearer,
        IBalanceValuesProvider balance
    )
    {
        // The index is the next free id: at 7 the weapon gets 7 and the index becomes 8. It must
        // never fall back to an id in use.
        var id = new WeaponId(player.weapon.index++);
        player.weapon.weapons.Add(
            id,
            new()
            {
                templateId = templateId,
                equippedBySurvivorTemplate = bearer,
                upgradeLevel = balance.GetWeapon(templateId).upgradeLevel,
            }
        );
        return id;
    }

    static string TextOf(WeaponId id) => id.value.ToString(CultureInfo.InvariantCulture);

    static void UnlockSurvivor(
        RewardBagItemId item,
        PlayerConfig player,
        VillageConfig village,
        IBalanceValuesProvider balance
    )
    {
        var templateId = new TemplateId(item.templateId);
        var template = balance.GetSurvivor(templateId).meta;
        // The weapon comes first because the survivor's record needs its id.
        var weaponId = AddWeapon(player, new(template.defaultWeaponTemplateId), templateId, balance);
        // The record needs a level of its own: AddSurvivorCards later raises the experience inside
        // it, which must not reach the template.
        player.survivor.survivors[templateId] = new(
            unlocked: true,
            Json.Copy(template.level),
            Json.Copy(template.baseStats),
            weaponId
        );
        TryMoveIn(templateId, village, balance);

        // The bag gets separate copies, so that cards from a later bag don't change what this one
        // reports.
        item.isNewSurvivor = true;
        item.survivorLevel = Json.Copy(template.level);
        item.survivorStats = Json.Copy(template.baseStats);
        item.defaultWeaponId = TextOf(weaponId);
    }

    /// <summary>Gives the survivor a bed in the village. Without room he joins the account only.</summary>
    static void TryMoveIn(TemplateId templateId, VillageConfig village, IBalanceValuesProvider balance)
    {
        if (HasRoom(village, balance))
            VillageRules.MoveIn(templateId, village, balance);
    }

    public static bool HasRoom(VillageConfig village, IBalanceValuesProvider balance)
    {
        // The scarcer of spots and beds decides: 6 spots, 5 beds and 4 residents leave room for
        // one, and with 5 residents there is none.
        var spots = VillageRules.GetSpots(village, balance).Count();
        return SurvivorRules.GetRoom(village.survivor.survivors.Count, spots, VillageRules.GetBeds(village, balance))
            > 0;
    }

    /// <summary>
    /// A mercenary joins with the level that was paid for, and with a weapon, whose id is returned. One who was here
    /// before still holds the weapon of the last time, so the new one goes to the armoury.
    /// </summary>
    public static string Hire(
        TemplateId templateId,
        LevelConfig level,
        PlayerConfig player,
        VillageConfig village,
        IBalanceValuesProvider balance
    )
    {
        var template = balance.GetSurvivor(templateId).meta;
        // Without a match this is a default pair, so its Value must be tested for null before its
        // Key means anything.
        var held = player.weapon.weapons.FirstOrDefault(weapon =>
            weapon.Value.equippedBySurvivorTemplate == templateId
        );
        // This test and the one in the record below must agree; otherwise two weapons would name
        // him as bearer, or his record would point to a weapon that doesn't.
        var bearer = held.Value is null ? templateId : TemplateId.Empty;
        var weaponId = AddWeapon(player, new(template.defaultWeaponTemplateId), bearer, balance);
        // The whole record is replaced, so a returning mercenary loses earlier experience and has
        // exactly the level passed in.
        player.survivor.survivors[templateId] = new(
            unlocked: true,
            Json.Copy(level),
            Json.Copy(template.baseStats),
            held.Value is null ? weaponId : held.Key
        );
        TryMoveIn(templateId, village, balance);
        return TextOf(weaponId);
    }

    /// <summary>A survivor who is already known gains the amount as experience; at the top level it turns into gold.</summary>
    static void AddSurvivorCards(
        RewardBag bag,
        PlayerConfig player,
        VillageConfig village,
        IBalanceValuesProvider balance
    )
    {
        var templateId = new TemplateId(bag.itemId.templateId);
        // The indexer throws for an unknown survivor; Apply comes here only after IsUnlocked.
        var survivor = player.survivor.survivors[templateId];
        // Levels count from 0, so with 10 rows the top level is 9: a survivor at 8 still gains
        // experience, one at 9 gets gold.
        if (survivor.level.level < balance.GetSurvivorLevels(templateId).levelValues.Length - 1)
        {
            survivor.level.experience += bag.amount;
            // The bag reports the state after the gain, not the gain itself.
            bag.itemId.survivorLevel = Json.Copy(survivor.level);
            bag.itemId.survivorStats = Json.Copy(survivor.stats);
            return;
        }

        var fallback = balance.GetMisc().survivorCardFallbackPerRarity;
        var rarity = Array.IndexOf(fallback.rarityTypes, balance.GetSurvivor(templateId).meta.rarity);
        // The two arrays run in parallel by rarity, and a rarity that isn't listed counts as 1.
        // With a multiplier of 20, 5 cards become 100 gold.
        bag.amount = Maths.MultiplyInt(bag.amount, rarity < 0 ? 1 : fallback.goldMultiplier[rarity]);
        // The bag must be rewritten before IncomeOf reads it, which would throw for the survivor
        // group. The client then sees gold as well.
        bag.itemId = new() { group = RewardBagItemGroup.Currency, type = (int)CurrencyType.Gold };
        WalletRules.Credit(player, village, IncomeOf(bag));
    }
}
