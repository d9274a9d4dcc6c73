/*
 * Tells whether at least one sub-village is selected. A change of any selection flag makes it
 * count the group of selected sub-villages again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class IsASubVillageSelectedView : UIListenerBaseBehaviour, ISelectedAnyStateListener
{
    /// <summary>
    /// SubVillageView counts the same group before it moves the camera back.
    /// </summary>
    public static readonly IMatcher<MetaEntity> SelectedVillages = MetaMatcher.AllOf(
        MetaMatcher.SubVillage,
        MetaMatcher.Selected
    );

    public BoolViews IsASubVillageSelectedViews = new();

    /// <summary>
    /// The new value concerns one entity only, so the group decides.
    /// </summary>
    public void IsSelectedChanged(MetaEntityId entityId, bool newValue) =>
        IsASubVillageSelectedViews.Value = Meta.GetGroup(SelectedVillages).count > 0;

    public override void CleanUp() => IsASubVillageSelectedViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.ReplaceSelectedAnyStateListener(this);
}
