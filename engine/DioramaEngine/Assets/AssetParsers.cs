namespace DioramaEngine;

/// <summary>Reads small assets that a scene file writes as one attribute.</summary>
static class AssetParsers
{
    [SceneParser]
    public static Curve ParseCurve(string text) => Curve.Parse(text);

    [SceneParser]
    public static Gradient ParseGradient(string text) => Gradient.Parse(text);

    [SceneParser]
    public static AnimatorConditions ParseConditions(string text) => AnimatorConditions.Parse(text);
}
