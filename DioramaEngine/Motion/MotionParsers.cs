namespace DioramaEngine;

/// <summary>The values of motions as attributes of scene files.</summary>
static class MotionParsers
{
    [SceneParser]
    public static Curve ParseCurve(string text) => Curve.Parse(text);

    [SceneParser]
    public static Gradient ParseGradient(string text) => Gradient.Parse(text);

    [SceneParser]
    public static AnimatorConditions ParseConditions(string text) => AnimatorConditions.Parse(text);
}
