// One surface of an advertisement texture, moving from the picture of one turn to the next.
uniform sampler2D _Tex1;
uniform sampler2D _Tex2;
uniform sampler2D _Tex3;
uniform sampler2D _OverlayTex;
// The picture on show plus how far the move has come, and how many pictures take turns.
uniform vec4 _TransitionInfos;
uniform vec4 _Transition;
uniform vec4 _OverlayTexEnabled;
// Of the texture, counted from its bottom left.
uniform vec4 _UVRegion;

// Half a percent within the region, so that no neighbour shines through.
const float MARGIN = 0.005;
const int TAPS = 4;

vec4 texel(int turn, vec2 place)
{
    vec2 at = _UVRegion.xy + clamp(place, MARGIN, 1.0 - MARGIN) * _UVRegion.zw;
    at.y = 1.0 - at.y;
    if (turn == 1)
        return textureLod(_Tex1, at, 0.0);
    if (turn == 2)
        return textureLod(_Tex2, at, 0.0);
    return turn == 3 ? textureLod(_Tex3, at, 0.0) : textureLod(page, at, 0.0);
}

float dice(vec2 cell)
{
    return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453);
}

float reach(vec2 away, bool hexagon)
{
    return hexagon ? max(away.x, 0.5 * away.x + 0.866 * away.y) : length(away);
}

// The shape is the width of the surface for a height of 1.
vec4 moving(int from, int to, float way, vec2 place, vec2 shape)
{
    int kind = int(_Transition.x + 0.5);
    bool arrived = false;
    if (kind == 0) // Push
    {
        float x = place.x + way;
        return x < 1.0 ? texel(from, vec2(x, place.y)) : texel(to, vec2(x - 1.0, place.y));
    }
    if (kind == 3) // Fade
        return mix(texel(from, place), texel(to, place), way);
    if (kind == 4) // Doors
    {
        float shift = 0.5 * way;
        float side = place.x < 0.5 ? 1.0 : -1.0;
        return abs(place.x - 0.5) < shift ? texel(to, place) : texel(from, vec2(place.x + side * shift, place.y));
    }
    if (kind == 8) // Zoom
        return mix(texel(from, (place - 0.5) * (1.0 - 0.6 * way) + 0.5), texel(to, place), way * way);

    if (kind == 1) // Blinds
        arrived = fract(place.x * 8.0) < way;
    else if (kind == 2) // Dots
        arrived = length(fract(place * ceil(9.0 * shape)) - 0.5) < way * 0.7072;
    else if (kind == 5) // Pixels
        arrived = dice(floor(place * ceil(18.0 * shape))) < way;
    else // CircleOutIn, HexagonOutIn
        arrived = reach(abs(place - 0.5) * shape, kind == 7) > (1.0 - way) * reach(0.5 * shape, kind == 7);
    return texel(arrived ? to : from, place);
}

vec4 shade()
{
    vec2 place = (vec2(uv.x, 1.0 - uv.y) - _UVRegion.xy) / _UVRegion.zw;
    vec2 across = dFdx(place), down = dFdy(place);
    vec2 size = vec2(textureSize(page, 0)) * _UVRegion.zw;
    vec2 shape = vec2(size.x / size.y, 1.0);
    int turns = max(int(_TransitionInfos.y + 0.5), 1);
    int from = int(_TransitionInfos.x) % turns;
    int to = (from + 1) % turns;
    float way = fract(_TransitionInfos.x);

    // The pictures have no smaller copies and are mostly shown much smaller, so each pixel takes the mean of its area.
    vec4 sum = vec4(0.0);
    for (int i = 0; i < TAPS * TAPS; i++)
    {
        vec2 part = (vec2(i % TAPS, i / TAPS) + 0.5) / float(TAPS) - 0.5;
        vec2 at = place + across * part.x + down * part.y;
        sum += way > 0.0 ? moving(from, to, way, at, shape) : texel(from, at);
    }
    vec4 shown = sum / float(TAPS * TAPS);
    if (_OverlayTexEnabled.x > 0.5)
    {
        vec4 over = texture(_OverlayTex, vec2(place.x, 1.0 - place.y));
        shown = over + shown * (1.0 - over.a);
    }
    return vec4(shown.rgb * color.rgb, shown.a * color.a);
}
