// The start of every fragment shader. What follows it defines shade(); all colours have alpha multiplied in.
in vec2 pixel;
in vec2 uv;
in vec4 color;
in vec2 effects;

uniform sampler2D page;

out vec4 result;

vec4 shade();

#ifdef CLIPPED
// Middle and half size.
uniform vec4 clipArea;
// Kind (0 box, 1 ellipse, 2 picture), corner radius, softness, and 1 to keep the outside.
uniform vec4 clipShape;
uniform vec4 clipUv;
uniform sampler2D clipPicture;

float insideShape()
{
    vec2 offset = pixel - clipArea.xy;
    vec2 extent = max(clipArea.zw, 0.001);
    if (clipShape.x > 1.5)
    {
        vec2 share = offset / extent * vec2(0.5, -0.5) + 0.5;
        return share == clamp(share, 0.0, 1.0) ? textureLod(clipPicture, clipUv.xy + share * clipUv.zw, 0.0).a : 0.0;
    }

    float radius = min(clipShape.y, min(extent.x, extent.y));
    vec2 beyond = abs(offset) - extent + radius;
    float outside = clipShape.x > 0.5
        ? (length(offset / extent) - 1.0) * min(extent.x, extent.y)
        : length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - radius;
    return clamp((0.5 - outside) / (1.0 + clipShape.z), 0.0, 1.0);
}
#endif

void main()
{
    result = shade();
#ifdef CLIPPED
    result *= abs(clipShape.w - insideShape());
#endif
}
