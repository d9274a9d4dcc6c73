// Leaves a circle of the screen free. A sharpness of 1 softens its rim over one pixel, less over more.
uniform vec4 _MaskScreenPosition;
uniform vec4 _MaskRadius;
uniform vec4 _MaskSharpness;

vec4 shade()
{
    float outside = length(pixel - _MaskScreenPosition.xy) - _MaskRadius.x;
    return color * texture(page, uv) * clamp(outside * _MaskSharpness.x + 0.5, 0.0, 1.0);
}
