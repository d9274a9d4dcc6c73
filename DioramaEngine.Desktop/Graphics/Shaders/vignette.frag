uniform vec4 clearShare;

vec4 shade()
{
    float towardsCorner = length(uv - 0.5) * sqrt(2.0);
    return color * clamp((towardsCorner - clearShare.x) / (1.0 - clearShare.x), 0.0, 1.0);
}
