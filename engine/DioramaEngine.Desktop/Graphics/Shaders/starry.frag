// Stars in three depths: the nearer ones are larger, fewer, and drift faster.
uniform vec4 _Offset;
uniform vec4 _DistFading;
uniform vec4 _Brightness;

vec3 scatter(vec2 cell)
{
    vec3 mixed = fract(vec3(cell.xyx) * vec3(0.1031, 0.1030, 0.0973));
    mixed += dot(mixed, mixed.yxz + 33.33);
    return fract((mixed.xxy + mixed.yzz) * mixed.zyx);
}

vec4 shade()
{
    float fading = _DistFading.x > 0.0 ? _DistFading.x : 0.2;
    float brightness = _Brightness.x > 0.0 ? _Brightness.x / 0.0035 : 1.0;
    float light = 0.0;
    for (int depth = 0; depth < 3; depth++)
    {
        float size = 84.0 - 22.0 * float(depth);
        vec2 place = pixel / size + _Offset.xy / (1.0 + float(depth)) + 17.0 * float(depth);
        vec3 star = scatter(floor(place));
        float radius = size * distance(fract(place), 0.15 + 0.7 * star.xy);
        float width = 0.7 + 1.5 * star.z * star.z;
        light += pow(1.0 - fading, float(depth)) * (0.3 + 0.7 * star.z) * exp(-radius * radius / (width * width));
    }
    return vec4(color.rgb + color.a * brightness * light * vec3(0.86, 0.92, 1.0), color.a);
}
