/*
 * Rotates advertisements on surfaces that share one material. Configure checks the setup, claims
 * the material, fills its texture slots and configures the ads; Release undoes this. In between,
 * OnUpdate steps one AdProgress per ad: Show times the interval, then Move runs the blend to the
 * next texture and writes its position into _transitionInfos, which ShowTransitions passes to the
 * ads. Without the transition shader there are no AdProgress objects, and the first texture stays
 * on show. A dictionary on the engine host records which group holds which material.
 */
namespace Parley;

/// <summary>
/// Puts the advertisements of one texture on the surfaces it lists, and lets those of each surface take turns.
/// </summary>
public class ParleyInGameAdGroup : DioramaBehaviour
{
    /// <summary>
    /// The length of _transitionInfos, so surfaces 0 to 63 can have transition values.
    /// </summary>
    public const int MaxAdCount = 64;

    /// <summary>
    /// The position in this array is the turn: the texture at index 2 of TexturesWithAssets goes to
    /// "_Tex2".
    /// </summary>
    static readonly PropertyId[] TextureIds = ["_MainTex", "_Tex1", "_Tex2", "_Tex3"];

    /// <summary>The id of the texture on the publisher's site.</summary>
    public string TextureId = "";

    /// <summary>
    /// The material of the surfaces. Each group needs one of its own, with the shader
    /// <see cref="ParleyTextureTransitionUtils.TextureTransitionShaderName"/>.
    /// </summary>
    public Material? Material;
    public List<ParleyInGameAd> Ads = [];

    /// <summary>
    /// Whether the group shows its textures as soon as it starts. Turn it off if they come later; then whoever makes
    /// them calls <see cref="Configure"/>.
    /// </summary>
    public bool ConfigureOnStart = true;

    [SceneField]
    float _transitionDuration = 2;

    [SceneField]
    Curve? _transitionCurve = new(new(0, 0), new(1, 1, Ease.InOutQuad));

    /// <summary>
    /// Indexed by surface, not by position in Ads. X is the texture index plus the progress of the
    /// blend, Y the number of textures that take turns.
    /// </summary>
    readonly Vector4[] _transitionInfos = new Vector4[MaxAdCount];
    bool _transitionsEnabled;
    /// <summary>
    /// What the material showed before the group first configured it. Release puts these back.
    /// </summary>
    Texture?[]? _defaultTextures;
    ParleyInGameAdTextures? _adTextures;
    /// <summary>
    /// Null while the group is released or the shader can't blend, which makes OnUpdate return at
    /// once.
    /// </summary>
    List<AdProgress>? _adProgresses;

    enum AdProgressState
    {
        /// <summary>One advertisement is on show.</summary>
        Interval,

        /// <summary>The next one is coming.</summary>
        Transition,
    }

    static Dictionary<Material, ParleyInGameAdGroup> MaterialUsers => EngineHost.Current.Service<Slot>().MaterialUsers;

    /// <summary>Null if the list is missing or has no such item.</summary>
    public static T? TryGetItem<T>(IReadOnlyList<T>? items, int itemIndex) =>
        itemIndex >= 0 && itemIndex < items?.Count ? items[itemIndex] : default;

    /// <summary>Shows the newest textures of its id.</summary>
    public void Configure()
    {
        var textures = ParleyInGameAds.GetExistingInGameAdTextures(TextureId);
        // No problem means that the textures and Material aren't null, which the two
        // null-forgiving operators below rely on. A problem leaves an earlier configuration as it
        // was.
        if (FindProblem(textures) is { } problem)
        {
            Log.Warning(problem);
            return;
        }

        _adTextures = textures!;
        var material = Material!;
        _transitionsEnabled = ParleyTextureTransitionUtils.IsUsingTextureTransitionShader(material);
        if (!_transitionsEnabled)
            Log.Info(
                $"{Name} not using {ParleyTextureTransitionUtils.TextureTransitionShaderName} shader. Neither transitions nor overlays will work."
            );
        MaterialUsers[material] = this;
        // Has to come before the SetTexture calls, and keeps its first value: on a second
        // Configure the material already holds advertisements, which would otherwise be saved as
        // the defaults.
        _defaultTextures ??= [.. TextureIds.Select(id => material.GetTexture(id))];

        var slots = _adTextures.TexturesWithAssets ?? [];
        // With the shader and six textures this sets four; without the shader, just the first.
        for (var turn = 0; turn < Math.Min(_transitionsEnabled ? TextureIds.Length : 1, slots.Count); turn++)
            material.SetTexture(TextureIds[turn], slots[turn].Texture);
        var ads = Ads.Select(Alive).OfType<ParleyInGameAd>().ToList();
        foreach (var ad in ads)
            ad.Configure(_adTextures, material);
        // New objects start each surface again at its first texture with the timer at zero.
        _adProgresses = _transitionsEnabled ? [.. ads.Select(ad => new AdProgress(ad))] : null;

        var surfaces = _adTextures.TextureInfo.surfaces ?? [];
        for (var i = 0; i < Math.Min(surfaces.Count, MaxAdCount); i++)
        {
            // The smallest of the three limits counts: 4 shader slots, 3 textures and 2 assets
            // give 2 turns. A surface without assets gets 1.
            var turns = Math.Min(TextureIds.Length, Math.Min(slots.Count, surfaces[i].assets.Count));
            _transitionInfos[i] = new(0, surfaces[i].assets.Count > 0 ? turns : 1, 0, 0);
        }
        ShowTransitions();
    }

    public void Release()
    {
        (_adTextures, _adProgresses, _transitionsEnabled) = (null, null, false);
        foreach (var ad in Ads)
            Alive(ad)?.Release();
        // A group that never got the material, or has already released it, must not wipe the
        // textures of the one that holds it now.
        if (Material is null || MaterialUsers.GetValueOrDefault(Material) != this)
            return;

        MaterialUsers.Remove(Material);
        for (var i = 0; i < TextureIds.Length; i++)
            Material.SetTexture(TextureIds[i], _defaultTextures?[i]);
    }

    protected override void OnStart()
    {
        if (ConfigureOnStart)
            Configure();
    }

    protected override void OnUpdate()
    {
        if (_adProgresses is null || _adTextures?.TextureInfo.surfaces is null)
            return;

        foreach (var progress in _adProgresses)
            Update(progress, _adTextures);
        ShowTransitions();
    }

    protected override void OnDestroy() => Release();

    string? FindProblem(ParleyInGameAdTextures? textures)
    {
        // The order matters: Material has to be known not to be null before it serves as a
        // dictionary key, since a null key throws.
        if (Ads is null or { Count: 0 })
            return $"{Name} has 0 ads. Have you forgotten to fill in the Ads list?";
        if (Material is null)
            return $"{Name} has no Material set. Impressions for the ads will not work.";
        // The group itself may be the user, so it can configure again without a Release.
        if (Alive(MaterialUsers.GetValueOrDefault(Material)) is { } user && user != this)
            return $"Material {Material.Name} is already in use by another ParleyInGameAdGroup. Impressions for the ads will not work. Make sure to use a separate Material for each ParleyInGameAdGroup.";
        return textures is null
            ? $"{Name} could not find in-game ad textures with ID {TextureId}. Impressions for the ads will not work. Have you created the textures using ParleyInGameAds.CreateInGameAdTexturesAsync? If you will create the textures later, set ConfigureOnStart to false and call Configure manually after the textures have been created."
            : null;
    }

    void Update(AdProgress progress, ParleyInGameAdTextures textures)
    {
        if (progress.Ad.IsDestroyed)
        {
            Log.Warning("Missing ad.");
            return;
        }
        // A surface index outside the list gives null here and the ad is left alone for this
        // frame.
        if (
            TryGetItem(textures.TextureInfo.surfaces, progress.Ad.SurfaceIndex)?.assets is not { } assets
            || textures.TexturesWithAssets is not { } slots
        )
            return;

        if (progress.State == AdProgressState.Interval)
            Show(progress, assets, Math.Min(assets.Count, slots.Count));
        else
            Move(progress, assets, slots);
    }

    static void Show(AdProgress progress, List<ParleyInGameAdAssetData> assets, int textureCount)
    {
        // Counts the shown asset's time. At displayDurationSeconds the timer starts again from
        // zero, either for a transition or, with a single texture or transitions turned off, for
        // another interval of the same asset.
        if (TryGetItem(assets, progress.TextureIndex) is not { } shown)
        {
            Log.Warning($"Missing asset {progress.TextureIndex}.");
            return;
        }

        progress.Timer += Time.Delta;
        if (progress.Timer < shown.displayDurationSeconds)
            return;
        progress.Timer = 0;
        if (textureCount <= 1 || !progress.Ad.TransitionsEnabled)
            return;
        progress.State = AdProgressState.Transition;
        // While two advertisements blend, the tracker has no active asset. Move names the next one
        // when the blend ends.
        progress.Ad.ImpressionTracker.UpdateActiveAdAsset(null);
    }

    void Move(AdProgress progress, List<ParleyInGameAdAssetData> assets, List<ParleyInGameAdTextureWithAssets> slots)
    {
        progress.Timer += Time.Delta;
        if (progress.Timer >= _transitionDuration)
        {
            progress.Timer = 0;
            progress.State = AdProgressState.Interval;
            // With 3 textures the index runs 0, 1, 2, 0. Show starts a transition only if this
            // minimum is above 1, so the divisor isn't zero as long as the lists keep their items.
            progress.TextureIndex = (progress.TextureIndex + 1) % Math.Min(assets.Count, slots.Count);
            var next = TryGetItem(assets, progress.TextureIndex);
            // If transitions were turned off meanwhile, or the texture doesn't contain the asset,
            // the tracker and the click handler get null, so neither an impression nor a click
            // goes to an advertisement that isn't there.
            if (!progress.Ad.TransitionsEnabled || !slots[progress.TextureIndex].IsAssetInTexture(next))
                next = null;
            progress.Ad.ImpressionTracker.UpdateActiveAdAsset(next);
            progress.Ad.ClickHandler.ActiveAdAsset = next;
        }

        var surface = progress.Ad.SurfaceIndex;
        // Checked only now, so that timers and active assets go on for such a surface too; it just
        // gets no transition values.
        if (surface >= MaxAdCount)
        {
            Log.Warning($"Surface {surface} is out of range for transition infos.");
            return;
        }
        // At texture 1, with 0.5 of 2 seconds gone, this is 0.25, and X becomes 1.25 if there is
        // no curve. When a blend has just ended the timer is zero, so X is the new index itself.
        var way = Math.Clamp(progress.Timer / _transitionDuration, 0, 1);
        // A curve may overshoot. The clamp keeps X between this index and the next.
        way = Math.Clamp(_transitionCurve?.Evaluate(way) ?? way, 0, 1);
        _transitionInfos[surface].X = progress.TextureIndex + way;
    }

    void ShowTransitions()
    {
        foreach (var ad in Ads)
        {
            // The pattern also drops null entries in the list.
            if (ad is { IsDestroyed: false, SurfaceIndex: < MaxAdCount })
                ad.ShowTransition(_transitionInfos[ad.SurfaceIndex]);
        }
    }

    /// <summary>
    /// The default values are the starting state: first texture, no time passed, and Interval,
    /// which therefore has to stay the first member of its enum. Timer serves both states and is
    /// set to zero at each change.
    /// </summary>
    sealed class AdProgress(ParleyInGameAd ad)
    {
        public ParleyInGameAd Ad => ad;
        public int TextureIndex { get; set; }
        public float Timer { get; set; }
        public AdProgressState State { get; set; }
    }

    sealed class Slot
    {
        public Dictionary<Material, ParleyInGameAdGroup> MaterialUsers { get; } = [];
    }
}
