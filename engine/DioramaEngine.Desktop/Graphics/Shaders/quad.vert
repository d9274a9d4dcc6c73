layout(location = 0) in vec2 cornerPlace;
layout(location = 1) in vec2 cornerUv;
layout(location = 2) in vec4 cornerColor;
layout(location = 3) in vec4 cornerEffects;

// Scale and shift from pixels to the viewport.
uniform vec4 view;

out vec2 pixel;
out vec2 uv;
out vec4 color;
out vec2 effects;

void main()
{
    pixel = cornerPlace;
    uv = cornerUv;
    color = cornerColor;
    effects = cornerEffects.xy;
    gl_Position = vec4(cornerPlace * view.xy + view.zw, 0.0, 1.0);
}
