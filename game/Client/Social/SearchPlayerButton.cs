using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Searches the selected list of players. What it finds comes with the list, so it waits for no answer.</summary>
[SceneData]
public sealed class SearchPlayerButton : IClearable
{
    string searchQuery = "";
    int skip;
    int limit;

    public BoolViews CanSearchPlayerViews { get; } = new();

    public void Refresh(string searchQuery, int skip, int limit)
    {
        CanSearchPlayerViews.Value = ActionFilterImplementations.CanSearchPlayer(searchQuery, skip, limit, out _);
        (this.searchQuery, this.skip, this.limit) = (searchQuery, skip, limit);
    }

    public void SearchPlayer() => NewAction().AddSearchPlayerMessageAction(searchQuery, skip, limit);

    public void Clear() => CanSearchPlayerViews.Clear();
}
