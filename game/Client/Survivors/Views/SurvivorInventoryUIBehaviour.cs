/*
 * Connects the survivor bar's buttons with the details menu and shows how many survivors are new.
 * Selection events store the matching Core survivor id, which is sent along when the details are
 * opened. The count is first taken from Meta in BeforeInitialize and afterwards follows the
 * indicator events.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.PlayerSetting;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The way into the survivor details, with the count of newcomers.</summary>
public sealed class SurvivorInventoryUIBehaviour
    : UIListenerBaseBehaviour,
        ISelectedAnyStateListener,
        INewSurvivorIndicatorContextStateListener
{
    public BoolViews hasNewSurvivor = new();
    public IntViews newSurvivorCount = new();

    /// <summary>
    /// Empty until a survivor with an active Core entity is selected; the open action is sent with
    /// the empty id as well.
    /// </summary>
    CoreEntityId selectedSurvivorEntityId;

    public void OnOpenSurvivorDetailsClicked() => NewAction().AddOpenSurvivorDetailsAction(selectedSurvivorEntityId);

    public void ShowSurvivorBar() => UI.IsSurvivorBarHidden = false;

    public void HideSurvivorBar() => UI.IsSurvivorBarHidden = true;

    public void IsSelectedChanged(MetaEntityId entityId, bool newValue)
    {
        // The event carries a Meta id while the open action needs a Core id, hence the lookup. A
        // selected entity without an active survivor, such as a weapon, leaves the stored id
        // alone.
        if (!newValue)
            selectedSurvivorEntityId = CoreEntityId.Empty;
        else if (Core.TryGetEntityWithActiveSurvivor(entityId) is { } survivor)
            selectedSurvivorEntityId = survivor.id;
    }

    public void NewSurvivorIndicatorChanged(int newCount) =>
        (hasNewSurvivor.Value, newSurvivorCount.Value) = (true, newCount);

    public void NewSurvivorIndicatorRemoved() => Views.Clear(hasNewSurvivor, newSurvivorCount);

    protected override void BeforeInitialize()
    {
        selectedSurvivorEntityId = CoreEntityId.Empty;
        hasNewSurvivor.Clear();
        newSurvivorCount.Value = Meta.GetGroup(
            MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.NewIndicator)
        ).count;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddSelectedAnyStateListener(this);
        listener.AddNewSurvivorIndicatorContextStateListener(this);
    }
}
