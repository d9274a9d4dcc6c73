/*
 * Feeds the profile pop-up with ids instead of finished texts: one meta entity for the player's
 * public info and one UI entity for each of the current, previous and best season runs. Initialize
 * reads the pop-up's entity once and subscribes to it, and each callback stores the id it receives
 * in the matching view. The player's name state comes from a separate context and only drives the
 * flag for claiming a name. The click handlers start actions or open another pop-up.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the profile pop-up tells of a player, and the ways on from there.</summary>
public sealed class PlayerProfileUIBehaviour
    : UIListenerBaseBehaviour,
        IPlayerProfilePublicPlayerInfoStateListener,
        IPlayerProfileCurrentCompetitiveSeasonRunStateListener,
        IPlayerProfilePreviousCompetitiveSeasonRunStateListener,
        IPlayerProfileBestCompetitiveSeasonRunStateListener,
        IPlayerNameContextStateListener
{
    /// <summary>
    /// Holds only the entity's id; views bound to it have to fetch the name, level and other
    /// figures themselves.
    /// </summary>
    public MetaEntityIdViews playerInfoViews = new();

    // These stay empty, because no reply of the server names a city or a country.
    public StringViews cityViews = new();
    public StringViews countryViews = new();
    public UIEntityIdViews currentCompetitiveSeasonRunRunView = new();
    public UIEntityIdViews previousCompetitiveSeasonRunRunView = new();
    public UIEntityIdViews bestCompetitiveSeasonRunRunView = new();

    /// <summary>True once a name is taken, so the button that asks for one shows while it is false.</summary>
    public BoolViews claimDisplayNameAvailable = new();

    /// <summary>
    /// Set in Initialize, so OnCreateClanClick must not run before that.
    /// </summary>
    UIEntityId playerProfileUIEntityId;

    public void ClosePlayerProfile() => NewAction().IsClosePlayerProfileAction = true;

    /// <summary>
    /// The pop-up's entity id goes along with the action, not the id of the player shown.
    /// </summary>
    public void OnCreateClanClick() => NewAction().AddClanCreationAction(playerProfileUIEntityId);

    public void OnNameCick() =>
        Singletons.MenuService.OpenClaimPlayerDisplayName(ActionEntityId.Empty, true, asGlobalPopup: true);

    public void PlayerProfilePublicPlayerInfoChanged(MetaEntityId newEntityId) => playerInfoViews.Value = newEntityId;

    /// <summary>
    /// Deliberately keeps no state in step: the last id remains in playerInfoViews until a new one
    /// arrives or CleanUp runs. The removal handlers of the season runs behave alike.
    /// </summary>
    public void PlayerProfilePublicPlayerInfoRemoved() { }

    public void PlayerProfileCurrentCompetitiveSeasonRunChanged(UIEntityId newEntityId) =>
        currentCompetitiveSeasonRunRunView.Value = newEntityId;

    public void PlayerProfileCurrentCompetitiveSeasonRunRemoved() { }

    public void PlayerProfilePreviousCompetitiveSeasonRunChanged(UIEntityId newEntityId) =>
        previousCompetitiveSeasonRunRunView.Value = newEntityId;

    public void PlayerProfilePreviousCompetitiveSeasonRunRemoved() { }

    public void PlayerProfileBestCompetitiveSeasonRunChanged(UIEntityId newEntityId) =>
        bestCompetitiveSeasonRunRunView.Value = newEntityId;

    public void PlayerProfileBestCompetitiveSeasonRunRemoved() { }

    /// <summary>
    /// The names themselves are not needed here; the flag is passed on as it is, so true means
    /// already claimed.
    /// </summary>
    public void PlayerNameChanged(string newUserName, string newDisplayName, bool newClaimedDisplayName) =>
        claimDisplayNameAvailable.Value = newClaimedDisplayName;

    /// <summary>
    /// Clears at once, unlike the empty removal handlers above, so the flag does not outlast the
    /// name it describes.
    /// </summary>
    public void PlayerNameRemoved() => claimDisplayNameAvailable.Clear();

    public override void CleanUp() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener)
    {
        // Has to come first, because the subscriptions to the pop-up below use this id. The !
        // relies on the pop-up's entity existing before this behaviour is initialized.
        playerProfileUIEntityId = UI.Player_Profile_PopUpEntity!.id;
        listener.AddPlayerProfilePublicPlayerInfoStateListener(playerProfileUIEntityId, this);
        listener.AddPlayerProfileCurrentCompetitiveSeasonRunStateListener(playerProfileUIEntityId, this);
        listener.AddPlayerProfilePreviousCompetitiveSeasonRunStateListener(playerProfileUIEntityId, this);
        listener.AddPlayerProfileBestCompetitiveSeasonRunStateListener(playerProfileUIEntityId, this);
        // Takes no id, so the flag follows the name context whichever profile is open.
        listener.AddPlayerNameContextStateListener(this);
    }
}
