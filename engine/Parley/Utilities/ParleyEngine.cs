namespace Parley;

/// <summary>What the backends are told of the engine that the kit runs on.</summary>
static class ParleyEngine
{
    public const string Name = "Diorama";
    public const string RenderPipeline = "BuiltinRenderPipeline";

    public static readonly string Version = typeof(EngineHost).Assembly.GetName().Version!.ToString(3);
}
