/*
 * Makes going back from the night's preparation an action that cancels it.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightPreparationMenu : EmptyMenu<Night_PreparationArgs>
{
    public override void GoBack() => NewAction().IsCancelNightPreparationAction = true;
}
