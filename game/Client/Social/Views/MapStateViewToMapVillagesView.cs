/*
 * Passes the id of the map entity on to a villages view and takes it back on clean-up. The base
 * class does the work through the Villages property, and the two subclasses differ in the type of
 * the field that they return there. A field left null turns both steps into no-ops.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells the view of a map's villages which map it shows.</summary>
public abstract class MapStateViewToVillagesBase : MapStateView
{
    protected abstract MapVillagesViewBase? Villages { get; }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        Villages?.MapEntityId = identifier;

    /// <summary>
    /// The villages view goes through Alive first, and if that gives null the reset is skipped.
    /// </summary>
    protected override void CleanUp() => Alive(Villages)?.MapEntityId = MetaEntityId.Empty;
}

public sealed class MapStateViewToMapVillagesView : MapStateViewToVillagesBase
{
    public MapVillagesUIBehaviour? mapVillagesUiBehaviour;

    protected override MapVillagesViewBase? Villages => mapVillagesUiBehaviour;
}

public sealed class MapStateViewToMapVillagesForUIView : MapStateViewToVillagesBase
{
    public MapVillagesUIBehaviourForUI? mapVillagesUiBehaviourForUI;

    protected override MapVillagesViewBase? Villages => mapVillagesUiBehaviourForUI;
}
