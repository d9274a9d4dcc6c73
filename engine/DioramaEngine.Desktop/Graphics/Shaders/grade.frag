uniform sampler2D _RgbTex;
uniform sampler2D _LerpRgbTex;
uniform vec4 _LerpAmount;

vec3 graded(sampler2D table, vec3 source)
{
    vec3 steps = source * 15.0;
    float square = min(floor(steps.b), 14.0);
    vec2 place = (steps.rg + 0.5 + vec2(square * 16.0, 0.0)) / vec2(256.0, 16.0);
    return mix(texture(table, place).rgb, texture(table, place + vec2(1.0 / 16.0, 0.0)).rgb, steps.b - square);
}

vec4 shade()
{
    vec4 source = texture(page, uv);
    return vec4(mix(graded(_RgbTex, source.rgb), graded(_LerpRgbTex, source.rgb), _LerpAmount.x), source.a);
}
