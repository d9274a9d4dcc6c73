namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hears of downloads that had to start over, and of those that arrived.</summary>
public interface ICrcErrorHandler
{
    void HandleCrcError(string bundleName);
    void HandleCrcErrorFix(string bundleName);
}

/// <summary>Keeps a notice on screen while any bundle is in trouble.</summary>
public sealed class CRCErrorHandler(Action<bool> showCrcError) : ICrcErrorHandler
{
    readonly HashSet<string> troubled = [];

    public void HandleCrcError(string bundleName)
    {
        troubled.Add(bundleName);
        showCrcError(true);
    }

    public void HandleCrcErrorFix(string bundleName)
    {
        troubled.Remove(bundleName);
        showCrcError(troubled.Count > 0);
    }
}

public sealed class DummyCRCErrorHandler : ICrcErrorHandler
{
    public void HandleCrcError(string bundleName) { }

    public void HandleCrcErrorFix(string bundleName) { }
}
