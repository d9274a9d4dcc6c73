/*
 * Switches the film button between its ad-free and its film text, from the state found at start
 * and from each change reported later.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class AdFreeModeInfoUI : UIListenerBaseBehaviour, IAdFreeModeUnlockedAnyStateListener
{
    public BoolViews hasAdFreeModeUnlocked = new();

    /// <summary>What the button of a film says.</summary>
    public StringViews filmTextViews = new();

    public void IsAdFreeModeUnlockedChanged(MetaEntityId entityId, bool newValue) => Show(newValue);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddAdFreeModeUnlockedAnyStateListener(this);
        // Reading the state here gives the views a value even before a change is reported; without
        // the entity the button says Button_WatchFilm.
        Show(Meta.AdFreeModeUnlockedEntity is not null);
    }

    void Show(bool isAdFree)
    {
        hasAdFreeModeUnlocked.Value = isAdFree;
        filmTextViews.Value = isAdFree ? "Button_WithoutFilm" : "Button_WatchFilm";
    }
}
