using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether the village on the screen is an outpost of the player.</summary>
public sealed class IsInSubVillageView : UIListenerBaseBehaviour, ISubVillageContextStateListener
{
    public BoolViews IsInSubVillageViews = new();

    public void IsSubVillageChanged(bool newValue) => IsInSubVillageViews.Value = newValue;

    public override void CleanUp() => IsInSubVillageViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceSubVillageContextStateListener(this);
}
