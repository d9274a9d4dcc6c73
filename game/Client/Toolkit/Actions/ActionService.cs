using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The one place that sets the flags by which an action waits, runs and ends.</summary>
public interface IActionService
{
    /// <summary>The action survives its pass and keeps its place in the queue.</summary>
    void Requeue(ActionEntity entity);
    void DisableAndRequeue(ActionEntity entity);
    void EnableAndRequeue(ActionEntity entity);

    /// <summary>The action stays active, but the queue passes over it.</summary>
    void Disable(ActionEntity entity);
    void DisableAndDestroy(ActionEntity entity);
    void Cancel(ActionEntity entity);
    ActionEntity? GetOldestActionEntity(ActionContext context);
    bool CanConfirm([NotNullWhen(true)] ActionEntity? target);
    bool CanCancel([NotNullWhen(true)] ActionEntity? target);

    /// <summary>Parks the action behind a pop-up that lives exactly as long as it waits.</summary>
    void RequestConfirmation(
        ActionContext actionContext,
        UIContext uiContext,
        ActionEntity actionEntity,
        IMenuService menuService
    );
}

// Cascades and listeners hear each flag as it changes, so the order of the assignments matters.
public sealed class ActionService : IActionService
{
    public void Requeue(ActionEntity entity)
    {
        entity.IsDestroy = false;
        entity.IsActive = false;
    }

    public void DisableAndRequeue(ActionEntity entity)
    {
        Requeue(entity);
        entity.IsDisabled = true;
    }

    public void EnableAndRequeue(ActionEntity entity)
    {
        Requeue(entity);
        entity.IsDisabled = false;

        // An action that was parked during a pause would otherwise block all behind it, also the one that ends the
        // pause.
        entity.IsActiveOnPause = false;
    }

    public void Disable(ActionEntity entity)
    {
        entity.IsDestroy = false;
        entity.IsDisabled = true;
    }

    public void DisableAndDestroy(ActionEntity entity)
    {
        entity.IsActive = false;
        entity.IsDestroy = true;
    }

    public void Cancel(ActionEntity entity)
    {
        DisableAndDestroy(entity);
        entity.IsCancelled = true;
    }

    public ActionEntity? GetOldestActionEntity(ActionContext context)
    {
        ActionEntity? oldest = null;
        foreach (var action in context.GetEntities())
        {
            if (
                action != context.contextEntity
                && !action.IsDisabled
                && !(oldest?.creationIndex < action.creationIndex)
            )
                oldest = action;
        }
        return oldest;
    }

    public bool CanConfirm([NotNullWhen(true)] ActionEntity? target) => CanCancel(target) && !target.IsDestroy;

    public bool CanCancel([NotNullWhen(true)] ActionEntity? target) =>
        target is { IsConfirmed: false, IsCancelled: false };

    public void RequestConfirmation(
        ActionContext actionContext,
        UIContext uiContext,
        ActionEntity actionEntity,
        IMenuService menuService
    )
    {
        DisableAndRequeue(actionEntity);
        var confirmation = uiContext.CreateEntity();
        confirmation.AddConfirmActionUI(actionEntity.id);
        confirmation.AddActionDependency(actionEntity.id);
        OpenPopUp(actionEntity, uiContext, menuService)?.ReplaceDependency(confirmation.id);
    }

    static UIEntity? OpenPopUp(ActionEntity action, UIContext ui, IMenuService menus)
    {
        switch (action)
        {
            case { IsRequireCurrenciesConfirmationAction: true }:
                menus.OpenBuyCurrency_PopUp(action.id);
                return ui.BuyCurrency_PopUpEntity;
            case { IsRequireResourcesConfirmationAction: true }:
                menus.OpenBuyResources_PopUp(action.id);
                return ui.BuyResources_PopUpEntity;
            case { HasCloseBaseEditorMenuAction: true } or { IsResetBaseEditorBuildingsAction: true }:
                menus.OpenConfirmResetBuildings_PopUp(action.id);
                return ui.ConfirmResetBuildings_PopUpEntity;
            default:
                menus.OpenApplicationQuit_PopUp(action.id);
                return ui.ApplicationQuit_PopUpEntity;
        }
    }
}
