uniform vec4 clearShare;

vec4 shade()
{
    float towardsCorner = length(uv - 0.5) * sqrt(2.0);
    float share = clamp((towardsCorner - clearShare.x) / (1.0 - clearShare.x), 0.0, 1.0);

    // Where the shade is thin it is pale, like haze, so that what comes from the edge can still be made out.
    return mix(color.aaaa, color, share) * share;
}
