/*
 * Collects a player's name, level, portrait, trophies and VIP state into views that a panel can
 * bind to. InitializeListener subscribes to the player's entity for the figures and to the loaded
 * player context for the question of whether he is the one who plays. Each callback writes its own
 * views, and CleanUp empties them together.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A small panel with a player's public figures.</summary>
public abstract class PlayerPanelView
    : PlayerStateView,
        IPublicPlayerInfoStateListener,
        IVipPlayerStateListener,
        ILoadedPlayerContextStateListener
{
    public StringViews displayName = new();
    public IntViews level = new();

    /// <summary>Whether the panel shows the one who plays.</summary>
    public BoolViews loadedPlayerViews = new();
    public StringViews playerPortraitViews = new();
    public FloatViews trophiesViews = new();
    public BoolViews isVipViews = new();

    /// <summary>
    /// The VIP state is not taken from newIsVip here but from IsVipPlayerChanged, so isVipViews has
    /// a single writer besides the clearing.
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
    )
    {
        // A null or empty name would leave a blank label, so "unknown" stands in for it.
        displayName.Value = string.IsNullOrEmpty(newDisplayName) ? "unknown" : newDisplayName;
        (level.Value, trophiesViews.Value) = (newLevel, newTrophies);
        playerPortraitViews.Value = newPortraitTemplateId.value;
    }

    public void PublicPlayerInfoRemoved() => Views.Clear(displayName, level, playerPortraitViews);

    public void IsVipPlayerChanged(bool newValue) => isVipViews.Value = newValue;

    /// <summary>
    /// The &amp;&amp; reads LoadedPlayerEntity only when newValue is true, and the ! relies on that
    /// entity existing then. RawValue is compared with its id, so another player's panel gets
    /// false.
    /// </summary>
    public void IsLoadedPlayerChanged(bool newValue) =>
        loadedPlayerViews.Value = newValue && Meta.LoadedPlayerEntity!.id == RawValue;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddPublicPlayerInfoStateListener(identifier, this);
        listener.AddVipPlayerStateListener(identifier, this);
        // Takes no identifier, because it follows the context and not this player's entity.
        listener.AddLoadedPlayerContextStateListener(this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}

/// <summary>
/// Inherits the whole panel unchanged; a concrete type is needed because PlayerPanelView is
/// abstract.
/// </summary>
public sealed class ClanPlayerView : PlayerPanelView;

public sealed class MapPlayerView : PlayerPanelView;
