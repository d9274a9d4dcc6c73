vec4 shade()
{
    // The bias keeps pictures crisp that are shown a little smaller than they were baked.
    vec4 texel = texture(page, uv, -0.6);
    vec3 grey = vec3(dot(texel.rgb, vec3(0.299, 0.587, 0.114)));
    vec3 tinted = mix(texel.rgb, grey, effects.y) * color.rgb;
    float alpha = texel.a * color.a;
    return vec4(mix(tinted, vec3(alpha), effects.x), alpha);
}
