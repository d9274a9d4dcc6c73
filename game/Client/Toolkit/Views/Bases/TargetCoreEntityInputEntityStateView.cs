/*
 * Listens to an input entity and hands the Core entity it targets to coreEntityView. Losing the
 * target and unbinding the input both end in CleanUp, which clears that view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Input;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Binds a view to whatever Core entity an input aims at.</summary>
public sealed class TargetCoreEntityInputEntityStateView : InputEntityStateView, ITargetCoreEntityStateListener
{
    public CoreEntityStateView coreEntityView
    {
        // Each read passes the field through Found and stores the result.
        get => field = Found(field);
        set;
    }

    public void TargetCoreEntityChanged(CoreEntityId newCoreEntityId) => coreEntityView.Setup(newCoreEntityId);

    public void TargetCoreEntityRemoved() => CleanUp();

    protected override void InitializeListener(InputEntityId identifier, IListenerHandle listener) =>
        listener.AddTargetCoreEntityStateListener(identifier, this);

    protected override void CleanUp() => coreEntityView.Clear();
}
