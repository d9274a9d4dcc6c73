/*
 * Reports the first selection of the Treasure category in the shop, using a flag in the player
 * settings to keep later selections from being reported.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordVisitShopForFirstTimeOnOpenShopSystem))]
public sealed partial class ShopTrackingFeature : Feature;

sealed class RecordVisitShopForFirstTimeOnOpenShopSystem(
    UIContext ui,
    IPlayerSettingsService settings,
    IAnalytics analytics
) : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.ShopMenuCategoryItemIsSelected)
{
    /// <summary>
    /// Stored settings are found by this exact spelling; changing it would make the event go out
    /// again.
    /// </summary>
    const string LoggedKey = "VisitShopForFistTimeLogged";

    protected override void Track(UIEntity entity)
    {
        if (
            entity
                is not { HasShopMenuCategoryItem: true, ShopMenuCategoryItem.Type: ShopMenuCategoryItemType.Treasure }
            || settings.Has(LoggedKey, PlayerSettingsValueType.Bool)
        )
            return;

        analytics.RecordShopVisitForFistTime();
        settings.Change(LoggedKey, true);
    }
}
