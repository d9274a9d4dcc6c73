/*
 * Runs the panel of a village visitor: like and unlike buttons, the number of likes, the reaction
 * flag and the way home. The player id and the village id arrive through separate callbacks and
 * are kept in fields, so that each arrival can refresh the buttons with both. VillageChanged also
 * attaches two further listeners, one on the village's entity for the player's like and one on the
 * owner's entity for the like total. The smaller classes below report whether the village is a
 * stranger's and share the trip home.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a visitor can do in a village: like it, leave an emoji, and go home.</summary>
public sealed class VillageReactionUIBehaviour
    : UIListenerBaseBehaviour,
        IPlayerIdContextStateListener,
        IVillageContextStateListener,
        IVillageReactionCurrentlyDisplayedContextStateListener,
        ILoadedPlayerLikedVillageStateListener,
        IPublicPlayerInfoStateListener
{
    public IntViews amountOfLikes = new();
    public LikeVillageButton likeVillageButton = new();
    public UnLikeVillageButton unLikeVillageButton = new();
    public BoolViews isVillageReactionCurrentlyDisplayed = new();

    /// <summary>
    /// Empty stands for not known. PlayerIdChanged and VillageChanged each write one of the two
    /// ids, so for a while one can be set while the other is still Empty.
    /// </summary>
    PlayerId loadedPlayerId;
    VillageId currentVillageId;

    public void LikeVillageClicked() => likeVillageButton.LikeVillage();

    public void UnLikeVillageClicked() => unLikeVillageButton.UnLikeVillage();

    public void ReactToVillageClicked() => NewAction().IsOpenVillageReactionAction = true;

    public void VisitHomeVillage() => HomeLink.Follow();

    public void PlayerIdChanged(PlayerId newValue)
    {
        loadedPlayerId = newValue;
        RefreshButtons();
    }

    /// <summary>
    /// Goes through PlayerIdChanged so that the buttons are refreshed with the empty id too.
    /// </summary>
    public void PlayerIdRemoved() => PlayerIdChanged(PlayerId.Empty);

    public void VillageChanged(VillageId newVillageId, PlayerId newOwnerPlayerId)
    {
        currentVillageId = newVillageId;
        // The listeners attach to Meta entities and not to the ids passed in. Village and owner
        // are looked up apart from each other, so one can be found while the other is missing.
        if (Meta.TryGetEntityWithVillageId(newVillageId) is { } village)
            listener?.ReplaceLoadedPlayerLikedVillageStateListener(village.id, this);
        if (Meta.TryGetEntityWithPlayerId(newOwnerPlayerId) is { } owner)
            listener?.ReplacePublicPlayerInfoStateListener(owner.id, this);
        RefreshButtons();
    }

    public void VillageRemoved()
    {
        currentVillageId = VillageId.Empty;
        listener?.TryRemoveLoadedPlayerLikedVillageStateListener();
        listener?.TryRemovePublicPlayerInfoStateListener();
        listener?.TryRemoveVillageReactionCurrentlyDisplayedContextStateListener();
        isVillageReactionCurrentlyDisplayed.Clear();
    }

    public void IsVillageReactionCurrentlyDisplayedChanged(bool newValue) =>
        isVillageReactionCurrentlyDisplayed.Value = newValue;

    /// <summary>
    /// The new value is not passed on, since Refresh takes just the two ids. The callback serves as
    /// the signal that the buttons must look again.
    /// </summary>
    public void IsLoadedPlayerLikedVillageChanged(bool newValue) => RefreshButtons();

    /// <summary>
    /// The signature is set by the interface, and of all these values just the total of likes is
    /// used here. The entity listened to is the village owner's, not the visitor's.
    /// </summary>
    public void PublicPlayerInfoChanged(
        int newLevel,
        string newDisplayName,
        TemplateId newPortraitTemplateId,
        float newTrophies,
        int newLongestStreak,
        bool newIsOnline,
        int newLastActiveUtcSeconds,
        bool newIsVip,
        string newDisplayNameRichText,
        TrophiesDetailsConfig newTrophiesDetails,
        ClanProjectContributionDetails newClanProjectContributionDetails,
        int newTotalAmountOfVillageLikes,
        int newTotalAmountOfVillageReactions
    ) => amountOfLikes.Value = newTotalAmountOfVillageLikes;

    public void PublicPlayerInfoRemoved() => amountOfLikes.Clear();

    /// <summary>
    /// Resets the ids along with the views, so that the first callback does not pair its new id
    /// with one from an earlier use. If the player id comes first, the buttons are refreshed with
    /// that player and VillageId.Empty.
    /// </summary>
    protected override void BeforeInitialize()
    {
        Views.ClearAllOf(this);
        (loadedPlayerId, currentVillageId) = (PlayerId.Empty, VillageId.Empty);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.ReplacePlayerIdContextStateListener(this);
        listener.ReplaceVillageContextStateListener(this);
        listener.ReplaceVillageReactionCurrentlyDisplayedContextStateListener(this);
    }

    /// <summary>
    /// Gives both buttons the same pair of ids, so that they refer to the same village and player.
    /// Either id may be Empty.
    /// </summary>
    void RefreshButtons()
    {
        likeVillageButton.Refresh(currentVillageId, loadedPlayerId);
        unLikeVillageButton.Refresh(currentVillageId, loadedPlayerId);
    }
}

/// <summary>
/// Not sealed, because VisitVillageUIBehaviour inherits the flag and its subscription and adds just
/// the way home.
/// </summary>
public class LoadedVillageInfoUIBehaviour : UIListenerBaseBehaviour, IStrangerVillageContextStateListener
{
    public BoolViews strangerVillageViews = new();

    public void IsStrangerVillageChanged(bool newValue) => strangerVillageViews.Value = newValue;

    protected override void BeforeInitialize() => strangerVillageViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddStrangerVillageContextStateListener(this);
}

public sealed class VisitVillageUIBehaviour : LoadedVillageInfoUIBehaviour
{
    public void VisitHomeVillage() => HomeLink.Follow();
}

/// <summary>
/// Used by both classes that offer the way home, so that they open the same transition screen in
/// the same way.
/// </summary>
static class HomeLink
{
    public static void Follow() =>
        Singletons.MenuService.OpenTransitionScreen(new TransitionScreenReturnHomeJob(), asGlobalPopup: true);
}
