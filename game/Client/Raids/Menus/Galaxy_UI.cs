/*
 * Leads out of the galaxy menu behind a transition screen, which closes the menu at home and loads
 * the home village from elsewhere.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Galaxy_UI : EmptyMenu<Galaxy_UIArgs>
{
    public void OnReturnHomeClicked() =>
        Menus.OpenTransitionScreen(
            HUDDayUIBehaviour.IsAtHome
                ? new TransitionScreenInstantCompletedJob(() => Menus.CloseGalaxy_UI(force: true))
                : new TransitionScreenReturnHomeJob(),
            asGlobalPopup: true
        );

    protected override void CleanUp()
    {
        // Without a client the deselect command is skipped.
        if (Singletons.Client is not null)
            NewCommand().AddDeselectMetaSelectedLayerCommand(SelectedLayerType.SubVillage);
    }
}
