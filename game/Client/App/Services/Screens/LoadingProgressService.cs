/*
 * Passes the request on to the static LoadingProgressHelper, so that callers can depend on an
 * interface instead.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface ILoadingProgressService
{
    UIEntity GetOrCreateLoadingProcess(UIContext uiContext);
}

public sealed class LoadingProgressService : ILoadingProgressService
{
    public UIEntity GetOrCreateLoadingProcess(UIContext uiContext) =>
        LoadingProgressHelper.GetOrCreateLoadingProcess(uiContext);
}
