// The page is the fog's map, and the colour that of full fog.
uniform vec4 _OutsideFogStrength;
// Stretched over the map, if TEXTUREFOG is on.
uniform sampler2D _FogColorTex;
uniform vec4 TEXTUREFOG;

vec4 shade()
{
    vec4 fog = color * (uv == clamp(uv, 0.0, 1.0) ? texture(page, uv).r : _OutsideFogStrength.x);
    return TEXTUREFOG.x > 0.5 ? fog * textureLod(_FogColorTex, vec2(uv.x, 1.0 - uv.y), 0.0) : fog;
}
