/*
 * Receives reward responses and shows their loots one bag at a time. Each response becomes a list
 * of RewardInfo with joined and sorted bags, which Show stores before it opens bag 0 of loot 0;
 * NextLoot and NextRewardBag then move on by number. A behaviour that is initialized while the one
 * on Reward_Manager holds loots takes over that list. For a bonus reward, WatchAdForBonusReward
 * starts the request of requestNoAdsPurchasedButton, its success responses go to RewardedFilm, and
 * that ends in WatchedAd, AdCanceled or the popup for no ad.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The loots of the latest reward, shown one bag at a time. A reward comes before its menu has loaded. So the one in
/// <c>GUI_Tessel.xml</c> hears of it, and the one in the menu takes it over.
/// </summary>
public sealed class RewardUIBehaviour
    : UIListenerBaseBehaviour,
        IRewardResponseCommandGroupEventListener,
        IRewardAdReadyContextStateListener,
        IAdFreeModeUnlockedAnyStateListener
{
    /// <summary>
    /// Gives the loot type by loot id, for loots whose rewardId does not lead to a reward.
    /// </summary>
    public StringDictionary lootTypeDictionary = new();
    /// <summary>
    /// Goes from the name of a VisualLootType to the name of a RarityType. ShowType throws if the
    /// entry does not parse as one.
    /// </summary>
    public StringDictionary lootTypeToRarityDictionary = new();
    /// <summary>
    /// Goes from the name of a VisualLootType to the text that lootTypeViews shows.
    /// </summary>
    public StringDictionary complexLootTypeToBasicLootTypeDictionary = new();

    public IntViews qualityViews = new();
    public IntViews lootCountViews = new();
    public IntViews rewardCountViews = new();
    public IntViews rewardQualityViews = new();
    public IntViews rewardAmountViews = new();

    /// <summary>How much of the bag is lost because the store is full. Its amount is what has arrived.</summary>
    public IntViews lostAmountViews = new();
    public BoolViews hasLostViews = new();
    public IntViews weaponPowerRatingViews = new();
    public IntViews beforeExperienceViews = new();
    public IntViews afterExperienceViews = new();
    public IntViews neededExperienceViews = new();
    public IntViews rewardTierIndex = new();
    public IntViews survivorLevel = new();
    public StringViews lootIdViews = new();
    public StringViews lootTypeViews = new();
    public StringViews rewardIdViews = new();
    public StringViews rewardDataIdViews = new();
    public StringViews rewardShortIdViews = new();
    public StringViews survivorWeaponCategoryViews = new();
    public BoolViews newRewardViews = new();
    public BoolViews isAdAvailableViews = new();
    public BoolViews adRewardViews = new();
    public BoolViews isNewSurvivorViews = new();
    public BoolViews isRewardTierIndex = new();
    public BoolViews hasAdFreeModeUnlocked = new();
    public TriggerViews adRewardSuccessViews = new();
    public TriggerViews adRewardFailViews = new();

    /// <summary>Goods have no template id, so their picture and name follow from the whole bag.</summary>
    public RewardPickView? bagView;
    public AdFreeModeUnlockedButton requestNoAdsPurchasedButton = new();

    /// <summary>
    /// Show replaces the content as a whole. Loot numbers are places in this list, counted from 0.
    /// </summary>
    readonly List<RewardInfo> loots = [];

    [SceneIgnore]
    public IReadOnlyList<RewardInfo> Loots => loots;

    static RewardUIBehaviour? Keeper => StateGraphGlobals.Get<SceneObject>("Reward_Manager")?.Get<RewardUIBehaviour>();

    public void RewardResponseCommandAdded(CommandEntityId entityId, RewardResponseCommandComponent component)
    {
        // Loots without bags are dropped here, so the loot count and the loot numbers cover just
        // those that have something to open.
        var received = component.value.loots.Where(loot => loot.rewardBags.Length > 0).ToArray();

        // Every defeat brings an empty reward, which must not replace what a menu still shows.
        if (received.Length > 0)
            Show([.. received.Zip(LostGoods.Of(received), Sorted)]);
    }

    /// <summary>
    /// Nothing is undone here: the loots stay on show until the next reward with bags replaces
    /// them.
    /// </summary>
    public void RewardResponseCommandRemoved(CommandEntityId entityId, RewardResponseCommandComponent component) { }

    /// <summary>
    /// Shows what belongs to the loot as a whole. The views of the bag keep their values until
    /// NextRewardBag is called. The ad triggers are cleared first, even if the number turns out to
    /// be too high.
    /// </summary>
    public void NextLoot(int lootNumber)
    {
        Views.Clear(adRewardSuccessViews, adRewardFailViews);
        if (!HasLoot(lootNumber))
            return;

        var loot = loots[lootNumber];
        lootIdViews.Value = loot.id;
        rewardCountViews.Value = loot.bags.Count;
        adRewardViews.Value = loot.isAdReward;
        // What is sold as a single bag names that bag here and no reward. A bag has no look of its own.
        if (loot.rewardId?.Split('/') is [_, "rewards", ..])
            ShowType(Meta.Balance.GetReward(new(loot.rewardId)));
        else if (!string.IsNullOrEmpty(loot.id))
            lootTypeViews.Value = lootTypeDictionary.GetObject(loot.id);
        newRewardViews.Value = false;
    }

    /// <summary>
    /// Shows one bag of a loot, both counted from 0. A number past the end is logged and leaves the
    /// views as they were: with two bags, 0 and 1 open and 2 is logged.
    /// </summary>
    public void NextRewardBag(int lootNumber, int bagNumber)
    {
        if (!HasLoot(lootNumber))
            return;
        var loot = loots[lootNumber];
        if (bagNumber >= loot.bags.Count)
        {
            Log.Exception(
                new ArgumentException(
                    $"Tried to open bag #{bagNumber} of loot {loot.id} or reward {loot.rewardId}. Maximum is {loot.bags.Count - 1}"
                )
            );
            return;
        }

        var bag = loot.bags[bagNumber];
        // Without a tier rewardTierIndex keeps its last value, so this flag tells whether the
        // index counts.
        isRewardTierIndex.Value = loot.rewardTier is not null;
        if (loot.rewardTier is { } tier)
            rewardTierIndex.Value = tier;
        rewardIdViews.Value = bag.itemId.templateId;
        rewardDataIdViews.Value = loot.rewardId;
        rewardShortIdViews.Value = Path.GetFileNameWithoutExtension(bag.itemId.templateId);
        rewardQualityViews.Value = (int)bag.quality;
        // Has to come before ShowSurvivor, which replaces it with the experience if the bag holds
        // a survivor with a level.
        rewardAmountViews.Value = bag.amount;
        var lost = loot.lost.AmountOf(bag.itemId);
        (lostAmountViews.Value, hasLostViews.Value) = (lost, lost > 0);
        bagView?.RawValue = bag;
        ShowWeapon(bag.itemId);
        ShowSurvivor(bag);
    }

    /// <summary>
    /// Goes on only if NextLoot has marked the loot on show as an ad reward. The ad does not start
    /// here but in UpdateRequestNoAdsPurchased, once the button's request has succeeded.
    /// </summary>
    public void WatchAdForBonusReward()
    {
        if (!adRewardViews.Value)
            return;

        Log.Info("[Ads] WatchAdForBonusReward");
        RewardedFilm.RecordOffer(nameof(AdRewardType.BonusReward));
        requestNoAdsPurchasedButton.AdFreeModeUnlocked();
    }

    [SceneIgnore]
    public void UpdateRequestNoAdsPurchased(IServerResponse[] responses) =>
        RewardedFilm.Play(responses, Singletons.Advertisement.ShowBonusRewardAd, WatchedAd, AdCanceled, noFilm: () =>
            Singletons.MenuService.OpenNoAdAvailablePopup(asGlobalPopup: true)
        );

    public void IsRewardAdReadyChanged(bool newValue) => isAdAvailableViews.Value = newValue;

    public void IsAdFreeModeUnlockedChanged(MetaEntityId entityId, bool newValue) =>
        hasAdFreeModeUnlocked.Value = newValue;

    /// <summary>
    /// Takes back the subscription made in Initialize, so that a behaviour that is initialized
    /// again does not handle each response twice.
    /// </summary>
    public override void CleanUp()
    {
        requestNoAdsPurchasedButton.SuccessResponsesReceived -= UpdateRequestNoAdsPurchased;
        requestNoAdsPurchasedButton.Clear();
    }

    /// <summary>
    /// Has to come before Initialize, which sets the ad-free flag and may show the keeper's loots.
    /// </summary>
    protected override void BeforeInitialize() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddRewardResponseCommandGroupEventListener(this);
        listener.AddRewardAdReadyContextStateListener(this);
        listener.ReplaceAdFreeModeUnlockedAnyStateListener(this);
        requestNoAdsPurchasedButton.SuccessResponsesReceived += UpdateRequestNoAdsPurchased;
        // The listener method takes later changes; the state at the start is read here.
        hasAdFreeModeUnlocked.Value = Meta.AdFreeModeUnlockedEntity is not null;
        // The keeper runs this too and must not take over from itself: Show empties loots before
        // it reads the list it was given, and both would be the same list.
        if (Keeper is { loots.Count: > 0 } keeper && keeper != this)
            Show(keeper.loots);
    }

    /// <summary>
    /// Joins bags of the same thing, takes the lost goods into account and sorts by quality, so the
    /// best bag is opened last. Two bags with 3 and 4 of one currency become a single bag with 7
    /// before the loss is considered. The sort is stable, so bags of equal quality keep their
    /// order.
    /// </summary>
    static RewardInfo Sorted(RewardData loot, RewardBag[] lost) =>
        new(
            loot.id,
            [.. RewardItems.Combine(loot.rewardBags).Without(lost).OrderBy(bag => bag.quality)],
            loot.isAdReward,
            loot.rewardId,
            loot.rewardTier,
            lost
        );

    /// <summary>
    /// Needs at least one loot, and the first one needs a bag, as bag 0 of loot 0 is opened at
    /// once. Both callers see to that.
    /// </summary>
    void Show(List<RewardInfo> received)
    {
        loots.Clear();
        loots.AddRange(received);
        lootCountViews.Value = loots.Count;
        // NextLoot sets this back to false, so a new reward gives true and then false within this
        // call.
        newRewardViews.Value = true;
        NextLoot(0);
        NextRewardBag(0, 0);
    }

    /// <summary>
    /// Logs a number past the end instead of throwing, so the caller can return and keep what is on
    /// show.
    /// </summary>
    bool HasLoot(int number)
    {
        if (number < loots.Count)
            return true;
        Log.Exception(new ArgumentException($"Tried to open loot #{number}. Maximum is {loots.Count - 1}"));
        return false;
    }

    /// <summary>
    /// Sets quality and loot type from the reward's look. A reward without a look leaves both as
    /// they were.
    /// </summary>
    void ShowType(RewardBalanceValues reward)
    {
        if (reward.visualLootType == RewardBalanceValues.VisualLootType.None)
            return;

        var look = reward.visualLootType.ToString();
        // The look's name leads to a rarity name and that to the enum's number. An entry that does
        // not parse throws, which points to wrong data in the scene.
        qualityViews.Value = Enum.TryParse<RarityType>(lootTypeToRarityDictionary.GetObject(look), out var rarity)
            ? (int)rarity
            : throw new ArgumentException(
                $"RewardManager has wrong dictionaryObject in dictionary {nameof(lootTypeToRarityDictionary)}, for key {look}"
            );
        lootTypeViews.Value = complexLootTypeToBasicLootTypeDictionary.GetObject(look);
    }

    /// <summary>
    /// Clears the rating for other items, so that the one of an earlier weapon does not stay.
    /// </summary>
    void ShowWeapon(RewardBagItemId item)
    {
        if (item.group == RewardBagItemGroup.Weapon)
            weaponPowerRatingViews.Value = RatingOf(Meta.Balance.GetWeapon(new(item.templateId)));
        else
            weaponPowerRatingViews.Clear();
    }

    static int RatingOf(WeaponBalanceValues weapon) => PowerRatingRules.OfWeapon(weapon, weapon.quality);

    /// <summary>
    /// The survivor's level data already includes the gain: its experience is the value afterwards,
    /// and the bag's amount is what was added. With an experience of 120 and an amount of 50, the
    /// views show 70 before and 120 after.
    /// </summary>
    void ShowSurvivor(RewardBag bag)
    {
        // A survivor without level data is treated like any other item here, and rewardAmountViews
        // keeps the bag's amount.
        if (bag.itemId is not { group: RewardBagItemGroup.Survivor, survivorLevel: { } level } item)
        {
            Views.Clear(isNewSurvivorViews, survivorLevel, survivorWeaponCategoryViews);
            Views.Clear(beforeExperienceViews, afterExperienceViews, neededExperienceViews);
            return;
        }

        var template = new TemplateId(item.templateId);
        var experience = level.experience;
        rewardAmountViews.Value = (int)experience;
        isNewSurvivorViews.Value = item.isNewSurvivor;
        survivorLevel.Value = level.level;
        survivorWeaponCategoryViews.Value = Meta.Balance.GetSurvivor(template).meta.equippableWeaponType.ToString();
        beforeExperienceViews.Value = Convert.ToInt32(experience - bag.amount);
        // A level without balance data needs 0.
        neededExperienceViews.Value = Convert.ToInt32(
            Meta.Balance.TryGetSurvivorLevel(template, level.level)?.expNeededForLevelUp ?? 0
        );
        afterExperienceViews.Value = Convert.ToInt32(experience);
    }

    /// <summary>
    /// The trigger tells the scene at once, while the bonus itself is claimed by the new action.
    /// NextLoot clears the trigger again.
    /// </summary>
    void WatchedAd()
    {
        Log.Info("[Ads] Ad finished -> Get Bonus Reward");
        adRewardSuccessViews.Trigger();
        NewAction().IsClaimAdRewardAction = true;
    }

    /// <summary>
    /// Creates no action, so nothing is claimed.
    /// </summary>
    void AdCanceled()
    {
        Log.Info("[Ads] Ad canceled with no reward");
        adRewardFailViews.Trigger();
    }

    /// <summary>
    /// A loot made ready by Sorted. Show copies the list but not its records, so the keeper and a
    /// menu share them, and a change to bags would show in both.
    /// </summary>
    public sealed record RewardInfo(
        string? id,
        List<RewardBag> bags,
        bool isAdReward,
        string? rewardId,
        int? rewardTier,
        RewardBag[] lost
    );
}
