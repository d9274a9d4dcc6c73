/*
 * Opens the notices queued in the UI context and keeps the countdown of the open one current.
 * OpenBackendPopupSystem takes the first entry whose rule holds, opens its menu and marks the
 * entry destroyed; BackendPopupTimeSystem then writes the remaining seconds to the open menu.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(OpenBackendPopupSystem), typeof(BackendPopupTimeSystem))]
public sealed partial class BackendPopupFeature : Feature;

/// <summary>Shows the server's notices, each when its rule allows.</summary>
public sealed class OpenBackendPopupSystem(UIContext ui, CoreContext core, IMenuService menus, MenuTurns turns)
    : UnaskedMenuSystem(turns, MenuTurn.Notice)
{
    /// <summary>
    /// Leaving out entries marked for destruction keeps a notice that was just opened from being
    /// picked again.
    /// </summary>
    readonly IGroup<UIEntity> queue = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.BackendPopupQueue).NoneOf(UIMatcher.Destroy)
    );

    public override bool IsWaiting => Next is not null;

    UIEntity? Next
    {
        get
        {
            // An entry whose rule fails is skipped, not waited for, so a later one may open before
            // it.
            foreach (var entry in queue)
            {
                if (MayOpen(entry.BackendPopupQueue.BackendPopupConfig.openRule))
                    return entry;
            }
            return null;
        }
    }

    protected override void Open()
    {
        var entry = Next!;
        var notice = entry.BackendPopupQueue.BackendPopupConfig;
        if (notice.openRule == BackendPopupOpenRule.OnlyOnHudDay)
            menus.OpenBackendPopupAsChildOf(menus.HUD_Day, notice);
        else
            menus.OpenBackendPopup(notice);
        entry.IsDestroy = true;
    }

    bool MayOpen(BackendPopupOpenRule rule) =>
        rule switch
        {
            BackendPopupOpenRule.None => true,
            BackendPopupOpenRule.OnlyNotInNight => core.IsDay,
            BackendPopupOpenRule.OnlyOnHudDay => ui.HUD_DayEntity is { IsUIMenuActive: true, IsDestroy: false },
            _ => throw new ArgumentOutOfRangeException(nameof(rule), rule, "Unknown open rule."),
        };
}

public sealed class BackendPopupTimeSystem(InputContext input, UIContext ui) : DioramaRealtimeSecondsSystem(input)
{
    protected override void ExecuteEverySecond(long now)
    {
        // A target of 0 means no countdown. With a target of 1000, second 940 gives 60, and from
        // second 1000 on it stays at 0.
        if (ui.BackendPopupEntity is { BackendPopup.backendPopupConfig.targetViewTime: not 0 and var target } menu)
            menu.ReplaceBackendPopupTime(Math.Max(target - now, 0));
    }
}
