/*
 * Turns rolled rewards into changes of the player's state. Grant walks through a reward's bags and
 * GrantBag opens each inside its own error barrier, where Open picks the action by item group.
 * Resources, currencies, consumables, time skip charges and village workers are applied directly,
 * while weapons, survivors, portraits, emojis and shields become command entities for other
 * systems to carry out.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.DMShared;

public interface IRewardFactory
{
    /// <summary>
    /// Grants a reward. Does nothing for one that comes with a film: its bags are claimed one by one.
    /// </summary>
    void Grant(
        CoreContext coreContext,
        CommandContext commandContext,
        MetaContext metaContext,
        StatContext statContext,
        RewardData reward,
        ICurrenciesAndResourcesService currenciesAndResourcesService
    );

    void GrantBag(
        CoreContext coreContext,
        CommandContext commandContext,
        MetaContext metaContext,
        StatContext statContext,
        RewardBag bag,
        ICurrenciesAndResourcesService currenciesAndResourcesService
    );
}

/// <summary>Hands out what the server has rolled: amounts at once, everything else as a command.</summary>
public sealed class RewardFactory(ITimeSkipEnergyService energy, IConsumableFactory consumables, ILog log)
    : IRewardFactory
{
    public void Grant(
        CoreContext coreContext,
        CommandContext commandContext,
        MetaContext metaContext,
        StatContext statContext,
        RewardData reward,
        ICurrenciesAndResourcesService currenciesAndResourcesService
    )
    {
        if (reward.isAdReward)
            return;

        foreach (var bag in reward.rewardBags)
            GrantBag(coreContext, commandContext, metaContext, statContext, bag, currenciesAndResourcesService);
    }

    /// <summary>
    /// A failure is logged and not passed on, so the caller can't tell that a bag failed. Nothing
    /// is rolled back: what Open did before the exception stays.
    /// </summary>
    public void GrantBag(
        CoreContext coreContext,
        CommandContext commandContext,
        MetaContext metaContext,
        StatContext statContext,
        RewardBag bag,
        ICurrenciesAndResourcesService currenciesAndResourcesService
    )
    {
        try
        {
            Open(bag, coreContext, commandContext, metaContext, currenciesAndResourcesService);
        }
        catch (Exception failure)
        {
            // One bad bag must not cost the player the others.
            log.Exception(failure);
        }
    }

    void Open(
        RewardBag bag,
        CoreContext core,
        CommandContext commands,
        MetaContext meta,
        ICurrenciesAndResourcesService wallet
    )
    {
        var item = bag.itemId;
        var templateId = new TemplateId(item.templateId);
        switch (item.group)
        {
            case RewardBagItemGroup.Resource or RewardBagItemGroup.Currency:
                wallet.Receive(RewardRules.IncomeOf(bag));
                break;
            case RewardBagItemGroup.Consumable:
                // For this group the item's type number is read as a ConsumableClass, and the
                // template id is not used; AddConsumables picks the template.
                AddConsumables(core, meta, (ConsumableClass)item.type, bag.amount);
                break;
            case RewardBagItemGroup.Weapon:
                // Creates one command per weapon from the first bag.amount ids: amount 2 with ids
                // 11, 12, 13 creates 11 and 12. ConvertAll parses them all before the loop starts,
                // so a malformed id, or fewer ids than the amount, throws before any weapon
                // command exists.
                foreach (var weaponId in Array.ConvertAll(bag.ids[..bag.amount], ParseWeaponId))
                    commands.CreateEntity().AddCreateWeaponCommand(templateId, weaponId);
                break;
            // Must stand before the plain Survivor case, which would otherwise catch new survivors
            // too.
            case RewardBagItemGroup.Survivor when item.isNewSurvivor:
                // Parsed before the command entity is created, so a bad id leaves no empty entity
                // behind.
                var defaultWeaponId = ParseWeaponId(item.defaultWeaponId);
                commands
                    .CreateEntity()
                    .AddAddSurvivorCommand(
                        templateId,
                        item.survivorStats,
                        item.survivorLevel,
                        item.isStartSelectionSurvivor,
                        newIsNew: true,
                        defaultWeaponId
                    );
                break;
            case RewardBagItemGroup.Survivor:
                commands
                    .CreateEntity()
                    .AddSetSurvivorExperienceForUnlockedSurvivorCommand(templateId, item.survivorLevel);
                break;
            case RewardBagItemGroup.Portrait:
                commands.CreateEntity().AddUnlockPlayerPortraitCommand(templateId);
                break;
            case RewardBagItemGroup.TimeSkipCharge:
                // Charges above the maximum are lost, and nothing happens if the player has no
                // time skip energy yet.
                energy.CapTimeSkipEnergyCharges(core, meta, bag.amount);
                break;
            case RewardBagItemGroup.VillageWorker:
                // Raises the maximum itself: with a maximum of 2, a bag of 1 makes it 3.
                core.ReplaceMaxVillageWorkers(core.MaxVillageWorkers.Value + bag.amount);
                break;
            case RewardBagItemGroup.Emoji:
                commands.CreateEntity().AddUnlockEmojiCommand(templateId);
                break;
            case RewardBagItemGroup.VillageShield:
                commands.CreateEntity().AddPurchaseVillageShieldCommand(templateId);
                break;
            // An empty item is accepted silently, while an unknown group throws below and ends up
            // in GrantBag's log.
            case RewardBagItemGroup.None:
                break;
            default:
                throw RewardRules.CannotGrant(item);
        }
    }

    /// <summary>
    /// Keeps one stock per consumable class. An existing stock grows by the amount; otherwise a new
    /// one is made from the first consumable of that class in the balance, without a slot.
    /// </summary>
    void AddConsumables(CoreContext core, MetaContext meta, ConsumableClass kind, int amount)
    {
        if (core.TryGetEntityWithConsumable(kind) is { } stock)
            stock.ReplaceConsumableAmount(Amount.Add(stock.ConsumableAmount.Value, amount));
        else
            stock = consumables.CreateConsumable(
                core,
                meta,
                RewardRules.FirstConsumableOf(kind, meta.Balance),
                ConsumableSlotId.Empty,
                amount
            );
        // Runs for a topped-up stock as well as a new one, so a stock that had no slot before gets
        // another chance.
        core.EquipInFreeSlot(stock);
    }

    /// <summary>
    /// The invariant culture makes ids parse alike whatever the device's language. Null,
    /// non-numeric or too large text throws, which GrantBag catches when a bag is being opened.
    /// </summary>
    internal static WeaponId ParseWeaponId(string text) => new(int.Parse(text, CultureInfo.InvariantCulture));
}
