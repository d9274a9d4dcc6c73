/*
 * Sets its two views at initialization by comparing the application's identifier with the known
 * editions.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows what only one edition has.</summary>
public sealed class DunmarrowProductView : UIListenerBaseBehaviour
{
    public BoolViews IsDunmarrow = new();
    public BoolViews IsTidegrove = new();

    public override void CleanUp() => Views.Clear(IsDunmarrow, IsTidegrove);

    protected override void Initialize(IListenerHandle listener)
    {
        var identifier = EngineApplication.Identifier;
        // Any other identifier throws before either view is set, so a new edition has to be added
        // here too.
        if (identifier is not (Edition.Dunmarrow or Edition.Tidegrove))
            throw new ArgumentException($"Can't recognize application identifier: {identifier}");

        (IsDunmarrow.Value, IsTidegrove.Value) = (identifier == Edition.Dunmarrow, identifier == Edition.Tidegrove);
    }
}
