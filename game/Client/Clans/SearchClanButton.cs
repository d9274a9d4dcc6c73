using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Searches the list of clans. What it finds comes with the list, so it waits for no answer.</summary>
[SceneData]
public sealed class SearchClanButton : IClearable
{
    string searchQuery = "";
    int skip;
    int limit;

    public BoolViews CanSearchClanViews { get; } = new();

    public void Refresh(string searchQuery, int skip, int limit)
    {
        CanSearchClanViews.Value = ActionFilterImplementations.CanSearchClan(searchQuery, skip, limit, out _);
        (this.searchQuery, this.skip, this.limit) = (searchQuery, skip, limit);
    }

    public void SearchClan() => NewAction().AddSearchClanMessageAction(searchQuery, skip, limit);

    public void Clear() => CanSearchClanViews.Clear();
}
