/*
 * Publishes the level of the main target entity. Old levels are cleared before initialization, and
 * if there is no such entity, nothing is subscribed and the level stays empty.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MainBuildingLevelUI : UIListenerBaseBehaviour, ILevelStateListener
{
    public IntViews levelViews = new();

    public void LevelChanged(int newValue) => levelViews.Value = newValue;

    public void LevelRemoved() => levelViews.Clear();

    protected override void BeforeInitialize() => levelViews.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        if (Core.MainTargetEntity is { } mainBuilding)
            listener.AddLevelStateListener(mainBuilding.id, this);
    }
}
