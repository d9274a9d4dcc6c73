namespace Wrenfield.Dunmarrow.Diorama;

public interface ILoadingProgressFactory
{
    /// <summary>
    /// Makes the entity of one more thing that the loading process waits for. The caller fills it, and marks it as
    /// done.
    /// </summary>
    UIEntity Create(UIContext uiContext);
}

public sealed class LoadingProgressFactory : ILoadingProgressFactory
{
    public UIEntity Create(UIContext uiContext)
    {
        var progress = uiContext.CreateEntity();
        progress.AddLoadingProgress(0);
        return progress;
    }
}

public sealed partial class ClientServices
{
    public ILoadingProgressFactory LoadingProgressFactory { get; init; } = new LoadingProgressFactory();
}
