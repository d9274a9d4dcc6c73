/*
 * Fills the views about a visited village's owner from two sources, the stranger's player info and
 * the date. Initialize subscribes to both, and each Removed callback clears just the views that
 * its own Changed callback writes, so losing one source leaves the values of the other in place.
 * The second class holds no state and turns the village reactions mode on or off through actions.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells whose village the player visits.</summary>
public sealed class StrangerPlayerInfoOnVisitUI
    : UIListenerBaseBehaviour,
        IStrangerPlayerInfoOnVisitContextStateListener,
        IDateContextStateListener
{
    public StringViews strangerPlayerDisplayNameViews = new();
    public IntViews strangerPlayerLevelViews = new();
    public StringViews strangerPlayerPortraitViews = new();
    public FloatViews strangerPlayerTrophiesViews = new();
    public IntViews strangerPlayerDayViews = new();
    public BoolViews isVipViews = new();

    public void StrangerPlayerInfoOnVisitChanged(
        string newDisplayName,
        int newLevel,
        TemplateId newPortraitTemplateId,
        float newTrophies,
        bool newIsVip
    )
    {
        (strangerPlayerDisplayNameViews.Value, strangerPlayerLevelViews.Value) = (newDisplayName, newLevel);
        // The view holds a string, so it receives the raw value of the template id and not a
        // picture.
        strangerPlayerPortraitViews.Value = newPortraitTemplateId.value;
        (strangerPlayerTrophiesViews.Value, isVipViews.Value) = (newTrophies, newIsVip);
    }

    /// <summary>
    /// The day is absent from this list because DateRemoved clears it. A view newly filled in
    /// StrangerPlayerInfoOnVisitChanged has to be added here by hand.
    /// </summary>
    public void StrangerPlayerInfoOnVisitRemoved() =>
        Views.Clear(
            strangerPlayerDisplayNameViews,
            strangerPlayerLevelViews,
            strangerPlayerPortraitViews,
            strangerPlayerTrophiesViews,
            isVipViews
        );

    public void DateChanged(int newDay) => strangerPlayerDayViews.Value = newDay;

    public void DateRemoved() => strangerPlayerDayViews.Clear();

    /// <summary>
    /// Clearing belongs here and not after the subscriptions in Initialize, where it could wipe a
    /// value that a listener has already delivered.
    /// </summary>
    protected override void BeforeInitialize() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddStrangerPlayerInfoOnVisitContextStateListener(this);
        listener.AddDateContextStateListener(this);
    }
}

/// <summary>Switches the display of visitors' emojis on and off.</summary>
public sealed class VillageReactionsUIBehaviour : DioramaBehaviour
{
    public void OpenVillageReactionsView() => NewAction().AddSetVillageReactionsModeAction(true);

    public void CloseVillageReactionsView() => NewAction().AddSetVillageReactionsModeAction(false);
}
