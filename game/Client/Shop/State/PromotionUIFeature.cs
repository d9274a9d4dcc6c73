namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Decides which promotion the day's display shows, and when one opens by itself.</summary>
[Children(
    """
        SetActivePromotionUISystem
        CloseBundlePopUpOnPromotionRemovedSystem
        RemoveActivePromotionUISystem
        OpenPromotionPopupOnShopMenuSystem
        ShowCurrentActivePromotionPopupSystem
        OpenPromotionPopupOnNewPromotionSystem
        SwapPromotionUISystem
        """
)]
public sealed partial class PromotionUIFeature : Feature;

public sealed class SetActivePromotionUISystem(CoreContext core, UIContext ui, IUtcTimeService time)
    : AddedSystem(core, CoreMatcher.ActivePromotion)
{
    protected override void ExecuteOnEach(CoreEntity promotion)
    {
        if (!ui.HasActivePromotionUI)
            ui.SetActivePromotionUI(promotion.id, time.NowInSeconds);
    }
}

public sealed class CloseBundlePopUpOnPromotionRemovedSystem(CoreContext core, UIContext ui, IMenuService menus)
    : ChangeSystem(core.CreateCollector(CoreMatcher.ActivePromotion.Removed()))
{
    protected override void ExecuteOnce()
    {
        if (
            ui.HasBundle_PopUp
            && core.TryGetEntityWithId(ui.Bundle_PopUp.activePromotionEntityId) is not { HasActivePromotion: true }
        )
            menus.CloseBundle_PopUp(force: true);
    }
}

public sealed class RemoveActivePromotionUISystem(CoreContext core, UIContext ui, IUtcTimeService time)
    : ChangeSystem(core.CreateCollector(CoreMatcher.ActivePromotion.Removed()))
{
    readonly IGroup<CoreEntity> promotions = core.GetGroup(CoreMatcher.ActivePromotion);

    protected override void ExecuteOnce()
    {
        if (!ui.HasActivePromotionUI)
            return;

        var shown = ui.ActivePromotionUI.TargetPromotion;
        if (core.TryGetEntityWithId(shown) is { HasActivePromotion: true, IsDestroy: false })
            return;

        if (promotions.FirstOrDefault(promotion => promotion.id != shown) is { } next)
            ui.ReplaceActivePromotionUI(next.id, time.NowInSeconds);
        else
            ui.ActivePromotionUIEntity!.IsDestroy = true;
    }
}

public sealed class OpenPromotionPopupOnShopMenuSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.ShopMenu, UIMatcher.UIMenuActive))
{
    protected override void ExecuteOnEach(UIEntity shop)
    {
        var promotion = shop.ShopMenu.activePromotionToOpenId;
        if (promotion.IsEmpty())
            return;

        // It opens once, and not again when the pop-up closes and the shop is active anew.
        shop.ShopMenu.activePromotionToOpenId = CoreEntityId.Empty;
        menus.OpenBundle_PopUp(promotion, asGlobalPopup: true);
    }
}

/// <summary>
/// The morning after a night presents the promotion again, but not more often than the balance data say. A player who
/// has just started the game is left alone.
/// </summary>
public sealed class ShowCurrentActivePromotionPopupSystem(
    CoreContext core,
    UIContext ui,
    MetaContext meta,
    IClientSettings settings,
    IUtcTimeService time
) : AddedSystem(core, CoreMatcher.Day)
{
    const string LastTimeShown = "LastTimePromotionShowed";

    protected override void ExecuteOnEach(CoreEntity day)
    {
        if (
            !ui.HasActivePromotionUI
            || !ui.HasStartDayInfo
            || core.TryGetEntityWithId(ui.ActivePromotionUI.TargetPromotion) is not { } promotion
            || time.NowInSeconds - settings.GetIntValue(LastTimeShown)
                < meta.Balance.GetMisc().promotionPopupIntervalSeconds
        )
            return;

        settings.SetIntValue(LastTimeShown, (int)time.NowInSeconds);
        promotion.IsNewPromotion = true;
    }
}

/// <summary>
/// A new promotion waits until nothing else lies over the village. Notices and the morning's warnings have stacks of
/// their own, so the day's display stays active beneath them.
/// </summary>
public sealed class OpenPromotionPopupOnNewPromotionSystem(CoreContext core, UIContext ui, IMenuService menus)
    : ChangeSystem(
        core.CreateCollector(New.Added()),
        ui.CreateCollector(
            UIMatcher.AllOf(UIMatcher.HUD_Day, UIMatcher.UIMenuActive).Added(),
            UIMatcher.UpdateInformationMenu.Removed(),
            UIMatcher.UIMenuActive.Removed()
        )
    )
{
    readonly IGroup<CoreEntity> promotions = core.GetGroup(New);
    readonly IGroup<UIEntity> active = ui.GetGroup(UIMatcher.UIMenuActive);

    static IMatcher<CoreEntity> New => CoreMatcher.AllOf(CoreMatcher.ActivePromotion, CoreMatcher.NewPromotion);

    protected override void ExecuteOnce()
    {
        if (
            ui.HUD_DayEntity is not { IsUIMenuActive: true } display
            || core.IsSubVillage
            || menus.IsUpdateInformationMenuOpen
            || active.count > 1
            || promotions.FirstOrDefault() is not { } promotion
        )
            return;

        promotion.IsNewPromotion = false;
        menus.OpenBundle_PopUpAsChildOf(display.UIMenuConfig.MenuConfig, promotion.id);
    }
}

public sealed class SwapPromotionUISystem(CoreContext core, MetaContext meta, UIContext ui)
    : RealtimeSecondsSystem(meta)
{
    readonly IGroup<CoreEntity> promotions = core.GetGroup(CoreMatcher.ActivePromotion);

    protected override void ExecuteEverySecond(long currentUTCSeconds)
    {
        if (
            core.IsCombat
            || promotions.count <= 1
            || !ui.HasActivePromotionUI
            || currentUTCSeconds - ui.ActivePromotionUI.LastTimeSetUtcSeconds
                < meta.Balance.GetMisc().promotionsUiSwapAfterSeconds
            || core.TryGetEntityWithId(ui.ActivePromotionUI.TargetPromotion) is not { HasPromotionIndex: true } shown
        )
            return;

        var next = core.TryGetEntityWithPromotionIndex(shown.PromotionIndex.Value + 1)
            ?? core.TryGetEntityWithPromotionIndex(0);
        if (next is not null)
            ui.ReplaceActivePromotionUI(next.id, currentUTCSeconds);
    }
}
