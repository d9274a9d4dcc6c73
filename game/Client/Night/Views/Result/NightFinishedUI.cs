using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>After a win: whether loot still lies on the field, and the button that picks it all up.</summary>
public sealed class NightFinishedUI : UIListenerBaseBehaviour, IUncollectedLootDropCountContextStateListener
{
    public BoolViews IsClickedPending = new();
    public BoolViews HasUncollectedLoot = new();

    public void OnClick()
    {
        if (IsClickedPending.Value)
            return;
        IsClickedPending.Value = true;
        NewAction().IsCollectAllLootDropAction = true;
    }

    public void UncollectedLootDropCountChanged(int newValue)
    {
        HasUncollectedLoot.Value = newValue > 0;

        // Loot of the last enemy may fall after the click, so the button can be pressed again.
        IsClickedPending.Value = false;
    }

    public void UncollectedLootDropCountRemoved() { }

    public override void CleanUp() => Views.Clear(IsClickedPending, HasUncollectedLoot);

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddUncollectedLootDropCountContextStateListener(this);
}
