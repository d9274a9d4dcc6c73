// Shows a picture of the screen's size where the fog's map, the page, is clear.
uniform vec4 _OutsideFogStrength;
uniform sampler2D _SkyboxTex;

vec4 shade()
{
    float fog = uv == clamp(uv, 0.0, 1.0) ? texture(page, uv).r : _OutsideFogStrength.x;
    vec2 share = pixel / vec2(textureSize(_SkyboxTex, 0));
    return textureLod(_SkyboxTex, vec2(share.x, 1.0 - share.y), 0.0) * (1.0 - fog);
}
