/*
 * Feeds profile, portrait and level displays for the loaded player, and panels for any given
 * player. The first three classes wait for IsLoadedPlayerChanged, then subscribe to one state of
 * Meta.LoadedPlayerEntity, and drop that subscription when the flag turns false. PlayerPanelView
 * works the other way round: it gets an entity id, listens to that entity at once, and uses the
 * loaded-player flag to tell whether the two are the same player.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows whoever plays, with the way to his profile.</summary>
public sealed class LoadedPlayerUIBehaviour
    : UIListenerBaseBehaviour,
        ILoadedPlayerContextStateListener,
        IPlayerIdStateListener
{
    public PlayerStateViews PlayerViews = new();
    public BoolViews hasPlayerViews = new();

    PlayerId playerId;

    public void ShowPlayerProfile() => PlayerLinks.ShowProfile(playerId);

    public void IsLoadedPlayerChanged(bool newValue)
    {
        // The id goes into PlayerViews first because the subscription below reads it back from
        // there; without a loaded player the views get MetaEntityId.Empty.
        PlayerViews.Value = newValue ? Meta.LoadedPlayerEntity!.id : MetaEntityId.Empty;
        if (newValue)
            listener?.ReplacePlayerIdStateListener(PlayerViews.Value, this);
        else
            listener?.TryRemovePlayerIdStateListener();
    }

    public void PlayerIdChanged(PlayerId newValue) => (playerId, hasPlayerViews.Value) = (newValue, true);

    public void PlayerIdRemoved() => (playerId, hasPlayerViews.Value) = (PlayerId.Empty, false);

    public override void CleanUp()
    {
        Views.ClearAllOf(this);
        // An ordinary field rather than a view, so it needs its own reset; otherwise
        // ShowPlayerProfile would still use the former player's id.
        playerId = PlayerId.Empty;
    }

    protected override void Initialize(IListenerHandle listener) => listener.AddLoadedPlayerContextStateListener(this);
}

public sealed class LoadedPlayerPortraitUI
    : UIListenerBaseBehaviour,
        ILoadedPlayerContextStateListener,
        IPortraitStateListener
{
    public StringViews playerPortraitViews = new();

    public void IsLoadedPlayerChanged(bool newValue)
    {
        if (newValue)
            listener?.ReplacePortraitStateListener(Meta.LoadedPlayerEntity!.id, this);
        else
            listener?.TryRemovePortraitStateListener();
    }

    public void PortraitChanged(PortraitConfig newValue) => playerPortraitViews.Value = newValue.selected.value;

    /// <summary>
    /// Leaves the last portrait in place until PortraitChanged replaces it or BeforeInitialize
    /// clears it.
    /// </summary>
    public void PortraitRemoved() { }

    protected override void BeforeInitialize() => playerPortraitViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddLoadedPlayerContextStateListener(this);
}

public sealed class RankMenuUI : UIListenerBaseBehaviour, ILoadedPlayerContextStateListener, ILevelStateListener
{
    /// <summary>
    /// Several displays of the same number, which Show sets together; 0 stands for no known level.
    /// </summary>
    public List<IntViews> playerLevelViews = [];

    public void IsLoadedPlayerChanged(bool newValue)
    {
        if (newValue)
        {
            listener?.ReplaceLevelStateListener(Meta.LoadedPlayerEntity!.id, this);
            return;
        }
        listener?.TryRemoveLevelStateListener();
        // Shows 0 directly, so the reset does not depend on the dropped subscription reporting a
        // removal.
        LevelRemoved();
    }

    public void LevelChanged(int newValue) => Show(newValue);

    public void LevelRemoved() => Show(0);

    protected override void BeforeInitialize() => playerLevelViews.ForEach(views => views.Clear());

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceLoadedPlayerContextStateListener(this);

    void Show(int level) => playerLevelViews.ForEach(views => views.Value = level);
}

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
    /// <summary>
    /// Filled by IsVipPlayerChanged; the newIsVip that comes with the public info is not used for
    /// it.
    /// </summary>
    public BoolViews isVipViews = new();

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
        // A null or empty name is shown as "unknown", while a name made of spaces passes
        // unchanged.
        displayName.Value = string.IsNullOrEmpty(newDisplayName) ? "unknown" : newDisplayName;
        (level.Value, trophiesViews.Value) = (newLevel, newTrophies);
        playerPortraitViews.Value = newPortraitTemplateId.value;
    }

    public void PublicPlayerInfoRemoved() => Views.Clear(displayName, level, playerPortraitViews);

    public void IsVipPlayerChanged(bool newValue) => isVipViews.Value = newValue;

    /// <summary>
    /// The flag is tested first, so LoadedPlayerEntity is not read while no player is loaded. With
    /// player A loaded, a panel bound to A shows true and one bound to B shows false.
    /// </summary>
    public void IsLoadedPlayerChanged(bool newValue) =>
        loadedPlayerViews.Value = newValue && Meta.LoadedPlayerEntity!.id == RawValue;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddPublicPlayerInfoStateListener(identifier, this);
        listener.AddVipPlayerStateListener(identifier, this);
        // Takes no identifier, unlike the two above, because the loaded player belongs to the
        // whole context and not to the entity shown.
        listener.AddLoadedPlayerContextStateListener(this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}

public sealed class ClanPlayerView : PlayerPanelView;

public sealed class MapPlayerView : PlayerPanelView;
