uniform vec4 clearShare;

vec4 shade()
{
    float towardsCorner = length(uv - 0.5) * sqrt(2.0);
    return color * smoothstep(clearShare.x, 1.1, towardsCorner);
}
