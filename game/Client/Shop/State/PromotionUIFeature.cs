using Point = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Decides which promotion the day's display shows, and when one opens by itself.</summary>
[Children(
    typeof(SetActivePromotionUISystem),
    typeof(CloseBundlePopUpOnPromotionRemovedSystem),
    typeof(RemoveActivePromotionUISystem),
    typeof(OpenPromotionPopupOnShopMenuSystem),
    typeof(ShowCurrentActivePromotionPopupSystem),
    typeof(OpenPromotionPopupOnNewPromotionSystem),
    typeof(SwapPromotionUISystem)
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

        // The promotion opens once, and not again when its pop-up closes and the shop is active anew.
        shop.ShopMenu.activePromotionToOpenId = CoreEntityId.Empty;
        menus.OpenBundle_PopUp(promotion, asGlobalPopup: true);
    }
}

/// <summary>
/// Each morning and each start of the game presents the promotion again, but not more often than the balance data say.
/// </summary>
public sealed class ShowCurrentActivePromotionPopupSystem(
    CoreContext core,
    UIContext ui,
    MetaContext meta,
    IClientSettings settings,
    IUtcTimeService time
) : AddedSystem(core, CoreMatcher.Day)
{
    public const string LastTimeShownKey = "LastTimePromotionShowed";

    protected override void ExecuteOnEach(CoreEntity day)
    {
        if (
            !ui.HasActivePromotionUI
            || core.TryGetEntityWithId(ui.ActivePromotionUI.TargetPromotion) is not { } promotion
            || time.NowInSeconds - settings.GetIntValue(LastTimeShownKey)
                < meta.Balance.GetMisc().promotionPopupIntervalSeconds
        )
            return;

        settings.SetIntValue(LastTimeShownKey, (int)time.NowInSeconds);
        promotion.IsNewPromotion = true;
    }
}

/// <summary>
/// A new promotion waits until nothing else lies over the village. Whoever is back in the evening to retry a lost night
/// isn't held up by an offer: it comes in the morning.
/// </summary>
public sealed class OpenPromotionPopupOnNewPromotionSystem(CoreContext core, IMenuService menus, MenuTurns turns)
    : UnaskedMenuSystem(turns, MenuTurn.Promotion)
{
    readonly IGroup<CoreEntity> promotions = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.ActivePromotion, CoreMatcher.NewPromotion)
    );

    // A gained level's loot comes a moment after its menu has gone. An offer must not slip in between, nor under a pointer
    // that is on its way to a button.
    const float QuietSeconds = 1.5f;

    float busyAt = float.NegativeInfinity;
    Point pointer;

    public override bool IsWaiting => promotions.count > 0 && !core.IsSubVillage && Turns.IsVillageFree && !IsRetry;

    // The count outlives a won retry, so the evening has to tell, too.
    bool IsRetry => core is { EveningEntity: not null, NightRetryCount.Value: > 0 };

    public override void Execute()
    {
        var isPointerMoving = Touches.Pointer != pointer;
        pointer = Touches.Pointer;
        if (!IsWaiting || isPointerMoving)
            busyAt = Time.UnscaledNow;
        else if (Time.UnscaledNow - busyAt > QuietSeconds)
            base.Execute();
    }

    protected override void Open()
    {
        var promotion = promotions.First();
        promotion.IsNewPromotion = false;
        menus.OpenBundle_PopUpAsChildOf(menus.HUD_Day, promotion.id);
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
