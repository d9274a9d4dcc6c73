namespace DioramaEngine;

/// <summary>Chance for what is only seen and heard. On a manual clock it is the same in every run.</summary>
public static class EngineRandom
{
    public static Random Shared => EngineHost.Current.Service<Source>().Random;

    public static float Range(float min, float max) => float.Lerp(min, max, Shared.NextSingle());

    sealed class Source
    {
        public Random Random { get; set; } = EngineHost.Current.Options.Clock.IsRealTime ? new() : new(1);
    }
}
