/*
 * Locks and hides the world canvas according to the open menus, with two independent systems that
 * each write one flag on the canvas entity.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(LockWorldUICanvasSystem), typeof(HideWorldUICanvasSystem))]
public sealed partial class CanvasUIFeature : Feature;

public sealed class LockWorldUICanvasSystem(UIContext ui)
    : ChangeSystem(
        ui.CreateCollector(
            UIMatcher.WorldUICanvas.Added(),
            UIMatcher.MenuGetsLoaded.AddedOrRemoved(),
            UIMatcher.BaseEditorMenu.AddedOrRemoved(),
            UIMatcher.InSurvivorMovementMode.AddedOrRemoved()
        )
    )
{
    /// <summary>
    /// An open editor locks the canvas only outside survivor movement, while a loading menu locks
    /// it regardless.
    /// </summary>
    protected override void ExecuteOnce() =>
        ui.WorldUICanvasEntity?.IsCanvasLocked =
            ui.IsMenuGetsLoaded || (ui.IsBaseEditorMenu && !ui.IsInSurvivorMovementMode);
}

public sealed class HideWorldUICanvasSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.WorldUICanvas.Added(), UIMatcher.BaseEditorMenu.AddedOrRemoved()))
{
    /// <summary>
    /// Survivor movement makes no difference here: the canvas stays hidden until the editor closes.
    /// </summary>
    protected override void ExecuteOnce() => ui.WorldUICanvasEntity?.IsHideCanvas = ui.IsBaseEditorMenu;
}
