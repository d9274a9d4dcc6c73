using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Leads from the gold counter to the gold on sale.</summary>
public sealed class GoldCountUIBehaviour : DioramaBehaviour
{
    public void OnShopMenuGoldClicked()
    {
        var action = NewAction();
        action.AddOpenShopMenuAction(ShopMenuCategoryItemType.Treasure);
        action.AddScrollToShopMenuSubCategoryAction(ShopMenuSubCategory.Gold);
    }
}

/// <summary>What buttons inside the shop do.</summary>
public sealed class ShopMenuUIBehaviour : DioramaBehaviour
{
    public void OnShopMenuDefensesClick() => UI.IsShopMenuDefensesUI = true;

    public void OnShopMenuGoldClick() => NewAction().AddSelectShopMenuCategoryAction(ShopMenuCategoryItemType.Treasure);

    public void OnCloseClick() => NewAction().IsCloseShopMenuAction = true;
}

/// <summary>Whether a hired survivor would find a bed, and when one has come.</summary>
public sealed class ShopMenuMercenariesUIBehaviour
    : UIListenerBaseBehaviour,
        ISurvivorLimitReachedContextStateListener,
        INewSurvivorRewardUIContextStateListener
{
    public BoolViews survivorSpotAvailabeForMercenaryViews = new();
    public TriggerViews triggerNewMercenaryViews = new();

    public void OnCloseClick() => NewAction().IsCloseShopMenuAction = true;

    public void IsSurvivorLimitReachedChanged(bool newValue) => survivorSpotAvailabeForMercenaryViews.Value = !newValue;

    public void IsNewSurvivorRewardUIChanged(bool newValue)
    {
        if (newValue)
            triggerNewMercenaryViews.Trigger();
    }

    public override void CleanUp() => Views.Clear(survivorSpotAvailabeForMercenaryViews, triggerNewMercenaryViews);

    protected override void Initialize(IListenerHandle listener)
    {
        IsSurvivorLimitReachedChanged(Core.IsSurvivorLimitReached);
        listener.AddSurvivorLimitReachedContextStateListener(this);
        listener.AddNewSurvivorRewardUIContextStateListener(this);
    }
}

/// <summary>Opens the game's page in the phone's store.</summary>
public sealed class OpenAppStore : DioramaBehaviour
{
    public string androidPackage = "com.wrenfield.dunmarrow";
    public string iosAppID = "";

    public void Open() => EngineApplication.OpenUrl($"market://details?id={androidPackage}");
}
