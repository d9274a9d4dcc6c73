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

/// <summary>Opens the game's page in the phone's store.</summary>
public sealed class OpenAppStore : DioramaBehaviour
{
    public string androidPackage = "com.wrenfield.dunmarrow";
    public string iosAppID = "";

    public void Open() => EngineApplication.OpenUrl($"market://details?id={androidPackage}");
}
