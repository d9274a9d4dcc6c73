/*
 * Asks for confirmation on behalf of the action entity named in its arguments.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ConfirmResetBuildings_PopUp : ConfirmationPopUp<ConfirmResetBuildings_PopUpArgs>
{
    protected override ActionEntityId TargetOf(ConfirmResetBuildings_PopUpArgs args) => args.targetActionEntityId;
}
