/*
 * Holds the looks of one building as plain public data, with optional season dictionaries;
 * BuildingViewConfigPair copies its public fields by reflection, so a property added here would
 * not be copied.
 */
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

[SceneData]
public class BuildingViewConfig
{
    public AssetPath TopSprite;
    public AssetPath BottomSprite;
    public Vector2 UIOffsetTop;
    public Vector2 UIOffsetBottom;
    /// <summary>
    /// Starts at one because a default vector is zero, which would scale the sprite to nothing.
    /// </summary>
    public Vector2 TopSpriteScale = Vector2.One;
    public Vector2 BottomSpriteScale = Vector2.One;
    public AssetPath AnimatorController;
    public AssetPath ParticleSystem;
    public Vector2 ParticleOffset;
    public AssetPath ParticleSystemUI;

    // The pictures by the season's template id.
    public SpriteDictionary? SeasonTopSpriteDictionary;
    public SpriteDictionary? SeasonBottomSpriteDictionary;
    public MouldDictionary? SeasonMouldDictionary;
}
