/*
 * Keeps a group of panels that counts as open only outside a stranger's village, and fades the
 * whole group through one shared CanvasGroupFade. Highlighted buildings and the reactions mode
 * each set the fade target directly, so the latest event wins. The base editor menu only causes a
 * Sync. Subclasses hand in the matcher and add their own listeners on top of these.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Panels of the own village that make way while a building is lifted or reactions are shown.</summary>
public abstract class FadingPanelGroup<TPanel>(IMatcher<CoreEntity> matcher)
    : PanelGroup<TPanel>(matcher),
        IHighlightBuildingEventListener,
        IVillageReactionsModeContextStateListener,
        IBaseEditorMenuContextStateListener
    where TPanel : EntityStateViewBase<CoreEntityId>
{
    public CanvasGroupFade Fade
    {
        get => field ??= SceneObject.GetOrAdd<CanvasGroupFade>();
        set;
    }

    protected override bool IsOpen => !Core.IsStrangerVillage;

    /// <summary>
    /// An empty collection fades the panels in, one or more ids fade them out. While the base
    /// editor menu is open the fade keeps its last target.
    /// </summary>
    public void HighlightBuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds)
    {
        if (!UI.IsBaseEditorMenu)
            FadeTo(entityIds.Count == 0);
    }

    public void IsVillageReactionsModeChanged(bool newValue) => FadeTo(!newValue);

    public void IsBaseEditorMenuChanged(bool newValue) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddHighlightBuildingEventListener(this);
        listener.AddVillageReactionsModeContextStateListener(this);
        listener.AddBaseEditorMenuContextStateListener(this);
    }

    void FadeTo(bool isShown) => Fade.FadeToTarget(isShown ? 1 : 0, BuildingPanel.FadeSeconds);
}
