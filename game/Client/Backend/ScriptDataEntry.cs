/*
 * Looks up one keyed part of a reply's script data; each subclass supplies just its key. The
 * lookup runs anew on each call, and null script data makes IsNullOrEmpty true.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One entry of a reply's script data.</summary>
public interface IResponseData
{
    bool IsNullOrEmpty { get; }
    IDataContainer? GetData();
}

public abstract class ScriptDataEntry(IDataContainer? scriptData, string key) : IResponseData
{
    public bool IsNullOrEmpty => GetData() is null;

    public IDataContainer? GetData() => scriptData?.GetDataContainer(key);
}

public sealed class LiveResponse(IDataContainer? scriptData) : ScriptDataEntry(scriptData, "liveResponse");

public sealed class CommunityDataWrapper(IDataContainer? scriptData) : ScriptDataEntry(scriptData, "communityData");
