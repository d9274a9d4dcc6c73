namespace DioramaEngine;

/// <summary>Small assets as attributes of scene files.</summary>
static class AssetParsers
{
    [SceneParser]
    public static Curve ParseCurve(string text) => Curve.Parse(text);

    [SceneParser]
    public static Gradient ParseGradient(string text) => Gradient.Parse(text);

    [SceneParser]
    public static AnimatorConditions ParseConditions(string text) => AnimatorConditions.Parse(text);
}
