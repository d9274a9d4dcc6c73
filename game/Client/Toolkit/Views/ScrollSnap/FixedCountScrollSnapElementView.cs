/*
 * Binds a reference view and an index view to the same UI entity through one listener handle, and
 * clears both when it is cleaned up.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FixedCountScrollSnapElementView : UIEntityStateView
{
    public ReferenceComponentViewClass Reference = new();
    public IndexComponentViewClass Index = new();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        Reference.SetupListener(identifier, listener);
        Index.SetupListener(identifier, listener);
    }

    protected override void CleanUp()
    {
        Reference.Clear();
        Index.Clear();
    }
}
