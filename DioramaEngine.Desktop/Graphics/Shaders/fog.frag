uniform vec4 outside;
// Stretched over the map, if the first part of isTinted is 1.
uniform sampler2D tint;
uniform vec4 isTinted;

vec4 shade()
{
    vec4 fog = color * (uv == clamp(uv, 0.0, 1.0) ? texture(page, uv).r : outside.x);
    return isTinted.x > 0.5 ? fog * textureLod(tint, vec2(uv.x, 1.0 - uv.y), 0.0) : fog;
}
