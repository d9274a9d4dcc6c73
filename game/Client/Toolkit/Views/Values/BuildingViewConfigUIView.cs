/*
 * Spreads one building config over the views for its sprites, scales, offsets, animator and
 * effects. It listens for the season while enabled, and a new season runs Show again with the same
 * config. The seasonal pictures fall back to the plain ones, while the season object has no
 * fallback. Single views may be missing and are then skipped. Enabling and disabling go through
 * SafeEnableDisable, which works on this object through ISafeEnableDisableTarget.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class BuildingViewConfigView : ReferenceTypeView<BuildingViewConfig>;

/// <summary>Shows a building's pictures and effects, in the present season's variant where it has one.</summary>
public class BuildingViewConfigUIView : BuildingViewConfigView, ISeasonContextStateListener, ISafeEnableDisableTarget
{
    public AsyncSpriteView? TopSpriteView;
    public AsyncSpriteView? BottomSpriteView;
    public Vector2Views TopSpriteScaleViews = new();
    public Vector2Views BottomSpriteScaleViews = new();
    public Vector2Views UIOffsetTopViews = new();
    public Vector2Views UIOffsetBottomViews = new();
    public Vector2Views ParticleSystemOffsetViews = new();
    public AsyncAnimatorControllerView? AnimatorControllerView;
    public AsyncSceneObjectViewInstantiate? ParticleSystemView;
    public AsyncSceneObjectViewInstantiate? ParticleSystemUIView;
    public AsyncSceneObjectViewInstantiate? SeasonObjectView;

    IListenerHandle? listener;
    /// <summary>
    /// Empty until a season is reported. It keeps its last value while the view is disabled, as
    /// only the two season callbacks write it.
    /// </summary>
    TemplateId season;

    /// <summary>
    /// State for SafeEnableDisable, kept per view. Call that helper and not EnableInternal or
    /// DisableInternal, which know nothing of this state.
    /// </summary>
    bool ISafeEnableDisableTarget.IsPerformingAction { get; set; }
    QueuedAction ISafeEnableDisableTarget.QueuedAction { get; set; }

    /// <summary>
    /// An empty config stands in for null, so that clearing also resets the views below.
    /// </summary>
    public override void Clear() => RawValue = new();

    /// <summary>
    /// Uses the season this view knows at the time of the call, whichever config is passed in. The
    /// season's sprite comes first, then config.TopSprite if there is none.
    /// </summary>
    public IObjectProgressResult? GetSeasonedTopSprite(BuildingViewConfig config) =>
        LoadSprite(InSeason(config.SeasonTopSpriteDictionary) ?? config.TopSprite);

    public IObjectProgressResult? GetSeasonedBottomSprite(BuildingViewConfig config) =>
        LoadSprite(InSeason(config.SeasonBottomSpriteDictionary) ?? config.BottomSprite);

    public void EnableInternal() => ListenerHandles.Take(ref listener).AddSeasonContextStateListener(this);

    public void DisableInternal() => ListenerHandles.Return(ref listener);

    public string ErrorInformations() => $"BuildingViewConfigUIViewSceneObject: {Name}";

    public void SeasonChanged(TemplateId newSeasonTemplateId)
    {
        season = newSeasonTemplateId;
        Show();
    }

    /// <summary>
    /// An empty id makes InSeason give null, so the pictures return to their plain variants.
    /// </summary>
    public void SeasonRemoved() => SeasonChanged(TemplateId.Empty);

    protected override void Show()
    {
        // Without the loader nothing is touched, not even the scales and offsets, so the views
        // keep what they showed.
        if (Singletons.AssetLoaderService is null)
            return;

        var config = RawValue ?? new();
        Alive(AnimatorControllerView)?.Load(config.AnimatorController);
        // The right side of a conditional assignment runs only if the view is there, so no sprite
        // is loaded for a missing one.
        Alive(TopSpriteView)?.RawValue = GetSeasonedTopSprite(config);
        TopSpriteScaleViews.Value = config.TopSpriteScale;
        BottomSpriteScaleViews.Value = config.BottomSpriteScale;
        UIOffsetTopViews.Value = config.UIOffsetTop;
        UIOffsetBottomViews.Value = config.UIOffsetBottom;
        Alive(BottomSpriteView)?.RawValue = GetSeasonedBottomSprite(config);
        Alive(ParticleSystemView)?.Load(config.ParticleSystem);
        Alive(ParticleSystemUIView)?.Load(config.ParticleSystemUI);
        ParticleSystemOffsetViews.Value = config.ParticleOffset;
        // Out of season, or for a building without an object for this season, the empty path
        // replaces the last season's object.
        Alive(SeasonObjectView)?.Load(InSeason(config.SeasonMouldDictionary) ?? AssetPath.Empty);
    }

    protected override void OnEnable() => SafeEnableDisable.SafeEnable(this);

    protected override void OnDisable() => SafeEnableDisable.SafeDisable(this);

    static IObjectProgressResult? LoadSprite(AssetPath path) =>
        Singletons.AssetLoaderService?.GetAssetAsync<Sprite>(path.path);

    /// <summary>
    /// Null means no variant, whether there is no season or no dictionary, and lets the callers
    /// choose their fallback with ??.
    /// </summary>
    AssetPath? InSeason(AssetPathDictionary? bySeason) => season.IsEmpty() ? null : bySeason?.GetObject(season.value);
}

public sealed class BuildingViewConfigSpriteView : BuildingViewConfigUIView;
