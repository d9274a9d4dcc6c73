uniform vec4 outside;

vec4 shade()
{
    return color * (uv == clamp(uv, 0.0, 1.0) ? texture(page, uv).r : outside.x);
}
