/*
 * Going back creates a close action; the menu doesn't close itself here.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorDetails : EmptyMenu<SurvivorDetailsArgs>
{
    public override void GoBack() => NewAction().IsCloseSurvivorDetailsAction = true;
}
