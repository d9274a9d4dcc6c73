namespace Wrenfield.Dunmarrow.Diorama;

public interface ICommunityDataHandler
{
    void HandleCommunityData(CommunityData communityData);
}

public interface ICommunityDataHandlerService
{
    void RegisterCommunityDataHandler(ICommunityDataHandler handler);
    void RemoveCommunityDataHandler(ICommunityDataHandler handler);
}

/// <summary>Hands what a reply tells about players and clans to all handlers, in the order of their coming.</summary>
public sealed class CommunityDataHandler : ICommunityDataHandler, ICommunityDataHandlerService
{
    readonly List<ICommunityDataHandler> handlers = [];

    public void RegisterCommunityDataHandler(ICommunityDataHandler handler) => handlers.Add(handler);

    public void RemoveCommunityDataHandler(ICommunityDataHandler handler) => handlers.Remove(handler);

    public void HandleCommunityData(CommunityData communityData)
    {
        foreach (var handler in handlers)
            handler.HandleCommunityData(communityData);
    }
}
