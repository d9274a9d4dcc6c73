/*
 * Fills a pop-up from the reward data on a UI entity and shows a view for its bags, less what the
 * full stores lost. Init looks the entity up by the id in the arguments and syncs the bag list.
 * Going back and collecting take the same path: an action with the entity's id is sent, and the
 * reward is not removed here.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the bags of one reward until the player takes them.</summary>
public sealed class BuyPopUp : UIMenu<BuyPopUpArgs>
{
    const string AssetRoot = "Assets/";

    public new StringViews Id = new();
    public StringViews RewardId = new();
    public BoolViews IsAdReward = new();

    /// <summary>The template that shows an item, by the item's template id.</summary>
    public AssetPathDictionary rewardItemDictionary = new();
    public Transform parent = null!;
    public PurchaseRoomUI? purchaseRoomUI;

    SyncList<RewardBag, RewardBag, SceneObjectCreator?>? rewardBags;
    UIEntityId rewardDataEntityId;

    /// <summary>A path of the balance data as one of our own: with slashes, and without what leads to the assets.</summary>
    public static string FixAssetPath(string path)
    {
        // Slashes are unified first, as the search for the root expects them.
        // "Data\Assets\Moulds\Item.mould" becomes "Moulds/Item.mould"; a path without the root
        // keeps its full length.
        var fixedPath = path.Replace('\\', '/');
        var root = fixedPath.LastIndexOf(AssetRoot, StringComparison.Ordinal);
        return root < 0 ? fixedPath : fixedPath[(root + AssetRoot.Length)..];
    }

    public override void Init(BuyPopUpArgs args)
    {
        // Stored before the check below, so that closing the pop-up still sends this id when the
        // reward data is not found.
        rewardDataEntityId = args.rewardDataEntityId;
        if (
            UI.TryGetEntityWithId(rewardDataEntityId)
            is not { HasRewardData: true, RewardData.Value: var reward } received
        )
            return;

        Id.Value = reward.id;
        RewardId.Value = reward.rewardId;
        IsAdReward.Value = reward.isAdReward;
        rewardBags ??= new(bag => bag, (_, bag) => CreateRewardBagView(bag), ReturnRewardBagView);
        rewardBags.Clear();
        // Without lost goods the bags are shown in full. A bag of 10 of which 4 were lost is shown
        // as 6.
        var lost = received.HasLostGoods ? received.LostGoods.Value : [];
        rewardBags.Sync(reward.rewardBags.Without(lost));
        purchaseRoomUI?.Show(new(lost, IsAllLost: false));
    }

    public override void GoBack() => CollectRewardData();

    public void CollectRewardData()
    {
        NewAction().AddCollectRewardDataAction(rewardDataEntityId);
        NewAction().IsConfirmSurvivorUnlockAction = true;
    }

    protected override void CleanUp() => rewardBags?.Clear();

    /// <summary>
    /// Returns null for an item that has no template in the dictionary. The list accepts that, and
    /// ReturnRewardBagView allows for it.
    /// </summary>
    SceneObjectCreator? CreateRewardBagView(RewardBag bag)
    {
        if (!rewardItemDictionary.TryGetObject(bag.itemId.templateId ?? "", out var asset))
            return null;

        var creator = new SceneObjectCreator();
        creator.Setup<RewardPickView>(view => view.RawValue = bag, FixAssetPath(asset.path), parent);
        return creator;
    }

    static void ReturnRewardBagView(SceneObjectCreator? bag) => bag?.Clear();
}
