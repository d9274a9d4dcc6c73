/*
 * Shows the level of the loaded player in all of the playerLevelViews. The context tells whether a
 * player is loaded, and while one is, a level listener sits on his entity and passes each new
 * level through Show.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RankMenuUI : UIListenerBaseBehaviour, ILoadedPlayerContextStateListener, ILevelStateListener
{
    public List<IntViews> playerLevelViews = [];

    public void IsLoadedPlayerChanged(bool newValue)
    {
        if (newValue)
        {
            listener?.ReplaceLevelStateListener(Meta.LoadedPlayerEntity!.id, this);
            return;
        }
        listener?.TryRemoveLevelStateListener();
        // Called by hand, so that the views fall to 0 even if taking the listener off reports
        // nothing.
        LevelRemoved();
    }

    public void LevelChanged(int newValue) => Show(newValue);

    public void LevelRemoved() => Show(0);

    protected override void BeforeInitialize() => playerLevelViews.ForEach(views => views.Clear());

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceLoadedPlayerContextStateListener(this);

    void Show(int level) => playerLevelViews.ForEach(views => views.Value = level);
}
