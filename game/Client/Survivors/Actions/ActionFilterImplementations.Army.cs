/*
 * Decides whether actions on survivors, weapons and raid units may go ahead. The Can methods chain
 * their checks with &&, so the first failure ends the chain and its error is the one reported, and
 * later checks may rely on what earlier ones have established. The Filter methods take the
 * arguments out of an action entity and mostly leave the decision to a Can method. Prices are only
 * compared with the wallet here. The order of checks therefore matters twice: for the message a
 * player gets, and for reading components that might be absent.
 */
using System.Diagnostics.CodeAnalysis;
using Wrenfield.Dunmarrow.Diorama.Actions;

namespace Wrenfield.Dunmarrow.Diorama;

// Survivors, their weapons, and the units for raids.
public static partial class ActionFilterImplementations
{
    /// <summary>
    /// Must remain a constant, because CanTrainUnit matches it inside a property pattern.
    /// </summary>
    const string TrainUnitsTab = "CategoryTrainUnits";

    /// <summary>
    /// An upgrade marked IsDestroy no longer takes up a place, even while its entity is still in
    /// the group. The count is taken anew on each read.
    /// </summary>
    static int UnitUpgradeCount => Core.GetEntities(CoreMatcher.UnitUpgrade).Count(upgrade => !upgrade.IsDestroy);

    /// <summary>
    /// A rush needs a level below the maximum, while an ordinary level-up needs IsUpgradable and an
    /// upgrade cost. The test of HasUpgradeCost also protects the price check at the end, which
    /// reads that cost without testing for it.
    /// </summary>
    public static bool CanLevelUpSurvivor(
        TemplateId survivorTemplateId,
        bool isRushLevelUpSurvivor,
        bool buyResources,
        out FilterActionError error
    )
    {
        var survivor = Meta.TryGetEntityWithSurvivorTemplate(survivorTemplateId);
        return Exists(survivor, InvalidSurvivorTemplate, out error)
            && Require(
                isRushLevelUpSurvivor
                    ? survivor.HasLevel && !survivor.IsMaxLevel
                    : survivor.IsUpgradable && survivor.HasUpgradeCost,
                SurvivorNotUpgradeable,
                out error
            )
            && CanAffordSurvivorLevelUp(survivorTemplateId, isRushLevelUpSurvivor, buyResources, Wallet, out error);
    }

    /// <summary>
    /// Expects a survivor that exists and, unless it is a rush, has an UpgradeCost;
    /// CanLevelUpSurvivor checks both beforehand. The wallet is a parameter, so a caller can ask
    /// about one other than Wallet.
    /// </summary>
    public static bool CanAffordSurvivorLevelUp(
        TemplateId survivorTemplateId,
        bool isRushLevelUpSurvivor,
        bool buyResources,
        ICurrenciesAndResourcesService wallet,
        out FilterActionError error
    )
    {
        var price = isRushLevelUpSurvivor
            ? wallet.GetRequiredCostForRushLevelUpSurvivor(survivorTemplateId, Meta)
            : Meta.GetEntityWithSurvivorTemplate(survivorTemplateId).UpgradeCost.Cost;
        // If resources are to be bought, the price is first converted by GetBuyResourcesCosts, and
        // the converted price is what the wallet must cover.
        return Require(
            wallet.CanAfford(buyResources ? wallet.GetBuyResourcesCosts(Meta, price) : price),
            CanNotAffordSurvivorUpgrade,
            out error
        );
    }

    /// <summary>
    /// Only the first check looks at the argument: a null dictionary and empty slots pass, and any
    /// other template must belong to a known survivor. The remaining checks read the UI context, so
    /// the answer also depends on what is assigned there. With 3 active survivors, 2 assigned
    /// values fail and 3 pass. If the UI context has no replacement costs, the wallet is not asked.
    /// </summary>
    public static bool CanReplaceSurvivor(
        Dictionary<int, ReplaceSurvivorConfig>? assignedSurvivor,
        out FilterActionError error
    ) =>
        Require(
            assignedSurvivor?.Values.All(slot =>
                slot.templateId.IsEmpty() || Meta.TryGetEntityWithSurvivorTemplate(slot.templateId) is not null
            )
                ?? true,
            InvalidSurvivorTemplate,
            out error
        )
        && Require(
            UI.GetGroup(UIMatcher.AssignedValue).count >= Core.GetGroup(CoreMatcher.ActiveSurvivor).count,
            InvalidReplaceSurvivorCount,
            out error
        )
        && Require(
            Singletons.SurvivorReplaceService.HaveSurvivorBeenReplaced(UI, Meta),
            NoSurvivorHaveBeenReplaced,
            out error
        )
        && Require(
            !UI.HasReplaceSurvivorCosts || Wallet.CanAfford(UI.ReplaceSurvivorCosts.Value),
            CanNotAffordSurvivorReplace,
            out error
        );

    /// <summary>
    /// The pattern tests for each component that is read afterwards, including the costs in the
    /// last check, so a weapon lacking one is refused with CanNotUpgradeWeapon. The comparison is
    /// strict: a total level of 9 with a maximum of 10 passes, 10 of 10 does not.
    /// </summary>
    public static bool CanUpgradeWeapon(WeaponId weaponId, out FilterActionError error)
    {
        var weapon = Meta.TryGetEntityWithWeapon(weaponId);
        return Exists(weapon, InvalidWeaponId, out error)
            && Require(
                weapon
                    is {
                        HasWeaponUpgradeCosts: true,
                        HasLevel: true,
                        HasMaxWeaponUpgradeLevel: true,
                        HasTotalWeaponLevel: true
                    }
                    && weapon.TotalWeaponLevel.Value < weapon.MaxWeaponUpgradeLevel.Value,
                CanNotUpgradeWeapon,
                out error
            )
            && Require(Wallet.CanAfford(weapon.WeaponUpgradeCosts.Costs), CanNotAffordWeaponUpgrade, out error);
    }

    /// <summary>
    /// The service is asked by weapon type, so what counts is an unequipped weapon of the same
    /// type, whatever its level. A missing weapon is reported as none selected, unlike in
    /// CanUpgradeWeapon.
    /// </summary>
    public static bool CanDismantleWeapon(WeaponId weaponId, out FilterActionError error)
    {
        var weapon = Meta.TryGetEntityWithWeapon(weaponId);
        return Exists(weapon, NoWeaponSelected, out error)
            && Require(
                Singletons.Client!.WeaponInventoryService.HasAnyUnequippedWeapon(Meta, weapon.WeaponType.Value),
                NoReplacementWeaponAvailable,
                out error
            );
    }

    /// <summary>
    /// The shop item may be null until FilterUnitShopItem has passed, so the checks of storage and
    /// price, which read its template, must come after it. The price is that of a single unit.
    /// </summary>
    public static bool CanTrainUnit(SubUnitTypes subUnitType, out FilterActionError error)
    {
        var training = Singletons.UnitTrainingService;
        var item = Meta.TryGetEntityWithUnitShopItem(subUnitType);
        return Require(UI.IsUnitTrainingUnlocked, "UnitTrainingNotUnlocked", out error)
            && Require(
                UI is { HasUnitShopCategory: true, UnitShopCategory.Value: TrainUnitsTab },
                "CanNotTrainUnitOutsideOfUnitShop",
                out error
            )
            && Require(!training.IsUnitTrainingQueueFull(Core, Meta), "UnitTrainingQueueFull", out error)
            && FilterUnitShopItem(item, out error)
            && Require(
                training.DoesUnitFitInStorage(Core, Meta, item.UnitShopItem.TemplateId),
                UnitStorageFull,
                out error
            )
            && Require(
                Wallet.CanAfford(UnitRules.GetTrainingCosts(Balance.GetUnit(item.UnitShopItem.TemplateId), 1)),
                "CanNotAffordUnitTraining",
                out error
            );
    }

    public static bool CanStartUnitTraining(
        TemplateId unitTemplateId,
        GameTime startTrainingGameTime,
        int amount,
        SubUnitTypes subUnitType,
        out FilterActionError error
    ) => CanTrainUnit(subUnitType, out error);

    public static bool CanCancelUnitTraining(
        TemplateId unitTemplateId,
        GameTime currentGameTime,
        int amount,
        int index,
        out FilterActionError error
    ) => Pass(out error);

    /// <summary>
    /// The queue must exist before its entity is read. A queue without total rush costs passes
    /// without asking the wallet, and only one that has them must be affordable.
    /// </summary>
    public static bool CanRushFinishUnitTraining(GameTime endTrainingGameTime, out FilterActionError error) =>
        Require(Meta.HasUnitTrainingQueue, "QueueEmpty", out error)
        && Require(
            Meta.UnitTrainingQueueEntity is not { HasUnitsTotalRushCosts: true } queue
                || Wallet.CanAfford(queue.UnitsTotalRushCosts.Value),
            "CanNotAffordUnitTraining",
            out error
        );

    public static bool CanStartUnitUpgrade(
        TemplateId unitTemplateId,
        GameTime currentGameTime,
        SubUnitTypes subUnitType,
        out FilterActionError error
    )
    {
        // The limit is strict: with a maximum of 2, one running upgrade allows another and two do
        // not. A full queue is reported before a missing or locked shop item.
        if (
            !Require(
                UnitUpgradeCount < Balance.GetRaid().maxUnitUpgradeQueue,
                "UnitUpgradeMaxQueueLenghtReached",
                out error
            ) || !FilterUnitShopItem(Meta.TryGetEntityWithUnitShopItem(subUnitType), out error)
        )
            return false;

        var upgrade = Balance.GetUnit(unitTemplateId).upgradeConfig;
        // The price matters only once the requirement is met, so a player who lacks both is told
        // about the requirement.
        if (Singletons.RequirementService.ValidateRequirement(Meta, Core, upgrade.requirement))
            return Require(Wallet.CanAfford(upgrade.upgradeCosts), "CanNotAffordUnitTraining", out error);

        // The detail names a level one above the configured number: a buildingLevel of 3 gives 4.
        error = new("UnitUpgradeNotUnlockedYet", $"{upgrade.requirement.buildingLevel + 1}");
        return false;
    }

    /// <summary>
    /// The count must be checked first, because the queue entity is then read without a null test.
    /// This relies on Meta having that entity whenever Core holds an upgrade. The price is worked
    /// out from the upgrade's end and the game time in Core, not from the argument.
    /// </summary>
    public static bool CanRushUnitUpgrade(GameTime currentGameTime, out FilterActionError error) =>
        Require(UnitUpgradeCount > 0, "NoUnitUpgradeInQueue", out error)
        && Require(
            Wallet.CanAfford(
                Wallet.GetRequiredCostsForRushUnitUpgrade(
                    Meta.UnitUpgradeQueueEntity!.StartEndGameTime.EndGameTime,
                    Core.GameTime.Value,
                    Meta
                )
            ),
            "CanNotAffordUnitTraining",
            out error
        );

    /// <summary>Sends a player who can't pay to the shop.</summary>
    public static bool FilterLevelUpSurvivorMessageAction(ActionEntity entity, out FilterActionError error)
    {
        var levelUp = entity.LevelUpSurvivorMessageAction;
        // The player's confirmation to buy resources becomes buyResources, so a confirmed action
        // is judged by the converted price.
        var passes = CanLevelUpSurvivor(
            levelUp.survivorTemplateId,
            levelUp.isRushLevelUpSurvivor,
            entity.IsConfirmedBuyResourcesAction,
            out error
        );
        // Opens the shop for this one error, not for an unknown survivor or one that can't be
        // upgraded. The filter thus has an effect beyond its answer, which CanLevelUpSurvivor
        // leaves to it.
        if (error.error == CanNotAffordSurvivorUpgrade)
            Singletons.ECS.DioramaContexts.Action.OpenTreasureShop();
        return passes;
    }

    public static bool FilterReplaceSurvivorMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanReplaceSurvivor(entity.ReplaceSurvivorMessageAction.survivor, out error);

    public static bool FilterUpgradeWeaponMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanUpgradeWeapon(entity.UpgradeWeaponMessageAction.weaponId, out error);

    public static bool FilterStartUnitTrainingMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanTrainUnit(entity.StartUnitTrainingMessageAction.subUnitType, out error);

    /// <summary>
    /// Has a check of its own, since CanCancelUnitTraining passes everything: index 0 is accepted,
    /// -1 is reported as a broken queue.
    /// </summary>
    public static bool FilterCancelUnitTrainingMessageAction(ActionEntity entity, out FilterActionError error) =>
        Require(entity.CancelUnitTrainingMessageAction.index >= 0, "TrainingQueueBroken", out error);

    public static bool FilterRushFinishUnitTrainingMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanRushFinishUnitTraining(entity.RushFinishUnitTrainingMessageAction.endTrainingGameTime, out error);

    public static bool FilterStartUnitUpgradeMessageAction(ActionEntity entity, out FilterActionError error)
    {
        var upgrade = entity.StartUnitUpgradeMessageAction;
        return CanStartUnitUpgrade(
            upgrade.unitTemplateId,
            upgrade.startUpgradeGameTime,
            upgrade.subUnitType,
            out error
        );
    }

    public static bool FilterRushUnitUpgradeMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanRushUnitUpgrade(entity.RushUnitUpgradeMessageAction.currentGameTime, out error);

    /// <summary>
    /// The attribute tells the compiler that item is not null after a true result, which holds
    /// because Exists fails on null. Callers such as CanTrainUnit can then read the item directly.
    /// </summary>
    static bool FilterUnitShopItem([NotNullWhen(true)] MetaEntity? item, out FilterActionError error) =>
        Exists(item, "UnitShopItemNotFound", out error) && Require(item.IsUnlocked, ShopItemLocked, out error);
}
