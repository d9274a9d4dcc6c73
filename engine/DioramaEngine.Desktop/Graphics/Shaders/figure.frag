// Its alpha tells where something stands in front of the figures.
uniform sampler2D cover;
// Lower left corner and size of the camera's area, in pixels.
uniform vec4 coverArea;

const float rimTexels = 2.2;
// A pale rim leaves the colours of its figure as they are.
const float exposure = 1.25;
const float silhouetteAlpha = 0.55;

float alphaAt(vec2 offset)
{
    return texture(page, uv + offset, -0.6).a;
}

// The colour is that of the rim, and of the light that falls on the figure. The effects are the flash, and the share by
// which it shows its own colours.
vec4 shade()
{
    vec4 texel = texture(page, uv, -0.6);
    vec2 reach = max(rimTexels / vec2(textureSize(page, 0)), fwidth(uv));
    float inside = min(
        min(alphaAt(vec2(reach.x, 0.0)), alphaAt(vec2(-reach.x, 0.0))),
        min(alphaAt(vec2(0.0, reach.y)), alphaAt(vec2(0.0, -reach.y))));
    vec4 rim = color * texel.a;
    vec3 lit = texel.rgb * min(color.rgb * exposure, color.a);
    vec4 own = vec4(mix(lit, texel.aaa * color.a, effects.x), texel.a * color.a) * effects.y;

    // Pale, so that it looks like something behind the roof and not upon it. The rims tell one from the next.
    vec4 silhouette = mix(rim, rim.aaaa, effects.x) * silhouetteAlpha;

    vec2 place = (pixel - coverArea.xy) / coverArea.zw;
    float covered = texture(cover, vec2(place.x, 1.0 - place.y)).a;
    return mix(rim, mix(own, silhouette, covered), inside);
}
