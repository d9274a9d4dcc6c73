/*
 * Opens the rush recovery pop-up when its info is added to an entity.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(CreateRushRecoverSurvivorUIOnRushRecoverSurvivorInfoSystem))]
public sealed partial class RecoverSurvivorUIFeature : Feature;

public sealed class CreateRushRecoverSurvivorUIOnRushRecoverSurvivorInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.RushRecoverSurvivorInfo)
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        menus.OpenSurvivorRushRecover_PopUp(true);
        // The pop-up is tied to the info's entity, so that it ends with it.
        UI.SurvivorRushRecover_PopUpEntity?.ReplaceDependency(info.id);
    }
}
